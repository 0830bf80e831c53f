import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views

// One player in the header: portrait, name, and the health of the whole team.
Item {
    id: side

    readonly property string portraits: "sprites/portraits/" // The hero decides which.

    property bool isMirrored: false // The portrait stands on the right.
    property alias name: name
    property alias portrait: portrait
    property alias health: health
    property alias bar: bar
    required property var colors // of the team: ({main: ..., light: ..., dark: ...})

    width: 310
    height: 104

    ImageComponent {
        id: tile
        x: side.isMirrored ? side.width - width : 0
        width: 104
        height: 104
        source: "sprites/battle/Portrait.svg"
        colors: side.colors

        ImageComponent {
            id: portrait
            x: 9
            y: 4
            width: 86
            height: 86
            keepsShape: true
            isMirrored: side.isMirrored
        }
    }
    TextComponent {
        id: name
        x: side.isMirrored ? 0 : 114
        y: 10
        width: side.width - 114
        alignment: side.isMirrored ? Qt.AlignRight : Qt.AlignLeft
        shrinks: true
        font.pixelSize: 26
        font.bold: true
        outlineColor: "#33164f"
        outlineWidth: 3
    }
    ImageComponent {
        id: bar
        x: side.isMirrored ? 0 : 110
        y: 52
        width: side.width - 110
        height: 36
        border: 18
        source: "sprites/battle/TeamBar.svg"

        SkewedRectangleComponent {
            id: health
            x: 5
            y: 5
            width: parent.width - 10
            height: 26
            border: 12
            fillFrom: side.isMirrored ? ImageComponent.Right : ImageComponent.Left
            source: "sprites/shared/BarFill.svg"
            colors: side.colors
        }
    }
}
