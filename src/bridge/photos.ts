import { phoneState, simulatedPhone } from './simulatedPhone'

const album = 'Orlisk'

/** Puts a picture, given as a data URL, among the phone's photos. Rejects when its user doesn't allow that. */
export async function savePicture(path: string): Promise<void> {
  const { Capacitor } = await import('@capacitor/core')
  if (!Capacitor.isNativePlatform()) return download(path)

  const { Media } = await import('@capacitor-community/media')
  if (Capacitor.getPlatform() === 'ios') {
    await Media.savePhoto({ path })
    return
  }
  const albums = await Media.getAlbumsPath()
  // Rejects when there is one already.
  await Media.createAlbum({ name: album }).catch(() => undefined)
  await Media.savePhoto({ path, albumIdentifier: `${albums.path}/${album}` })
}

async function download(picture: string) {
  if (simulatedPhone && !(await phoneState()).photosAllowed) throw new Error('Access to photos is off')
  const link = document.createElement('a')
  link.href = picture
  link.download = `img_${Date.now()}.png`
  link.click()
}
