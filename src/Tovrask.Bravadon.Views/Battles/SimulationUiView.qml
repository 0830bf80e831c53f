import QtQuick
import Tovrask.Bravadon.Views

// The bars and floating texts of a battle, behind all screens.
SimulationUiView { // the C++ class
    sortingOrder: -1 // above the world
    anchors.fill: parent
    criticalTextVfxPrefabRef: "views/Battles/CriticalText"
    healTextVfxPrefabRef: "views/Battles/HealText"
}
