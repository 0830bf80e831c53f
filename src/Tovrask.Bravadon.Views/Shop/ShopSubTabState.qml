// A page of the shop that has two rows of tabs above it.
ShopState { tabsBottom: 232 }
