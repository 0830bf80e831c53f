import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

NavigationUiView {
    id: view

    battleButtonText: battleText
    navigationTimelineIn: rise
    navigationTimelineOut: sink

    anchors.fill: parent

    SafeArea { id: safe }
    Item {
        id: bar

        readonly property real slot: (width - battle.width) / 4
        property real sunk: 1 // 1: below the screen

        x: safe.x
        y: safe.y + safe.height - height + sunk * (safe.below + 170)
        width: safe.width
        height: Theme.bottomBarHeight

        Rectangle { x: -bar.x; y: bar.height - 2; width: view.width; height: safe.below + 30; color: Theme.well.dark }
        ImageComponent {
            x: -bar.x; width: view.width; height: bar.height; source: "sprites/navigation/Bar.svg"
            colors: ({main: Theme.panel.main, light: Theme.panel.light, dark: Theme.well.dark})
        }
        PointerArea { anchors.fill: parent }
        Rectangle { x: bar.slot - 1; y: 32; width: 3; height: 76; color: Qt.alpha(Theme.night, 0.4) }
        Rectangle { x: bar.width - bar.slot - 1; y: 32; width: 3; height: 76; color: Qt.alpha(Theme.night, 0.4) }

        // Each button type is a number of the C++ enumeration NavigationButtonType.
        NavigationEntry {
            buttonType: 1
            width: bar.slot
            key: "navigation.shop"
            picture: "sprites/navigation/Shop.svg"
            specialPicture: "sprites/navigation/ShopSpecial.svg"
            genericNotificationUiView: shopBubble
        }
        NavigationEntry {
            buttonType: 0
            x: bar.slot
            width: bar.slot
            key: "navigation.quests"
            picture: "sprites/navigation/Quests.svg"
            specialPicture: "sprites/navigation/QuestsSpecial.svg"
            genericNotificationUiView: questBubble
        }
        NavigationEntry {
            buttonType: 3; x: bar.width - 2 * bar.slot; width: bar.slot; key: "navigation.guild"
            picture: "sprites/navigation/Guild.svg"
        }
        NavigationEntry {
            buttonType: 4; x: bar.width - bar.slot; width: bar.slot; key: "navigation.leagues"
            picture: "sprites/navigation/Leagues.svg"
        }

        // On the home screen, this button starts a tournament. On the board, it starts a battle. On other screens, it
        // leads back to the home screen or the board.
        NavigationButton {
            id: battle

            property real risen: 0

            buttonType: 2
            button: battleFace
            icon: swords
            selectTimeline: battleRises
            deselectTimeline: battleSinks
            x: 2 * bar.slot
            y: -14
            width: 248
            height: 132
            scale: 0.84 + 0.16 * risen
            transformOrigin: Item.Bottom

            Plate { anchors.fill: parent; colors: Theme.deepened(Theme.purple) }
            Pressable {
                id: battleFace
                x: 8
                y: 8
                width: battle.width - 2 * x
                height: battle.height - 20

                ImageComponent {
                    anchors { fill: parent; topMargin: battleFace.isPressed ? 5 : 0 }
                    border: 30
                    source: "sprites/shared/Button.svg"
                    colors: battle.isLocked ? Theme.grey : battle.isSelected ? Theme.yellow : Theme.purple
                }
                Icon { id: swords; x: 14; y: 20; size: 62; source: "sprites/symbols/Battle.svg" }
                Label {
                    id: battleText; x: swords.x + swords.size + 2; width: battleFace.width - x - 14
                    height: battleFace.height - Theme.panelEdge; key: "navigation.battle"; size: Theme.fontTitle
                    alignment: Qt.AlignCenter
                }
            }
            Director {
                id: battleRises
                asset: Timeline {
                    PropertyTrack { target: battle; property: "risen"; keys: [0, 0, 0.14, 1.25, 0.26, 1] }
                }
            }
            Director {
                id: battleSinks
                asset: Timeline { PropertyTrack { target: battle; property: "risen"; keys: [0, 1, 0.14, 0] } }
            }
        }
        // On the home screen, the bubbles lie above the cards and the player. On the tournament screen, they cover the
        // synergies below the board.
        GenericNotification {
            id: shopBubble; x: view.isBelowBoard ? 196 : bar.slot / 2; y: view.isBelowBoard ? -118 : -404
            arrowAt: 0; hasArrow: false
        }
        GenericNotification {
            id: questBubble; x: view.isBelowBoard ? shopBubble.x : bar.slot * 1.5; y: shopBubble.y
            arrowAt: view.isBelowBoard ? 0 : 0.3; hasArrow: false
        }
    }

    Director {
        id: rise
        asset: Timeline { PropertyTrack { target: bar; property: "sunk"; keys: [0, 1, 0.25, -0.05, 0.35, 0] } }
    }
    Director {
        id: sink
        asset: Timeline { PropertyTrack { target: bar; property: "sunk"; keys: [0, 0, 0.08, -0.05, 0.25, 1] } }
    }
}
