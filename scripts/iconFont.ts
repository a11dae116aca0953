import type { Plugin } from 'vite'

/** The control kit's style sheet holds its icon font, which would hold up the first screen; a file loads beside it. */
export function iconFont(): Plugin {
  return {
    name: 'icon-font',
    apply: 'build',
    generateBundle(_, bundle) {
      for (const file of Object.values(bundle)) {
        if (file.type !== 'asset' || !file.fileName.endsWith('.css')) continue
        file.source = String(file.source).replace(
          /src:url\("?data:font\/woff2[^,]*,([\w+/=]+)"?\)[^;}]*/,
          (_, font: string) => {
            this.emitFile({ type: 'asset', fileName: 'assets/icons.woff2', source: Buffer.from(font, 'base64') })
            return 'src:url(icons.woff2) format("woff2")'
          },
        )
      }
    },
  }
}
