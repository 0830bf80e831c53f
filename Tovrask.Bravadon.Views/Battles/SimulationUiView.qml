import QtQuick
import Tovrask.Bravadon.Views

// Behind all screens.
SimulationUiView {
    sortingOrder: -1 // above the world
    anchors.fill: parent
    championUiOffset: Qt.point(0, 8)
    criticalTextVfxPrefabRef: "views/Battles/CriticalBurst"
    flyingNumbers: numbers

    FlyingNumbers {
        id: numbers
        z: 1000 // above all bars
        glyphs: "+0123456789"
        font.pixelSize: 44
        font.weight: Font.Black
        size: 31
        rise: [0, -26, 0.15, 0, 1, 34]
        sizes: [0, 0.3, 0.12, 1.25, 0.22, 1, 1, 0.9]
        opacities: [0, 1, 0.7, 1, 1, 0]
        criticalColor: "#ffe04a"
        healColor: "#8df06a"
    }
}
