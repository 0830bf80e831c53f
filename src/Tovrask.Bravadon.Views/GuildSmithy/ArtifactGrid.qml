import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Social"

// The list below the tabs of the crafting and armory screens.
GuildArtifactGridUiView {
    scrollView: list
    textCellPrefab: RowTemplate { cellSize: 64; HeadingRow {} }
    artifactGridCellPrefab: RowTemplate { cellSize: 236; ArtifactPanelRow {} }
    craftingPrefab: RowTemplate { cellSize: 164; CraftingRow {} }
    selectedCraftingPrefab: RowTemplate { cellSize: 264; CraftingRow { isSelected: true } }
    armoryCraftingPrefab: RowTemplate { cellSize: 288; CraftingRow { isSelected: true } }
    beginCraftingPrefab: RowTemplate { cellSize: 262; BeginCraftingRow {} }
    lockedPrefab: RowTemplate { cellSize: 146; LockedRow {} }

    RowList { id: list; anchors.fill: parent; orientation: Qt.Vertical; spacing: Theme.gapSmall; padding: Theme.gap }
}
