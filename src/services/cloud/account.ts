import { post } from '../endpoint'
import type { Code, Coded, Exception, Ids, Names, Success } from '../replies'
import type { NewSite } from './sites'

export type LoginResult = Names<'tokenId' | 'userName' | 'email' | 'loginName'> &
  Ids<'userId' | 'activeFlag' | 'userType'>

/** Before a sign-in the screens ask region 1, and region 0 where that one doesn't know the account. */
export const account = {
  /**
   * `exception` "成功!": signed in; 0: no such account in this region; else: wrong name or password.
   * `password` is the MD5 digest in hexadecimal, here and where an account is created.
   */
  loginIn: post<'userName' | 'password', Exception<LoginResult>>('/login/loginNew'),
  /** `code` 0: free; 1: taken; 2: the e-mail address is bound to another account. */
  existUser: post<'loginName', Coded>('/loginnew/existUser'),
  /** `code` 0: sent; 1: the account exists. */
  regCode: post<'loginName' | 'websiteType' | 'lang', Coded & Success>('/loginnew/regCode'),
  /** `code` 0: created; 1: exists; 2: not added; 4: wrong code; 7: the e-mail address is bound elsewhere. */
  registerUserNew: post<'loginName' | 'websiteType' | 'regCode' | 'password' | 'agreementFlag', Coded>('/loginnew/reg'),
  /** `code` 0: activated; 1: wrong code. */
  activeUser: post<'tokenId' | 'loginName' | 'code' | 'agreementFlag' | 'authorizeFlag' | 'visiable', Coded>(
    '/loginnew/active',
  ),
  /** `code` 0: one account; 1: several, `result` lists their login names; 2: none in this region. */
  getUserAccounts: post<'loginName', Coded<string[]>>('/loginnew/acList'),
  /** `exception` 0: no such user; 1: fault; 2: no e-mail address; 3: not sent; else `result` is the user's id. */
  forget: post<'loginName' | 'lang', Exception<Code>>('/login/forgotPwd'),
  /** Here the new password goes as typed. */
  resetPwd: post<'varifyingCode' | 'newPwd' | 'reNewPwd' | 'userId', Success>('/login/resetPwd'),
  /** `code` 500: fault. */
  emailVerification: post<'id' | 'lang' | 'loginName', Coded>('/loginnew/delCode'),
  /** `code` 0: deleted; 1: wrong code; 2: refused. */
  delAccount: post<'id' | 'lang' | 'loginName' | 'websiteType' | 'delCode', Coded>('/loginnew/delUser'),
  /** `code` 0: created; 1: exists; 2, 3: invalid registration number; 4, 5: not added; 7: e-mail bound elsewhere. */
  agRegUser: post<
    | ('websiteType' | 'loginName' | 'password' | 'tokenId' | NewSite)
    | ('address' | 'wifiSN' | 'nmi' | 'matchNmi' | 'unbindCode' | 'optType'),
    Coded
  >('/loginnew/agRegUser'),
}
