import QtQuick
import Host.Qt
import "../Controls"

// The picture of what a popup sells. It pulsates in front of rays of light.
Item {
    id: offer

    property alias source: picture.source
    property alias tint: rays.tint

    width: parent.width
    height: 240

    Rays { id: rays; x: offer.width / 2; y: offer.height / 2; size: 440 }
    Icon { id: picture; anchors.centerIn: parent; size: 190 }

    Ornament {
        asset: Timeline {
            PropertyTrack {
                target: picture; property: "scale"; keys: [0, 1, 0.15, 1.1, 0.3, 1, 0.45, 1.07, 0.7, 1, 1.4, 1]
            }
        }
    }
}
