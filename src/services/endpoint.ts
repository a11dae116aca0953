import { cloudPost, type FieldValue, type Region } from './http'

/** The fields of a request by name; a name that ends in "?" may be left out. */
export type Fields<Name extends string> = {
  [Field in Name as Field extends `${string}?` ? never : Field]: FieldValue
} & {
  [Field in Name as Field extends `${infer Optional}?` ? Optional : never]?: FieldValue
}

/**
 * A member of an endpoint table: names its fields, its reply and its path, and the bodies with which it says that there is
 * nothing: anywhere else they are a failure.
 */
export const post =
  <Name extends string, Reply>(path: string, ...nothing: (null | '')[]) =>
  (region: Region, fields: Fields<Name>) =>
    cloudPost<Reply>(region, path, fields, nothing)

/** The fields that every paged list is asked with; pages count from 1. */
export type Page = 'tokenId' | 'current' | 'size'
