import QtQuick
import Tovrask.Bravadon.Views

// Behind all screens.
SimulationUiView {
    sortingOrder: -1 // above the world
    anchors.fill: parent
}
