import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Rewards"
import "../Shop"

ShopMysteryItemPopupStateUiView {
    id: view

    hasOverlayBackground: true
    closeButton: popup.closeButton
    buyOfferButton: popup.buyButton
    offerTitle: popup.title
    offerPrice: popup.price
    championPanel: champion
    heroPanel: hero
    rewardAmount: amount
    anchors.fill: parent

    PurchasePopup {
        id: popup
        canAfford: view.canAfford

        Showcase {
            height: 290

            // Only one of these stacks is visible: the one that is for sale.
            MysteryCards { id: champion; size: 320 }
            MysteryCards { id: hero; size: 320; colors: Theme.green }
            Label { id: amount; x: 50; y: 70; width: 180; height: 80; size: Theme.fontHuge; alignment: Qt.AlignCenter }
        }
        Paragraph { key: "token_shop.mystery_description"; color: Theme.soft; alignment: Qt.AlignHCenter }
    }
}
