/** A station or another place as ticket sales knows it. */
export type TicketingLocation = {
  id: string;
  zoneId: string | null;
  /** The journey planner's id. */
  extId: string | null;
  name: string;
  type: string;
  isChoosable: boolean;
  /** Every name by which it can be found, its own among them. Only the list of all locations has them. */
  synonyms?: readonly string[];
  coordinates?: { lat: number; lon: number } | null;
};
