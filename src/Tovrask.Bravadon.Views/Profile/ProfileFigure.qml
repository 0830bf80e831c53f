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

    Icon { x: Theme.gapTiny; y: 16; size: 60; source: figure.icon }
    Label { id: value; x: 74; y: 6; width: figure.width - x - Theme.gapSmall; size: Theme.fontLarge }
    Label {
        id: caption; x: value.x; y: 52; width: figure.width - x - Theme.gapTiny; size: Theme.fontSmall
        color: Theme.faint
    }
}
