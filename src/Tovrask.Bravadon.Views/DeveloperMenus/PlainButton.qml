import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// There may be hundreds of these buttons, so they have no timelines.
ButtonComponent {
    id: button

    height: 68
    pressedAudio: "audio/interface/Button"

    ImageComponent {
        anchors.fill: parent
        opacity: button.isPressed ? 0.6 : 1
        border: 26
        source: "sprites/shared/Plate.svg"
        colors: Theme.looks[button.look]
    }
    Label {
        x: Theme.gapSmall
        width: button.width - 2 * x
        height: button.height - 4
        size: Theme.fontSmall
        wraps: true
        lineSpacing: 0.85
        alignment: Qt.AlignCenter
    }
}
