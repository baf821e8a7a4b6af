import {
  createNavigatorFactory,
  NavigationContainer,
  StackRouter,
  useNavigationBuilder,
} from '@react-navigation/native';
import { useState } from 'react';
import type { RouteDefinition } from '@/navigation/root/definitions';
import { screenOf } from '@/navigation/root/ScreenHost';

const Alone = createNavigatorFactory((props: Parameters<typeof useNavigationBuilder>[1]) => {
  const { state, descriptors, NavigationContent } = useNavigationBuilder(StackRouter, props);
  return <NavigationContent>{state.routes.map(({ key }) => descriptors[key]?.render())}</NavigationContent>;
})();

/** A screen of the app, or a part that needs one around it, in a navigator that has no other. */
export function Screen({ screen, params }: { screen: RouteDefinition['screen']; params?: object }) {
  const [Content] = useState(() => screenOf(screen));
  return (
    <NavigationContainer documentTitle={{ enabled: false }}>
      <Alone.Navigator>
        <Alone.Screen name="Story" component={Content} initialParams={params} />
      </Alone.Navigator>
    </NavigationContainer>
  );
}
