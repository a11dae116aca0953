import { h, render } from 'vue'

/** The camera while it looks for a QR code. Its picture lies behind the app, which has to be transparent there. */
export interface Camera {
  setLight(on: boolean): void
  close(): void
}

interface Scanner {
  start(onRead: (text?: string) => void): Promise<void>
  setLight(on: boolean): Promise<void>
  stop(): Promise<void>
}

const phoneScanner: Scanner = {
  async start(onRead) {
    const { BarcodeFormat, BarcodeScanner } = await import('@capacitor-mlkit/barcode-scanning')
    const { camera } = await BarcodeScanner.requestPermissions()
    if (camera !== 'granted' && camera !== 'limited') return
    await BarcodeScanner.addListener('barcodesScanned', ({ barcodes }) => onRead(barcodes[0]?.rawValue))
    await BarcodeScanner.startScan({ formats: [BarcodeFormat.QrCode] })
  },
  async setLight(on) {
    const { BarcodeScanner } = await import('@capacitor-mlkit/barcode-scanning')
    await (on ? BarcodeScanner.enableTorch() : BarcodeScanner.disableTorch())
  },
  async stop() {
    const { BarcodeScanner } = await import('@capacitor-mlkit/barcode-scanning')
    await BarcodeScanner.removeAllListeners()
    await BarcodeScanner.stopScan()
  },
}

/** In a browser there is no picture, and the text of the code is typed. */
const typedCode = (): Scanner => {
  const place = document.createElement('div')
  return {
    async start(onRead) {
      const { default: TypedCode } = await import('./TypedCode.vue')
      document.documentElement.style.background = '#5d6b64'
      render(h(TypedCode, { onRead }), document.body.appendChild(place))
    },
    async setLight() {},
    async stop() {
      render(null, place)
      place.remove()
      document.documentElement.style.background = ''
    },
  }
}

// There is one camera: a step waits for those before it, also for those of the screen before.
let lastStep: Promise<unknown> = Promise.resolve()

/** Hands over the text of the first code that it sees: none when there is no camera, or the user denies it. */
export function openCamera(onRead: (text: string) => void): Camera {
  const page = document.documentElement.style
  let open = true

  const scanner = import('@capacitor/core').then(({ Capacitor }) =>
    Capacitor.isNativePlatform() ? phoneScanner : typedCode(),
  )
  const inTurn = (step: (scanner: Scanner) => Promise<void>) => {
    lastStep = lastStep.then(async () => step(await scanner)).catch(() => undefined)
  }
  const readOne = (text?: string) => {
    if (!open || !text) return
    open = false
    onRead(text)
  }

  page.background = 'transparent'
  inTurn(scanner => scanner.start(readOne))
  return {
    setLight: on => inTurn(scanner => scanner.setLight(on)),
    close() {
      open = false
      page.background = ''
      inTurn(scanner => scanner.stop())
    },
  }
}
