import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

ShopStateUiView {
    id: shop

    property real tabsBottom: Theme.tabsBottom
    readonly property real roof: safe.y + (isPopup ? 190 : tabsBottom + Theme.gapSmall) // the height of the awning
    // The offers decide which pictures are shown. Naming the folder here keeps its bundle open.
    readonly property var pictureFolders: ["sprites/shop/"]

    closeButton: close
    titleText: ribbon.label
    offerList: list

    anchors.fill: parent

    Backdrop {}
    Camp { visible: list.spare > 200; anchors.bottomMargin: list.bottomPadding - Theme.gapLarge }
    ShopList {
        id: list
        y: shop.roof
        width: shop.width
        height: shop.height - y
        topPadding: 68 // The hem of the awning hangs over the list.
        // Popups have no bottom bar.
        bottomPadding: safe.below + (shop.isPopup ? Theme.gapLarge : Theme.bottomBarRoom + 30)
    }
    Awning { height: shop.roof }
    SafeArea {
        id: safe

        Ribbon { id: ribbon; active: shop.isPopup; x: (safe.width - width) / 2; y: 82; width: 500; colors: Theme.blue }
        CloseButton { id: close; active: shop.isPopup; x: safe.width - width - Theme.gapTiny; y: 84 }
    }
}
