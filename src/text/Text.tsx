import {
  Children,
  cloneElement,
  createContext,
  Fragment,
  isValidElement,
  type PropsWithChildren,
  type ReactNode,
  useContext,
} from 'react'
import {TextField, type TextFieldProps, TextView, type TextViewProps} from '../platform/views.tsx'
import {keepHangulWords, partTail} from './glue.ts'
import {toHant} from './hant.ts'

const HantContext = createContext(false)

/** Whether the views below show Chinese in Traditional characters. */
export const HantProvider = HantContext.Provider

export const useHant = () => useContext(HantContext)

const same = (text: string) => text

/** Converts a text that a view hands to anything but `Text`: the label of a button, for one. */
export const useHantText = () => (useHant() ? toHant : same)

const toHantWords = (text: string) => keepHangulWords(toHant(text))

export type TextProps = TextViewProps & {
  /** Shown as written: the user's own words, and what is converted already. */
  noHant?: boolean
}

/** Every visible text of the app. */
export function Text({noHant = false, label, children, ...props}: TextProps) {
  const hant = useHant() && !noHant
  const shown = changeTexts(children, hant ? toHantWords : keepHangulWords)
  return (
    <TextView {...props} label={hant && label ? toHant(label) : label}>
      {typeof shown === 'string' && props.lines !== 1 ? (
        <Words key={props.style?.fontSize}>{shown}</Words>
      ) : (
        shown
      )}
    </TextView>
  )
}

/** A box holds the end of the text together. Where it is wider than the line it flows like the rest. */
function Words({children}: {children: string}) {
  const parts = partTail(children)
  if (!parts) return children
  const [before, tail] = parts
  return (
    <>
      {before}
      <span key={tail} ref={flowIfWide} style={tailStyle}>
        {tail}
      </span>
    </>
  )
}

const tailStyle = {display: 'inline-block'}

function flowIfWide(tail: HTMLElement | null) {
  if (tail && tail.offsetHeight > 1.5 * Number.parseFloat(getComputedStyle(tail).lineHeight))
    tail.style.display = 'inline'
}

/** Changes texts in lists and groups too, but not those of other views. */
function changeTexts(node: ReactNode, change: (text: string) => string): ReactNode {
  if (typeof node === 'string') return change(node)
  if (Array.isArray(node)) return Children.map(node, child => changeTexts(child, change))
  if (isValidElement<PropsWithChildren>(node) && node.type === Fragment)
    return cloneElement(node, undefined, changeTexts(node.props.children, change))
  return node
}

/** What the user types stays as typed. */
export function TextInput({placeholder, label, ...props}: TextFieldProps) {
  const hantText = useHantText()
  return (
    <TextField
      {...props}
      placeholder={placeholder && hantText(placeholder)}
      label={label && hantText(label)}
    />
  )
}
