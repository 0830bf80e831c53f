import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Rewards"
import "../Shop"

// A deal in the shop. Its content is placed between the title and the price.
ShopDailyDealUiView {
    id: deal

    property var colors: Theme.blue
    default property alias content: goods.data

    offerButton: button
    priceText: buy.price
    offerText: title
    x: place % 3 * (width + Theme.gapSmall)
    y: Math.floor(place / 3) * (height + Theme.gap)
    width: 216
    height: 356

    Pressable {
        id: button
        anchors.fill: parent
        isInteractable: !deal.isPurchased

        Panel { anchors.fill: parent; colors: deal.isPurchased ? Theme.well : deal.colors }
        Glow { active: !deal.isPurchased; x: -2; y: 36; size: 220; light: deal.colors.light }
        Label {
            id: title; z: 1; x: 12; y: 8; width: 192; height: 44; size: Theme.fontSmall
            color: deal.isPurchased ? Theme.faint : Theme.white; alignment: Qt.AlignCenter
        }
        Item { id: goods; x: 15; y: 52; opacity: deal.isPurchased ? 0.4 : 1 }
        PriceFace {
            id: buy; x: 14; y: 272; width: 188; height: 66; colors: deal.isPurchased ? Theme.grey : Theme.green
        }
        Icon {
            id: check
            active: deal.isPurchased
            x: 53
            y: 94
            size: 110
            source: "sprites/rewards/Check.svg"

            Director {
                playsWhenEnabled: true
                asset: Timeline { PropertyTrack { target: check; property: "scale"; keys: [0, 0, 0.18, 1.3, 0.32, 1] } }
            }
        }
    }
}
