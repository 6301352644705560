/*
 * Compares the built package's code with its manifest, so that no call is left without the module,
 * permission or reason it wants. The table turns patterns found in the code into names, and the
 * manifest gives the names that are declared. Modules, Android permissions and iPhone reasons go
 * into one list on each side, for their names do not clash.
 */
import { readFileSync } from 'node:fs'
import { expect, phonePackage, test } from './phone'

/**
 * What the runtime's calls and controls want of the manifest: a module, a permission on Android, a reason on iPhones.
 * Modules that the client does without stand here too, for who begins to use them.
 */
const wants: [uses: RegExp, ...names: string[]][] = [
  [/(?:uni|plus)\.share\b/, 'Share'],
  [/uni\.requestPayment|plus\.payment/, 'Payment'],
  [/uni\.(?:login|getUserInfo)\b|plus\.oauth/, 'OAuth'],
  [/uni\.(?:chooseLocation|openLocation|createMapContext)|plus\.maps/, 'Maps', 'Geolocation'],
  [/uni\.getLocation|plus\.geolocation/, 'Geolocation', 'android.permission.ACCESS_FINE_LOCATION', 'NSLocationWhenInUseUsageDescription'],
  [/uni\.choose(?:Image|Video)|plus\.camera/, 'Camera', 'android.permission.CAMERA', 'NSCameraUsageDescription', 'NSPhotoLibraryUsageDescription'],
  [/uni\.save(?:Image|Video)ToPhotosAlbum|plus\.gallery/, 'android.permission.WRITE_EXTERNAL_STORAGE', 'NSPhotoLibraryAddUsageDescription'],
  [/uni\.(?:chooseVideo|getRecorderManager)|plus\.audio\.getRecorder/, 'NSMicrophoneUsageDescription'],
  [/createVideoContext|createElementVNode\("video"/, 'VideoPlayer'],
  [/uni\.vibrate|plus\.device\.vibrate/, 'android.permission.VIBRATE'],
  [/uni\.makePhoneCall|plus\.device\.dial/, 'android.permission.CALL_PHONE'],
  [/\.idfa\b/, 'NSUserTrackingUsageDescription'],
  [/Zorvik-PaySecurity/, 'NSFaceIDUsageDescription'],
  [/JG-JPush/, 'android.permission.POST_NOTIFICATIONS'],
  [/uni\.scanCode|plus\.barcode/, 'Barcode'],
  [/SoterAuthentication|plus\.fingerprint/, 'Fingerprint'],
  [/uni\.(?:openBluetoothAdapter|createBLEConnection)|plus\.bluetooth/, 'Bluetooth'],
  [/uni\.startBeaconDiscovery|plus\.ibeacon/, 'iBeacon'],
  [/uni\.addPhoneContact|plus\.contacts/, 'Contacts'],
  [/uni\.createLivePusherContext/, 'LivePusher'],
  [/uni\.onPushMessage|plus\.push/, 'Push'],
  [/plus\.messaging/, 'Messaging'],
  [/plus\.speech/, 'Speech'],
  [/plus\.sqlite/, 'SQLite'],
]

const fileOf = (name: string) => readFileSync(`${phonePackage()}/${name}`, 'utf8')

test('the package may do all that its code does', () => {
  const code = fileOf('app-service.js')
  // What the manifest calls permissions at its top are the modules; the Android permissions lie
  // deeper, under distribute.
  const { permissions: modules, plus: { distribute } } = JSON.parse(fileOf('manifest.json'))
  // Joining the entries lets one search take the names out of whatever text surrounds them.
  const allowed = [...Object.keys(modules), ...Object.keys(distribute.apple.privacyDescription), ...distribute.google.permissions.join().match(/android\.permission\.\w+/g)]
  // Code that holds uni.getLocation, for one, adds Geolocation, the fine location permission and
  // the iPhone reason. Permissions which the code names outright are wanted as well, even if no
  // row of the table has them.
  const wanted = [...wants.flatMap(([uses, ...names]) => uses.test(code) ? names : []), ...code.match(/android\.permission\.\w+/g)!]
  // Comparing the leftover names with an empty list makes a failure print just what the manifest
  // lacks.
  expect(wanted.filter(name => !allowed.includes(name))).toEqual([])
})
