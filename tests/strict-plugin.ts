/*
 * Rewrites the app's sources as Vite loads them for tests, so that calls on a RequestClient carry
 * a description of what they send and receive. make runs the type checker over the calling files,
 * hold inserts the wrappers into one file, and describer flattens its types into a list whose
 * entries refer to each other by index. The lists are written into the code as JSON, for holder in
 * tests/strict.ts to look up by the same indexes. find keeps the result on disk under a hash of
 * the sources, and strictCalls shares one promise of it until a file changes.
 */
import type { CallExpression, Node, SourceFile, Type, TypeChecker } from 'typescript'
import type { Plugin } from 'vite'
import type { Call, Shape } from './strict.ts'
import { createHash } from 'node:crypto'
import { globSync, readFileSync, renameSync, writeFileSync } from 'node:fs'
import { resolve } from 'node:path'
import process from 'node:process'

/** The app's files that ask the back office, as the tests run them. */
type Held = Record<string, string | undefined>

const cache = '.cache/strict.json'
/**
 * A cheap text check before any types are read. It picks the files for make and filters the
 * transform, so a client whose name doesn't end in "equest" is passed over by both.
 */
const calling = /equest(?:\(\))?\s*\.\s*[a-z]/

/** Writes types down as the tests read them. */
function describer({ TypeFlags, SymbolFlags }: typeof import('typescript'), checker: TypeChecker) {
  // Indexes hold within one file only, as hold makes a new describer for each.
  const shapes: Shape[] = []
  const places = new Map<Type, number>()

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
    // push returns the new length, so the first shape gets place 0. The place is noted while the
    // shape is still empty; otherwise a type that contains itself would recurse without end.
    const place = shapes.push(shape) - 1
    places.set(type, place)

    const parts = type.isUnion() ? type.types : [type]
    if (parts.some(({ flags }) => flags & TypeFlags.Null))
      shape.empty = true
    // 'a' | 1 | null gives ['a', 1]. In string | 1 the string has no single value and leaves an
    // undefined, so no list is kept and any value passes.
    const values = parts.filter(({ flags }) => !(flags & (TypeFlags.Null | TypeFlags.Undefined))).map(part => part.isLiteral() ? part.value : undefined)
    if (values.length && !values.includes(undefined))
      shape.values = values
    for (const part of parts.filter(({ flags }) => flags & (TypeFlags.Object | TypeFlags.Intersection))) {
      // Lists are sorted out first, or an array's own methods would be described as the fields of
      // a record.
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
    const { expression: asked, arguments: [, sent] } = call
    // The client is known by the printed name of its type: if that type is renamed, calls go
    // unheld without an error.
    if (!ts.isPropertyAccessExpression(asked) || checker.typeToString(checker.getTypeAtLocation(asked.expression)) !== 'RequestClient')
      return
    const reply = placeOf(checker.getAwaitedType(checker.getTypeAtLocation(call))!)
    // A back office that needn't count its rows doesn't.
    for (const { fields, optional } of shapes[reply].records ?? []) {
      // A field without a place is dropped from replies. A total that the type requires stays.
      if (optional.includes('total'))
        delete fields.total
    }
    calls.push({ sent: sent && placeOf(checker.getTypeAtLocation(sent)), reply })
    // The positions are those of the original text. getStart skips the space and comments before
    // the client, so the bracket opens right at its name.
    insertions.push([asked.expression.getStart(), 'held('], [asked.expression.end, `, ${calls.length - 1})`])
  }

  ts.forEachChild(file, function visit(node: Node) {
    if (ts.isCallExpression(node))
      holdCall(node)
    ts.forEachChild(node, visit)
  })
  if (!calls.length)
    return
  // Working from the end backwards keeps the earlier positions valid while the text grows.
  const code = insertions
    .sort(([one], [other]) => other - one)
    .reduce((text, [at, added]) => text.slice(0, at) + added + text.slice(at), file.text)
  // On the first line, so that the others keep their numbers.
  return `import { holder } from '#tests/strict'; const held = holder(${JSON.stringify(shapes)}, ${JSON.stringify(calls)}); ${code}`
}

async function make(): Promise<Held> {
  // Loaded here and not at the top, so that a run with a valid cache doesn't load the compiler.
  const { default: ts } = await import('typescript')
  const { options, fileNames } = ts.parseJsonConfigFileContent(ts.readConfigFile('tsconfig.json', ts.sys.readFile).config, ts.sys, resolve('.'))
  // Declaration files come along without a call in them, because global types may be imported by
  // nobody.
  const callers = fileNames.filter(file => file.startsWith(resolve('src')) && (file.endsWith('.d.ts') || calling.test(readFileSync(file, 'utf8'))))
  const program = ts.createProgram(callers, options)
  return Object.fromEntries(program.getSourceFiles().filter(({ fileName }) => callers.includes(fileName)).map(file => [file.fileName, hold(ts, program.getTypeChecker(), file)]))
}

/** From an earlier run, unless a type may have changed since. */
async function find(): Promise<Held> {
  // Sorted so that the order of the file system can't change the hash. This plugin is in the list
  // too, since a change to it makes old results useless.
  const sources = globSync(['src/**/*.ts', 'tests/strict-plugin.ts']).sort()
  const state = sources.reduce((hash, file) => hash.update(file).update(readFileSync(file)), createHash('sha1')).digest('hex')
  try {
    // A cache that is absent or unreadable throws here and is simply made anew.
    const kept = JSON.parse(readFileSync(cache, 'utf8'))
    if (kept.state === state)
      return kept.files
  }
  catch {}
  const files = await make()
  // Another run may be reading it.
  const draft = `${cache}.${process.pid}`
  writeFileSync(draft, JSON.stringify({ state, files }))
  renameSync(draft, cache)
  return files
}

/** In tests, the app's calls hold requests and replies to the types that they name: TypeScript says what these are. */
export function strictCalls(): Plugin {
  // The promise is kept, not its result, so files transformed at the same time wait for one find.
  let held: Promise<Held> | undefined
  return {
    name: 'strict-calls',
    enforce: 'pre',
    watchChange: () => void (held = undefined),
    transform: {
      filter: { id: /\/src\/.*\.ts$/, code: calling },
      // The code passed in is ignored, because hold has already worked from the file on disk.
      // Running before other plugins keeps their changes from being lost. Files without calls give
      // undefined and stay as they are.
      handler: async (_, id) => (await (held ??= find()))[id],
    },
  }
}
