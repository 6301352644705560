/** Who a visitor of the demo logs in as. */
export const demoAccount = {
  phone: '13800138000',
  password: 'brisoma2026',
}
