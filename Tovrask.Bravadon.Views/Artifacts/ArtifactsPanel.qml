import QtQuick
import Tovrask.Bravadon.Views

// The artifacts of one side in a row.
ArtifactsPanelUiView {
    id: panel

    artifactsUiPanel: list
    artifactUiViewPrefab: Artifact {}
    height: 68

    ReorderableScrollComponent {
        id: list
        width: panel.width
        height: 68
        clip: false
        cellSize: 60
        padding: 4
    }
}
