import "../Controls"

// A page of the shop that has two rows of tabs above it.
ShopState { tabsBottom: Theme.subTabsBottom }
