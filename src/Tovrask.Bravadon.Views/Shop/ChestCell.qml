import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Rewards"

ChestShopOfferUiView {
    id: cell

    offerButton: button
    priceText: buy.price
    offerText: title
    contents: least
    chestInfoButton: info
    labelsUiView: labels
    height: 290

    Pressable {
        id: button
        anchors.fill: parent

        Panel { anchors.fill: parent; colors: Theme.purple }
        Item {
            x: 150
            y: 142

            Rays { size: 320; tint: least.glowColor }
            Glow { size: 290; light: least.glowColor; opacity: 0.7 }
            Icon { id: chest; x: -120; y: -120; size: 240 }
            PackSparkles {}
        }
        Label {
            id: title; x: 300; y: 20; width: cell.width - 382; height: 48; size: Theme.fontLarge
            alignment: Qt.AlignVCenter
        }
        ChestContents { id: least; x: 300; y: 128 - height / 2; width: cell.width - 328; offerImage: chest }
        PriceFace { id: buy; x: 300; y: 192; width: cell.width - 328 }
        ShopLabels { id: labels }
    }
    InfoButton { id: info; x: cell.width - width - 8; y: 8 }
}
