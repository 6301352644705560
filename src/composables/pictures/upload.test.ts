/*
 * Checks uploads to the ticket service and to the house's own service, from choosing a picture to
 * the result or the toast. The stubbed uni.uploadFile hands each test the options it was called
 * with, and the test answers through their success or fail callback. Everything before that step
 * succeeds by default, so a test overrides only what it is about.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { setGrayEnabled } from '@/request/gray'
import { requestCustomPermission } from '../device/permission'
import { uploadFile, uploadImageOne, uploadTicketFile } from './upload'

vi.mock('../device/permission')

/**
 * Required makes success and fail callable without a check.
 */
type Sent = Required<UniNamespace.UploadFileOption>

const uploads = vi.fn<(sent: Sent) => void>()
const chosen = vi.fn()
const toast = vi.fn()
const sheet = vi.fn()
const voucher = { uploadUrl: 'https://tickets.example/files', formMap: { voucher: 'one' } }
/**
 * uni.uploadFile delivers the body as text, hence the JSON string.
 */
const answer = (body: object) => ({ success }: Sent) => success({ statusCode: 200, data: JSON.stringify(body), errMsg: '' })
const picture = (path: string, more = {}) => ({ path, name: 'a.png', size: 100, ...more })

beforeEach(() => {
  vi.mocked(requestCustomPermission).mockResolvedValue(true)
  vi.stubGlobal('getCurrentPages', () => [])
  vi.stubGlobal('uni', {
    ...uni,
    chooseImage: chosen.mockResolvedValue({ tempFiles: [picture('blob:1'), picture('blob:2')] }),
    showActionSheet: sheet.mockResolvedValue({ tapIndex: 0 }),
    uploadFile: uploads,
    // Any request gets the voucher, which names the address and the form fields for the ticket
    // upload.
    request: async () => ({ statusCode: 200, data: { code: 200, data: voucher } }),
    getNetworkType: async () => ({ networkType: 'wifi' }),
    getSystemInfoSync: () => ({ platform: 'android' }),
    showLoading: () => {},
    hideLoading: () => {},
    showToast: toast,
  })
  uni.setStorageSync('LOGIN_STATUS_TOKEN', 'the login')
  setGrayEnabled(true)
  // Resetting also removes the answers given to the mocks, so none leaks into the next test; the
  // defaults are set again above.
  return () => vi.resetAllMocks()
})

it('the ticket service gets a file with its voucher, and learns nothing of the user', async () => {
  uploads.mockImplementation(answer({ echatFileId: 'f1' }))
  expect(await uploadTicketFile()).toBe('f1')
  const { url, header, formData } = uploads.mock.lastCall![0]
  // The header is compared in full, so a login token in it would fail the test.
  expect({ url, header, formData }).toEqual({ url: voucher.uploadUrl, header: { 'X-Gray': 'true' }, formData: voucher.formMap })

  // This refusal comes with status 200 and shows only in the body.
  uploads.mockImplementation(answer({ errcode: 1, errmsg: '文件已损坏' }))
  expect(await uploadTicketFile()).toBeUndefined()
  expect(toast).toHaveBeenLastCalledWith(expect.objectContaining({ title: '文件已损坏' }))

  // An answer with neither an id nor an error is no success either.
  uploads.mockImplementation(answer({}))
  expect(await uploadTicketFile()).toBeUndefined()
})

it('the camera is opened, and asked for, when the user wants it', async () => {
  // The camera is the second entry of the sheet.
  sheet.mockResolvedValue({ tapIndex: 1 })
  uploads.mockImplementation(answer({ echatFileId: 'f1' }))
  await uploadTicketFile()
  expect(requestCustomPermission).toHaveBeenCalledWith('camera')
  expect(chosen).toHaveBeenCalledWith(expect.objectContaining({ sourceType: ['camera'] }))
})

describe('the service', () => {
  it.each(['upload/image', '/order/upload'])('gets pictures at %s and answers in the order picked', async (path) => {
    // The first picture is answered 20 ms after the second. Results collected as they arrive would
    // be blob:2, blob:1, so the order below proves that they are put back in place.
    uploads.mockImplementation(sent => void setTimeout(() => answer({ code: 200, data: sent.filePath })(sent), sent.filePath === 'blob:1' ? 20 : 0))
    expect(await uploadImageOne<string>({ url: path, count: 2 })).toEqual(['blob:1', 'blob:2'])
    const { url, header } = uploads.mock.lastCall![0]
    expect(url).toBe(`https://api.brisoma.example/api/front/${path.replace(/^\//, '')}`)
    expect(header).toMatchObject({ 'Authori-zation': 'the login', 'X-Gray': 'true' })
  })

  // The first file has 3,670,016 bytes, above the 3,145,728 of 3 MB. The second is judged by its
  // name, as its path has no extension. The last has no body, which makes the stub call fail.
  it.each([
    ['is too large', picture('blob:1', { size: 3.5 * 1024 ** 2 }), {}, '文件大小不能超过3MB'],
    ['is of another kind', picture('blob:1', { name: 'a.webp' }), {}, '文件类型不正确'],
    ['is refused', picture('blob:1'), { code: 500, message: '图片违规' }, '图片违规'],
    ['is lost on the way', picture('blob:1'), undefined, '文件上传失败'],
  ])('when a file %s, the user is told why', async (_, file, body, reason) => {
    chosen.mockResolvedValue({ tempFiles: [file] })
    uploads.mockImplementation(sent => body ? answer(body)(sent) : sent.fail({ errMsg: 'abort' }))
    expect(await uploadFile({ maxSize: 3 })).toBeUndefined()
    // Comparing the whole list makes sure that the user sees exactly one toast.
    expect(toast.mock.calls).toEqual([[expect.objectContaining({ title: reason })]])
  })
})
