// Some phones never update the web view that the app runs in. Theirs must understand this file: no new words here.
if (!Array.prototype.at) PhoneScreen.outdated() // came with Chromium 92, the oldest that the whole app works in
