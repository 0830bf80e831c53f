import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

SpeedupButtonUiView {
    property alias lockedKey: reason.key // default text; SetLockedText replaces it

    button: face
    lockedTimeline: refusal
    lockedState: locked
    availableState: available
    activatedState: activated
    lockedText: reason
    width: face.width
    height: 80

    Button {
        id: face
        width: 100 // The view makes the button of the current speed wider.
        height: parent.height
        look: activated.active ? Button.Yellow : locked.active ? Button.Grey : Button.Purple
        pressedAudio: locked.active ? "audio/interface/Refused" : "audio/interface/Button"
    }
    // Only one of the next three objects is active.
    SceneObject { id: available }
    SceneObject { id: activated }
    SceneObject {
        id: locked

        ImageComponent {
            id: lock; x: face.width - 32; y: -20; width: 38; height: 38; source: "sprites/symbols/Lock.svg"
        }
        Panel {
            id: bubble
            x: face.width - width
            y: -height - Theme.gap
            width: 320
            height: 84
            opacity: 0

            Label {
                id: reason
                x: Theme.gap
                y: 22
                width: bubble.width - 2 * x
                alignment: Qt.AlignHCenter
            }
        }
    }
    Director {
        id: refusal
        asset: Timeline {
            PropertyTrack { target: lock; property: "rotation"; keys: [0, 0, 0.06, -16, 0.16, 16, 0.26, -10, 0.36, 0] }
            PropertyTrack { target: bubble; property: "opacity"; keys: [0, 0, 0.12, 1, 1.7, 1, 2, 0] }
            PropertyTrack { target: bubble; property: "scale"; keys: [0, 0.6, 0.14, 1.06, 0.24, 1] }
        }
    }
}
