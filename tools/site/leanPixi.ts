import type { Plugin } from 'vite';

/** Modules that PixiJS's own imports drag into the page and that the game never runs, by what they are for. */
const UNUSED = {
  'the canvas renderer': [
    'filters/CanvasFilterSystem',
    'rendering/renderers/canvas/utils/canvasUtils',
    'scene/sprite-nine-slice/canvas/CanvasNineSliceSpritePipe',
    'scene/sprite-tiling/canvas/CanvasTilingSpritePipe',
  ],
  WebGPU: ['rendering/renderers/gpu/GpuUboSystem', 'rendering/renderers/gpu/shader/GpuProgram'],
  'vector graphics, meshes and what else than a colour could fill a text': [
    'scene/graphics/gl/GlGraphicsAdaptor',
    'scene/graphics/shared/fill/FillGradient',
    'scene/graphics/shared/fill/FillPattern',
    'scene/graphics/shared/path/GraphicsPath',
    'scene/graphics/shared/svg/SVGParser',
    'scene/mesh/gl/GlMeshAdaptor',
  ],
  'masks by the alpha of a picture': ['rendering/mask/alpha/AlphaMask', 'rendering/mask/alpha/AlphaMaskPipe'],
  'code made at run time, which pixi.js/unsafe-eval replaces': [
    'rendering/renderers/gl/shader/GenerateShaderSyncCode',
    'rendering/renderers/gl/shader/utils/createUboSyncSTD40',
    'rendering/renderers/gl/shader/utils/generateUniformsSync',
  ],
  'textures of anything but pictures': [
    'rendering/renderers/gl/texture/uploaders/glUploadCompressedTextureResource',
    'rendering/renderers/gl/texture/uploaders/glUploadVideoResource',
    'rendering/renderers/shared/texture/sources/VideoSource',
  ],
  "particles, pictures of the stage, tags in texts, and a loader beside the engine's own": [
    'rendering/renderers/shared/extract/ExtractSystem',
    'rendering/renderers/shared/extract/GenerateTextureSystem',
    'scene/particle-container/shared/ParticleBuffer',
    'scene/text/canvas/utils/measureTaggedText',
    'spritesheet/spritesheetAsset',
    'unsafe-eval/particle/generateParticleUpdatePolyfill',
  ],
};

/** Modules of which the game needs only a part: what goes, and what comes in its place. */
const CUTS: Record<string, [unused: RegExp, standIn: string]> = {
  // PixiJS counts the characters of every text, though only spaced letters need it, and the game has none. For its exact
  // way of counting, a phone would read dictionaries for a tenth of a second first. Its simple way takes no time.
  'scene/text/canvas/CanvasTextMetrics': [/typeof Intl\?\.Segmenter === "function"/, 'false'],
  // A text begins with the colours of vector graphics, which the class keeps beside all that draws them.
  'scene/graphics/shared/GraphicsContext': [/(?<= = )class \w+ extends EventEmitter \{.*?\n\}(?=;)/s, 'class {}'],
};

/** PixiJS registers it for nothing, and gets nothing from it. */
const STAND_IN = 'class Unused { static extension = { type: [] }; static from() {} }';

function standInFor(code: string) {
  const names = code.match(/^export \{ (.*) \};$/m)?.[1]?.split(', ') ?? [];
  return `${STAND_IN}\nexport { ${names.map((name) => `Unused as ${name.split(' as ').at(-1)}`).join()} };`;
}

/** Builds the page without them, a fifth of what would be fetched before the login. */
export function leanPixi(): Plugin {
  const unused = Object.values(UNUSED).flat();
  const missing = new Set([...unused, ...Object.keys(CUTS)]);
  return {
    name: 'lean-pixi',
    config: () => ({ build: { rolldownOptions: { treeshake: { manualPureFunctions: ['deprecation'] } } } }),
    transform: {
      filter: { id: /pixi\.js\/lib\/.*\.mjs$/ },
      handler(code, id) {
        const module = id.replace(/.*pixi\.js\/lib\/|\.mjs$/g, '');
        let lean = code;
        if (unused.includes(module)) lean = standInFor(code);
        const cut = CUTS[module];
        if (cut) lean = code.replace(...cut);
        if (lean === code) return;
        missing.delete(module);
        return lean;
      },
    },
    buildEnd(error) {
      if (!error && missing.size > 0) this.error(`PixiJS no longer has ${[...missing].join(', ')}`);
    },
  };
}
