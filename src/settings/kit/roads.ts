/** How the app reaches the device. */
export type Road = 'cloud' | 'dongle' | 'bluetooth'
/** Those on which the menus of every device lead to the same pages. */
export type MenuRoad = Exclude<Road, 'bluetooth'>

/** What a page's path has in front of its name on each road. */
const prefixes: Readonly<Record<Road, string>> = { cloud: '', dongle: 'bd', bluetooth: 'bth' }

/** The cloud page's path, whose twins differ from it by their road's prefix; or a path of its own for each road. */
export type Path = string | Readonly<Partial<Record<Road, string>>>

export function pathOn(road: Road, path: Path): string {
  if (typeof path === 'string') return `/${prefixes[road]}${path.slice(1)}`
  const own = path[road]
  if (!own) throw new Error(`No path by ${road} beside ${Object.values(path)}`)
  return own
}
