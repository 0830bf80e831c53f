pragma ComponentBehavior: Bound
import Host.Qt
import QtQuick

// The lines between the tiles, shown during a battle. The middle line, where both halves of the arena have met, is the
// strongest.
WorldObject {
    id: guidelines

    required property int columns // the size of the board
    required property int rows
    readonly property int tileSize: 100

    isFlat: true

    component Line: Rectangle {
        property bool isStrong: false
        readonly property int thickness: isStrong ? 9 : 3

        color: "white"
        opacity: isStrong ? 0.6 : 0.25
    }

    Repeater {
        model: Math.max(guidelines.columns - 1, 0)

        Line {
            required property int index

            x: (index + 1) * guidelines.tileSize - width / 2
            y: -height
            width: thickness
            height: guidelines.rows * guidelines.tileSize
        }
    }
    Repeater {
        model: Math.max(guidelines.rows - 1, 0)

        Line {
            required property int index

            isStrong: (index + 1) * 2 === guidelines.rows
            y: -(index + 1) * guidelines.tileSize - height / 2
            width: guidelines.columns * guidelines.tileSize
            height: thickness
        }
    }
}
