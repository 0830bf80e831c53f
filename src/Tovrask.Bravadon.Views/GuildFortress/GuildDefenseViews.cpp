#include "Tovrask.Bravadon.Views/GuildFortress/GuildDefenseViews.h"

#include "Host.Qt/Bundles/LoadView.h"

namespace Tovrask::Bravadon::Views
{

void GuildSelectedArtifactVisualizerUiView::UpdateArtifacts(const std::vector<GuildDefenseSetupViewData>& slots)
{
    for (SceneObject* cell : std::exchange(cells, {}))
        cell->Destroy();

    for (const GuildDefenseSetupViewData& slot : slots)
        std::visit([this](const auto& content) { AddCell(content); }, slot);
}

void GuildSelectedArtifactVisualizerUiView::AddCell(const ArtifactViewData& artifact)
{
    auto& view = Host::LoadView<ArtifactUiView>(*artifactPrefab, *artifactHolder);
    view.Init(*artifact.ViewConfig);
    view.SetTier(artifact.Tier, /*potentialTier=*/artifact.Tier);
    view.OnClicked.Add([this, id = artifact.Id, &view] { OnArtifactButtonClicked.Raise(id, &view.IconTransform()); });
    cells.push_back(&view);
}

void GuildSelectedArtifactVisualizerUiView::AddCell(const GuildDefenseSetupWeekLockViewData& lock)
{
    auto& view = Host::LoadView<WeekLockedCellUiView>(*weekLockedPrefab, *artifactHolder);
    view.UpdateText(lock.WeekText);
    cells.push_back(&view);
}

void GuildSelectedArtifactVisualizerUiView::AddCell(std::monostate)
{
    auto& view = Host::LoadView<ButtonComponent>(*emptySlotPrefab, *artifactHolder);
    view.OnClicked.Add([this] { OnArtifactButtonClicked.Raise(/*id=*/"", /*picture=*/nullptr); });
    cells.push_back(&view);
}

void GuildSelectedArtifactVisualizerUiView::DeselectAllArtifacts() const
{
    for (const SceneObject* cell : cells)
    {
        if (const auto* const artifact = dynamic_cast<const ArtifactUiView*>(cell))
            artifact->ToggleSelectedState(false);
    }
}

void GuildDefenseInspectStateUiView::CreateStatRows(const std::vector<GuildDefenseStatRowViewData>& rows)
{
    for (const GuildDefenseStatRowViewData& row : rows)
        Host::LoadView<GuildDefenseStatRowUiView>(*statRow, *statRowHolder).SetUp(row);
}

}
