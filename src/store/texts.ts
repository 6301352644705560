/**
 * Fixed Chinese labels of the user interface, by key, without logic.
 */
export const texts = {
  mercariHeadText: '煤炉mercari',
  mercariIntroduce: '日本最大的闲置交易平台',
  index: '首页',
  backTop: '回到顶部',
  category: '分类',
  addcart: '购物车',
  my: '我的',
}
