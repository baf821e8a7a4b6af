const { fetch, location } = window;

/** No story reaches a service: whatever goes anywhere but to this page's own server fails, as without a connection. */
window.fetch = async (resource, options) => {
  const address = resource instanceof Request ? resource.url : resource;
  // On a phone there is no page.
  if (!location || new URL(address, location.href).origin !== location.origin)
    throw new TypeError('The catalogue asks no service');
  return fetch(resource, options);
};
