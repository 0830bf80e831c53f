import QtQuick
import QtQuick.Shapes

// A line through the centers of some sibling items. It follows them when they move.
//   UiLine { uiPosition: [first, second, third] }
Shape {
    id: line

    required property list<Item> uiPosition // the items that the line connects
    property alias color: path.strokeColor
    property alias thickness: path.strokeWidth

    ShapePath {
        id: path
        strokeColor: Theme.gold
        strokeWidth: Theme.gapTiny
        fillColor: Theme.clear
        capStyle: ShapePath.RoundCap
        joinStyle: ShapePath.RoundJoin

        PathPolyline {
            path: Array.from(line.uiPosition, item => Qt.point(item.x + item.width / 2, item.y + item.height / 2))
        }
    }
}
