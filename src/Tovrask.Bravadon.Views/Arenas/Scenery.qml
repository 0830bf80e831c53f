import Host.Qt
import QtQuick

// The things that stand around a board. Each thing has a source and, if needed, colors, a size, isMirrored, isFlat (it
// lies on the ground) or floats (it casts no shadow).
//
// Positions are distances in tiles, so they fit boards of any size:
// - beside: to the right of the right edge, or to the left of the left edge if the value is negative
// - across: to the right of the middle, or to the left if the value is negative
// - behind: behind the far edge
// - before: in front of the near edge
// - along: behind the middle, or in front of it if the value is negative
WorldObject {
    id: scenery

    required property size board
    required property var things

    function placeOf(thing: var): vector3d {
        const x = thing.beside ? thing.beside + Math.sign(thing.beside) * board.width / 2 : thing.across ?? 0
        const z = thing.behind ? thing.behind + board.height / 2
                : thing.before ? -thing.before - board.height / 2 : thing.along ?? 0
        return Qt.vector3d(x, 0, z - 0.35) // The middle of the board lies in front of the arena's own position.
    }

    Repeater {
        // Creates nothing until the board's size is known.
        model: (scenery.board.width > 0 ? scenery.things : [])
            .map(thing => Object.assign({place: scenery.placeOf(thing)}, thing))

        WorldObject {
            id: thing

            required property var modelData
            readonly property bool lies: modelData.isFlat ?? false

            localPosition: modelData.place
            worldScale: modelData.size ?? 1
            isFlat: lies
            sortingOffset: lies ? 50 : 0

            ImageComponent {
                active: !thing.lies && !thing.modelData.floats
                x: -width / 2
                y: -height / 2 - 4
                width: picture.width * 0.95
                height: width / 5
                source: "sprites/shared/Shadow.svg"
            }
            ImageComponent {
                id: picture
                x: -width / 2
                y: thing.lies ? -height / 2 : -height
                isMirrored: thing.modelData.isMirrored ?? false
                source: thing.modelData.source
                colors: thing.modelData.colors ?? {}
            }
        }
    }
}
