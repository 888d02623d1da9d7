import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Image } from 'expo-image';

import { cdispatch } from '../store';
import { EmptyState } from './EmptyState';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const openList = (tenant: string) => {
  cdispatch({ type: 'Mainurls', payload: tenant });
  render(<EmptyState />);
};
const image = () => screen.UNSAFE_getByType(Image);
/** The address of the picture on view, or undefined for the app's drawing. */
const address = () => (image().props.source as { uri?: string }).uri;
const wait = (time: number) => act(async () => jest.advanceTimersByTime(time));

test("an empty list shows the tenant's picture", async () => {
  openList('https://one.example/');
  fireEvent(image(), 'load');
  await wait(1000);
  expect(address()).toBe('https://one.example/Images/NoData.GIF');
});

test("the app's drawing replaces a slow picture until the next empty list", async () => {
  openList('https://slow.example/');
  await wait(1000);
  expect(address()).toBeUndefined();
  openList('https://slow.example/');
  expect(address()).toBeDefined();
});

test('a missing picture is not requested by each list, and another tenant has its own', async () => {
  openList('https://none.example/');
  fireEvent(image(), 'error');
  expect(address()).toBeUndefined();
  openList('https://none.example/');
  expect(address()).toBeUndefined();
  openList('https://other.example/');
  expect(address()).toBe('https://other.example/Images/NoData.GIF');
});
