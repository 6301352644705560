/** What browsers answer in place of a phone's SIM card, WeChat, Apple, Google and map. Only the stand-in service takes any of it. */
export const testIdentity = {
  maskedPhone: '138****8000',
  carrierToken: 'test-carrier-token',
  wechatCode: 'test-wechat-code',
  apple: { openId: 'test-apple-id', email: 'apple@example.com', identityToken: 'test-apple-token' },
  google: { openId: 'test-google-id', unionId: '', nickName: 'Lan', email: 'google@example.com' },
  place: '徐家汇公园',
}
