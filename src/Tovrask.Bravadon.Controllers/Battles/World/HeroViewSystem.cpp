#include "Tovrask.Bravadon.Controllers/Battles/World/HeroViewSystem.h"

#include "Host.Qt/World/WorldObject.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/CharacterViewConfigs.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/SceneConversion.h"
#include "Tovrask.Bravadon.Views/Characters/HeroWorldView.h"

namespace Tovrask::Bravadon::Controllers
{

using Simulation::HeroComponent;

namespace
{

constexpr float FollowSpeed = 20; // The speed is this value times the remaining distance.

}

void HeroViewFactory::CreateView(Simulation::DataComponent& dataComponent, ComponentViews& createdComponents)
{
    const HeroComponent& hero = *Simulation::As<HeroComponent>(&dataComponent);
    const Config::HeroCatalogEntry& entry = Need(viewSystemData.Catalogs.HeroesCatalog->GetEntry(hero.Id));
    const auto& config = Load<Config::HeroViewConfig>(entry.viewConfig);
    auto& view =
        TakeFromPool<Views::HeroWorldView>(config.heroWorldViewPrefabRef, EntityViewOf(hero), createdComponents);
    view.SetCharacter(hero.Id);

    if (hero.Team == viewSystemData.PlayerTeam())
        viewSystemData.SetPlayerHeroWorldView(&view); // also raises OnPlayerHeroSet
    else if (hero.Team == viewSystemData.EnemyTeam())
        viewSystemData.EnemyHeroWorldView = &view;
}

void HeroViewFactory::DestroyView(Host::ISceneObject& view)
{
    if (&view == viewSystemData.PlayerHeroWorldView)
        viewSystemData.PlayerHeroWorldView = nullptr;
    if (&view == viewSystemData.EnemyHeroWorldView)
        viewSystemData.EnemyHeroWorldView = nullptr;
    PooledViewFactory::DestroyView(view);
}

HeroViewSystem::HeroViewSystem(
    ViewSystemData& viewSystemData, IViewProvider& viewProvider, Pooling::InstanceProvider& instanceProvider)
    : ViewSystemBase(viewSystemData, viewProvider)
{
    skipDelayedFrames = true;
    viewProvider.AddViewFactory<HeroComponent>(
        std::make_unique<HeroViewFactory>(instanceProvider, viewSystemData, viewProvider));
}

void HeroViewSystem::OnRun()
{
    for (const HeroComponent& hero : heroes)
        Place(hero);
}

// Returns the hero's podium, or null if there is none.
const Host::WorldObject* HeroViewSystem::TryGetStand(const HeroComponent& hero) const
{
    if (!HeroTransformProvider)
        return nullptr;

    return hero.Team == viewSystemData.PlayerTeam()
               ? HeroTransformProvider->GetPlayerHeroTransform()
               : HeroTransformProvider->GetEnemyHeroTransform();
}

void HeroViewSystem::Place(const HeroComponent& hero)
{
    Host::WorldObject* entityView = viewProvider.GetEntityView(hero.Entity);
    auto* view = viewProvider.GetComponentView<Views::HeroWorldView>(&hero);
    if (!entityView || !view)
        return;

    if (const Host::WorldObject* stand = TryGetStand(hero))
    {
        entityView->SetPosition(stand->Position());
        entityView->SetRotation(stand->Rotation());
        entityView->SetWorldScale(stand->WorldScale());
    }

    const bool hasLeftStand =
        hero.Transform->IsEnabled && viewSystemData.GetSimulationState() == Simulation::SimulationState::Battle;
    if (hasLeftStand)
        return GlideOnBoard(*view, *hero.Transform);

    view->SetLocalPosition({});
    view->SetLocalRotation({});
}

void HeroViewSystem::GlideOnBoard(Views::HeroWorldView& view, const Simulation::TransformComponent& target) const
{
    const Host::Vector3 position = view.Position();
    const float shareOfDistance = std::min(1.f, FollowSpeed * viewSystemData.DeltaTime);
    view.SetForward(ToScene(target.Forward));
    view.SetPosition(position + (ToScene(target.Position) - position) * shareOfDistance);
}

}
