export const port = Number(process.env.PORT) || 5173

/** Starts a server and prints where it answers, or says in one line why it doesn't. */
export async function showAddress(start) {
  try {
    const server = await start()
    server.printUrls()
  } catch (error) {
    console.error(`${error.message}. Set PORT to use another port.`)
    process.exit(1)
  }
}
