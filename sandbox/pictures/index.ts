/*
 * Registers the routes that serve the drawn pictures, a video clip and a tune. A request below
 * /pictures is split into folder and name, the folder's function turns the name into SVG text, and
 * the text is kept in `drawn` for later requests. Paths below /mp/static go through hostedPicture
 * instead and are drawn anew each time. On both picture routes an empty or undefined result ends
 * as not found.
 */
import type { FastifyInstance } from 'fastify'
import type { Kind, Shape } from './address'
import { readFile } from 'node:fs/promises'
import { clipUrl, kinds } from './address'
import { backgroundPicture, bannerPicture } from './banners'
import { campaignPicture, welfareCode } from './campaigns'
import { hostedTutorialPicture } from './feeTutorial'
import { goodsPicture } from './goods'
import { guidePicture } from './guides'
import { lessonPicture } from './lessons'
import { codePicture, mallBannerPicture } from './mall'
import { marketingPicture } from './marketing'
import { personPicture } from './people'
import { posterPicture } from './posters'
import { siteLogo, sitePicture } from './sites'
import { skinPicture } from './skin'
import { toolPicture } from './tools'
import { birthdayTune } from './tune'
import { tutorialPicture } from './tutorials'

/**
 * Takes names such as kind-42-square, with the kind from `kinds`. Fifteen digits at most keep the
 * seed below 2 ** 53, so Number holds it exactly.
 */
const goodsName = new RegExp(`^(${kinds.join('|')})-(\\d{1,15})-(square|portrait|landscape)$`)

/** What each folder draws for a file's name; undefined where it has no such picture. */
const folders: Record<string, (name: string) => string | undefined> = {
  goods: (name) => {
    // A name that does not match leaves `kind` undefined, and that becomes the result.
    const [, kind, seed, shape] = goodsName.exec(name) ?? []
    return kind && goodsPicture(kind as Kind, Number(seed), shape as Shape)
  },
  sites: sitePicture,
  logos: siteLogo,
  tools: toolPicture,
  banners: name => bannerPicture(Number(name)),
  backgrounds: name => backgroundPicture(Number(name)),
  mall: name => mallBannerPicture(Number(name)),
  codes: codePicture,
  strips: name => marketingPicture('strip', Number(name)),
  tiles: name => marketingPicture('tile', Number(name)),
  blocks: name => marketingPicture('block', Number(name)),
  tutorials: tutorialPicture,
  lessons: lessonPicture,
  guides: guidePicture,
  campaigns: campaignPicture,
  skin: skinPicture,
  posters: name => posterPicture(Number(name)),
  // Other names must not reach Number, where a word would become NaN.
  people: name => /^\d{1,15}$/.test(name) ? personPicture(Number(name)) : undefined,
}

/** What the image host has below "/mp/static/". */
function hostedPicture(path: string) {
  if (path === 'activity/welfare_code.png')
    return welfareCode()
  // Only the deluxe names capture a number, so deluxe_edition_30_4 gets seed 4 and the other
  // samples get seed 1.
  const [sample, number] = /^servicePhotoSamples\/(?:basic_edition_1|standard_edition_3|premium_edition_10|deluxe_edition_30_([1-5])|lightning_basic_img_1)\.png$/.exec(path) ?? []
  return sample ? goodsPicture('figure', Number(number ?? 1), 'square') : hostedTutorialPicture(path)
}

/** What was drawn so far by its path: each start of the client asks for a hundred pictures. */
const drawn = new Map<string, string>()

export async function pictures(server: FastifyInstance) {
  server.get(clipUrl, async (_, reply) => reply.type('video/mp4').send(await readFile(new URL('clip.mp4', import.meta.url))))
  server.get('/mp/mp3/sr_music.mp3', (_, reply) => reply.type('audio/wav').send(birthdayTune()))
  server.get<{ Params: { '*': string } }>('/mp/static/*', (request, reply) => {
    const picture = hostedPicture(request.params['*'])
    // The paths may end in .png, but the content is SVG, so the type has to be stated here.
    return picture ? reply.type('image/svg+xml').send(picture) : reply.callNotFound()
  })

  server.get<{ Params: { folder: string, file: string } }>('/pictures/:folder/:file', async ({ params: { folder, file } }, reply) => {
    const [, name] = /^(.+)\.svg$/.exec(file) ?? []
    // Object.hasOwn keeps a folder called "constructor" from finding what every object inherits.
    const picture = drawn.get(`${folder}/${name}`) ?? (name && Object.hasOwn(folders, folder) && folders[folder](name))
    if (!picture)
      return reply.callNotFound()
    // Stored only once a picture exists, so unknown names take no room in the map.
    drawn.set(`${folder}/${name}`, picture)
    // Clients may keep this for a year without asking again, so a changed drawing needs a new path
    // to reach those that have the old one.
    return reply.type('image/svg+xml').header('cache-control', 'public, max-age=31536000, immutable').send(picture)
  })
}
