import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Rewards"
import "../Shop"

FeaturedItemShopOfferUiView {
    id: cell

    offerButton: buy
    priceText: buy.price
    offerText: name
    descriptionText: description
    characterOffer: offer
    detailsButton: details
    height: 370

    Panel { anchors.fill: parent; colors: Theme.deepened(offer.tone) }
    Item {
        x: details.x + details.width / 2
        y: 165 // behind the character's picture

        Rays { size: 400; tint: offer.tone.light }
        Glow { size: 330; light: offer.tone.light }
    }
    Pressable {
        id: details
        x: 20
        y: 20
        width: 300
        height: cell.height - 2 * y

        CharacterOffer { id: offer; anchors.centerIn: parent; scale: 1.45 }
    }
    Tag { x: name.x + (name.width - width) / 2; y: 30; width: 280; colors: Theme.red; key: "token_shop.featured" }
    Label {
        id: name; x: details.x + details.width + Theme.gapSmall; y: 108; width: cell.width - x - Theme.margin
        height: 60; size: Theme.fontTitle; alignment: Qt.AlignCenter
    }
    Label {
        id: description; x: name.x; y: name.y + name.height + 2; width: name.width; height: 40; color: Theme.glow
        alignment: Qt.AlignCenter
    }
    PriceButton {
        id: buy; x: name.x + (name.width - width) / 2; y: cell.height - height - Theme.gapLarge; width: name.width - 16
    }
}
