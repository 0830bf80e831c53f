import QtQuick
import "../Controls"

// The name of an ability, and its description below.
Pressable {
    id: ability

    property alias key: title.key
    readonly property alias icon: icon
    readonly property alias title: title
    readonly property alias description: description

    width: 572

    Well { anchors.fill: parent }
    Plate { id: frame; x: Theme.gapSmall; y: 14; width: 76; height: 80; Icon { id: icon; x: 10; y: 8 } }
    Label {
        id: title; x: frame.x + frame.width + Theme.gapSmall; y: 8; width: ability.width - x - Theme.gap
        color: Theme.gold
    }
    Paragraph {
        id: description; x: title.x; y: 45; width: title.width; height: ability.height - y - 7
        size: Theme.fontSmall
    }
}
