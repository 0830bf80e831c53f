import QtQuick

// Multiplies the colors of an item by a gradient of two colors:
//   layer.enabled: true; layer.effect: UiGradient { color2: "gold" }
// Like every shader, it needs OpenGL. For a gradient in each letter of a text, use GlyphGradient.
ShaderEffect {
    enum Mode { Global, Local }
    enum Direction { Vertical, Horizontal, DiagonalLeftToRight, DiagonalRightToLeft }

    property var source: null
    property int mode: UiGradient.Global // Global has no diagonals, and its Horizontal starts at the right.
    property int direction: UiGradient.Vertical
    property color color1: "white" // at the start of the gradient
    property color color2: "black"
    property bool overwriteGraphicColor: false // uses only the shape of the item, not its colors

    readonly property real whiteness: overwriteGraphicColor ? 1 : 0
    // The position in the gradient. z is its value at the upper left corner. x and y are its changes to the right and
    // downwards.
    readonly property vector3d slope: mode === UiGradient.Global ? globalSlope : localSlope
    readonly property vector3d globalSlope: direction === UiGradient.Horizontal ? Qt.vector3d(-1, 0, 1) :
        Qt.vector3d(0, 1, 0)
    readonly property vector3d localSlope: [
        Qt.vector3d(0, 1, 0), Qt.vector3d(1, 0, 0), Qt.vector3d(0.5, 0.5, 0), Qt.vector3d(-0.5, 0.5, 0.5)
    ][direction]

    fragmentShader: "qrc:/shaders/Tovrask.Bravadon.Views/Controls/UiGradient.frag.qsb"
}
