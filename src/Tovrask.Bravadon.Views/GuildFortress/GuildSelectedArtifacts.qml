import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Artifacts"
import "../Controls"

// The artifact slots of a defence: slots with artifacts, free slots, and slots that open in a later week.
GuildSelectedArtifactVisualizerUiView {
    artifactHolder: row
    artifactPrefab: Artifact {}
    // as large as an artifact
    emptySlotPrefab: Pressable {
        width: 58
        height: 68

        ImageComponent {
            anchors.horizontalCenter: parent.horizontalCenter; width: 54; height: 54
            source: "sprites/battle/Portrait.svg"; colors: Theme.well
        }
        Icon {
            anchors.horizontalCenter: parent.horizontalCenter; y: 8; size: 34; source: "sprites/navigation/Plus.svg"
        }
    }
    weekLockedPrefab: WeekLockedCellUiView {
        weekLockedText: week
        width: 92
        height: 68

        Plate { width: parent.width; height: 54; colors: Theme.grey }
        Icon { x: 4; y: 2; size: 34; source: "sprites/symbols/Lock.svg" }
        Label { id: week; x: 34; width: 54; height: 48; size: Theme.fontSmall; alignment: Qt.AlignCenter }
    }
    height: 68

    Row { id: row; spacing: 4 }
}
