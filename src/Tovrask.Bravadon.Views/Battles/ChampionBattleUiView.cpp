#include "Tovrask.Bravadon.Views/Battles/ChampionBattleUiView.h"

#include "Host.Qt/Scene/Stage.h"
#include "Tovrask.Bravadon.Simulation/Components/Actors.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

float Share(FixedPoint::Fix value, FixedPoint::Fix maximum)
{
    return maximum > FixedPoint::Fix::Zero ? value.AsFloatUnsafe() / maximum.AsFloatUnsafe() : 0;
}

}

// These views are used again in later battles, so nothing of the last champion may remain. isLevelHidden stays, because
// it is a setting of the template.
void ChampionBattleUiView::OnRecycle()
{
    PointOutFullMana(false);
    UiOffset = {};
    HideLevel = false;
    currentState = ChampionUiViewState::None;
    isPlayerTeamCache.reset();
    isVisible = true;
    hasStamina = false;
    unknownLevel = false;
    levelCache = -1;
    healthBarView->Reset();
    delayedHealthBarView->Reset();
    manaBarView->SetValue(0);
}

void ChampionBattleUiView::PointOutFullMana(bool isPointedOut)
{
    constexpr double EnlargedScale = 1.8;
    constexpr double AboveFloatingTexts = 6000;
    isManaPointedOut = isPointedOut;
    QQuickItem& bars = *backgroundImage->parentItem();
    bars.setScale(isPointedOut ? EnlargedScale : 1);
    setZ(isPointedOut ? AboveFloatingTexts : 0);
}

void ChampionBattleUiView::OnUpdate(const Simulation::ChampionComponent& championComponent, bool isPlayerTeam)
{
    if (isPlayerTeamCache != isPlayerTeam)
        SetTeamStatus(isPlayerTeam);

    const auto level = static_cast<int>(championComponent.Level().AsInt());
    if (!unknownLevel && levelCache != level)
        SetChampionLevel(level);
    if (currentState == ChampionUiViewState::Hub) // Before the battle, no champion loses health or uses mana.
        return;

    const Simulation::ChampionStatus& status = championComponent.Status;
    const float health = Share(championComponent.Health, status.MaxHealth);
    healthBarView->SetValue(health);
    delayedHealthBarView->SetValue(health);
    manaBarView->SetActive(championComponent.HasManaAbility());
    manaBarView->SetValue(isManaPointedOut ? 1 : Share(championComponent.Mana, status.MaxMana));
}

// Called after each tick.
void ChampionBattleUiView::SetState(ChampionUiViewState newState, bool isPlayerTeam)
{
    if (newState == currentState)
        return;
    if (!IsActiveInHierarchy()) // When the view appears again, the next call sets the new state.
        return;

    SetTeamStatus(isPlayerTeam);
    PlayStateChangedTransition(newState);
    currentState = newState;
}

void ChampionBattleUiView::PlayStateChangedTransition(ChampionUiViewState newState)
{
    switch (newState)
    {
    case ChampionUiViewState::None:
        return;
    case ChampionUiViewState::Hub:
        SetActive(isVisible);
        SetLevelVisibility();
        staminaUiView->SetActive(hasStamina);
        return hubDirector->Play();
    case ChampionUiViewState::BattleAlive:
        SetActive(isVisible);
        SetLevelVisibility();
        staminaUiView->SetActive(false);
        return battleDirector->Play();
    case ChampionUiViewState::BattleDead:
    case ChampionUiViewState::BattleEnded:
        return SetActive(false);
    }
    throw ArgumentOutOfRangeException("newState", "There is no such state");
}

void ChampionBattleUiView::SetVisibility(bool visible)
{
    isVisible = visible;
    PlayStateChangedTransition(currentState);
}

void ChampionBattleUiView::FitToTile(float pixelsPerTile)
{
    // At this size of a tile (in units of the stage) and above, the champion's bars have their full size.
    constexpr double TileOfFullSize = 125;
    constexpr double SmallestScale = 0.6;
    const double tileSize = pixelsPerTile / Host::Stage::Current().PixelsPerUnit();
    setScale(std::clamp(tileSize / TileOfFullSize, SmallestScale, 1.0));
}

void ChampionBattleUiView::SetLevelVisibility()
{
    const bool isBadgeShown = !HideLevel && !hasStamina;
    championlevelComponent->SetActive(isBadgeShown);
    championLevelText->SetActive(isBadgeShown && !isLevelHidden); // A template can show the badge without the number.
}

void ChampionBattleUiView::SetLevelBadge(AssetReference levelBadgeSprite)
{
    ShowSprite(*championlevelComponent, levelBadgeSprite);
}

void ChampionBattleUiView::SetChampionLevel(int championLevel)
{
    levelCache = championLevel;
    championLevelText->SetText(std::to_string(championLevel));
}

void ChampionBattleUiView::SetUnknownLevel()
{
    if (unknownLevel)
        return;

    unknownLevel = true;
    championLevelText->SetText("?");
}

void ChampionBattleUiView::SetStamina(int current, int maximum)
{
    hasStamina = true;
    staminaUiView->UpdateStamina(current, maximum);
    PlayStateChangedTransition(currentState); // replaces the level with the stamina
}

void ChampionBattleUiView::PlayDepleteStaminaAnimation()
{
    if (hasStamina)
        staminaUiView->PlayDepleteStaminaAnimation();
}

void ChampionBattleUiView::SetTeamStatus(bool isPlayerTeam)
{
    isPlayerTeamCache = isPlayerTeam;
    SetBackgroundStatus(isPlayerTeam);
    healthBarView->SetTeamStatus(isPlayerTeam);
}

void ChampionBattleUiView::SetBackgroundStatus(bool isPlayerTeam)
{
    backgroundImage->SetSource(isPlayerTeam ? playerBackgroundSprite : enemyBackgroundSprite);
}

}
