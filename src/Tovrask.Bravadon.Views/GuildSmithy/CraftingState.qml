import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

GuildCraftingStateUiView {
    // The build reads this list, and makes the screen depend on the bundle with the pictures of the guild's artifacts.
    readonly property var pictureFolders: ["sprites/artifacts/"]

    artifactGrid: grid
    anchors.fill: parent

    Smithy {}
    SafeColumn {
        id: safe

        ArtifactGrid {
            id: grid; x: Theme.margin; y: Theme.tabsBottom + 8; width: Theme.pageWidth; height: safe.height - y
        }
    }
}
