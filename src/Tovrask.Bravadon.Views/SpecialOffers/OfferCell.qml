import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Rewards"
import "../Shop"

// A bundle or a starter pack in the shop's list.
SpecialOfferUiView {
    id: cell

    property string captionKey // the text above the price
    readonly property var colors: Theme.toneOf(backgroundColor)

    offerButton: buy
    priceText: buy.price
    offerText: title
    bundleImage: picture
    bundleImageParent: effect
    valueBadge: value
    valueText: value.label
    rewards: row
    chestInfoButton: info
    offerTimerUiView: timer

    backgroundColor: Theme.purple.main
    height: row.active ? goods.y + goods.height + 26 : 336

    Panel { anchors.fill: parent; colors: cell.colors }
    Item {
        x: 196
        y: 190

        Rays { size: 310; tint: Theme.glow; opacity: 0.8 }
        Glow { size: 330; light: Theme.glow; opacity: 0.6 }
        ImageComponent { id: picture; x: -width / 2; y: -height / 2; width: 336; height: 246 }
        SceneObject { id: effect }
    }
    Label {
        id: title; x: Theme.gapLarge; y: 20; width: cell.width - 2 * x; height: 56; alignment: Qt.AlignCenter
        size: Theme.fontLarge + 4
    }
    Countdown { id: timer; x: buy.x + (buy.width - width) / 2; y: 98; width: 220; colors: Theme.deepened(cell.colors) }
    ValueBadge { id: value; x: buy.x + (buy.width - width) / 2; y: 74; rotation: 8 }
    Label {
        active: buy.isInteractable; x: buy.x; y: buy.y - height; width: buy.width; height: 38
        alignment: Qt.AlignCenter; size: Theme.fontSmall; key: cell.captionKey
    }
    PriceButton { id: buy; x: cell.width - width - Theme.gapLarge; y: 210; width: 256 }
    Well {
        id: goods
        active: row.active
        x: Theme.gap
        y: 318
        width: cell.width - 2 * x
        height: 196
        colors: Theme.deepened(cell.colors)
    }
    TierPackRow { id: row; x: 76; y: goods.y + Theme.gapTiny; width: cell.width - 2 * x }
    ChestInfoButton { id: info; x: cell.width - width - Theme.gap; y: goods.y }
}
