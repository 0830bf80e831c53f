pragma ComponentBehavior: Bound

import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Rewards"
import "../Shop"

MysteryItemShopOfferUiView {
    id: cell

    component Half: MysteryItemOfferComponent {
        id: half

        property alias key: title.key
        property alias colors: cards.colors

        purchaseButton: button
        priceLabel: buy.price
        duplicatesCountLabel: amount
        width: 308
        height: 320

        Pressable {
            id: button
            anchors.fill: parent

            Well { anchors.fill: parent }
            Glow { x: (half.width - size) / 2; y: 10; size: 260; light: half.colors.light; opacity: 0.7 }
            MysteryCards { id: cards; x: half.width / 2; y: 142 }
            Label { id: title; x: 16; y: 12; width: half.width - 2 * x; height: 38; alignment: Qt.AlignCenter }
            Label {
                id: amount; x: 180; y: 178; width: 110; height: 52; size: Theme.fontTitle; alignment: Qt.AlignCenter
            }
            PriceFace {
                id: buy; x: 20; y: 234; width: half.width - 2 * x
                colors: button.isInteractable ? Theme.green : Theme.grey
            }
        }
    }

    championPanel: champion
    heroPanel: hero
    mysteryItemInfo: info
    height: origins.y + origins.height + 28

    Panel { anchors.fill: parent; colors: Theme.purple }
    Label {
        x: 90; y: 20; width: cell.width - 2 * x; height: 50; key: "token_shop.about_mystery_items"
        size: Theme.fontLarge; alignment: Qt.AlignCenter
    }
    InfoButton { id: info; x: cell.width - width - 8; y: 8 }
    Row {
        id: halves
        x: (cell.width - width) / 2
        y: 80
        spacing: Theme.gapSmall

        Half { id: champion; key: "token_shop.mystery_champion" }
        Half { id: hero; key: "token_shop.mystery_hero"; colors: Theme.green }
    }
    Row { // the origins whose characters are more likely at the moment
        id: origins
        x: (cell.width - width) / 2
        y: halves.y + halves.height + Theme.gapSmall
        spacing: Theme.gapTiny

        Label {
            width: Math.min(implicitWidth, 320); height: 50; key: "token_shop.mystery_info"; size: Theme.fontSmall
            alignment: Qt.AlignCenter
        }
        Repeater {
            model: cell.originPictures

            Icon {
                required property string modelData

                size: 50
                source: modelData
            }
        }
    }
}
