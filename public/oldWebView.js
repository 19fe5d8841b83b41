// Some phones never update the web view that the app runs in. Even theirs must be able to run this file, so write
// nothing here that old browsers can't parse.
if (!Array.prototype.at) PhoneScreen.outdated() // new in Chromium 92, the oldest in which the whole app works
