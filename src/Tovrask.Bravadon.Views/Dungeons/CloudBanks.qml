pragma ComponentBehavior: Bound

import QtQuick
import Host.Qt
import "Scenery"

// Clouds that cover a block of the map from both sides.
SceneObject {
    id: banks

    property real cloudiness // 0 to 1

    active: cloudiness > 0

    Repeater {
        model: 12

        Thing {
            required property int index
            readonly property int side: index % 2 ? 1 : -1
            readonly property real distance: 350 + index * 37 % 70 // from the middle; differs, so that it looks natural

            at: Qt.point(side * (distance + 420 * (1 - banks.cloudiness)), 210 + index * 92)
            scale: 1.9 + index % 3 * 0.2
            maxPixels: 384
            isMirrored: side > 0
            source: "sprites/scenery/Cloud.svg"
        }
    }
}
