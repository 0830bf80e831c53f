import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Rewards"

ShopCharacterPopupStateUiView {
    id: view

    hasOverlayBackground: true
    closeButton: popup.closeButton
    buyOfferButton: popup.buyButton
    offerTitle: popup.title
    offerPrice: popup.price
    characterOffer: offer
    offerDescription: description

    anchors.fill: parent

    PurchasePopup {
        id: popup
        canAfford: view.canAfford
        title.font.capitalization: Font.AllUppercase

        Item {
            id: stage
            width: parent.width
            height: 440

            Rays { x: stage.width / 2; y: 210; size: 600; tint: offer.rarityColor }
            Panel { x: (stage.width - width) / 2; width: 400; height: stage.height; colors: Theme.deepened(offer.tone) }
            Glow { x: (stage.width - size) / 2; y: 0; size: 380; light: offer.tone.light }
            CharacterOffer { id: offer; x: (stage.width - width) / 2; y: 112; scale: 1.8 }
        }
        Label { id: description; width: parent.width; height: 44; size: Theme.fontLarge; alignment: Qt.AlignCenter }
    }
}
