import QtQuick
import Host.Qt
import "../../Dungeons/Scenery"

// A drawing that floats in the air and swings a little.
Item {
    id: hover

    property alias source: picture.source
    property alias colors: picture.colors
    property real seconds: 2.4 // for one swing to the right and back

    Thing { id: picture; at: Qt.point(0, height / 2); transformOrigin: Item.Center }

    Ornament {
        asset: Timeline {
            PropertyTrack {
                target: picture; property: "rotation"; keys: [0, -7, hover.seconds / 2, 7, hover.seconds, -7]
            }
        }
    }
}
