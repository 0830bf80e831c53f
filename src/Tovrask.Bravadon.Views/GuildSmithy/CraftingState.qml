import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

GuildCraftingStateUiView {
    readonly property var pictureFolders: ["sprites/artifacts/"] // The guild decides which pictures are shown.

    artifactGrid: grid
    anchors.fill: parent

    Smithy {}
    SafeColumn {
        id: safe

        ArtifactGrid { id: grid; x: Theme.margin; y: 172; width: Theme.pageWidth; height: safe.height - y }
    }
}
