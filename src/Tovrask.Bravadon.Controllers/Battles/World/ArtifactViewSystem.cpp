#include "Tovrask.Bravadon.Controllers/Battles/World/ArtifactViewSystem.h"

#include "Tovrask.AssetBundles/ViewTemplate.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactViewConfig.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/TileModifierUnitViewFactory.h"
#include "Tovrask.Bravadon.Simulation/Data/ArtifactSpecification.h"
#include "Tovrask.Bravadon.Views/Artifacts/ArtifactActivationView.h"
#include "Tovrask.Bravadon.Views/Artifacts/ArtifactAppliedView.h"
#include "Tovrask.Bravadon.Views/Battles/SimulationUiView.h"
#include "Tovrask.Bravadon.Views/Boards/BoardWorldView.h"
#include "Tovrask.Bravadon.Views/Characters/ChampionWorldViewBase.h"

namespace Tovrask::Bravadon::Controllers
{

using AssetBundles::ViewTemplate;
using Simulation::ArtifactComponent;
using Simulation::ArtifactKind;
using Simulation::ChampionComponent;

ArtifactViewSystem::ArtifactViewSystem(
    ViewSystemData& viewSystemData, IViewProvider& viewProvider, Pooling::InstanceProvider& instanceProvider)
    : ViewSystemBase(viewSystemData, viewProvider)
{
    viewProvider.AddViewFactory<Simulation::TileModifierUnitComponent>(
        std::make_unique<TileModifierUnitViewFactory>(instanceProvider, viewSystemData, viewProvider));
}

void ArtifactViewSystem::Prewarm()
{
    for (const ArtifactComponent& artifact : artifacts)
    {
        const Config::ArtifactViewConfig& config = ViewConfigOf(artifact);
        for (const AssetReference& view : {config.artifactActivationViewPrefab, config.artifactAppliedViewPrefab})
            if (view.RuntimeKeyIsValid())
                viewSystemData.AssetLoaderFactory.Load<ViewTemplate>(view);
    }
}

void ArtifactViewSystem::OnRun()
{
    for (const auto& applied : appliedArtifacts)
        Logic::GuardOnce([&] { TriggerArtifactApplied(applied); });
}

void ArtifactViewSystem::TriggerArtifactApplied(const Simulation::ArtifactAppliedEventComponent& applied)
{
    const ArtifactComponent& artifact = Need(applied.Instigator);
    const Simulation::ArtifactType* type = artifact.ArtifactSpecification->ArtifactType;
    // When an artifact of another kind is applied, the board shows nothing.
    if (IsKind(type, ArtifactKind::Champion))
        ShowChampionArtifactApplied(artifact, Need(Simulation::As<ChampionComponent>(applied.Target)));
    else if (IsKind(type, ArtifactKind::Curse))
        ShowArtifactApplied(artifact, PlaceOfCurse(artifact));
}

void ArtifactViewSystem::ShowChampionArtifactApplied(
    const ArtifactComponent& artifact, const ChampionComponent& champion)
{
    const Config::ArtifactViewConfig& config = ViewConfigOf(artifact);
    const Simulation::BoardTile& tile = Need(champion.Tile);
    if (config.artifactActivationViewPrefab.RuntimeKeyIsValid())
    {
        const auto& prefab = viewSystemData.AssetLoaderFactory.Load<ViewTemplate>(config.artifactActivationViewPrefab);
        auto& view = *As<Views::ArtifactActivationView>(&prefab.Create(viewSystemData.SimulationUiView));
        view.ShowArtifactActivated(config, viewSystemData.GetTileScreenPosition(tile.X, tile.Y),
            viewSystemData.GetTileWorldPosition(tile.X, tile.Y));
    }
    auto* championView = viewProvider.GetComponentView<Views::ChampionWorldViewBase>(&champion);
    if (championView && config.artifactAppliedViewPrefab.RuntimeKeyIsValid())
        championView->EquipArtifact(
            viewSystemData.AssetLoaderFactory.Load<ViewTemplate>(config.artifactAppliedViewPrefab));
}

// Creates a view that destroys itself after its animation.
void ArtifactViewSystem::ShowArtifactApplied(const ArtifactComponent& artifact, Host::Vector3 position)
{
    const AssetReference& reference = ViewConfigOf(artifact).artifactAppliedViewPrefab;
    if (!reference.RuntimeKeyIsValid())
        return;

    const auto& prefab = viewSystemData.AssetLoaderFactory.Load<ViewTemplate>(reference);
    As<Views::ArtifactAppliedView>(&prefab.Create(/*parent=*/nullptr))->ShowArtifactApplied(position);
}

Host::Vector3 ArtifactViewSystem::PlaceOfCurse(const ArtifactComponent& artifact) const
{
    if (artifact.Tile)
        return viewSystemData.GetTileWorldPosition(artifact.Tile->X, artifact.Tile->Y);

    const Views::BoardWorldView& board = Need(viewSystemData.BoardView);
    if (viewSystemData.PlayerTeam()->IsTeamMember(artifact))
        return board.CenterPosition();
    // The opponent's curse appears at the player's edge of the board.
    return viewSystemData.PlayAsTeamB ? board.UpperCenterPosition() : board.BottomCenterPosition();
}

const Config::ArtifactViewConfig& ArtifactViewSystem::ViewConfigOf(const ArtifactComponent& artifact)
{
    const auto& entry = Need(viewSystemData.Catalogs.ArtifactsCatalog->GetEntry(artifact.Id));
    return viewSystemData.AssetLoaderFactory.Load<Config::ArtifactViewConfig>(entry.viewConfig);
}

}
