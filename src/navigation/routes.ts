import type * as names from './routeNames';

/**
 * The parameters of each route that takes some. A screen adds its own beside its code:
 *
 *     declare module '@/navigation/routes' {
 *       interface RouteParams {
 *         Journey: { journey: Journey };
 *       }
 *     }
 */
// biome-ignore lint/suspicious/noEmptyInterface: extended by the screens
export interface RouteParams {}

type ValuesOf<Table> = Table extends unknown ? Table[keyof Table] : never;

/** Every route that can be opened. The route table is checked to hold just these. */
export type RouteName = Exclude<ValuesOf<ValuesOf<typeof names>> | names.PlainRoute, names.UnregisteredRoute>;

/** `forced` gives up a purchase in progress, wherever the move leads. */
type SharedParams = { forced?: boolean | string };

export type ParamsOf<Name extends RouteName> = Name extends keyof RouteParams
  ? RouteParams[Name] & SharedParams
  : SharedParams;

/** Where the name is one of several, the parameters must do for each of them. */
type ParamsForAll<Name extends RouteName> = (
  Name extends unknown
    ? (params: ParamsOf<Name>) => void
    : never
) extends (params: infer All extends SharedParams) => void
  ? All
  : never;

/**
 * What follows a route's name in a move: parameters that may be left out only if the screen needs none. For a
 * name that it does not know, the compiler takes all names; it shall then speak of the name, not of parameters.
 */
export type ParamsArgument<Name extends RouteName> = RouteName extends Name
  ? [params?: SharedParams]
  : SharedParams extends ParamsForAll<Name>
    ? [params?: ParamsForAll<Name>]
    : [params: ParamsForAll<Name>];

/** A route with its parameters. */
export type Destination = {
  [Name in RouteName]: [] extends ParamsArgument<Name>
    ? { routeName: Name; params?: ParamsOf<Name> }
    : { routeName: Name; params: ParamsOf<Name> };
}[RouteName];
