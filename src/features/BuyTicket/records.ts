/** A station or another place as ticket sales knows it. */
export type TicketingLocation = {
  id: string;
  zoneId: string | null;
  /** The journey planner's id. */
  extId: string | null;
  name: string;
  type: string;
  isChoosable: boolean;
};
