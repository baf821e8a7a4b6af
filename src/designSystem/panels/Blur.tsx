/** Android would need to know beforehand what to blur, and a browser does it by style. */
export const Blur = () => null;
