pragma ComponentBehavior: Bound

import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

ShopBattleChestUiView {
    id: cell

    readonly property real middle: 465 + (width - Theme.phonePageWidth) / 2 // the middle of the parts at the right

    offerButton: claim
    chestButton: explain
    chestImage: chest
    progressText: progress
    inProgressObject: filling
    claimableObject: ready
    cooldownObject: resting
    countdownTimerUiView: next

    height: 250

    Panel { anchors.fill: parent; colors: ready.active ? Theme.deepened(Theme.green) : Theme.deepened(Theme.blue) }
    SceneObject {
        id: ready

        Rays { x: chest.x + chest.size / 2; y: chest.y + chest.size / 2; size: 330; secondsPerTurn: 10 }
        Pressable {
            id: claim
            width: cell.width
            height: cell.height

            PriceFace {
                x: cell.middle - width / 2; y: 130; width: 350; height: Theme.buttonHeight; colors: Theme.yellow
                price.key: "shop.battle_chest_open"
            }
        }
        Ornament {
            asset: Timeline {
                PropertyTrack {
                    target: chest; property: "rotation"; keys: [0, 0, 0.1, -7, 0.22, 7, 0.34, -4, 0.44, 0, 1.4, 0]
                    resets: true
                }
            }
        }
    }
    Icon { id: chest; x: 35; y: 16; size: 210; opacity: resting.active ? 0.55 : 1 }
    InfoButton { id: explain; x: cell.width - width - 8; y: 8 }
    Column {
        x: cell.middle - width / 2 - 25 // leaves room for the info button
        y: 20
        width: 300
        spacing: 4

        Label {
            width: parent.width; height: 48; key: "chest.name.daily"; size: Theme.fontLarge
            alignment: Qt.AlignCenter
        }
        Label {
            id: progress; width: parent.width; height: 44; color: resting.active ? Theme.soft : Theme.gold
            alignment: Qt.AlignCenter
        }
    }
    Well {
        id: filling
        x: cell.middle - width / 2
        y: 122
        width: 374
        height: 100

        Grid {
            anchors.centerIn: parent
            columns: 10

            Repeater {
                model: filling.active ? cell.requiredPoints : 0

                Icon {
                    required property int index

                    width: 36
                    height: 41
                    source: "sprites/currencies/DailyChestPoint.svg"
                    opacity: index < cell.collectedPoints ? 1 : 0.2
                }
            }
        }
    }
    SceneObject {
        id: resting

        Countdown { id: next; x: cell.middle - width / 2; y: 136; width: 280; height: 68; size: Theme.fontLarge }
    }
}
