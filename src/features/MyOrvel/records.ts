export type User = {
  id: string;
  firstname: string;
  lastname: string;
  email: string;
  /** YYYY-MM-DD */
  birthdate: string;
  gender?: 'MALE' | 'FEMALE';
};
