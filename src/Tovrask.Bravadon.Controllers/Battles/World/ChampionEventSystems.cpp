#include "Tovrask.Bravadon.Controllers/Battles/World/ChampionEventSystems.h"

#include "Tovrask.Bravadon.Views/Effects/ChampionFxData.h"
#include "Tovrask.Bravadon.Views/Effects/FxComponent.h"

namespace Tovrask::Bravadon::Controllers
{

using Simulation::ChampionComponent;
using Views::ChampionWorldViewBase;

void ChampionEventPlayerSystem::OnRun()
{
    for (const ChampionComponent& champion : champions)
    {
        auto* view = viewProvider.GetComponentView<ChampionWorldViewBase>(&champion);
        if (view && !FxPlayer.Contains(*view))
            FxPlayer.OnCharacterCreated(*view);
    }
}

ChampionEventViewSystem::ChampionEventViewSystem(
    ViewSystemData& viewSystemData, IViewProvider& viewProvider, ChampionEventPlayerSystem& playerSystem)
    : ViewSystemBase(viewSystemData, viewProvider),
      fxDataProvider(viewSystemData, viewProvider),
      fxPlayer(playerSystem.FxPlayer)
{
}

void ChampionEventViewSystem::OnRun()
{
    events.ForEach([this](const auto& event) { Logic::GuardOnce([&] { PlayFx(fxDataProvider.GetFxData(event)); }); });
    TriggerInstantAttackAnimation();
    UpdateFxComponents();
}

void ChampionEventViewSystem::PlayFx(const Views::FxDataPointer& fxData)
{
    fxPlayer.PlayFx(fxData->EffectReceiver(), fxData);
}

// Skips the instant attacks of heroes, because HeroEventViewSystem plays the effects of heroes.
void ChampionEventViewSystem::TriggerInstantAttackAnimation()
{
    for (const Simulation::InstantAttackEventComponent& event : instantAttacks)
        if (Simulation::Is<ChampionComponent>(event.Instigator))
            Logic::GuardOnce([&] { PlayFx(fxDataProvider.GetFxData(event)); });
}

void ChampionEventViewSystem::UpdateFxComponents()
{
    for (const ChampionComponent& champion : champions)
    {
        auto* view = viewProvider.GetComponentView<ChampionWorldViewBase>(&champion);
        if (!view)
            continue;

        for (Views::FxComponent* fx : view->FxPlayer().GetAllFxs())
        {
            if (!fx->IsPlaying())
                continue;
            if (auto* updatable = dynamic_cast<Views::IFxUpdate*>(fx))
                Logic::GuardOnce([&] { updatable->UpdateFx(viewSystemData.DeltaTime); });
        }
    }
}

void ChampionEventViewSystem::TriggerCheerAnimation()
{
    for (const ChampionComponent& champion : champions)
        Logic::GuardOnce([&] { PlayBattleFx(champion, std::make_shared<Views::ChampionCheerFxData>()); });
}

void ChampionEventViewSystem::PlayBattleFx(
    const ChampionComponent& champion, std::shared_ptr<Views::ChampionBattleEventFxData> fxData)
{
    fxData->Champion = viewProvider.GetComponentView<ChampionWorldViewBase>(&champion);
    PlayFx(std::move(fxData));
}

}
