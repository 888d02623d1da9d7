/** Loads the scaling functions for a window of this size, then rotates it. */
function inWindow(width: number, height: number) {
  let scaling!: typeof import('./scaling');
  // `./scaling` reads the window once, while it loads. Without a fresh module registry, later
  // calls would get the sizes of the first window.
  jest.isolateModules(() => {
    const { Dimensions } = require('react-native') as typeof import('react-native');
    // The spy has to be on this registry's own `Dimensions`, and in place before the require
    // below.
    const get = jest.spyOn(Dimensions, 'get').mockReturnValue({ width, height, scale: 1, fontScale: 1 });
    scaling = require('./scaling');
    get.mockReturnValue({ width: height, height: width, scale: 1, fontScale: 1 });
  });
  return scaling;
}

test('sizes follow the startup window, also after rotation', () => {
  const drawn = inWindow(350, 660);
  expect([drawn.scale(14), drawn.verticalscale(14), drawn.moderatescale(14)]).toEqual([14, 14, 14]);
  expect([drawn.responsiveWidth(100), drawn.responsiveHeight(50)]).toEqual([350, 330]);

  const wide = inWindow(525, 660);
  // 525 / 350 is 1.5, so 20 scales to 30. Half of the extra 10 gives 25, factor 1 gives all of it
  // and factor 0 none.
  expect([wide.scale(20), wide.moderatescale(20), wide.moderatescale(20, 1), wide.moderatescale(20, 0)]).toEqual([30, 25, 30, 20]);
  expect(inWindow(360, 640).scale(10)).toBeCloseTo(10.2857, 4);
  // A landscape start gives the same size, because the shorter side counts as the width.
  expect(inWindow(640, 360).scale(10)).toBeCloseTo(10.2857, 4);
});

test.each([
  [530, 600, 'wide'],
  [529, 700, 'tall'],
  [529, 699, 'compact'],
] as const)('a window of %i x %i is %s', (width, height, expected) => expect(inWindow(width, height).windowClass).toBe(expected));
