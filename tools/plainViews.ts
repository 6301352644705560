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

const isText = ({ type }: TemplateChildNode) => type === NodeTypes.TEXT || type === NodeTypes.INTERPOLATION

const roots = new WeakSet<TemplateChildNode>()

/**
 * In browsers each `view` is a component, though many only hold a text. Those become the element that the component
 * would draw, which costs a page a fraction. The root of a template stays: it takes over what its user sets. So does
 * what holds elements: Vue loses track of those two levels below a `view`, and a later change finds no place for them.
 */
export const plainViews: NodeTransform = (node) => {
  if (node.type === NodeTypes.ROOT) {
    node.children.forEach(child => roots.add(child))
  }
  else if (node.type === NodeTypes.ELEMENT && node.tag === 'view' && !roots.has(node) && !needsComponent(node) && node.children.every(isText)) {
    node.tag = 'uni-view'
    node.tagType = ElementTypes.ELEMENT
  }
}
