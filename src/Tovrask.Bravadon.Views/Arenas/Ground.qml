pragma ComponentBehavior: Bound
import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views

// One half of the board with its frame. The near half lies in front of the middle, the far half behind it.
Slide {
    id: half

    required property size board
    required property var tiles // colours: ({main: "...", light: "...", dark: "..."})
    required property var frame
    property bool isFar: false

    readonly property int columns: board.width
    readonly property int rows: board.height / 2
    readonly property real boardWidth: columns * 100 // A tile is 100 units wide.
    readonly property real depth: rows * 100
    readonly property real border: 40
    // Pictures of tiles and sides have a transparent margin, which makes their slanted edges smooth.
    readonly property real fringe: 3

    function brightTiles(): var {
        const places = []
        for (let row = 0; row < rows; ++row)
            for (let column = row % 2; column < columns; column += 2)
                places.push(Qt.point((column - columns / 2) * 100, (isFar ? row - rows : row) * 100))
        return places
    }

    // The pictures lie a little in front of the half's own position.
    WorldObject {
        isFlat: true
        sortingOffset: 20
        localPosition: Qt.vector3d(0, 0, -0.35)

        Rectangle {
            x: -width / 2
            y: half.isFar ? -height : 0
            width: half.boardWidth + half.border
            height: half.depth
            color: half.tiles.dark
        }
        Repeater {
            model: half.brightTiles()

            ImageComponent {
                required property point modelData

                x: modelData.x - half.fringe
                y: modelData.y - half.fringe
                source: "sprites/arenas/TileBright.svg"
                colors: half.tiles
            }
        }
        ImageComponent {
            x: -half.boardWidth / 2 - width + half.fringe
            y: half.isFar ? -height : 0
            width: half.border + 2 * half.fringe
            height: half.depth
            source: "sprites/arenas/FrameSide.svg"
            colors: half.frame
        }
        ImageComponent {
            x: half.boardWidth / 2 - half.fringe
            y: half.isFar ? -height : 0
            width: half.border + 2 * half.fringe
            height: half.depth
            isMirrored: true
            source: "sprites/arenas/FrameSide.svg"
            colors: half.frame
        }
        ImageComponent {
            x: -width / 2
            y: half.isFar ? -half.depth - height : half.depth
            width: half.boardWidth + 2 * half.border
            height: half.border
            border: 20
            source: half.isFar ? "sprites/arenas/FrameBack.svg" : "sprites/arenas/FrameFront.svg"
            colors: half.frame
        }
    }
}
