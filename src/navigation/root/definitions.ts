import type { RouteName } from '@/navigation/routes';
import type { ScreenProps } from '@/navigation/screenNavigation';

/* What the files in navigators/ are written in. Navigators, states and transitions are all made from them. */

export type RouteOptions = {
  /** The swipe back is switched off. */
  gestures?: false;
  transition?: 'fromRight' | 'fromCentre' | 'fade';
  /** What lies below stays visible, dimmed by the route's own background. */
  isTransparent?: true;
  /** Drawn beneath the start screen, and rises from there. */
  isDrawnAhead?: true;
  /** Opened from outside its flow, it has none of the flow's other screens below it. */
  standsAlone?: true;
};

export type RouteDefinition = RouteOptions & {
  screen?: (props: never) => unknown;
  navigator?: NavigatorDefinition;
};

export type NavigatorDefinition = {
  kind: 'stack' | 'tabs';
  initialRoute: string;
  routes: Readonly<Record<string, RouteDefinition>>;
};

/** Each route with a navigator, or with a screen that can do with that route's parameters. */
export type RouteMap = {
  readonly [Name in RouteName]?: RouteOptions &
    ({ screen: (props: ScreenProps<Name>) => unknown } | { navigator: NavigatorDefinition });
};

export const stack = <Routes extends RouteMap>(initialRoute: keyof Routes & string, routes: Routes) =>
  ({ kind: 'stack', initialRoute, routes }) as const;

/** The names that a navigator and all below it register. */
export type NamesIn<Navigator> = Navigator extends { routes: infer Routes }
  ? {
      [Name in keyof Routes]-?:
        | Name
        | (NonNullable<Routes[Name]> extends { navigator: infer Inner } ? NamesIn<Inner> : never);
    }[keyof Routes]
  : never;
