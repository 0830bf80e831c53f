import QtQuick
import Tovrask.Bravadon.Views

// Behind all screens.
SimulationUiView {
    sortingOrder: -1 // above the world
    anchors.fill: parent
    criticalTextVfxPrefabRef: "views/Battles/CriticalText"
    healTextVfxPrefabRef: "views/Battles/HealText"
}
