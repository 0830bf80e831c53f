import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

CharacterProgressBarUiView {
    id: view

    property real covered // width that the level badge covers at the left

    characterCurrentProgressBar: fill
    characterPotentialProgressBar: offered
    cardDuplicatesToUpgrade: cards
    progressBarButton: button
    upgradeTimeline: spent
    width: 420
    height: 40

    ImageComponent { anchors.fill: parent; border: 20; source: "sprites/battle/TeamBar.svg" }
    // This bar includes the cards of an offer.
    ImageComponent {
        id: offered; active: false; anchors.fill: fill; border: 11; opacity: 0.5
        source: "sprites/shared/BarFill.svg"; colors: Theme.green
    }
    ImageComponent {
        id: fill
        anchors { fill: parent; margins: 5 }
        border: 11
        source: "sprites/shared/BarFill.svg"
        colors: view.isMaxLevel ? Theme.yellow : view.isFull ? Theme.green : Theme.blue
    }
    Label { id: cards; active: !view.isMaxLevel; anchors.fill: fill; size: Theme.fontSmall; alignment: Qt.AlignCenter }
    Label {
        active: view.isMaxLevel; anchors.fill: fill; anchors.leftMargin: view.covered
        key: "champion_details.max_level"; size: Theme.fontSmall; alignment: Qt.AlignCenter
    }
    SceneObject {
        active: view.isFull && !view.isMaxLevel

        Icon { id: arrow; x: view.width - width + 10; size: 54; source: "sprites/cards/Upgrade.svg" }
        Ornament {
            asset: Timeline {
                PropertyTrack { target: arrow; property: "y"; keys: [0, -10, 0.3, -22, 0.6, -10, 1, -10] }
            }
        }
    }
    // The area for touches is higher than the bar.
    ButtonComponent {
        id: button; y: -12; width: view.width; height: view.height - 2 * y; pressedAudio: "audio/interface/Button"
    }
    Director {
        id: spent
        asset: Timeline {
            PropertyTrack { target: view; property: "scale"; keys: [0, 1, 0.1, 1.12, 0.35, 1]; resets: true }
        }
    }
}
