#pragma once

#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Views/Armies/ChampionStaminaUiView.h"
#include "Tovrask.Bravadon.Views/Battles/HealthBarUiView.h"
#include "Tovrask.Bravadon.Views/Battles/ManaBarUiView.h"
#include "Tovrask.Pooling/IPoolable.h"

namespace Tovrask::Bravadon::Simulation
{
struct ChampionComponent;
}

namespace Tovrask::Bravadon::Views
{

enum class ChampionUiViewState
{
    None,
    Hub,
    BattleAlive,
    BattleDead,
    BattleEnded,
};

// The display above a champion's head: health, mana and level. Before a battle that costs stamina, the stamina is shown
// instead of the level.
class ChampionBattleUiView : public Host::SceneObject, public Pooling::IPoolable
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isLevelHidden MEMBER isLevelHidden) // True hides only the number, not the badge.
    Q_PROPERTY(QString enemyBackgroundSprite MEMBER enemyBackgroundSprite)
    Q_PROPERTY(QString playerBackgroundSprite MEMBER playerBackgroundSprite)

public:
    using SceneObject::SceneObject;

    Host::Vector2 UiOffset; // distance from the head, in units of this view
    bool HideLevel = false; // True hides the number and the badge.

    const QQuickItem& HealthBar() const { return *healthBarView; }

    void OnUpdate(const Simulation::ChampionComponent& championComponent, bool isPlayerTeam); // called after each tick
    void SetState(ChampionUiViewState newState, bool isPlayerTeam); // An inactive view ignores the new state.
    void SetVisibility(bool visible);
    void FitToTile(float pixelsPerTile); // Shrinks the bars on large boards, where the champions are small.

    void SetLevelBadge(AssetReference levelBadgeSprite);
    void SetUnknownLevel();
    void SetStamina(int current, int maximum);
    void PlayDepleteStaminaAnimation();
    void SetTeamStatus(bool isPlayerTeam);
    void ShowManaUsed() { manaBarView->ShowManaUsed(); }
    // Enlarges the bars and keeps the mana bar full, to point out the moment in which mana is used.
    void PointOutFullMana(bool isPointedOut);

    void OnRecycle() override;

private:
    void SetBackgroundStatus(bool isPlayerTeam);
    void SetChampionLevel(int championLevel);
    void SetLevelVisibility();
    void PlayStateChangedTransition(ChampionUiViewState newState);

    VIEW_PART(HealthBarUiView, healthBarView)
    VIEW_PART(HealthBarUiView, delayedHealthBarView)
    VIEW_PART(ManaBarUiView, manaBarView)
    HOST_PART(ImageComponent, championlevelComponent) // the badge with the level
    HOST_PART(TextComponent, championLevelText)
    bool isLevelHidden = false;
    VIEW_PART(ChampionStaminaUiView, staminaUiView)
    HOST_PART(ImageComponent, backgroundImage)
    QString enemyBackgroundSprite;
    QString playerBackgroundSprite;
    HOST_PART(Director, battleDirector)
    HOST_PART(Director, hubDirector)

    ChampionUiViewState currentState = ChampionUiViewState::None;
    std::optional<bool> isPlayerTeamCache; // empty until the team is known
    bool isVisible = true;
    bool isManaPointedOut = false;
    bool hasStamina = false;
    bool unknownLevel = false;
    int levelCache = -1;
};

}
