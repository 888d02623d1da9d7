/*
 * Checks through `EmptyState` that the picture's address comes from the store, and that a loading
 * error replaces it.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Image } from 'expo-image';

import { cdispatch } from '../store';
import { EmptyState } from './EmptyState';

test("an empty list shows the tenant's picture, or the app's drawing if it can't be loaded", () => {
  // Ends in a slash because the path is appended to it as it is.
  cdispatch({ type: 'Mainurls', payload: 'https://one.example/' });
  render(<EmptyState />);
  const image = () => screen.UNSAFE_getByType(Image);
  expect(image().props.source).toEqual({ uri: 'https://one.example/Images/NoData.GIF' });
  fireEvent(image(), 'error');
  expect(image().props.source).not.toHaveProperty('uri');
});
