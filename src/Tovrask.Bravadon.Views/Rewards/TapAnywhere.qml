import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// Makes the whole parent a button, with a pulsing text at the bottom.
ButtonComponent {
    id: button

    property alias key: words.key

    anchors.fill: parent
    pressedAudio: "audio/interface/Button"

    Label {
        id: words
        x: Theme.margin
        y: button.height - height - 44
        width: button.width - 2 * x
        height: 60
        alignment: Qt.AlignCenter
        size: Theme.fontLarge + 6
        color: button.look === Button.Yellow ? Theme.gold : Theme.white
    }
    Director {
        playsWhenEnabled: true
        endMode: Director.Loop
        asset: Timeline { PropertyTrack { target: words; property: "scale"; keys: [0, 0.94, 0.6, 1, 1.2, 0.94] } }
    }
}
