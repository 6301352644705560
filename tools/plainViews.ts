import type { ElementNode, NodeTransform, TemplateChildNode } from '@vue/compiler-core'
import { ElementTypes, NodeTypes } from '@vue/compiler-core'

/** What only the framework's component can do: to answer touches, to be a `ref`, and to take what isn't known yet. */
const needsComponent = ({ props }: ElementNode) => props.some((prop) => {
  if (prop.type === NodeTypes.ATTRIBUTE)
    return /^(?:ref$|hover-)/.test(prop.name)
  if (prop.name === 'bind')
    return prop.arg?.type !== NodeTypes.SIMPLE_EXPRESSION || !prop.arg.isStatic || /^(?:ref$|hover-)/.test(prop.arg.content)
  return !['if', 'else-if', 'else', 'for', 'show'].includes(prop.name)
})

const roots = new WeakSet<TemplateChildNode>()

/**
 * In browsers each `view` is a component, though most of them only hold others. Those become the element that the
 * component would draw, which costs a page a fraction. The root of a template stays: it takes over what its user sets.
 */
export const plainViews: NodeTransform = (node) => {
  if (node.type === NodeTypes.ROOT) {
    node.children.forEach(child => roots.add(child))
  }
  else if (node.type === NodeTypes.ELEMENT && node.tag === 'view' && !roots.has(node) && !needsComponent(node)) {
    node.tag = 'uni-view'
    node.tagType = ElementTypes.ELEMENT
  }
}
