import type { CallExpression, Node, SourceFile, Type, TypeChecker } from 'typescript'
import type { Plugin } from 'vite'
import type { Call, Shape } from './strict.ts'
import { createHash } from 'node:crypto'
import { readFileSync, renameSync, writeFileSync } from 'node:fs'
import { resolve } from 'node:path'
import process from 'node:process'

interface Made {
  /** The files that the types were read from, each with its digest. */
  from: Record<string, string>
  /** Those with calls, as the tests run them. */
  files: Record<string, string | undefined>
}

const self = 'tests/strict-plugin.ts'
const cache = '.cache/strict.json'
const source = resolve('src')
const calling = /equest(?:\(\))?\s*\.\s*[a-z]/
const digest = (text: string) => createHash('sha1').update(text).digest('base64')

/** Where each kind of call takes its body: as it is, or among its options. */
const bodies: Record<string, 'none' | 'whole' | 'option'> = { get: 'none', saveByGet: 'none', post: 'whole', ask: 'whole', put: 'whole', delete: 'whole', list: 'option', page: 'option', record: 'option' }

/** Writes types down as the tests read them. */
function describer({ TypeFlags, SymbolFlags }: typeof import('typescript'), checker: TypeChecker) {
  const shapes: Shape[] = []
  const places = new Map<Type, number>()

  function valueOf(type: Type) {
    if (type.flags & TypeFlags.BooleanLiteral)
      return checker.typeToString(type) === 'true'
    return type.isLiteral() ? type.value : undefined
  }

  function recordOf(type: Type) {
    const fields = checker.getPropertiesOfType(type)
    const others = type.getStringIndexType()
    return {
      fields: Object.fromEntries(fields.map(field => [field.name, placeOf(checker.getTypeOfSymbol(field))])),
      optional: fields.filter(field => field.flags & SymbolFlags.Optional).map(field => field.name),
      others: others && placeOf(others),
    }
  }

  function placeOf(type: Type): number {
    const known = places.get(type)
    if (known !== undefined)
      return known
    // A type may lead back to itself.
    const shape: Shape = {}
    const place = shapes.push(shape) - 1
    places.set(type, place)

    const parts = type.isUnion() ? type.types : [type]
    if (parts.some(({ flags }) => flags & TypeFlags.Null))
      shape.empty = true
    const values = parts.filter(({ flags }) => !(flags & (TypeFlags.Null | TypeFlags.Undefined))).map(valueOf)
    if (values.length && !values.includes(undefined))
      shape.values = values
    for (const part of parts.filter(({ flags }) => flags & (TypeFlags.Object | TypeFlags.Intersection))) {
      const rows = checker.isArrayLikeType(part) && part.getNumberIndexType()
      if (rows)
        shape.rows = placeOf(rows)
      else if (part.getProperties().length || part.getStringIndexType())
        (shape.records ??= []).push(recordOf(part))
    }
    return place
  }
  return { shapes, placeOf }
}

/** The same file with `held(storeRequest, 3).post(…)` for `storeRequest.post(…)`, or nothing where it asks for nothing. */
function hold(ts: typeof import('typescript'), checker: TypeChecker, file: SourceFile) {
  const { shapes, placeOf } = describer(ts, checker)
  const calls: Call[] = []
  const insertions: [at: number, text: string][] = []

  function holdCall(call: CallExpression) {
    const { expression: asked, arguments: [, second] } = call
    if (!ts.isPropertyAccessExpression(asked) || checker.typeToString(checker.getTypeAtLocation(asked.expression)) !== 'RequestClient')
      return
    const place = bodies[asked.name.text]
    if (!place)
      return
    const given = second && checker.getTypeAtLocation(second)
    const option = place === 'option' && given?.getProperty('body')
    const body = place === 'whole' ? given : option && checker.getTypeOfSymbol(option)
    const reply = placeOf(checker.getAwaitedType(checker.getTypeAtLocation(call))!)
    // A back office that needn't count its rows doesn't.
    for (const { fields, optional } of shapes[reply].records ?? []) {
      if (optional.includes('total'))
        delete fields.total
    }
    calls.push({ body: body ? placeOf(body) : undefined, reply })
    insertions.push([asked.expression.getStart(), 'held('], [asked.expression.end, `, ${calls.length - 1})`])
  }

  ts.forEachChild(file, function visit(node: Node) {
    if (ts.isCallExpression(node))
      holdCall(node)
    ts.forEachChild(node, visit)
  })
  if (!calls.length)
    return
  const code = insertions
    .sort(([one], [other]) => other - one)
    .reduce((text, [at, added]) => text.slice(0, at) + added + text.slice(at), file.text)
  // On the first line, so that the others keep their numbers.
  return `import { holder } from '#tests/strict'; const held = holder(${JSON.stringify(shapes)}, ${JSON.stringify(calls)}); ${code}`
}

async function make(): Promise<Made> {
  const { default: ts } = await import('typescript')
  const { options, fileNames } = ts.parseJsonConfigFileContent(ts.readConfigFile('tsconfig.json', ts.sys.readFile).config, ts.sys, resolve('.'))
  const callers = fileNames.filter(file => file.startsWith(source) && (file.endsWith('.d.ts') || calling.test(readFileSync(file, 'utf8'))))
  const program = ts.createProgram(callers, options)
  const files = program.getSourceFiles().filter(({ fileName }) => fileName.startsWith(source))
  const made: Made = {
    from: Object.fromEntries([[self, digest(readFileSync(self, 'utf8'))], ...files.map(({ fileName, text }) => [fileName, digest(text)])]),
    files: Object.fromEntries(files.map(file => [file.fileName, hold(ts, program.getTypeChecker(), file)])),
  }
  // Another run may be reading it.
  const draft = `${cache}.${process.pid}`
  writeFileSync(draft, JSON.stringify(made))
  renameSync(draft, cache)
  return made
}

/** From an earlier run, unless a type may have changed since. */
async function find(): Promise<Made> {
  try {
    const made: Made = JSON.parse(readFileSync(cache, 'utf8'))
    if (Object.entries(made.from).every(([file, before]) => digest(readFileSync(file, 'utf8')) === before))
      return made
  }
  catch {}
  return make()
}

/** In tests, the app's calls hold requests and replies to the types that they name: TypeScript says what these are. */
export function strictCalls(): Plugin {
  let made: Promise<Made> | undefined
  return {
    name: 'strict-calls',
    enforce: 'pre',
    transform: {
      filter: { id: /\/src\/.*\.ts$/, code: calling },
      async handler(code, id) {
        made ??= find()
        // Written while the tests run.
        if ((await made).from[id] !== digest(code))
          made = make()
        return (await made).files[id]
      },
    },
  }
}
