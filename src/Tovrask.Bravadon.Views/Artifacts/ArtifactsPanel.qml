import QtQuick
import Tovrask.Bravadon.Views

// A row of artifacts that scrolls if there are many.
ArtifactsPanelUiView {
    id: panel

    artifactsUiPanel: list
    transformAllDirector: transformation.director
    artifactUiViewPrefab: Artifact {}
    height: 68
    transformOrigin: Item.TopLeft

    ReorderableScrollComponent {
        id: list
        anchors.fill: parent
        clip: true
        cellSize: 60
        padding: 4
    }
    ArtifactsTransformation { id: transformation; panel: panel; row: list }
}
