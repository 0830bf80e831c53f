import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views

// Half of the board with its frame. It lies in front of the middle or, as the far half, behind it.
Slide {
    id: half

    required property size board
    required property var tiles // colours: ({main: "...", light: "...", dark: "..."})
    required property var frame
    property bool isFar: false

    readonly property int columns: board.width
    readonly property int rows: board.height / 2
    readonly property real border: 40

    // The drawings lie in front of the point where the half is held.
    WorldObject {
        isFlat: true
        sortingOffset: 20 // below the champions that stand on this half before a battle
        localPosition: Qt.vector3d(0, 0, -0.35)

        ImageComponent {
            x: -half.columns * 50 - width
            y: half.isFar ? -height : 0
            width: half.border
            height: half.rows * 100
            source: "sprites/arenas/FrameSide.svg"
            colors: half.frame
        }
        ImageComponent {
            x: half.columns * 50
            y: half.isFar ? -height : 0
            width: half.border
            height: half.rows * 100
            isMirrored: true
            source: "sprites/arenas/FrameSide.svg"
            colors: half.frame
        }
        ImageComponent {
            x: -width / 2
            y: half.isFar ? -half.rows * 100 - height : half.rows * 100
            width: half.columns * 100 + 2 * half.border
            height: half.border
            border: 20
            source: half.isFar ? "sprites/arenas/FrameBack.svg" : "sprites/arenas/FrameFront.svg"
            colors: half.frame
        }
        Repeater {
            model: half.allTiles()

            ImageComponent {
                id: tile

                required property var modelData

                x: tile.modelData.x
                y: tile.modelData.y
                source: tile.modelData.source
                colors: tile.modelData.colors
            }
        }
    }

    function allTiles(): var {
        const all = []
        for (let row = 0; row < rows; ++row)
            for (let column = 0; column < columns; ++column)
                all.push({
                    x: (column - columns / 2) * 100,
                    y: (isFar ? row - rows : row) * 100,
                    source: (column + row) % 2 ? "sprites/arenas/TileDark.svg" : "sprites/arenas/TileBright.svg",
                    colors: tiles
                })
        return all
    }
}
