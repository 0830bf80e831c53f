import QtQuick

// Multiplies an item by two colours:  layer.enabled: true; layer.effect: UiGradient { color2: "gold" }
// Like every shader it needs OpenGL. For each letter of a text there is GlyphGradient.
ShaderEffect {
    enum Mode { Global, Local }
    enum Direction { Vertical, Horizontal, DiagonalLeftToRight, DiagonalRightToLeft }

    property var source: null
    property int mode: UiGradient.Global // It knows no diagonals, and Horizontal goes from the right.
    property int direction: UiGradient.Vertical
    property color color1: "white" // where it begins
    property color color2: "black"
    property bool overwriteGraphicColor: false // Only the item's shape is kept.

    readonly property real whiteness: overwriteGraphicColor ? 1 : 0
    // How far the gradient has come: this much for each step to the right and down, from this much.
    readonly property vector3d slope: mode === UiGradient.Global ? globalSlope : localSlope
    readonly property vector3d globalSlope: direction === UiGradient.Horizontal ? Qt.vector3d(-1, 0, 1) : Qt.vector3d(0, 1, 0)
    readonly property vector3d localSlope: [
        Qt.vector3d(0, 1, 0), Qt.vector3d(1, 0, 0), Qt.vector3d(0.5, 0.5, 0), Qt.vector3d(-0.5, 0.5, 0.5)
    ][direction]

    fragmentShader: "qrc:/shaders/Tovrask.Bravadon.Views/Controls/UiGradient.frag.qsb"
}
