/** What the user reads when the service itself says nothing. */
export const texts = {
  fail: '请求失败',
  code400: '参数校验失败',
  code403: '没有相关权限',
  code404: '没有找到相关数据',
  code500: '系统异常',
  errorRegionTips: '由于区域政策及合规要求等多方面因素，目前港澳台的商城暂时无法为大陆用户使用，建议您下载并使用大陆地区商城，如有疑问，请联系客服。',
  networkErrorTitle: '网络异常',
  networkErrorContent: '当前网络请求频繁失败，建议尝试切换线路？',
  networkSettingConfirm: '去切换',
  networkSettingCancel: '取消',
  loginTitle: '登录提示',
  loginContent: '登录以后可体验商城完整功能',
}
