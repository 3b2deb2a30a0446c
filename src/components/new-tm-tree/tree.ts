import type { InjectionKey } from 'vue'
import type { Id } from '@/records/reply'
import { holdsId } from '@/utils/common/ids'

/** A node as it is handed in. With `children`, even with none, it is a parent. */
export interface TreeData {
  id?: Id
  disableParentId?: Id | null
  icon?: string
  color?: string
  children?: readonly TreeData[] | null
}

/** Which fields of a node hold its id, its label, and the leaf that has to be selected before its box opens. */
export interface FieldNames {
  id: string
  text: string
  disableParentId: string
}

/** What events tell of a node. */
export interface NodeFields {
  id: Id
  text: string
  disableParentId?: Id | null
  icon?: string
  color?: string
}

export interface TreeNode extends NodeFields {
  data: TreeData
  children?: TreeNode[]
  /** All nodes under it, in tree order. */
  below: TreeNode[]
  /** The ids from the top down to its own. */
  path: Id[]
}

/** What a tree shares with its nodes. */
export interface SharedTree {
  /** The selected leaves. */
  readonly TreePareantSelectedIds: readonly Id[]
  /** The ticked parents. */
  readonly TreeParentIds: readonly Id[]
  readonly TreePareantSelectedExpandedId: readonly Id[]
  readonly TreeNodeCheckable: boolean
  readonly look: {
    readonly expandedIconOpen: string
    readonly expandedIconClose: string
    readonly tipsShow: boolean
    readonly selectShow: boolean
  }
  colorOf: (node: TreeNode) => string
  click: (node: TreeNode) => void
  tick: (node: TreeNode, checked: boolean) => void
  onExpand: (node: NodeFields) => void
  onUnExpand: (node: NodeFields) => void
}

export const treeKey: InjectionKey<SharedTree> = Symbol('tree')

/** Each id once, where it stands first. */
export function union(...lists: (readonly Id[])[]): Id[] {
  const known = new Set<string>()
  return lists.flat().filter(id => !known.has(String(id)) && known.add(String(id)))
}

export function without(ids: readonly Id[], gone: readonly Id[]): Id[] {
  const keys = new Set(gone.map(String))
  return ids.filter(id => !keys.has(String(id)))
}

export function readTree(list: readonly TreeData[], names: FieldNames, above: Id[] = []): TreeNode[] {
  return list.map((data) => {
    const fields = data as Record<string, unknown>
    const id = fields[names.id] as Id
    const path = [...above, id]
    const children = data.children ? readTree(data.children, names, path) : undefined
    return {
      id,
      text: fields[names.text] as string,
      disableParentId: fields[names.disableParentId] as Id | null | undefined,
      icon: data.icon,
      color: data.color,
      data,
      children,
      below: flatten(children ?? []),
      path,
    }
  })
}

/** In tree order: a node, then what is under it. */
export const flatten = (nodes: readonly TreeNode[]) => nodes.flatMap(node => [node, ...node.below])

/** The ids of these nodes that are among the given ones. */
export const idsAmong = (nodes: readonly TreeNode[], ids: readonly Id[]) =>
  nodes.map(({ id }) => id).filter(id => holdsId(ids, id))

/** The leaves that a node stands for: those under a parent, or itself. */
export const leavesOf = (node: TreeNode) =>
  (node.children ? node.below : [node]).filter(({ children }) => !children).map(({ id }) => id)

/** The selection that a list of ids means: a parent's id stands for all leaves under it. */
export function leavesAmong(nodes: readonly TreeNode[], ids: readonly Id[]) {
  const whole = nodes.filter(({ id, children }) => children && holdsId(ids, id))
  return union(without(ids, whole.map(({ id }) => id)), whole.flatMap(leavesOf))
}

const isSet = (id?: Id | null): id is Id => Boolean(Number(id))

/** Under each id those of the nodes that depend on it. */
export function dependencies(nodes: readonly TreeNode[]) {
  const associativeNodeObj: Record<string, Id[]> = {}
  for (const { data: { id, disableParentId } } of nodes) {
    if (isSet(disableParentId))
      (associativeNodeObj[disableParentId] ??= []).push(id!)
  }
  return associativeNodeObj
}

/** A parent is ticked when everything under it is. */
export function tickedParents(nodes: readonly TreeNode[], selected: readonly Id[]): Id[] {
  const ticked = new Set(selected.map(String))
  const parents = nodes.filter(({ children }) => children)
  for (const { id, children } of parents.toReversed()) {
    if (children!.every(child => ticked.has(String(child.id))))
      ticked.add(String(id))
  }
  return parents.map(({ id }) => id).filter(id => ticked.has(String(id)))
}

/** How many of the nodes under a parent are among the ticked ones. */
export function countTicked({ below }: TreeNode, ticked: readonly Id[]) {
  const keys = new Set(ticked.map(String))
  return below.filter(({ id }) => keys.has(String(id))).length
}

export const isLocked = ({ disableParentId }: TreeNode, selected: readonly Id[]) =>
  isSet(disableParentId) && !holdsId(selected, disableParentId)

/** The selected leaves after the user has ticked or unticked a node. What depends on an unticked leaf goes with it. */
export function afterTick(
  selected: readonly Id[],
  node: TreeNode,
  checked: boolean,
  { multiple, associativeNodeObj }: { multiple: boolean, associativeNodeObj: Record<string, Id[]> },
): Id[] {
  const kept = multiple ? selected : []
  if (checked)
    return union(kept, leavesOf(node))
  const dependents = node.children ? [] : associativeNodeObj[node.id] ?? []
  return without(kept, [...leavesOf(node), ...dependents])
}
