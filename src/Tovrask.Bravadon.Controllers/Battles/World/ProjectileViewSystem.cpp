#include "Tovrask.Bravadon.Controllers/Battles/World/ProjectileViewSystem.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/CharacterViewConfigs.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Simulation/Data/ProjectileSpecification.h"
#include "Tovrask.Bravadon.Views/Characters/HeroWorldView.h"
#include "Tovrask.Bravadon.Views/Projectiles/ProjectileWorldView.h"

namespace Tovrask::Bravadon::Controllers
{

using Simulation::ModifierActorDataComponent;
using Simulation::ProjectileComponent;
using Views::ProjectileWorldView;

const AssetReference& ProjectileViewFactory::GetProjectilePrefabRef(
    const ModifierActorDataComponent& instigator, bool isSpecial) const
{
    if (Simulation::Is<Simulation::ChampionComponent>(&instigator))
    {
        const auto& entry = Need(viewSystemData.Catalogs.GetChampionOrMinionEntry(instigator.Id));
        const auto& config = Load<Config::ChampionViewConfig>(entry.viewConfig);
        const Data::QualitySettingsType quality = viewSystemData.QualitySettingsType;
        const bool isFast = viewSystemData.BattleSpeedUpActive;
        const AssetReference& special = config.GetSpecialProjectileWorldView(quality, isFast);
        return isSpecial && special.RuntimeKeyIsValid()
                   ? special
                   : config.GetRegularProjectileWorldView(quality, isFast);
    }
    if (Simulation::Is<Simulation::HeroComponent>(&instigator))
    {
        const auto& entry = Need(viewSystemData.Catalogs.HeroesCatalog->GetEntry(instigator.Id));
        return Load<Config::HeroViewConfig>(entry.viewConfig).projectilePrefabRef;
    }
    throw NotImplementedException("Projectiles of " + instigator.Id + " have no view.");
}

void ProjectileViewFactory::CreateView(Simulation::DataComponent& dataComponent, ComponentViews& createdComponents)
{
    const auto& projectile = *Simulation::As<ProjectileComponent>(&dataComponent);
    const ModifierActorDataComponent& instigator = Need(projectile.Instigator());
    const AssetReference& reference = GetProjectilePrefabRef(instigator, projectile.Specification->IsSpecial);
    if (!reference.RuntimeKeyIsValid())
        throw ArgumentException(instigator.Id + " shoots, but has no view for its projectiles.");

    auto& view = TakeFromPool<ProjectileWorldView>(reference, EntityViewOf(projectile), createdComponents);
    const auto* shooter = viewProvider.GetComponentView<Views::IProjectileOffset>(&instigator);
    view.SetOffset(shooter ? shooter->ProjectileSpawnOffsetTransform() : nullptr);
}

void ProjectileViewFactory::Prewarm()
{
    constexpr int RegularAtATime = 2;
    constexpr int SpecialAtATime = 5; // Some abilities shoot several projectiles at once.

    std::map<std::string, int> counts;
    const auto count = [&](const ModifierActorDataComponent& shooter, bool isSpecial)
    {
        const AssetReference& reference = GetProjectilePrefabRef(shooter, isSpecial);
        if (reference.RuntimeKeyIsValid())
            counts[reference.RuntimeKey()] += isSpecial ? SpecialAtATime : RegularAtATime;
    };
    for (const auto& champion : viewSystemData.EcsWorld.GetFilter<Simulation::ChampionComponent>())
    {
        count(champion, /*isSpecial=*/false);
        count(champion, /*isSpecial=*/true);
    }
    for (const auto& hero : viewSystemData.EcsWorld.GetFilter<Simulation::HeroComponent>())
        count(hero, /*isSpecial=*/false);
    Reserve(counts);
}

ProjectileViewSystem::ProjectileViewSystem(
    ViewSystemData& viewSystemData, IViewProvider& viewProvider, Pooling::InstanceProvider& instanceProvider)
    : ViewSystemBase(viewSystemData, viewProvider)
{
    viewProvider.AddViewFactory<ProjectileComponent>(
        std::make_unique<ProjectileViewFactory>(instanceProvider, viewSystemData, viewProvider));
}

void ProjectileViewSystem::OnRun()
{
    for (const ProjectileComponent& projectile : projectiles)
        if (auto* view = viewProvider.GetComponentView<ProjectileWorldView>(&projectile))
            view->OnUpdate(projectile);
    for (const auto& hit : hits)
        if (auto* view = viewProvider.GetComponentView<ProjectileWorldView>(hit.Projectile))
            view->OnHit();
    for (const auto& end : ends)
        if (auto* view = viewProvider.GetComponentView<ProjectileWorldView>(end.Projectile))
            view->PlayStartDestructionDelay();
}

}
