import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

CharacterUpgradeButtonUiView {
    id: view

    // The rotation of a disabled button that shakes after a tap. The bar with the missing cards shakes together with
    // the button.
    readonly property real shaking: button.isInteractable ? 0 : button.rotation

    upgradeButton: button
    width: 280
    height: 106

    Button {
        id: button
        isCostly: true
        anchors.fill: parent
        look: Button.Green

        Column {
            x: Theme.gap
            y: 11 + button.sunk
            width: button.width - 2 * x
            spacing: 1

            Label {
                width: parent.width; height: 30; key: "character.upgrade"; size: Theme.fontSmall
                alignment: Qt.AlignCenter
            }
            Label {
                width: parent.width
                height: 44
                text: view.price
                size: Theme.fontLarge
                color: button.isInteractable && !view.isAvailable ? Theme.bad : Theme.white
                alignment: Qt.AlignCenter
            }
        }
    }
    Ornament {
        active: view.isAvailable
        asset: Timeline {
            PropertyTrack { target: view; property: "scale"; keys: [0, 1, 0.5, 1.05, 1, 1]; resets: true }
        }
    }
}
