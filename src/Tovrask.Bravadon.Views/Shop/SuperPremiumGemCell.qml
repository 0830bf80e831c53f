import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Rewards"

// The largest pack of gems, in a row of its own.
ShopCurrencyUiView {
    id: cell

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

    height: 300

    Pressable {
        id: button
        anchors.fill: parent

        Panel { anchors.fill: parent; colors: Theme.purple }
        Item {
            x: 176
            y: 146

            Rays { size: 340; tint: Theme.glow }
            Glow { size: picture.size * 1.2; light: Theme.glow; opacity: 0.7 }
            Icon { id: picture; anchors.centerIn: parent; size: 290 }
            SceneObject { id: effect }
            Item { // the usual place of the bonus, which the view can shift
                x: picture.size * 0.36
                y: picture.size * 0.26

                PackBonus { id: bonus; size: 110 }
            }
        }
        Label {
            id: title; x: 346; y: 34; width: cell.width - x - 28; height: 44; lineSpacing: 0.8
            alignment: Qt.AlignCenter
        }
        Label {
            id: amount; x: title.x; y: 84; width: title.width; height: 80; alignment: Qt.AlignCenter; size: 60
            color: Theme.glow
        }
        PriceFace { id: buy; x: title.x; y: cell.height - height - 34; width: title.width; height: 88 }
        ShopLabels { id: labels }
    }
}
