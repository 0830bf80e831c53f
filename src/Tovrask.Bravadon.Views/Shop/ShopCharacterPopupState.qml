import Host.Qt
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
            width: parent.width
            height: 440

            Rays { x: 288; y: 210; size: 600; tint: offer.rarityColor }
            Panel { x: 88; width: 400; height: 440; colors: Theme.deepened(offer.tone) }
            Glow { x: 98; y: 0; size: 380; light: offer.tone.light }
            CharacterOffer { id: offer; x: 195; y: 112; scale: 1.8 }
        }
        Label { id: description; width: parent.width; height: 44; size: Theme.fontLarge; alignment: Qt.AlignCenter }
    }
}
