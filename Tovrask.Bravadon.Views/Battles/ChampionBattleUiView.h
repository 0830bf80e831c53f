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

// What floats above a champion's head: health, mana, and the level or, before a battle that costs it, the stamina.
class ChampionBattleUiView : public Host::SceneObject, public Pooling::IPoolable
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Tovrask::Bravadon::Views::HealthBarUiView* healthBarView MEMBER healthBarView REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::HealthBarUiView* delayedHealthBarView MEMBER delayedHealthBarView REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::ManaBarUiView* manaBarView MEMBER manaBarView REQUIRED)
    Q_PROPERTY(Host::ImageComponent* championlevelComponent MEMBER championlevelComponent REQUIRED) // the badge
    Q_PROPERTY(Host::TextComponent* championLevelText MEMBER championLevelText REQUIRED)
    Q_PROPERTY(bool isLevelHidden MEMBER isLevelHidden) // The badge stays.
    Q_PROPERTY(Tovrask::Bravadon::Views::ChampionStaminaUiView* staminaUiView MEMBER staminaUiView REQUIRED)
    Q_PROPERTY(Host::ImageComponent* backgroundImage MEMBER backgroundImage REQUIRED)
    Q_PROPERTY(QString enemyBackgroundSprite MEMBER enemyBackgroundSprite)
    Q_PROPERTY(QString playerBackgroundSprite MEMBER playerBackgroundSprite)
    Q_PROPERTY(Host::Director* battleDirector MEMBER battleDirector REQUIRED)
    Q_PROPERTY(Host::Director* hubDirector MEMBER hubDirector REQUIRED)

public:
    using SceneObject::SceneObject;

    Host::Vector2 UiOffset; // from the head, in units of the canvas
    bool HideLevel = false;

    const QQuickItem& HealthBar() const { return *healthBarView; }

    void OnUpdate(const Simulation::ChampionComponent& championComponent, bool isPlayerTeam); // once a frame
    void SetState(ChampionUiViewState newState, bool isPlayerTeam); // An inactive one does not take it over.
    void SetVisibility(bool visible);
    void FitToTile(float pixelsPerTile); // Champions on large boards are small.

    void SetLevelBadge(AssetReference levelBadgeSprite);
    void SetUnknownLevel();
    void SetStamina(int current, int maximum);
    void PlayDepleteStaminaAnimation();
    void SetTeamStatus(bool isPlayerTeam);
    void ShowManaUsed() { manaBarView->ShowManaUsed(); }
    void ShowManaFull() { manaBarView->SetValue(1); }

    void OnRecycle() override;

private:
    void SetBackgroundStatus(bool isPlayerTeam);
    void SetChampionLevel(int championLevel);
    void SetLevelVisibility();
    void PlayStateChangedTransition(ChampionUiViewState newState);

    HealthBarUiView* healthBarView = nullptr;
    HealthBarUiView* delayedHealthBarView = nullptr;
    ManaBarUiView* manaBarView = nullptr;
    Host::ImageComponent* championlevelComponent = nullptr;
    Host::TextComponent* championLevelText = nullptr;
    bool isLevelHidden = false;
    ChampionStaminaUiView* staminaUiView = nullptr;
    Host::ImageComponent* backgroundImage = nullptr;
    QString enemyBackgroundSprite;
    QString playerBackgroundSprite;
    Host::Director* battleDirector = nullptr;
    Host::Director* hubDirector = nullptr;

    ChampionUiViewState currentState = ChampionUiViewState::None;
    std::optional<bool> isPlayerTeamCache; // None: not shown yet.
    bool isVisible = true;
    bool hasStamina = false;
    bool unknownLevel = false;
    int levelCache = -1;
};

}
