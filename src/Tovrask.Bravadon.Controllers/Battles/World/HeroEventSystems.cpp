#include "Tovrask.Bravadon.Controllers/Battles/World/HeroEventSystems.h"

#include "Tovrask.Bravadon.Views/Characters/ChampionWorldViewBase.h"
#include "Tovrask.Bravadon.Views/Effects/HeroFxData.h"

namespace Tovrask::Bravadon::Controllers
{

using Simulation::HeroComponent;
using Views::HeroWorldView;

void HeroEventPlayerSystem::OnRun()
{
    for (const HeroComponent& hero : heroes)
    {
        auto* view = viewProvider.GetComponentView<HeroWorldView>(&hero);
        if (view && !FxPlayer.Contains(*view))
            FxPlayer.OnCharacterCreated(*view);
    }
}

HeroEventViewSystem::HeroEventViewSystem(
    ViewSystemData& viewSystemData, IViewProvider& viewProvider, HeroEventPlayerSystem& playerSystem)
    : ViewSystemBase(viewSystemData, viewProvider),
      fxDataProvider(viewSystemData, viewProvider),
      fxPlayer(playerSystem.FxPlayer)
{
}

// The order matters: an effect replaces an earlier effect of the same priority.
void HeroEventViewSystem::OnRun()
{
    for (const Simulation::ChampionDamageEventComponent& event : damages)
        TriggerEvent(event);
    if (battleStarts.Count() > 0)
        TriggerBattleStartEvent();
    events.ForEach([this](const auto& event) { TriggerEvent(event); });
    for (const Simulation::HeroTargetEventComponent& event : heroTargets)
        TriggerHeroTargetEvent(event);
}

template<class Event>
void HeroEventViewSystem::TriggerEvent(const Event& event)
{
    for (const HeroComponent& hero : heroes)
        Logic::GuardOnce(
            [&]
            {
                if (const Views::FxDataPointer fxData = fxDataProvider.GetFxData(event, hero))
                    fxPlayer.PlayFx(fxData->EffectReceiver(), fxData);
            });
}

void HeroEventViewSystem::TriggerBattleStartEvent()
{
    for (const HeroComponent& hero : heroes)
    {
        const auto cheer = std::make_shared<Views::HeroCheerFxData>();
        cheer->IgnoreProbability = true;
        Logic::GuardOnce([&] { PlayBattleFx(hero, cheer); });
    }
}

void HeroEventViewSystem::TriggerHeroTargetEvent(const Simulation::HeroTargetEventComponent& event)
{
    auto* hero = viewProvider.GetComponentView<HeroWorldView>(event.HeroInstigator);
    const auto* target = viewProvider.GetComponentView<Views::ChampionWorldViewBase>(event.Target);
    if (hero && target)
        hero->PlayHeroTargetEvent(*target);
}

void HeroEventViewSystem::PlayBattleFx(const HeroComponent& hero, std::shared_ptr<Views::HeroEventFxData> fxData)
{
    fxData->Hero = viewProvider.GetComponentView<HeroWorldView>(&hero);
    fxPlayer.PlayFx(fxData->EffectReceiver(), fxData);
}

}
