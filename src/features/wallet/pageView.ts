/*
 * Names the page a user came from, for the view reports of the balance and points pages.
 */
import { getPreviousRoute } from '@/tracking/route'

const BALANCE_SOURCE_PAGE_LABEL: Record<string, string> = {
  'pages/my/index': '个人中心',
  'subPackages/pagesOther/goods_details/index': '详情',
  'subPackages/pagesOther/goods_details/template': '详情',
}

const POINTS_SOURCE_PAGE_LABEL: Record<string, string> = {
  'pages/my/index': '个人中心',
  'pages/users/user_money/index': '余额',
  'pages/activity/check_in/index': '签到',
  'subPackages/pagesB/membershipLevel/index': '会员中心',
}

/**
 * A route that is missing from the table is reported as it stands, and `ownLabel` is used only
 * when there is no previous route.
 */
function sourceLabel(labels: Record<string, string>, ownLabel: string) {
  const route = getPreviousRoute()
  return route ? labels[route] ?? route : ownLabel
}

// Where the user came from, for the report of a page's view.
export const balanceSource = () => sourceLabel(BALANCE_SOURCE_PAGE_LABEL, '余额中心')
export const pointsSource = () => sourceLabel(POINTS_SOURCE_PAGE_LABEL, '积分中心')
