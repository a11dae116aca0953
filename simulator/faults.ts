/**
 * What can go wrong with the next requests to the cloud service, a dongle or, over Bluetooth, an inverter.
 * silence: no answer until the app gives up · refusal: what was asked isn't done · expired: the sign-in has ended, or
 * the Bluetooth connection · text: a page of text in place of data · nothing: the JSON value null · status: an error
 * status of the server, or a phone that can't send · cut: the answer ends halfway.
 */
const kinds = ['silence', 'refusal', 'expired', 'text', 'nothing', 'status', 'cut'] as const
type Kind = (typeof kinds)[number]

export interface Fault {
  kind: Kind
  /** How many requests it meets; 1 unless said. */
  times?: number
  /** Only requests whose path and body contain this text. */
  match?: string
}

export const isFault = (value: Partial<Fault> | null): value is Fault => kinds.includes(value?.kind as Kind)

/** The fault that meets this request, if any; it wears off by one. */
export function nextFault(faults: Fault[], request: string): Kind | undefined {
  const index = faults.findIndex(({ match = '' }) => request.includes(match))
  const fault = faults[index]
  if (!fault) return undefined
  fault.times = (fault.times ?? 1) - 1
  if (fault.times < 1) faults.splice(index, 1)
  return fault.kind
}
