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
    // Each row has three deals.
    x: place % 3 * (width + Theme.gapSmall)
    y: Math.floor(place / 3) * (height + Theme.gap)
    width: 216
    height: 356

    Pressable {
        id: button
        anchors.fill: parent
        isInteractable: !deal.isPurchased

        Panel { anchors.fill: parent; colors: deal.isPurchased ? Theme.well : deal.colors }
        Glow { active: !deal.isPurchased; x: (deal.width - size) / 2; y: 36; size: 220; light: deal.colors.light }
        Item {
            id: goods
            x: 15
            y: title.y + title.height
            width: deal.width - 2 * x
            opacity: deal.isPurchased ? 0.4 : 1
        }
        Label {
            id: title
            x: Theme.gapSmall
            y: 8
            width: deal.width - 2 * x
            height: 44
            size: Theme.fontSmall
            color: deal.isPurchased ? Theme.faint : Theme.white
            alignment: Qt.AlignCenter
        }
        PriceFace {
            id: buy
            x: 14
            y: deal.height - height - 18
            width: deal.width - 2 * x
            height: 66
            colors: deal.isPurchased ? Theme.grey : Theme.green
        }
        Icon {
            id: check
            active: deal.isPurchased
            x: (deal.width - size) / 2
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
