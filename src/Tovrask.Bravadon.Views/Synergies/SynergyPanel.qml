import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views

// The synergies of one side in a row, the strongest first.
SynergyPanelUiView {
    id: panel

    property int firstCells: 4 // number of synergies that are created before the screen is shown for the first time
    readonly property real cellWidth: 68
    readonly property real contentWidth: count * cellWidth + 8

    synergiesUiPanel: list
    synergyRemovalTimeline: removal
    synergyUiViewPrefab: Synergy {}

    height: 78

    ReorderableScrollComponent {
        id: list
        anchors.fill: parent
        clip: false // Gems that fly in from the board must be visible outside this list.
        cellSize: panel.cellWidth
        padding: 4
    }
    Director {
        id: removal
        asset: Timeline {
            PropertyTrack { target: list; property: "scale"; keys: [0, 1, 0.08, 0.95, 0.2, 1]; resets: true }
        }
    }
}
