import Host.Qt
import QtQuick
import "../Controls"

// A panel that opens below a row of artifacts. The space above its box is for an arrow, which points at one of these
// artifacts.
SceneObject {
    id: focus

    property int arrowPosition: -1 // If this is negative, there is no arrow.
    default property alias content: box.data
    readonly property real head: 24

    anchors.fill: parent

    Plate { id: box; y: focus.head; width: focus.width; height: focus.height - y; colors: Theme.blue }
    ImageComponent {
        active: focus.arrowPosition >= 0
        x: (focus.arrowPosition + 0.5) * focus.width / 3 - width / 2 // There are three artifacts in a row.
        y: -7
        width: 36
        height: 50
        rotation: 90
        source: "sprites/shared/TooltipArrow.svg"
        colors: ({main: Theme.blue.main})
    }
    Director {
        playsWhenEnabled: true
        asset: Timeline {
            PropertyTrack { target: focus; property: "scale"; keys: [0, 0.92, 0.12, 1.02, 0.2, 1] }
            PropertyTrack { target: focus; property: "opacity"; keys: [0, 0, 0.12, 1] }
        }
    }
}
