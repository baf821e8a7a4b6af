import { rememberedId } from '../device/rememberedId';
import { secureStore } from '../secureStore';
import { storage } from '.';
import { load, save } from './keyValueStorage';

test('a value that could not be read is not written over until it has been', async () => {
  jest.spyOn(storage, 'get').mockRejectedValueOnce(new Error('locked')).mockResolvedValue('[1]');
  const set = jest.spyOn(storage, 'set').mockResolvedValue();

  expect([await load('list'), await save('list', [])]).toEqual([null, false]);
  expect(set).not.toHaveBeenCalled();
  expect([await load('list'), await save('list', [1, 2])]).toEqual([[1], true]);
});

test('an id that could not be read is stood in for, not replaced', async () => {
  jest.spyOn(secureStore, 'get').mockRejectedValue(new Error('locked'));
  const set = jest.spyOn(secureStore, 'set').mockResolvedValue();

  expect(await rememberedId(() => 'passing')()).toBe('PASSING');
  expect(set).not.toHaveBeenCalled();
});
