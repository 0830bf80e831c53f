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
            Icon { id: chest; anchors.centerIn: parent; size: 240 }
            PackSparkles {}
        }
        Label {
            id: title; x: 300; y: 20; width: info.x - x - Theme.gapTiny; height: 48; size: Theme.fontLarge
            alignment: Qt.AlignVCenter
        }
        ChestContents { id: least; x: title.x; y: 128 - height / 2; width: cell.width - x - 28; offerImage: chest }
        PriceFace { id: buy; x: title.x; y: 192; width: least.width }
        ShopLabels { id: labels }
    }
    InfoButton { id: info; x: cell.width - width - 8; y: 8 }
}
