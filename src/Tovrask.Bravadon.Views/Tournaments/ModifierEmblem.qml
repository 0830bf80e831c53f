import Host.Qt
import QtQuick
import "../Controls"

// A coloured tile with an icon for the subject of a rule, such as a class or an origin.
Item {
    id: emblem

    required property color color
    readonly property alias icon: icon
    readonly property alias forbidden: forbidden

    width: 62
    height: 62

    ImageComponent { anchors.fill: parent; source: "sprites/synergies/Tile.svg"; colors: Theme.toneOf(emblem.color) }
    Icon { id: icon; x: 12; y: 11; size: 38 }
    Icon { id: forbidden; active: false; x: 30; y: 30; size: 34; source: "sprites/symbols/Forbidden.svg" }
}
