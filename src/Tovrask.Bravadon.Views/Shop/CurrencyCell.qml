import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Rewards"

// A pack of currency. It shares a row with other packs or takes the full width of the list.
ShopCurrencyUiView {
    id: cell

    property var colors: Theme.purple
    property color light: Theme.glow
    readonly property bool isWide: cellsPerRow === 1
    readonly property real wordsLeft: isWide ? 330 : 0

    offerButton: button
    priceText: buy.price
    offerText: amount
    offerTitle: title
    dealImage: picture
    vfxHolder: effect
    labelsUiView: labels
    secondaryReward: bonus
    secondaryRewardText: bonusAmount.label
    secondaryRewardImage: bonusPicture

    cellsPerRow: 3
    height: isWide ? 300 : 372

    Pressable {
        id: button
        anchors.fill: parent

        Panel { anchors.fill: parent; colors: cell.colors }
        Item {
            x: cell.isWide ? 176 : cell.width / 2
            y: cell.isWide ? 146 : 144

            Rays { active: cell.isWide; size: 340; tint: cell.light }
            Glow { size: picture.size * 1.2; light: cell.light; opacity: 0.7 }
            Icon { id: picture; x: -size / 2; y: -size / 2; size: cell.isWide ? 290 : Math.min(190, cell.width - 40) }
            SceneObject { id: effect }
            Item {
                x: Math.min(picture.size * (cell.isWide ? 0.36 : 0.5), cell.width / 2 - 52)
                y: picture.size * (cell.isWide ? 0.26 : 0.2)

                SceneObject {
                    id: bonus
                    active: false

                    Icon { id: bonusPicture; x: -size / 2; y: -size / 2; size: cell.isWide ? 110 : 72 }
                    Tag {
                        id: bonusAmount; x: -width / 2; y: bonusPicture.size * 0.2; width: 92; height: 40
                        colors: Theme.well; label.x: Theme.gapTiny; label.size: Theme.fontSmall
                    }
                }
            }
        }
        Item {
            id: words
            x: cell.wordsLeft + Theme.gapSmall + 4
            width: cell.width - cell.wordsLeft - 2 * (Theme.gapSmall + 4) - (cell.isWide ? Theme.gapSmall : 0)

            Label {
                id: title; y: cell.isWide ? 34 : 10; width: words.width; height: cell.isWide ? 44 : 60
                wraps: !cell.isWide; lineSpacing: 0.8; alignment: Qt.AlignCenter
                size: cell.isWide ? Theme.fontBody : Theme.fontSmall
            }
            Label {
                id: amount; y: cell.isWide ? 84 : 232; width: words.width; height: cell.isWide ? 80 : 48
                alignment: Qt.AlignCenter; size: cell.isWide ? 60 : Theme.fontLarge; color: Theme.glow
            }
            PriceFace {
                id: buy; y: cell.height - height - (cell.isWide ? 34 : 22); width: words.width
                height: cell.isWide ? 88 : 68
            }
        }
        ShopLabels { id: labels }
    }
}
