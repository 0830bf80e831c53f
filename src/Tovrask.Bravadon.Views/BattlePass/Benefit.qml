import QtQuick
import "../Controls"

// A sunken panel with a picture and a line of text.
Well {
    id: row

    property alias icon: icon.source
    property alias key: label.key
    readonly property alias label: label
    readonly property alias picture: icon

    width: parent.width
    height: 72

    Icon { id: icon; x: Theme.gapSmall; y: (row.height - size) / 2; size: 60 }
    Label {
        id: label
        x: icon.x + icon.width + 16; width: row.width - x - Theme.gap; height: row.height
        alignment: Qt.AlignVCenter
    }
}
