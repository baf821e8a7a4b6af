import { toCalendarFile } from './calendarFile';

const event = {
  title: 'Quelmar, then; on',
  start: '2031-04-09T06:04:00.000Z',
  end: '2031-04-09T07:10:00.000Z',
  location: 'Quelmar',
  notes: '',
};

const linesOf = (file: string) => file.replaceAll('\r\n ', '').split('\r\n');

test('writes the times in UTC, and texts so that none can begin a line of its own', () => {
  const lines = linesOf(toCalendarFile({ ...event, notes: 'a\\b\nEND:VEVENT\rURL:x' }));
  expect(lines).toEqual(
    expect.arrayContaining([
      'DTSTART:20310409T060400Z',
      'DTEND:20310409T071000Z',
      'SUMMARY:Quelmar\\, then\\; on',
      'DESCRIPTION:a\\\\b\\nEND:VEVENT\\nURL:x',
    ]),
  );
});

test('folds long lines by their bytes and loses nothing', () => {
  const notes = 'Fußweg 🚆 '.repeat(30);
  const file = toCalendarFile({ ...event, notes });
  expect(Math.max(...file.split('\r\n').map((line) => Buffer.byteLength(line)))).toBeLessThanOrEqual(75);
  expect(linesOf(Buffer.from(file).toString())).toContain(`DESCRIPTION:${notes}`);
});
