import Host.Qt
import QtQuick
import "../Controls"

// The picture of a kind of challenge. It floats in front of rays of light.
Item {
    id: emblem

    property real size: 240
    readonly property alias picture: picture
    // The kind of challenge decides which picture of this folder is shown. Naming the folder here keeps its bundle open
    // while this template is used.
    readonly property var pictureFolders: ["sprites/challenges/"]

    width: size
    height: size

    Rays { x: emblem.width / 2; y: emblem.height / 2; size: emblem.size * 1.45; opacity: 0.6 }
    Icon { id: picture; x: (emblem.width - size) / 2; size: emblem.size }
    Ornament {
        asset: Timeline { PropertyTrack { target: picture; property: "y"; keys: [0, 3, 1.4, -5, 2.8, 3] } }
    }
}
