/** A code comes as a number or as its decimal text, so compare it as text. */
export type Code = number | string
/** How most flags say yes. */
export const isOne = (code: unknown): boolean => String(code) === '1'

/** What identifies a thing is always there; every other field can be missing, which is not the same as 0. */
export type Ids<Name extends string> = Record<Name, Code>
export type Names<Name extends string> = Record<Name, string>
export type Texts<Name extends string> = { [Field in Name]?: string | null }
export type Codes<Name extends string> = { [Field in Name]?: Code | null }
export type Figures<Name extends string> = { [Field in Name]?: number | null }

/** The cloud service has no single envelope: a reply has one of the next four forms, or is the bare payload. */
export type Success<Payload = unknown> = { success: true; result: Payload } | { success?: false; result?: unknown }

/** Read without a test of `success`. A refused request has a text here, so test a list with `Array.isArray`. */
export interface Result<Payload> {
  result?: Payload | null
}

export const resultOf = <Payload>({ result }: Result<Payload>) => result

export interface Exception<Payload = unknown> extends Result<Payload> {
  exception: Code
}

export interface Coded<Payload = unknown> extends Result<Payload> {
  code: number
}

/** One page of a list; `total` counts the rows of the whole list. */
export interface PageResult<Row> {
  rows?: Row[] | null
  total?: number
}

/** A bare list. A refused request answers a record in its place, so take it as a list only through `records`. */
export type List<Row> = Row[] | { result: unknown } | null

export interface ReturnList<Point> {
  returnList?: Point[] | null
}

/** An entry of a dictionary: `code` is the text to show, `value` the code that it stands for. */
export type DictEntry = Names<'code'> & Ids<'value'> & Texts<'remark'>

/** Where a bare record is expected, a refused request answers an envelope in its place. */
export const isRefusal = (reply: unknown): boolean => (reply as Success | null)?.success === false

/**
 * The rows of a list, without what is none: one bad row doesn't spoil the others. Nothing when something else stands in
 * the list's place, as in the answer to a refused request.
 */
export const records = <Row>(list: readonly Row[] | unknown): Row[] | undefined =>
  Array.isArray(list) ? list.filter(isRecord) : undefined

export const isRecord = (row: unknown): boolean => typeof row === 'object' && row !== null && !Array.isArray(row)

/** The same where the service says nothing when there are no rows. */
export const recordsIfAny = <Row>(list: readonly Row[] | unknown): Row[] | undefined =>
  list === null || list === '' ? [] : records(list)

export const pointsOf = <Point>(reply: ReturnList<Point>): Point[] | undefined =>
  isRefusal(reply) ? undefined : recordsIfAny(reply.returnList ?? null)
