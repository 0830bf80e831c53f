import Host.Qt
import QtQuick

// Something that stands beside or behind the board: it keeps its distance whatever the board's size.
WorldObject {
    id: prop

    required property size board
    required property string source
    property real beside: 0 // tiles from the edge, to the left when below 0; 0: in the middle
    property real across: 0 // tiles from the middle, when it is not beside
    property real along: 0  // -1 is the front edge, 1 the back
    property real behind: 0 // tiles from there, farther away
    property real size: 1
    property bool isMirrored: false

    localPosition: Qt.vector3d(beside === 0 ? across : beside + Math.sign(beside) * board.width / 2, 0,
        along * board.height / 2 + behind - 0.35)
    worldScale: size

    ImageComponent {
        x: -width / 2
        y: -height
        isMirrored: prop.isMirrored
        source: prop.source
    }
}
