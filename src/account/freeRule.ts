import { t } from '@/messages'

/**
 * A field's rule that asks whether what was typed is still free. A late answer about a text that has been changed since
 * says nothing of the new one.
 */
export const freeRule = (isFree: (text: string) => Promise<boolean>, present: () => string, takenKey: string) => ({
  validator: (text: string) =>
    isFree(text).then(
      free => free || text !== present(),
      () => t('timeOut'),
    ),
  message: t(takenKey),
})
