import type { CloudEndpoints } from './endpoints.ts'

export const account: CloudEndpoints = {
  open: {
    '/login/loginNew': ({ userName, password }, world, region) => {
      const found = world.accounts.find(account => account.region === region && account.loginName === userName)
      if (!found) return { exception: 0, result: null }
      if (found.passwordDigest !== password) return { exception: '用户名或密码错误', result: null }
      const { tokenId, userId, loginName, userType } = found
      return {
        exception: '成功!',
        result: {
          tokenId,
          userId,
          userName: found.userName,
          activeFlag: found.activated ? 1 : 0,
          email: loginName,
          loginName,
          userType,
        },
      }
    },
  },
}
