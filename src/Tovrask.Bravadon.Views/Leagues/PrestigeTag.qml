import Host.Qt
import QtQuick
import "../Controls"

// Prestige points on a small plate. The item's position is the middle of the plate.
Item {
    id: tag

    property real size: 40
    readonly property alias label: label
    readonly property real plateWidth: label.width + size * 1.35

    ImageComponent {
        x: -width / 2
        y: -height / 2
        width: tag.plateWidth
        height: tag.size
        border: 19
        source: "sprites/shared/Badge.svg"
        colors: Theme.well

        Icon { x: -2; y: -3; size: tag.size + 2; source: "sprites/currencies/Prestige.svg" }
        Label { id: label; x: tag.size; y: (tag.size - height) / 2 - 1; size: tag.size * 0.6 }
    }
}
