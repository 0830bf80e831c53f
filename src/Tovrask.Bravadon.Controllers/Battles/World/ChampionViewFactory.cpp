#include "Tovrask.Bravadon.Controllers/Battles/World/ChampionViewFactory.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/CharacterViewConfigs.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/IChampionLandAnimationDelegate.h"
#include "Tovrask.Bravadon.Simulation/Components/Actors.h"
#include "Tovrask.Bravadon.Views/Battles/ChampionBattleUiView.h"
#include "Tovrask.Bravadon.Views/Battles/SimulationUiView.h"
#include "Tovrask.Bravadon.Views/Characters/ChampionWorldViewBase.h"

namespace Tovrask::Bravadon::Controllers
{

void ChampionViewFactory::CreateView(Simulation::DataComponent& dataComponent, ComponentViews& createdComponents)
{
    auto& champion = *Simulation::As<Simulation::ChampionComponent>(&dataComponent);
    const Config::ChampionCatalogEntry& entry = Need(viewSystemData.Catalogs.GetChampionOrMinionEntry(champion.Id));
    const auto& config = Load<Config::ChampionViewConfig>(entry.viewConfig);

    auto& worldView = TakeFromPool<Views::ChampionWorldViewBase>(
        config.championWorldViewRef, EntityViewOf(champion), createdComponents);
    worldView.SetCharacter(champion.Id);
    PlaySpawnAnimationOnChampion(worldView, champion, entry.rarity);

    auto& uiView = TakeFromPool<Views::ChampionBattleUiView>(
        config.championBattleUiViewRef, viewSystemData.SimulationUiView, createdComponents);
    uiView.UiOffset = {config.uiOffset.x, config.uiOffset.y};
    if (entry.rarity)
        uiView.SetLevelBadge(entry.rarity->characterLevelBadge);
    OnCreateUiView.Raise(champion, uiView);
}

// Turns the new champion to the camera or to the enemy. If the player has just placed the champion, it also lands.
void ChampionViewFactory::PlaySpawnAnimationOnChampion(Views::ChampionWorldViewBase& worldView,
    const Simulation::ChampionComponent& championComponent, const Config::RaritiesCatalogEntry* championRarity) const
{
    if (!ChampionLandAnimationDelegate) // The player places no champions at the moment.
        return;

    const Simulation::ChampionSpecification& specification = *championComponent.Specification;
    const bool looksAtPlayer =
        ChampionLandAnimationDelegate->GetChampionRotation(specification) == ChampionRotation::TowardsCamera;
    if (looksAtPlayer)
        worldView.RotateTowardsCamera();
    if (!ChampionLandAnimationDelegate->CanPlayLandAnimation(specification))
        return;

    worldView.RagdollFxPlayer().PlayLandAnimation(looksAtPlayer);
    if (championRarity)
        worldView.PlaySpawnEffect(*championRarity);
    ChampionLandAnimationDelegate->ClearLastMoveOperation(); // A champion lands only once after each move.
}

// The views of both armies exist already. During the battle, only minions and texts are added.
void ChampionViewFactory::Prewarm()
{
    constexpr int TextsAtATime = 6;

    std::map<std::string, int> counts;
    for (const Config::ChampionCatalogEntry* minion : viewSystemData.Catalogs.MinionsCatalog->entries)
    {
        const auto& config = Load<Config::ChampionViewConfig>(minion->viewConfig);
        counts[config.championWorldViewRef.RuntimeKey()] = viewSystemData.MostSummoned;
        counts[config.championBattleUiViewRef.RuntimeKey()] = viewSystemData.MostSummoned;
    }
    const Views::SimulationUiView& canvas = Need(viewSystemData.SimulationUiView);
    for (const AssetReference& text : {canvas.CriticalTextVfxPrefabRef(), canvas.HealTextVfxPrefabRef()})
        if (text.RuntimeKeyIsValid())
            counts[text.RuntimeKey()] = TextsAtATime;
    Reserve(counts);
    LoadPicturesOfMinions(/*next=*/0);
}

// Loads the pictures of one minion in each frame.
void ChampionViewFactory::LoadPicturesOfMinions(size_t next)
{
    const auto& minions = viewSystemData.Catalogs.MinionsCatalog->entries;
    if (next == minions.size())
        return;

    loadingPictures = InNextFrame(
        [this, next, minion = minions[next]]
        {
            LoadPictures(*minion);
            LoadPicturesOfMinions(next + 1);
        });
}

// Takes a view from the pool for a moment, because SetCharacter loads the pictures.
void ChampionViewFactory::LoadPictures(const Config::ChampionCatalogEntry& entry) const
{
    const auto& config = Load<Config::ChampionViewConfig>(entry.viewConfig);
    auto& view = Need(instanceProvider.GetInstance<Views::ChampionWorldViewBase>(config.championWorldViewRef));
    view.SetCharacter(entry.id);
    instanceProvider.ReleaseInstance(view);
}

}
