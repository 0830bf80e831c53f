import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// A row of artifacts that scrolls. Before it, a button opens the choice of artifacts.
SelectableArtifactsPanelUiView {
    id: panel

    artifactsUiPanel: list
    transformAllDirector: transformation.director
    selectArtifactsButton: choose
    artifactUiViewPrefab: Artifact {}
    height: 68
    transformOrigin: Item.TopLeft

    Button {
        id: choose
        width: 60
        height: 60
        look: panel.isEditing ? Button.Purple : Button.Green
        icon: panel.isEditing ? "sprites/text/reroll-sprite.svg" : ""
        text: panel.isEditing ? "" : "+"
    }
    ReorderableScrollComponent {
        id: list; x: choose.width; width: panel.width - x; height: panel.height; cellSize: 60; padding: 4
    }
    ArtifactsTransformation { id: transformation; panel: panel; row: list }
}
