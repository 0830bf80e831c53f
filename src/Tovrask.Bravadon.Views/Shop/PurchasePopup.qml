import QtQuick
import "../Controls"

// The frame of a ShopPopupUiView: a title, what is sold, and its price.
Popup {
    property alias canAfford: buy.canAfford
    readonly property alias buyButton: buy
    readonly property alias price: buy.price

    colors: Theme.blue
    buttons: PriceButton { id: buy; width: 340; isCostly: true }
}
