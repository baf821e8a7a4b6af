// What the app tells its developers would bury what a failing test says.
jest.mock('@/utils/debugLog');
