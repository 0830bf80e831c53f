import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Rewards"
import "../Shop"

TierPackUiView {
    id: pack

    readonly property var colors: isSoldOut ? Theme.grey : Theme.toneOf(backgroundColor)

    offerButton: buy
    priceText: buy.price
    offerText: title
    showcase: head
    bundleImage: picture
    offerValueText: value.label
    offerPurchasedLimitText: limit
    chestInfoButton: info
    rowPrefab: TierPackRow {}
    rowHolder: rows
    wideCoinsCell: coins
    wideCoinsText: coinsText

    height: buy.y + buy.height + 24

    Panel { anchors.fill: parent; colors: pack.colors }
    SceneObject {
        id: head
        active: false
        y: title.y + title.height
        width: pack.width
        height: 400

        Showcase {
            y: 36
            height: 330

            ImageComponent { id: picture; x: -width / 2; y: -height / 2; width: 520; height: 381 }
            PackSparkles { scale: 1.8 }
        }
    }
    Label {
        id: title; x: 130; y: 14; width: pack.width - 2 * x; height: 50; alignment: Qt.AlignCenter
        size: Theme.fontLarge
    }
    Well {
        id: goods
        x: Theme.gap
        y: head.y + (head.active ? head.height : 0) + 4
        width: pack.width - 2 * x
        height: rows.height + (coins.active ? coins.height : 0) + Theme.gapSmall
        opacity: pack.isSoldOut ? 0.45 : 1
        colors: Theme.deepened(pack.colors)

        Column { id: rows; y: Theme.gapTiny; width: goods.width }
        SceneObject {
            id: coins
            y: rows.y + rows.height
            width: goods.width
            height: 96

            Plate {
                x: Theme.gapSmall; y: Theme.gapTiny; width: coins.width - 2 * x; height: 84
                colors: Theme.deepened(Theme.yellow)
            }
            Icon { x: 36; y: -16; size: 112; source: "sprites/currencies/GoldHoard.svg" }
            Icon {
                x: coins.width - size - 36; y: -16; size: 112; isMirrored: true
                source: "sprites/currencies/GoldChest.svg"
            }
            Label {
                id: coinsText; x: 150; width: coins.width - 2 * x; height: 90; alignment: Qt.AlignCenter
                size: Theme.fontTitle; color: Theme.glow
            }
        }
    }
    PriceButton {
        id: buy; x: (pack.width - width) / 2; y: goods.y + goods.height + 10; width: 290; height: 80
        size: Theme.fontLarge
    }
    Rectangle {
        x: Theme.gapLarge
        y: buy.y + 6
        width: 136
        height: 64
        radius: 18
        color: pack.limitColor

        Label {
            x: 8; y: 4; width: parent.width - 2 * x; height: 24; alignment: Qt.AlignCenter; size: Theme.fontSmall
            color: Theme.soft; key: "shop.bought"
        }
        Label { id: limit; x: 8; y: 26; width: parent.width - 2 * x; height: 34; alignment: Qt.AlignCenter }
    }
    ChestInfoButton { id: info; x: pack.width - width - Theme.gap; y: buy.y + 2 }
    ValueBadge {
        id: value; active: !pack.isSoldOut; size: head.active ? 170 : 112; x: pack.width - width + 10; y: -24
        rotation: 10
    }
}
