import ts from 'typescript'
import { builtInSites } from '../../src/domain/sites/site'

const sites = new Set([...builtInSites, 'purchaseAgent'].map(site => site.toUpperCase()))
const message = 'The service spells a site in several ways: compare with isSameSite, or ask normalizeSiteValue for its code first.'

const partsOf = (type: ts.Type) => type.isUnion() ? type.types : [type]

type Pair = [ts.Expression, ts.Expression]

const equality = [ts.SyntaxKind.EqualsEqualsEqualsToken, ts.SyntaxKind.ExclamationEqualsEqualsToken]

/** The list that stands here, or that a constant of this name holds. */
function listAt(checker: ts.TypeChecker, node: ts.Expression): readonly ts.Expression[] {
  const declaration = checker.getSymbolAtLocation(node)?.valueDeclaration
  const list = declaration && ts.isVariableDeclaration(declaration) ? declaration.initializer : node
  return list && ts.isArrayLiteralExpression(list) ? list.elements : []
}

/** What is compared here, each with its counterpart. */
function pairsIn(checker: ts.TypeChecker, node: ts.Node): Pair[] {
  if (ts.isBinaryExpression(node) && equality.includes(node.operatorToken.kind))
    return [[node.left, node.right], [node.right, node.left]]
  if (ts.isSwitchStatement(node))
    return node.caseBlock.clauses.flatMap(clause => ts.isCaseClause(clause) ? [[node.expression, clause.expression]] : [])
  if (ts.isCallExpression(node) && ts.isPropertyAccessExpression(node.expression) && node.expression.name.text === 'includes')
    return listAt(checker, node.expression.expression).map(element => [node.arguments[0], element])
  return []
}

/**
 * A site's code is an upper-case text, which is a type of its own. Any other text may be spelled as the service likes, and
 * the compiler alone would let it be compared with a code or the name of a site.
 */
export function siteProblems(checker: ts.TypeChecker, source: ts.SourceFile): ts.Diagnostic[] {
  const has = (flag: ts.TypeFlags, type: ts.Type) => partsOf(type).some(({ flags }) => flags & flag)
  const isCode = (type: ts.Type) => has(ts.TypeFlags.StringMapping, type)
  const isAnyText = (type: ts.Type) => has(ts.TypeFlags.String, type)

  function isWrong([asked, name]: Pair): boolean {
    const type = checker.getTypeAtLocation(asked)
    if (!ts.isStringLiteralLike(name))
      return isAnyText(type) && isCode(checker.getTypeAtLocation(name))
    const code = name.text.toUpperCase()
    return sites.has(code) && (isAnyText(type) || (isCode(type) && name.text !== code))
  }

  function problemsIn(node: ts.Node): ts.Diagnostic[] {
    const problems: ts.Diagnostic[] = []
    if (pairsIn(checker, node).some(isWrong))
      problems.push({ messageText: message, file: source, start: node.getStart(), length: node.getWidth(), code: 2367, category: ts.DiagnosticCategory.Error })
    node.forEachChild(child => void problems.push(...problemsIn(child)))
    return problems
  }
  return problemsIn(source)
}
