import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

GuildCraftingStateUiView {
    readonly property var pictureFolders: ["sprites/artifacts/"] // keeps the bundle open; the guild sets the pictures

    artifactGrid: grid
    anchors.fill: parent

    Smithy {}
    SafeColumn {
        id: safe

        ArtifactGrid { id: grid; x: Theme.margin; y: 172; width: Theme.pageWidth; height: safe.height - y }
    }
}
