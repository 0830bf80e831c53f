import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// Place this inside the item that it frames: RankedBorders { anchors.fill: parent }
// The pictures depend on the player's rank, so they are set while the game runs.
GameModeSelectionRankedBordersUiView {
    id: borders

    property real size: 56 // width and height of a corner
    property bool hasHeader: true
    property bool hasFooter: false

    corners: sides
    header: top
    footer: bottom

    SceneObject {
        id: sides

        Icon { x: -size / 6; y: -size / 6; size: borders.size }
        Icon { x: borders.width - size * 5 / 6; y: -size / 6; size: borders.size; isMirrored: true }
    }
    Icon {
        id: top; active: borders.hasHeader; x: (borders.width - width) / 2; y: -height / 2; width: 2 * size
        size: borders.size
    }
    Icon {
        id: bottom; active: borders.hasFooter; x: top.x; y: borders.height - height / 2; width: 2 * size
        size: borders.size
    }
}
