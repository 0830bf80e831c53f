// A page whose tab lies below another one.
ShopState { tabsBottom: 232 }
