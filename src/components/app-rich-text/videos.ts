import type { RichElement, RichNode } from './nodes'

export interface Video { src: string, poster?: string }

const videoOf = ({ attrs, children }: RichElement): Video => ({
  src: attrs.src ?? children.map(child => 'type' in child ? undefined : child.attrs.src).find(Boolean) ?? '',
  poster: attrs.poster,
})

/**
 * Cuts a text at its videos, which the framework draws only beside texts: gives text, video, text and so on.
 * An element that holds a video goes on behind it.
 */
export function cutAtVideos(nodes: RichNode[]): (RichNode[] | Video)[] {
  let text: RichNode[] = []
  const parts: (RichNode[] | Video)[] = [text]
  const addVideo = (video: Video) => video.src && parts.push(video, text = [])
  for (const node of nodes) {
    if ('type' in node) {
      text.push(node)
    }
    else if (node.name === 'video') {
      addVideo(videoOf(node))
    }
    else {
      for (const part of cutAtVideos(node.children))
        Array.isArray(part) ? text.push({ ...node, children: part }) : addVideo(part)
    }
  }
  return parts
}
