/**
 * Defines what the sandbox knows about a traveller and supplies five examples, keyed by the case
 * each stands for rather than by name. The profile service makes a confirmed account of each, all
 * with the one example password, and tests take travellers from here to get tokens. `satisfies`
 * checks the entries against `User` while keeping their exact keys, so that
 * `travellers.withPasses` is known to exist.
 */
export type User = {
  /**
   * Also the subject of login and ID tokens, and what the sales service compares a `customerId`
   * with.
   */
  id: string;
  firstname: string;
  lastname: string;
  email: string;
  /**
   * Written as YYYY-MM-DD; `checked` refuses other patterns for new and changed users.
   */
  birthdate: string;
  gender?: 'MALE' | 'FEMALE';
  language: 'DUTCH' | 'FRENCH' | 'ENGLISH' | 'GERMAN';
  isContactAllowed: boolean;
  isPromoAllowed: boolean;
  isStudyAllowed: boolean;
  /**
   * The object is required but its fields are not: a new sign-up starts with an empty address.
   */
  address: {
    street?: string;
    streetNumber?: string;
    postBoxNumber?: string;
    postalCode?: string;
    city?: string;
    countryId?: number;
  };
};

export const examplePassword = 'Sandbox-1';

/**
 * Spread first in each traveller, so that an entry can override a consent after it, as
 * `withOneCard` does with `isPromoAllowed`.
 */
const consents = { isContactAllowed: true, isPromoAllowed: false, isStudyAllowed: false };

/** Those whom the login page offers. */
export const travellers = {
  withoutCard: {
    ...consents,
    id: '41000017',
    firstname: 'Tavin',
    lastname: 'Brenmoor',
    email: 'tavin.brenmoor@post.example',
    birthdate: '1988-03-02',
    gender: 'MALE',
    language: 'ENGLISH',
    address: {
      street: 'Duinwachtlaan',
      streetNumber: '12',
      postalCode: '7300',
      city: 'Quelmar',
      countryId: 77,
    },
  },
  withOneCard: {
    ...consents,
    id: '41000025',
    firstname: 'Mirel',
    lastname: 'Oskander',
    email: 'mirel.oskander@post.example',
    birthdate: '1959-11-24',
    gender: 'FEMALE',
    language: 'DUTCH',
    isPromoAllowed: true,
    address: {
      street: 'Lantaarnkade',
      streetNumber: '140',
      postBoxNumber: '3B',
      postalCode: '7100',
      city: 'Oskavell',
      countryId: 77,
    },
  },
  // As accounts from the ticket office are: in capitals, and without a gender.
  withTwoCards: {
    ...consents,
    id: '41000033',
    firstname: 'ZOÉ-LÉNA',
    lastname: 'VAN DRÈMEL-ASQUIN',
    email: 'zoe.vandremel@post.example',
    birthdate: '2001-07-15',
    language: 'FRENCH',
    address: {
      street: 'ALLÉE DES ÉBRANES',
      streetNumber: '7',
      postalCode: '7400',
      city: 'ZEVRANY',
      countryId: 77,
    },
  },
  // Buys everything in the app: see `sales/examples.ts`.
  withPasses: {
    ...consents,
    id: '41000041',
    firstname: 'Ilvar',
    lastname: 'Quenteris',
    email: 'ilvar.quenteris@post.example',
    birthdate: '2004-05-11',
    gender: 'MALE',
    language: 'GERMAN',
    address: {
      street: 'Salzgartenweg',
      streetNumber: '3',
      postalCode: '7300',
      city: 'Quelmar',
      countryId: 77,
    },
  },
  // With vouchers of every kind, and a zone subscription.
  withVouchers: {
    ...consents,
    id: '41000058',
    firstname: 'Sélia',
    lastname: 'Marrowend',
    email: 'selia.marrowend@post.example',
    birthdate: '1994-09-30',
    gender: 'FEMALE',
    language: 'ENGLISH',
    address: {
      street: 'Rue des Tanneurs',
      streetNumber: '58',
      postalCode: '7300',
      city: 'Quelmar',
      countryId: 77,
    },
  },
} satisfies Record<string, User>;
