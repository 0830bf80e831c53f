import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Shop"

TokenShopStateUiView {
    id: shop

    readonly property real roof: safe.y + Theme.tabsBottom + Theme.gapSmall // the height of the awning

    offerList: list
    anchors.fill: parent

    Backdrop {}
    ShopList {
        id: list
        y: shop.roof
        width: shop.width
        height: shop.height - y
        topPadding: 68 // The awning's hem covers the upper end of the list.
        bottomPadding: safe.below + Theme.gapLarge
    }
    Awning { height: shop.roof; colors: Theme.green }
    SafeArea { id: safe }
}
