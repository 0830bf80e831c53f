pragma ComponentBehavior: Bound
import Host.Qt
import QtQuick

// The lines between the tiles, shown during a battle. The middle line, where both halves of the arena have met, is the
// strongest.
WorldObject {
    id: guidelines

    required property size board // in tiles

    isFlat: true

    component Line: Rectangle { color: "white"; opacity: 0.25 }

    Repeater {
        model: Math.max(guidelines.board.width - 1, 0)

        Line {
            required property int index

            x: (index + 1) * 100 - width / 2
            y: -height
            width: 3
            height: guidelines.board.height * 100
        }
    }
    Repeater {
        model: Math.max(guidelines.board.height - 1, 0)

        Line {
            required property int index

            readonly property bool isMiddle: (index + 1) * 2 === guidelines.board.height

            y: -(index + 1) * 100 - height / 2
            width: guidelines.board.width * 100
            height: isMiddle ? 9 : 3
            opacity: isMiddle ? 0.6 : 0.25
        }
    }
}
