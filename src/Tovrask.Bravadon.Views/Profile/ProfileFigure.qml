import QtQuick
import "../Controls"

// A number with an icon and a caption.
Well {
    id: figure

    property string icon
    property alias key: caption.key
    readonly property alias value: value

    width: (parent.width - Theme.gapSmall) / 2
    height: 92

    Icon { id: picture; x: Theme.gapTiny; y: (figure.height - size) / 2; size: 60; source: figure.icon }
    Label {
        id: value; x: picture.x + picture.size + 8; y: 6; width: figure.width - x - Theme.gapSmall
        size: Theme.fontLarge
    }
    Label {
        id: caption; x: value.x; y: 52; width: figure.width - x - Theme.gapTiny; size: Theme.fontSmall
        color: Theme.faint
    }
}
