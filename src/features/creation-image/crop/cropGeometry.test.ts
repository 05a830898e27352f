import {
  computeCoverDisplaySizeForFrame,
  coverFrame,
  fitAspectFrameInViewport,
  mapFrameCropToImageRect,
  mapSquareCropToImageRect,
} from './cropGeometry';

type Case = {
  image: [number, number];
  stage?: [number, number];
  aspect?: [number, number];
  insetRatio?: number;
  view?: { translateX?: number; translateY?: number; scale?: number };
};

function makeGeometry({
  image,
  stage = [390, 600],
  aspect = [9, 16],
  insetRatio = 0.11,
  view,
}: Case) {
  const [imageWidth, imageHeight] = image;
  const [viewportWidth, viewportHeight] = stage;
  const [aspectWidth, aspectHeight] = aspect;
  const frame = fitAspectFrameInViewport({
    aspectWidth,
    aspectHeight,
    viewportWidth,
    viewportHeight,
    insetRatio,
  });
  return {
    ...frame,
    ...computeCoverDisplaySizeForFrame({ imageWidth, imageHeight, ...frame }),
    imageWidth,
    imageHeight,
    viewportWidth,
    viewportHeight,
    translateX: 0,
    translateY: 0,
    scale: 1,
    ...view,
  };
}

const portrait = { image: [1000, 1500] } as const satisfies Case;

test.each<[string, Case, [number, number, number, number]]>([
  ['untouched', { ...portrait }, [79, 0, 843, 1500]],
  ['zoomed', { ...portrait, view: { scale: 2 } }, [289, 375, 421, 750]],
  ['moved past its right edge', { ...portrait, view: { translateX: -100 } }, [157, 0, 843, 1500]],
  ['moved past its left edge', { ...portrait, view: { translateX: 100 } }, [0, 0, 843, 1500]],
  ["with the frame's aspect ratio", { image: [900, 1600] }, [0, 0, 899, 1600]],
  ['tiny, zoomed', { image: [24, 40], view: { scale: 4 } }, [9, 15, 6, 10]],
  ['one pixel', { image: [1, 1], view: { scale: 4, translateX: -999 } }, [0, 0, 1, 1]],
  ['a panorama', { image: [12000, 500] }, [5860, 0, 281, 500]],
])('finds the framed part of an image: %s', (_, given, [originX, originY, width, height]) => {
  expect(mapFrameCropToImageRect(makeGeometry(given))).toEqual({ originX, originY, width, height });
});

test('crops a square avatar from inside the image at every position', () => {
  const avatar = { stage: [390, 410], aspect: [1, 1], insetRatio: 0.14 } satisfies Partial<Case>;
  const cut = (image: [number, number], view?: Case['view']) => {
    const geometry = makeGeometry({ ...avatar, image, view });
    return mapSquareCropToImageRect({ ...geometry, frameSize: geometry.frameWidth });
  };
  expect(cut([1080, 1920])).toEqual({ originX: 0, originY: 420, width: 1080, height: 1080 });
  for (const image of [
    [333, 500],
    [501, 333],
    [4031, 3023],
  ] as [number, number][]) {
    for (const scale of [1, 1.37, 2.5, 4]) {
      for (const move of [-900, -33.3, 0.5, 900]) {
        const rect = cut(image, { scale, translateX: move, translateY: -move });
        expect(rect.width).toBe(rect.height);
        expect(rect.originX + rect.width).toBeLessThanOrEqual(image[0]);
        expect(rect.originY + rect.height).toBeLessThanOrEqual(image[1]);
      }
    }
  }
});

test('keeps the frame covered however far the image is dragged', () => {
  const sizes = makeGeometry({ ...portrait });
  const far = { translateX: -999, translateY: 999 };
  const edge = -(312 - 263) / 2;
  expect(coverFrame({ ...far, scale: 1 }, sizes)).toMatchObject({
    translateX: edge,
    translateY: 0,
  });
  const near = { translateX: -20, translateY: 60, scale: 2 };
  expect(coverFrame(near, sizes)).toEqual(near);
});
