import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// One player: portrait, name and health bar.
Item {
    id: side

    // The hero decides which portrait of this folder is shown. Naming the folder here keeps its bundle open while this
    // template is used.
    readonly property string portraits: "sprites/portraits/"

    property bool isMirrored: false // true: the portrait is on the right
    property bool hasPortrait: true
    property real iconRoom: 0 // free width for an icon at the inner end of the name
    property alias name: name
    property alias portrait: portrait
    property alias health: health
    property alias bar: bar
    required property var colors // the team's colors: ({main: ..., light: ..., dark: ...})

    readonly property real indent: hasPortrait ? tile.width + 8 : 0 // where the name and the health bar begin

    width: 310
    height: tile.height

    ImageComponent {
        id: tile
        active: side.hasPortrait
        x: side.isMirrored ? side.width - width : 0
        width: 104
        height: 104
        source: "sprites/battle/Portrait.svg"
        colors: side.colors

        ImageComponent {
            id: portrait
            x: (tile.width - width) / 2
            y: 4
            width: 86
            height: 86
            keepsShape: true
            isMirrored: side.isMirrored
        }
    }
    Label {
        id: name
        x: side.isMirrored ? side.iconRoom : side.indent + 4
        y: bar.y - height - 2
        width: side.width - side.indent - side.iconRoom - 4
        height: side.hasPortrait ? 64 : 38
        alignment: Qt.AlignBottom | (side.isMirrored ? Qt.AlignRight : Qt.AlignLeft)
        size: Theme.fontSmall
        lineSpacing: 0.85
        // Beside a portrait, there is space for two lines. So long names wrap and keep their font size.
        wraps: true
    }
    ImageComponent {
        id: bar
        x: side.isMirrored ? 0 : side.indent
        y: 52
        width: side.width - side.indent
        height: 36
        border: 18
        source: "sprites/battle/TeamBar.svg"

        SkewedRectangleComponent {
            id: health
            anchors { fill: parent; margins: 5 }
            border: 11
            fillFrom: side.isMirrored ? ImageComponent.Right : ImageComponent.Left
            source: "sprites/shared/BarFill.svg"
            colors: side.colors
        }
    }
}
