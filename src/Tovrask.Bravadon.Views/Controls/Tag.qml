import QtQuick

// A few words on a small plate, such as a round or the time that is left.
Plate {
    id: tag

    property alias key: label.key
    readonly property alias label: label

    width: 200
    height: 56

    Label {
        id: label
        x: Theme.gapSmall
        width: tag.width - 2 * x
        height: tag.height - Theme.plateEdge
        alignment: Qt.AlignCenter
    }
}
