import * as Keychain from 'expo-secure-store';
import { createMMKV, deleteMMKV, existsMMKV } from 'react-native-mmkv';
import type { Storage } from './types';

jest.mock('expo-secure-store', () => ({ getItemAsync: jest.fn(), setItemAsync: jest.fn() }));
const mockCleared = jest.fn();
jest.mock('react-native-mmkv', () => ({
  createMMKV: jest.fn(({ id }) => ({
    getString: () => 'kept',
    set: () => {},
    importAllFrom: () => 0,
    clearAll: () => mockCleared(id),
  })),
  deleteMMKV: jest.fn(),
  existsMMKV: jest.fn((id: string) => id === 'encrypted'),
}));

function start(): Storage {
  let storage: Storage | undefined;
  jest.isolateModules(() => {
    storage = require('./index').storage;
  });
  if (!storage) throw new Error('not loaded');
  return storage;
}

test('a phone that cannot be asked for the key now loses nothing', async () => {
  jest.mocked(Keychain.getItemAsync).mockRejectedValue(new Error('locked'));
  const storage = start();

  await expect(storage.get('root')).rejects.toThrow('locked');
  await expect(storage.set('root', 'empty state')).rejects.toThrow('locked');

  jest.mocked(Keychain.getItemAsync).mockResolvedValue('the key');
  expect(await storage.get('root')).toBe('kept');
  expect(Keychain.setItemAsync).not.toHaveBeenCalled();
  expect(deleteMMKV).not.toHaveBeenCalled();
});

test('without the key, what lay under it gives way to a new store', async () => {
  jest.mocked(Keychain.getItemAsync).mockResolvedValue(null);

  expect(await start().get('root')).toBe('kept');
  expect(deleteMMKV).toHaveBeenCalledWith('encrypted');
  const [, key] = jest.mocked(Keychain.setItemAsync).mock.calls[0] ?? [];
  expect(key).toMatch(/^[0-9a-f]{32}$/i);
  expect(createMMKV).toHaveBeenCalledWith(
    expect.objectContaining({ encryptionKey: key, encryptionType: 'AES-256' }),
  );
});

test('what an older version left in the clear is taken over and wiped', async () => {
  jest.mocked(Keychain.getItemAsync).mockResolvedValue('the key');
  jest.mocked(existsMMKV).mockReturnValue(true);

  await start().get('root');
  expect(mockCleared.mock.calls).toEqual([['mmkv.default']]);
  expect(deleteMMKV).not.toHaveBeenCalled();
});
