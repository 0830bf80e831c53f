import QtQuick

// Multiplies an item by two colours:  layer.enabled: true; layer.effect: UiGradient { color2: "gold" }
// Like every shader it needs a graphics processor.
ShaderEffect {
    enum Direction { Vertical, Horizontal, DiagonalLeftToRight, DiagonalRightToLeft }

    property var source: null
    property int direction: UiGradient.Vertical
    property color color1: "white" // at the top, or at the left
    property color color2: "black"
    property bool overwriteGraphicColor: false // Only the item's shape is kept.
    property size cell: Qt.size(width, height) // It repeats in each: in every line of a text, or every digit.

    readonly property point cellCount: Qt.point(width / cell.width, height / cell.height)
    readonly property real whiteness: overwriteGraphicColor ? 1 : 0
    // How far the gradient has come: this much for each step to the right and down, from this much.
    readonly property vector3d slope: [
        Qt.vector3d(0, 1, 0), Qt.vector3d(1, 0, 0), Qt.vector3d(0.5, 0.5, 0), Qt.vector3d(-0.5, 0.5, 0.5)
    ][direction]

    fragmentShader: "qrc:/shaders/Tovrask.Bravadon.Views/Controls/UiGradient.frag.qsb"
}
