/** The colours of the member levels, from V1 on. */
const looks = [
  { text: '#D47C63', chip: 'rgba(212, 124, 99, 0.16)', button: '#D47C63', ground: '#fbe3d9' },
  { text: '#F3A200', chip: 'rgba(255, 151, 17, 0.16)', button: '#FFB92F', ground: '#ffeec7' },
  { text: '#25A4FF', chip: 'rgba(46, 182, 255, 0.16)', button: '#508AE2', ground: '#d5ebff' },
  { text: '#B99560', chip: 'rgba(185, 149, 96, 0.16)', button: '#C59B5D', ground: '#f2e5cd' },
  { text: '#DF5C7F', chip: 'rgba(253, 108, 146, 0.16)', button: '#5B182A', ground: '#fddbe4' },
  { text: '#8C7ADB', chip: 'rgba(171, 150, 255, 0.16)', button: '#2A1C64', ground: '#e3dcff' },
  { text: '#A57F4B', chip: 'rgba(255, 151, 17, 0.16)', button: '#8F5A3D', ground: '#f0d9b5' },
]

export const levelLook = (grade = 1) => looks[grade - 1] ?? looks[0]

/** Accounts have the newer member centre or the older one. */
export const memberCentrePage = (isVipV2?: boolean) =>
  isVipV2 ? '/subPackages/pagesB/membershipLevel/newVip' : '/subPackages/pagesB/membershipLevel/index'
