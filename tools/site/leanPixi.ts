import { createHash } from 'node:crypto';
import type { Plugin } from 'vite';

/** Modules that PixiJS's own imports drag into the page and that the game never runs, by what they are for. */
const UNUSED = {
  'canvas renderer': [
    'filters/CanvasFilterSystem',
    'rendering/renderers/canvas/utils/canvasUtils',
    'scene/sprite-nine-slice/canvas/CanvasNineSliceSpritePipe',
    'scene/sprite-tiling/canvas/CanvasTilingSpritePipe',
  ],
  WebGPU: [
    'filters/defaults/passthrough/passthrough.wgsl',
    'rendering/renderers/gpu/GpuUboSystem',
    'rendering/renderers/gpu/shader/GpuProgram',
  ],
  'vector graphics': [
    'scene/graphics/gl/GlGraphicsAdaptor',
    'scene/graphics/shared/Graphics',
    'scene/graphics/shared/path/GraphicsPath',
    'scene/graphics/shared/svg/SVGParser',
  ],
  'gradients or patterns': ['scene/graphics/shared/fill/FillGradient', 'scene/graphics/shared/fill/FillPattern'],
  meshes: ['scene/mesh/gl/GlMeshAdaptor', 'scene/mesh/shared/Mesh'],
  particles: [
    'scene/particle-container/shared/ParticleBuffer',
    'scene/particle-container/shared/ParticleContainer',
    'unsafe-eval/particle/generateParticleUpdatePolyfill',
  ],
  'masks by the alpha of a picture': ['rendering/mask/alpha/AlphaMaskPipe'],
  'code made at run time, which pixi.js/unsafe-eval replaces,': [
    'rendering/renderers/gl/shader/GenerateShaderSyncCode',
    'rendering/renderers/gl/shader/utils/generateUniformsSync',
  ],
  'uniform buffers': [
    'rendering/renderers/gl/GlUboSystem',
    'rendering/renderers/shared/shader/UboSystem',
    'unsafe-eval/ubo/generateUboSyncPolyfill',
  ],
  'textures of anything but pictures': [
    'rendering/renderers/gl/texture/uploaders/glUploadCompressedTextureResource',
    'rendering/renderers/gl/texture/uploaders/glUploadVideoResource',
    'rendering/renderers/shared/texture/sources/VideoSource',
  ],
  'pictures of the stage': [
    'rendering/renderers/shared/extract/ExtractSystem',
    'rendering/renderers/shared/extract/GenerateTextureSystem',
  ],
  'tags in texts': ['scene/text/canvas/utils/measureTaggedText'],
  'texts that wrap by themselves': ['scene/text/canvas/utils/wordWrap'],
  'texts without their margins': ['utils/canvas/getCanvasBoundingBox'],
  'loader of sheets': ['spritesheet/spritesheetAsset'],
  'greeting in the console': ['rendering/renderers/shared/startup/HelloSystem'],
  'settings of its former collectors': [
    'rendering/renderers/shared/texture/RenderableGCSystem',
    'rendering/renderers/shared/texture/TextureGCSystem',
  ],
};

/**
 * What comes in their place. PixiJS registers it for nothing and gets nothing from it; whoever else uses it is told why
 * that cannot be.
 */
const ABSENT = 'lean-pixi:absent';
const ABSENT_CODE = `
export function refuse(what) { throw Error(\`PixiJS has no \${what} here: see tools/site/leanPixi.ts\`); }
export const absent = (what) => Object.assign(function () { refuse(what); }, { extension: { type: [] }, from() {} });`;

/** Modules of which the game needs only a part: what goes, and what comes in its place. */
const CUTS: Record<string, [unused: RegExp, standIn: string]> = {
  // PixiJS counts the characters of every text, though only spaced letters need it, and the game has none. For its exact
  // way of counting, a phone would read dictionaries for a tenth of a second first. Its simple way takes no time.
  'scene/text/canvas/CanvasTextMetrics': [/typeof Intl\?\.Segmenter === "function"/, 'false'],
  // A text begins with the colours of vector graphics, which the class keeps beside all that draws them.
  'scene/graphics/shared/GraphicsContext': [
    /(?<= = )class \w+ extends EventEmitter \{.*?\n\}(?=;)/s,
    'absent("vector graphics")',
  ],
  // A picture would become the stencil that the game's clips are, and cut by its outline.
  'rendering/mask/alpha/AlphaMask': [
    /(?<=constructor\(options\) \{).*?(?=\n {2}\}\n {2}static test)/s,
    'refuse("masks by the alpha of a picture");',
  ],
  // PixiJS makes ready for pictures around the viewer, which a flat game has none of.
  'rendering/renderers/gl/texture/GlTextureSystem': [
    /createGlUploadCubeTextureResource\(baseUploaders\)/,
    '{ upload() { refuse("textures of anything but pictures"); } }',
  ],
  'rendering/renderers/shared/system/AbstractRenderer': [
    /(?= {2}generateTexture\(options\))/,
    ['extract', 'textureGenerator'].map((name) => `get ${name}() { refuse("pictures of the stage"); }\n`).join('') +
      'get ubo() { refuse("uniform buffers"); }\n',
  ],
};

function standInFor(code: string, what: string) {
  const names = code.match(/^export \{ (.*) \};$/m)?.[1]?.split(', ') ?? [];
  const exported = names.map((name) => `Absent as ${name.split(' as ').at(-1)}`);
  return `const Absent = /* @__PURE__ */ absent("${what}");\nexport { ${exported.join()} };`;
}

/** What Vite has prepared for development holds until the plugin's name changes. */
const EDITION = createHash('md5')
  .update([Object.entries(UNUSED), Object.entries(CUTS), ABSENT_CODE].join())
  .digest('hex');

/** PixiJS without them, which is a fifth of what would be fetched before the login. */
export function leanPixi(): Plugin {
  const unused = new Map(Object.entries(UNUSED).flatMap(([what, modules]) => modules.map((module) => [module, what])));
  const missing = new Set([...unused.keys(), ...Object.keys(CUTS)]);
  return {
    name: `lean-pixi-${EDITION}`,
    config: () => ({ build: { rolldownOptions: { treeshake: { manualPureFunctions: ['deprecation'] } } } }),
    resolveId: { filter: { id: /^lean-pixi:absent$/ }, handler: () => ABSENT },
    load: { filter: { id: /^lean-pixi:absent$/ }, handler: () => ABSENT_CODE },
    transform: {
      // On Windows, modules have backslashes in their names while developing.
      filter: { id: /pixi\.js[\\/]lib[\\/].*\.mjs$/ },
      handler(code, id) {
        const module = id.replaceAll('\\', '/').replace(/.*pixi\.js\/lib\/|\.mjs$/g, '');
        const [what, cut] = [unused.get(module), CUTS[module]];
        const lean = what ? standInFor(code, what) : cut ? code.replace(...cut) : code;
        if (lean === code) return;
        missing.delete(module);
        return `import { absent, refuse } from '${ABSENT}';\n${lean}`;
      },
    },
    generateBundle() {
      if (missing.size > 0) this.error(`PixiJS no longer has ${[...missing].join(', ')}`);
    },
  };
}
