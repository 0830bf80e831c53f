import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

TutorialOverlayUiView {
    skipTutorialButton: button
    emptyFillImage: disc
    fillProgressImage: fill
    skipTutorialLabel: label
    fullScreenOverlay: blocker
    sortingOrder: 1000
    anchors.fill: parent

    SafeArea {
        id: safe

        ButtonComponent {
            id: button
            x: Theme.gapSmall
            y: 120 // Champions who are introduced, heroes, the board and popups leave this corner free.
            width: 116
            height: 104
            pressedAudio: "audio/interface/Button"

            Icon {
                id: disc
                x: (button.width - width) / 2
                size: 68
                source: "sprites/onboarding/Skip.svg"
                colors: Theme.well

                Icon { id: fill; size: disc.size; source: "sprites/onboarding/Skip.svg"; colors: Theme.yellow; fillFrom: ImageComponent.Bottom }
            }
            Label { id: label; y: 70; width: button.width; height: 24; key: "tutorial.hold_to_skip"; size: Theme.fontTiny; alignment: Qt.AlignHCenter }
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
