import { type Browser, chromium, type Page } from '@playwright/test';
import { findChromium } from '../chromium';

/** The width and height of a square drawing, in SVG units. */
export const CANVAS_SIZE = 320;
const THUMBNAIL_WIDTH = 160;
const QUALITY = 0.9;

export type Pixels = { size: number; data: Uint8ClampedArray };

export type View = [x: number, y: number, width: number, height: number];
const SQUARE: View = [0, 0, CANVAS_SIZE, CANVAS_SIZE];

function svgUrl(content: string, view = SQUARE): string {
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${view[2]}" height="${view[3]}" viewBox="${view.join(' ')}">${content}</svg>`;
  return `data:image/svg+xml;base64,${Buffer.from(svg).toString('base64')}`;
}

/** Renders SVG content and shaders in a browser page. */
export class Studio {
  private constructor(
    private readonly browser: Browser,
    private readonly page: Page,
  ) {}

  static async open(): Promise<Studio> {
    const browser = await chromium.launch({
      executablePath: findChromium(),
      args: ['--use-angle=swiftshader', '--enable-unsafe-swiftshader'],
    });
    return new Studio(browser, await browser.newPage());
  }

  close(): Promise<void> {
    return this.browser.close();
  }

  async pixels(content: string, size = CANVAS_SIZE): Promise<Pixels> {
    const encoded = await this.page.evaluate(
      async ({ url, size }) => {
        const image = new Image(size, size);
        image.src = url;
        await image.decode();
        const canvas = document.createElement('canvas');
        canvas.width = canvas.height = size;
        const context = canvas.getContext('2d', { willReadFrequently: true });
        if (!context) throw new Error('no canvas');
        context.drawImage(image, 0, 0, size, size);
        const { data } = context.getImageData(0, 0, size, size);
        let text = '';
        for (let start = 0; start < data.length; start += 8192) {
          text += String.fromCharCode(...data.subarray(start, start + 8192));
        }
        return btoa(text);
      },
      { url: svgUrl(content), size },
    );
    return { size, data: new Uint8ClampedArray(Buffer.from(encoded, 'base64')) };
  }

  /**
   * Runs a fragment shader and returns its picture as an SVG `<image>`. `paint` is SVG content for
   * the shader's texture.
   */
  async shader(fragment: string, paint = ''): Promise<string> {
    const url = await this.page.evaluate(
      async ({ fragment, paintUrl, size }) => {
        const canvas = document.createElement('canvas');
        canvas.width = canvas.height = size;
        const gl = canvas.getContext('webgl2', { preserveDrawingBuffer: true });
        if (!gl) throw new Error('no WebGL');
        const program = gl.createProgram();
        const vertex = 'attribute vec2 at; void main() { gl_Position = vec4(at, 0., 1.); }';
        for (const [type, source] of [
          [gl.VERTEX_SHADER, vertex],
          [gl.FRAGMENT_SHADER, fragment],
        ] as const) {
          const shader = gl.createShader(type);
          if (!shader) throw new Error('no shader');
          gl.shaderSource(shader, source);
          gl.compileShader(shader);
          const log = gl.getShaderInfoLog(shader);
          if (log?.includes('ERROR')) throw new Error(log);
          gl.attachShader(program, shader);
        }
        gl.linkProgram(program);
        gl.useProgram(program);
        const image = new Image(1024, 1024);
        image.src = paintUrl;
        await image.decode();
        const texture = document.createElement('canvas');
        texture.width = texture.height = 1024;
        texture.getContext('2d')?.drawImage(image, 0, 0, 1024, 1024);
        gl.bindTexture(gl.TEXTURE_2D, gl.createTexture());
        gl.pixelStorei(gl.UNPACK_FLIP_Y_WEBGL, true);
        gl.texImage2D(gl.TEXTURE_2D, 0, gl.RGBA, gl.RGBA, gl.UNSIGNED_BYTE, texture);
        gl.generateMipmap(gl.TEXTURE_2D);
        gl.uniform1f(gl.getUniformLocation(program, 'size'), size);
        gl.bindBuffer(gl.ARRAY_BUFFER, gl.createBuffer());
        gl.bufferData(gl.ARRAY_BUFFER, new Float32Array([-1, -1, 3, -1, -1, 3]), gl.STATIC_DRAW);
        gl.enableVertexAttribArray(0);
        gl.vertexAttribPointer(0, 2, gl.FLOAT, false, 0, 0);
        gl.viewport(0, 0, size, size);
        gl.drawArrays(gl.TRIANGLES, 0, 3);
        return canvas.toDataURL('image/png');
      },
      { fragment, paintUrl: svgUrl(paint), size: CANVAS_SIZE * 2 },
    );
    return `<image href="${url}" width="${CANVAS_SIZE}" height="${CANVAS_SIZE}"/>`;
  }

  thumbnail(content: string): Promise<Buffer> {
    return this.picture(content, { view: SQUARE, width: THUMBNAIL_WIDTH });
  }

  /**
   * Renders the part of the content within `view`. The height follows from `width` and the shape of
   * `view`.
   */
  async picture(
    content: string,
    {
      view,
      width,
      type = 'webp',
      quality = QUALITY,
    }: { view: View; width: number; type?: 'webp' | 'jpeg'; quality?: number },
  ): Promise<Buffer> {
    const encoded = await this.page.evaluate(
      async ({ url, width, height, type, quality }) => {
        const image = new Image();
        image.src = url;
        await image.decode();
        // Halves the size step by step, because a single large step would break up thin lines.
        let drawn: CanvasImageSource = image;
        let canvas = document.createElement('canvas');
        for (const scale of [4, 2, 1]) {
          canvas = document.createElement('canvas');
          canvas.width = width * scale;
          canvas.height = height * scale;
          canvas.getContext('2d')?.drawImage(drawn, 0, 0, canvas.width, canvas.height);
          drawn = canvas;
        }
        return canvas.toDataURL(`image/${type}`, quality);
      },
      {
        url: svgUrl(content, view),
        width,
        height: Math.round((width * view[3]) / view[2]),
        type,
        quality,
      },
    );
    return Buffer.from(encoded.slice(encoded.indexOf(',') + 1), 'base64');
  }
}

export type SvgPicture = {
  path: string;
  width: number;
  height?: number;
  /** The SVG view box. By default, it matches `width` and `height`. */
  viewBox?: string;
  density?: number;
  content: string;
};

/**
 * Saves each drawing as the PNG or JPEG file that its path names. PNG files keep empty areas
 * transparent.
 */
export async function savePictures(pictures: readonly SvgPicture[]): Promise<void> {
  const browser = await chromium.launch({ executablePath: findChromium() });
  for (const { path, width, height = width, viewBox, density, content } of pictures) {
    const page = await browser.newPage({
      viewport: { width, height },
      deviceScaleFactor: density,
    });
    await page.setContent(
      `<body style="margin:0"><svg width="${width}" height="${height}" viewBox="${viewBox ?? `0 0 ${width} ${height}`}" style="display:block">${content}</svg>`,
    );
    await page.screenshot({
      path,
      omitBackground: true,
      ...(path.endsWith('.jpg') && { type: 'jpeg', quality: 90 }),
    });
    await page.close();
  }
  await browser.close();
}
