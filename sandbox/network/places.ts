export type Place = {
  kind: 'station' | 'stop' | 'address' | 'sight' | 'position';
  /** Stations have seven digits, the first two naming the country; stops have six, other places nine. */
  code: string;
  names: { nl: string; fr: string };
  latitude: number;
  longitude: number;
};

/** `at` is kilometres east and north of the capital's central station; `fr` is left out where it is the same. */
type Row = { code: string; fr?: string; at: readonly [east: number, north: number] };

// Open ocean, so that nothing here can be taken for a place that exists.
const centre = { latitude: 45, longitude: -33.2 };
const kilometresPerDegree = { latitude: 111.2, longitude: 78.6 };

const degrees = (value: number) => Number(value.toFixed(6));

/** Where somebody stands: a place without a name, known by its coordinates. */
export const positionAt = (latitude: number, longitude: number): Place => ({
  kind: 'position',
  code: `${latitude},${longitude}`,
  names: { nl: '', fr: '' },
  latitude,
  longitude,
});

export const placesFrom = <Name extends string>(kind: Place['kind'], rows: Record<Name, Row>) => {
  const places: Partial<Record<Name, Place>> = {};
  for (const name in rows) {
    const { code, fr = name, at } = rows[name];
    places[name] = {
      kind,
      code,
      names: { nl: name, fr },
      latitude: degrees(centre.latitude + at[1] / kilometresPerDegree.latitude),
      longitude: degrees(centre.longitude + at[0] / kilometresPerDegree.longitude),
    };
  }
  return places as Record<Name, Place>;
};

/** German readers get the Dutch names and English readers the French ones, as on the station boards. */
export const nameIn = (language: string, { names }: Place) =>
  language === 'nl' || language === 'de' ? names.nl : names.fr;

export const metresBetween = (from: Place, to: Place) =>
  Math.round(
    1000 *
      Math.hypot(
        (to.latitude - from.latitude) * kilometresPerDegree.latitude,
        (to.longitude - from.longitude) * kilometresPerDegree.longitude,
      ),
  );
