import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Rewards"

// A pack of currency that shares a row with other packs.
ShopCurrencyUiView {
    id: cell

    property var colors: Theme.purple

    offerButton: button
    priceText: buy.price
    offerText: amount
    offerTitle: title
    dealImage: picture
    vfxHolder: effect
    labelsUiView: labels
    secondaryReward: bonus
    secondaryRewardText: bonus.amount
    secondaryRewardImage: bonus.picture

    cellsPerRow: 3
    height: 372

    Pressable {
        id: button
        anchors.fill: parent

        Panel { anchors.fill: parent; colors: cell.colors }
        Item {
            x: cell.width / 2
            y: 144

            Glow { size: picture.size * 1.2; light: Theme.glow; opacity: 0.7 }
            Icon { id: picture; anchors.centerIn: parent; size: Math.min(190, cell.width - 40) }
            SceneObject { id: effect }
            Item { // the usual place of the bonus, which the view can shift
                x: Math.min(picture.size / 2, cell.width / 2 - 52)
                y: picture.size * 0.2

                PackBonus { id: bonus }
            }
        }
        Label {
            id: title; x: 16; y: 10; width: cell.width - 2 * x; height: 60; wraps: true; lineSpacing: 0.8
            alignment: Qt.AlignCenter; size: Theme.fontSmall
        }
        Label {
            id: amount; x: 16; y: 232; width: cell.width - 2 * x; height: 48; alignment: Qt.AlignCenter
            size: Theme.fontLarge; color: Theme.glow
        }
        PriceFace { id: buy; x: 16; y: cell.height - height - 22; width: cell.width - 2 * x; height: 68 }
        ShopLabels { id: labels }
    }
}
