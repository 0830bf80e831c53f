import QtQuick
import "../Controls"

// A number of a character, and what the next level adds to it.
Well {
    property alias key: title.key
    readonly property alias value: value
    readonly property alias growth: growth

    width: 280
    height: 62

    Paragraph { id: title; x: 16; y: 5; width: parent.width - 2 * x; wraps: false; size: Theme.fontTiny; color: Theme.faint }
    Label { id: value; x: 16; y: 22; width: parent.width - 2 * x - growth.width }
    Label { id: growth; x: parent.width - width - 16; y: 22; color: Theme.good }
}
