import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

GuildCraftingStateUiView {
    // keeps the bundle open from which the guild's artifacts get their pictures
    readonly property var pictureFolders: ["sprites/artifacts/"]

    artifactGrid: grid
    anchors.fill: parent

    Smithy {}
    SafeColumn {
        id: safe

        ArtifactGrid { id: grid; x: Theme.margin; y: 172; width: Theme.pageWidth; height: safe.height - y }
    }
}
