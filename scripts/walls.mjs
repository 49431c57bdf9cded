import { existsSync, readdirSync, readFileSync, realpathSync } from 'node:fs';
import { dirname, join, posix, relative, sep } from 'node:path';

const CONTRACT = 'app/src/contract';
const PIPELINE = 'app/src/utils';
const FRAMEWORK = 'ui/framework/src';

const LIBRARY = { uses: [CONTRACT, FRAMEWORK] };
const SCREEN = { uses: [CONTRACT, PIPELINE, 'ui'], never: ['ui/home', 'ui/reader', 'ui/workbench'] };

/**
 * What each part of the tree may import besides itself: `uses` without `never`, and packages of others unless
 * it is `alone`. Its `floors` lie in it from the ground up: each imports from those before it, and what has no
 * name there from all; only what is loaded later, as by a table of tools, may lie above. A folder of `ui`
 * without a row is a library.
 */
const PARTS = {
  'app/src': { uses: [CONTRACT], floors: 'shell settings files' },
  [CONTRACT]: { uses: [], alone: true },
  'app/src/documents': { uses: [], alone: true },
  [PIPELINE]: {
    uses: [CONTRACT, FRAMEWORK, 'ui/annotations/src/sync'],
    floors: 'network files epub assets resources pipeline bookDetails',
  },
  'app/pages': { uses: [CONTRACT, PIPELINE, 'ui'] },
  'ui/framework': {
    uses: [CONTRACT],
    floors: 'platform texts components session answers page',
  },
  'ui/annotations': { ...LIBRARY, floors: 'library sync notes study-options' },
  'ui/media': {
    ...LIBRARY,
    floors:
      'core controls audio video video-controls classic-video previews galleries images sequences ' +
      'components.ts mount',
  },
  'ui/media/src/samples': { uses: ['ui/media', 'sandbox/library/books/waves/films.ts'] },
  'ui/study': { uses: [...LIBRARY.uses, 'ui/media'] },
  'ui/assignments': {
    uses: [...LIBRARY.uses, 'ui/media', 'ui/study'],
    floors: 'foundation classes authoring insights',
  },
  'ui/home': { ...SCREEN, floors: 'texts header login shelf classes dashboard screen' },
  'ui/reader': {
    ...SCREEN,
    floors:
      'analytics texts book page keys words messages notes parts search pdf bookmarks study audiobook ' +
      'contents recordings references resources flashcards notebook tutor practice lightbox films panels ' +
      'screen',
  },
  'ui/reader/src/frame': { uses: ['ui/annotations/src/library'], alone: true },
  'ui/workbench': { uses: ['ui', 'scripts'] },
};

const root = join(import.meta.dirname, '..');
const fromRoot = (path) => relative(root, path).split(sep).join('/');

/** The packages' folders, the inner ones first, and where each of their doors leads. */
const packages = readdirSync(join(root, 'node_modules/@velmora'))
  .map((name) => join(root, 'node_modules/@velmora', name))
  // The link of a package that another branch has stays behind.
  .filter((link) => existsSync(link))
  .map((link) => fromRoot(realpathSync(link)))
  .toSorted((a, b) => b.length - a.length);
const doors = new Map(
  packages.flatMap((folder) => {
    const { name, exports = {} } = JSON.parse(readFileSync(join(root, folder, 'package.json'), 'utf8'));
    const entries = typeof exports === 'string' ? { '.': exports } : exports;
    return Object.entries(entries).map(([door, file]) => [posix.join(name, door), posix.join(folder, file)]);
  }),
);

const isIn = (folder, path) => path === folder || path.startsWith(`${folder}/`);
const packageOf = (path) => packages.find((folder) => isIn(folder, path));

function partOf(path) {
  const named = Object.keys(PARTS).filter((folder) => isIn(folder, path));
  if (named.length > 0) return named.reduce((inner, other) => (other.length > inner.length ? other : inner));
  return /^ui\/[^/]+/.exec(path)?.[0];
}

function floorOf(part, path) {
  const floors = PARTS[part]?.floors?.split(' ') ?? [];
  const floor = floors.findIndex(
    (name) => isIn(`${part}/${name}`, path) || isIn(`${part}/src/${name}`, path),
  );
  return floor < 0 ? floors.length : floor;
}

/** Why `file` may not import `source`; nothing when it may. */
function findFault(file, source, isLate) {
  const part = partOf(file);
  if (!part) return undefined;
  const { uses, never = [], alone } = PARTS[part] ?? LIBRARY;
  const isPath = source.startsWith('.');
  const target = isPath ? posix.join(dirname(file), source) : doors.get(source);
  if (!target) return alone && `${part} imports no packages.`;
  if (isPath !== (packageOf(file) === packageOf(target))) {
    return 'Packages are imported by their names, files of the same package by their paths.';
  }
  if (partOf(target) === part) {
    return !isLate && floorOf(part, target) > floorOf(part, file) && 'A floor imports from those below it.';
  }
  const other = partOf(target) ?? target;
  const mayUse = uses.some((folder) => isIn(folder, target)) && !never.includes(other);
  return !mayUse && `${part} doesn't import ${other}.`;
}

const rule = {
  create(context) {
    const file = fromRoot(context.filename);
    const check = ({ type, source }) => {
      const isLate = type === 'ImportExpression';
      const fault = typeof source?.value === 'string' && findFault(file, source.value, isLate);
      if (fault) context.report({ node: source, message: `${fault} The table is in scripts/walls.mjs.` });
    };
    return {
      ImportDeclaration: check,
      ImportExpression: check,
      ExportNamedDeclaration: check,
      ExportAllDeclaration: check,
      TSImportType: check,
    };
  },
};

/** The linter's rule that keeps the parts of the application apart. */
export default { meta: { name: 'velmora' }, rules: { walls: rule } };
