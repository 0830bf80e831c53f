import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views

// A hero's health. Views set the fill amount of `fill`.
ImageComponent {
    readonly property alias fill: fill

    height: 36
    border: 18
    source: "sprites/battle/TeamBar.svg"

    SkewedRectangleComponent {
        id: fill
        anchors { fill: parent; margins: 5 }
        border: 11
        source: "sprites/shared/BarFill.svg"
    }
}
