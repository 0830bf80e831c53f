import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Rewards"

ShopCurrencyPopupStateUiView {
    id: view

    hasOverlayBackground: true
    closeButton: popup.closeButton
    buyOfferButton: popup.buyButton
    offerTitle: popup.title
    offerPrice: popup.price
    offerAmount: amount
    offerImage: picture
    offerVfxParent: effect

    anchors.fill: parent

    PurchasePopup {
        id: popup
        canAfford: view.canAfford

        Showcase {
            height: 300

            Icon { id: picture; x: -size / 2; y: -size / 2; size: 310 }
            SceneObject { id: effect; scale: 1.4 }
        }
        Label { id: amount; width: parent.width; height: 72; alignment: Qt.AlignCenter; size: 60; color: Theme.gold }
    }
}
