#include "Tovrask.Bravadon.Controllers/Battles/World/ChampionViewSystem.h"

#include "Base/Random.h"
#include "Host.Qt/Scene/Stage.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/ChampionViewFactory.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/SceneConversion.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Simulation/GameModeStatus.h"
#include "Tovrask.Bravadon.Views/Battles/ChampionBattleUiView.h"
#include "Tovrask.Bravadon.Views/Battles/SimulationUiView.h"
#include "Tovrask.Bravadon.Views/Boards/BoardWorldView.h"
#include "Tovrask.Bravadon.Views/Characters/ChampionWorldViewBase.h"
#include "Tovrask.Bravadon.Views/Controls/PoolableTimelineComponent.h"

namespace Tovrask::Bravadon::Controllers
{

using Simulation::ChampionComponent;
using Simulation::SimulationState;
using Views::ChampionBattleUiView;
using Views::ChampionUiViewState;
using Views::ChampionWorldViewBase;

ChampionViewSystem::ChampionViewSystem(
    ViewSystemData& viewSystemData, IViewProvider& viewProvider, Pooling::InstanceProvider& instanceProvider)
    : ViewSystemBase(viewSystemData, viewProvider),
      instanceProvider(instanceProvider),
      resized(Host::Stage::Current().OnResized.Subscribe(
          [this]
          {
              // A paused battle does not move the champions' bars. So the bars are moved here when the window's size
              // changes. The timer waits until the camera has adapted to the new size.
              afterResize = MainLoop::After({}, [this] { ForEachShown(&ChampionViewSystem::UpdateUiPosition); });
          }))
{
    viewProvider.AddViewFactory<ChampionComponent>(
        std::make_unique<ChampionViewFactory>(instanceProvider, viewSystemData, viewProvider));
}

void ChampionViewSystem::OnRun()
{
    state = viewSystemData.GetSimulationState();
    if (state == SimulationState::Battle)
    {
        if (!viewSystemData.BattleSpeedUpActive) // At high speed, small effects are left out.
        {
            UpdateCriticalHits();
            UpdateHealEvents();
        }
        UpdateManaUsedEvents();
    }
    if (state == SimulationState::PreBattle && !viewSystemData.IsLastTickOfFrame())
        return; // A frame may have several ticks. Before the battle, one update in each frame is enough.

    ForEachShown(&ChampionViewSystem::Update);
}

void ChampionViewSystem::ForEachShown(void (ChampionViewSystem::*action)(const Champion&))
{
    for (const auto [movement, path, champion] : champions)
    {
        auto* worldView = viewProvider.GetComponentView<ChampionWorldViewBase>(&champion);
        auto* uiView = viewProvider.GetComponentView<ChampionBattleUiView>(&champion);
        if (!worldView || !uiView)
            continue;

        const Champion shown{
            .movement = movement,
            .path = path,
            .champion = champion,
            .worldView = *worldView,
            .uiView = *uiView,
        };
        Logic::GuardOnce([&] { (this->*action)(shown); });
    }
}

void ChampionViewSystem::Update(const Champion& shown)
{
    const ChampionComponent& champion = shown.champion;
    const bool isPlayerTeam = champion.Team == viewSystemData.PlayerTeam();
    if (!isPlayerTeam && viewSystemData.AreOpponentLevelsUnknown)
        shown.uiView.SetUnknownLevel();

    UpdateEntityView(champion);
    shown.uiView.HideLevel = viewSystemData.HideChampionsLevel;
    shown.uiView.SetState(GetUiViewState(champion), isPlayerTeam);
    shown.uiView.OnUpdate(champion, isPlayerTeam);
    shown.worldView.SetTeamStatus(isPlayerTeam);
    shown.worldView.SetAttachArtifactsVisibility(!champion.IsDead());
    UpdateBattleState(shown);
    if (viewSystemData.IsLastTickOfFrame())
        UpdateUiPosition(shown);
}

void ChampionViewSystem::UpdateEntityView(const ChampionComponent& champion)
{
    Host::WorldObject& view = Need(viewProvider.GetEntityView(champion.Entity));
    bool hasErrorTile = false; // true for a champion that cannot fight
    if (state == SimulationState::PreBattle && viewSystemData.BoardView)
    {
        // Before the battle, champions move with the halves of the arena.
        const Simulation::BoardTile& tile = Need(champion.Tile);
        view.SetPosition(viewSystemData.BoardView->GetTileOffset(tile.X, tile.Y) + ToScene(tile.WorldPosition));
        hasErrorTile = champion.Team == viewSystemData.PlayerTeam() &&
                       Need(viewSystemData.BoardView->GetTile(tile)).ColorType() == Views::TileColorType::Error;
    }
    // The error colour of the tile is not enough, because another champion may hide the tile.
    view.setOpacity(hasErrorTile ? 0.5 : 1);
    view.SetActive(!champion.Replaced);
}

ChampionUiViewState ChampionViewSystem::GetUiViewState(const ChampionComponent& champion) const
{
    if (champion.IsDead())
        return ChampionUiViewState::BattleDead;

    switch (state)
    {
    case SimulationState::PreBattle:
        return ChampionUiViewState::Hub;
    case SimulationState::Battle:
        return ChampionUiViewState::BattleAlive;
    case SimulationState::EndBattle:
        return ChampionUiViewState::BattleEnded;
    }
    throw ArgumentOutOfRangeException("state", "There is no such state");
}

void ChampionViewSystem::UpdateBattleState(const Champion& shown)
{
    if (viewSystemData.GetGameModeState().BattleEnded())
    {
        shown.worldView.DisableAllStatusEffects();
        shown.worldView.SetWalking(false);
    }
    else if (state == SimulationState::Battle)
    {
        shown.worldView.SetWalking(shown.movement.Enabled() && !shown.path.HasReachedDestination);
        shown.worldView.UpdateStatusEffects(shown.champion.Status);
    }
}

// Places the bars above the champion's head, and adapts their size to the tile.
void ChampionViewSystem::UpdateUiPosition(const Champion& shown)
{
    const Views::SimulationUiView& canvas = *viewSystemData.SimulationUiView;
    const Host::Vector3 head = Host::WorldObject::PointOf(shown.worldView.HeadTransform());
    const Host::Camera::ScreenPoint seen = viewSystemData.WorldCamera().WorldToScreen(head);
    const QPointF headOnCanvas = Host::Stage::Current().Screen().PointIn(canvas, seen.point);
    shown.uiView.FitToTile(seen.pixelsPerTile); // must come before GetUiOffset, which depends on the size of the bars
    const Host::Vector2 offset = GetUiOffset(shown);
    shown.uiView.setPosition(headOnCanvas + QPointF(offset.x, -offset.y)); // On the screen, y points down.
}

// Returns the distance from the champion's head to the bars. The distance depends on the champion's row and on the size
// of the bars.
Host::Vector2 ChampionViewSystem::GetUiOffset(const Champion& shown) const
{
    const int row = shown.champion.Transform->Position.Y.AsInt();
    const int rows = Need(viewSystemData.BoardView).Height();
    const float distance = std::clamp(static_cast<float>(row) / static_cast<float>(rows), 0.f, 1.f);
    return viewSystemData.SimulationUiView->ChampionUiOffset(distance) +
           shown.uiView.UiOffset * static_cast<float>(shown.uiView.scale());
}

void ChampionViewSystem::UpdateCriticalHits()
{
    for (const Simulation::ChampionDamageEventComponent& damage : damages)
    {
        if (damage.IsCritical)
            ShowEventVfx(damage.Target, viewSystemData.SimulationUiView->CriticalTextVfxPrefabRef());
    }
}

void ChampionViewSystem::UpdateHealEvents()
{
    for (const Simulation::HealthGainEventComponent& heal : heals)
    {
        if (championsWithHealText.insert(heal.Target).second)
            ShowEventVfx(heal.Target, viewSystemData.SimulationUiView->HealTextVfxPrefabRef(),
                [this, champion = heal.Target] { championsWithHealText.erase(champion); });
    }
}

void ChampionViewSystem::UpdateManaUsedEvents()
{
    for (const Simulation::AbilityActivatedEventComponent& ability : abilities)
    {
        auto* uiView = viewProvider.GetComponentView<ChampionBattleUiView>(ability.Instigator);
        if (uiView && ability.Instigator->HasManaAbility())
            uiView->ShowManaUsed();
    }
}

void ChampionViewSystem::ShowEventVfx(
    const ChampionComponent* champion, const AssetReference& text, const std::function<void()>& onPlayed)
{
    const auto* uiView = viewProvider.GetComponentView<ChampionBattleUiView>(champion);
    auto* vfx = uiView ? instanceProvider.GetInstance<Views::PoolableTimelineComponent>(text) : nullptr;
    if (!vfx)
        return onPlayed ? onPlayed() : void();

    constexpr float Spread = 12; // units of the canvas
    const QPointF scatter(Random::Range(-Spread, Spread), Random::Range(-Spread, Spread));
    Views::SimulationUiView& canvas = *viewSystemData.SimulationUiView;
    vfx->SetParent(&canvas, Host::Placement::KeepLocal);
    vfx->setPosition(canvas.mapFromItem(&uiView->HealthBar(), QPointF{}) + scatter);
    vfx->setScale(uiView->scale());
    if (onPlayed)
        vfx->OnPlayed.Add([onPlayed](Views::PoolableTimelineComponent*) { onPlayed(); });
    vfx->OnPlayed.Add([this](Views::PoolableTimelineComponent* played) { instanceProvider.ReleaseInstance(*played); });
    vfx->Play();
}

void ChampionViewSystem::UpdateChampionStamina(
    const ChampionComponent& champion, const Data::CharacterStaminaData& stamina)
{
    if (auto* uiView = viewProvider.GetComponentView<ChampionBattleUiView>(&champion))
        uiView->SetStamina(stamina.Current, stamina.Max);
}

void ChampionViewSystem::DepleteChampionStamina(const ChampionComponent& champion)
{
    if (auto* uiView = viewProvider.GetComponentView<ChampionBattleUiView>(&champion))
        uiView->PlayDepleteStaminaAnimation();
}

void ChampionViewSystem::SetPlayerChampionVisible(
    const std::string& championId, const Data::ChampionPositionData& championSourcePosition, bool visible)
{
    for (const auto [movement, path, champion] : champions)
    {
        const bool isMeant =
            champion.Id == championId && champion.Team == viewSystemData.PlayerTeam() && champion.Tile &&
            champion.Tile->X == championSourcePosition.X && champion.Tile->Y == championSourcePosition.Y;
        if (!isMeant)
            continue;

        if (auto* worldView = viewProvider.GetComponentView<ChampionWorldViewBase>(&champion))
            worldView->SetActive(visible);
        if (auto* uiView = viewProvider.GetComponentView<ChampionBattleUiView>(&champion))
            uiView->SetActive(visible);
    }
}

}
