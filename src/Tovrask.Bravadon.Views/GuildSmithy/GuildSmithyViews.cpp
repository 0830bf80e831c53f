#include "Tovrask.Bravadon.Views/GuildSmithy/GuildSmithyViews.h"

#include "Tovrask.Bravadon.Views/GuildSmithy/GuildArtifactCells.h"
#include "Tovrask.Bravadon.Views/Social/SocialCells.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Views
{

void GuildArtifactGridUiView::ScrollToPanel(int index)
{
    // The panel moves to the middle of the list.
    scrollView->JumpToDataIndex(index, /*pointOfWindow=*/0.5, /*pointOfCell=*/0.5, /*seconds=*/0.5);
}

RowList::Row GuildArtifactGridUiView::MakeHeading(std::string text) const
{
    return SocialTextCellUiView::MakeRow(*textCellPrefab, std::move(text));
}

RowList::Row GuildArtifactGridUiView::MakePanels(Data::GuildArtifactGridRowData data)
{
    return RowList::MakeRow<GuildArtifactGridRowCellUiView>(*artifactGridCellPrefab,
        [this, data = std::move(data)](auto& cell, auto& binding)
        {
            const auto panels = cell.Panels();
            for (int index = 0; index < std::ssize(panels); ++index)
            {
                const std::optional<Artifact> artifact =
                    index < std::ssize(data.Artifacts) ? data.Artifacts[index] : std::nullopt;
                panels[index]->SetupPanel(artifact);
                if (artifact)
                    binding.Listen(panels[index]->OnPanelClicked(),
                        [this, artifact, index] { OnPanelClicked.Raise(*artifact, index); });
            }
        });
}

RowList::Row GuildArtifactGridUiView::MakeCraftingRow(Artifact artifact, int index, int contributionAmount)
{
    return RowList::MakeRow<GuildArtifactCraftingCellUiView>(
        artifact.IsSelected ? *selectedCraftingPrefab : *craftingPrefab,
        [this, artifact, index, contributionAmount](auto& cell, auto& binding)
        {
            cell.SetViewData(artifact, contributionAmount);
            binding.Listen(cell.OnCellSelected(), [this, index] { OnCellSelected.Raise(index); });
            binding.Listen(cell.OnUpgradeButtonClicked(), [this, artifact] { OnUpgradeClicked.Raise(artifact); });
        });
}

RowList::Row GuildArtifactGridUiView::MakeCraftingDetails(Artifact artifact, int arrowPosition, int contributionAmount)
{
    return RowList::MakeRow<GuildArtifactCraftingCellUiView>(*armoryCraftingPrefab,
        [this, artifact = std::move(artifact), arrowPosition, contributionAmount](auto& cell, auto& binding)
        {
            cell.SetViewData(artifact, contributionAmount);
            cell.SetArrowPosition(arrowPosition);
            binding.Listen(cell.OnUpgradeButtonClicked(), [this, artifact] { OnUpgradeClicked.Raise(artifact); });
        });
}

RowList::Row GuildArtifactGridUiView::MakeBlueprintDetails(Artifact artifact, int arrowPosition)
{
    if (!artifact.DisplayArtifact)
        return RowList::MakeRow<GuildArtifactLockedCellUiView>(*lockedPrefab,
            [week = artifact.WeekNumber, arrowPosition](auto& cell, auto&)
            {
                cell.SetInfoText(Localizer::Instance().GetText("guild_smithy.locked", week));
                cell.SetArrowPosition(arrowPosition);
            });

    return RowList::MakeRow<GuildArtifactBeginCraftingCellUiView>(*beginCraftingPrefab,
        [this, artifact = std::move(artifact), arrowPosition](auto& cell, auto& binding)
        {
            cell.SetViewData(artifact);
            cell.SetArrowPosition(arrowPosition);
            binding.Listen(cell.OnBeginForgingClicked(), [this, artifact] { OnBeginForgingClicked.Raise(artifact); });
        });
}

}
