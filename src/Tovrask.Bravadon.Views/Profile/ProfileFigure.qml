import QtQuick
import "../Controls"

// An icon, a caption and a number. In the other order, players could read "1 Tournaments".
Well {
    id: figure

    property string icon
    property alias key: caption.key
    readonly property alias value: value

    width: (parent.width - Theme.gapSmall) / 2
    height: 92

    Icon { id: picture; x: Theme.gapTiny; y: (figure.height - size) / 2; size: 60; source: figure.icon }
    Label {
        id: caption; x: picture.x + picture.size + 8; y: 6; width: figure.width - x - Theme.gapTiny
        size: Theme.fontSmall; color: Theme.faint
    }
    Label {
        id: value; x: caption.x; y: 38; width: figure.width - x - Theme.gapSmall; size: Theme.fontLarge
    }
}
