import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

TutorialOverlayUiView {
    id: view

    skipTutorialButton: button
    emptyFillImage: disc
    fillProgressImage: fill
    skipTutorialLabel: label
    fullScreenOverlay: blocker
    sortingOrder: 1000 // above all screens and messages
    anchors.fill: parent

    SafeArea {
        id: safe

        ButtonComponent {
            id: button
            // Beside a tournament's board, the upper corner shows the player's strength, so the button lies lower. On
            // other screens, the corner is free.
            x: view.isBesideBoard ? Theme.gapTiny : Theme.gapSmall
            y: view.isBesideBoard ? view.height / 2 - 56 - safe.y : 120
            width: view.isBesideBoard ? 120 : 130
            height: label.y + label.height
            pressedAudio: "audio/interface/Button"

            Icon {
                id: disc
                x: (button.width - width) / 2 - (view.isBesideBoard ? 7 : 0) // a little away from the board
                size: 68
                source: "sprites/onboarding/Skip.svg"
                colors: Theme.well

                Icon {
                    id: fill; size: disc.size; source: "sprites/onboarding/Skip.svg"; colors: Theme.yellow
                    fillFrom: ImageComponent.Bottom
                }
            }
            Label {
                id: label; y: disc.size + 2; width: button.width; height: 68; wraps: true; lineSpacing: 0.8
                key: "tutorial.hold_to_skip"; size: Theme.fontSmall; alignment: Qt.AlignHCenter
            }
        }
    }
    PointerArea {
        id: blocker
        active: false
        anchors.fill: parent

        Rectangle { anchors.fill: parent; color: Theme.scrim }
        Spinner { anchors.centerIn: parent }
    }
}
