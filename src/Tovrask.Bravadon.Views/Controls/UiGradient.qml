import QtQuick

// Multiplies the colors of an item by a gradient of two colors:
//   layer.enabled: true; layer.effect: UiGradient { color2: "gold" }
// Like every shader, it needs OpenGL. For a gradient in each letter of a text, use GlyphGradient.
ShaderEffect {
    enum Mode { Global, Local }
    enum Direction { Vertical, Horizontal, DiagonalLeftToRight, DiagonalRightToLeft }

    property var source: null
    // Global has only two directions: Horizontal starts at the right, and all others are like Vertical. Local has all
    // four directions, and Horizontal starts at the left.
    property int mode: UiGradient.Global
    property int direction: UiGradient.Vertical
    property color color1: "white" // at the start of the gradient
    property color color2: "black"
    property bool overwriteGraphicColor: false // If true, only the shape of the item is used, not its colors.

    readonly property real whiteness: overwriteGraphicColor ? 1 : 0
    // `z` is the position in the gradient at the upper left corner. From there, the position changes by `x` up to the
    // right edge, and by `y` down to the lower edge.
    readonly property vector3d slope: mode === UiGradient.Global ? globalSlope : localSlope
    readonly property vector3d globalSlope: direction === UiGradient.Horizontal ? Qt.vector3d(-1, 0, 1) :
        Qt.vector3d(0, 1, 0)
    readonly property vector3d localSlope: [ // in the order of Direction
        Qt.vector3d(0, 1, 0), Qt.vector3d(1, 0, 0), Qt.vector3d(0.5, 0.5, 0), Qt.vector3d(-0.5, 0.5, 0.5)
    ][direction]

    fragmentShader: "qrc:/shaders/Tovrask.Bravadon.Views/Controls/UiGradient.frag.qsb"
}
