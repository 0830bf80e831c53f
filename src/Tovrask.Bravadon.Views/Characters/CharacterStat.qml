import QtQuick
import "../Controls"

// A value of a character, such as its health, and the amount that the next level adds.
Pressable {
    id: stat

    property alias key: title.key
    property alias icon: icon.source
    readonly property alias value: value
    readonly property alias growth: growth

    width: 280
    height: 62

    Well { anchors.fill: parent }
    Icon { id: icon; x: 10; y: 9; size: 44 }
    Paragraph {
        id: title; x: icon.x + icon.width + 8; y: 1; width: stat.width - x - Theme.gapSmall; wraps: false
        size: Theme.fontSmall; color: Theme.faint
    }
    Label { id: value; x: title.x; y: 24; width: title.width - growth.width }
    Label { id: growth; x: stat.width - width - 16; y: value.y; color: Theme.good }
}
