import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Rewards"

ShopChestPopupStateUiView {
    id: view

    hasOverlayBackground: true
    closeButton: popup.closeButton
    buyOfferButton: popup.buyButton
    offerTitle: popup.title
    offerPrice: popup.price
    contents: least

    anchors.fill: parent

    PurchasePopup {
        id: popup
        canAfford: view.canAfford

        Showcase {
            height: 290

            Icon { id: chest; anchors.centerIn: parent; size: 300 }
            PackSparkles { scale: 1.4 }
        }
        Label { width: parent.width; height: 32; key: "shop.chest_holds"; color: Theme.soft; alignment: Qt.AlignCenter }
        ChestContents { id: least; width: parent.width; rowHeight: 72; offerImage: chest }
    }
}
