import Host.Qt
import QtQuick
import "../Controls"

SceneObject {
    id: hint

    width: 480
    height: 44

    Label { anchors.fill: parent; key: "tutorial.tap_to_continue"; alignment: Qt.AlignCenter; color: Theme.glow }
    Director {
        playsWhenEnabled: true
        clock: Director.Unscaled
        endMode: Director.Loop
        asset: Timeline { PropertyTrack { target: hint; property: "scale"; keys: [0, 0.94, 0.6, 1.04, 1.2, 0.94] } }
    }
}
