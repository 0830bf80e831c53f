#pragma once

#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterUpgrader.h"

namespace Tovrask::Bravadon::Config
{
struct BattleStageConfig;
struct ChampionCatalogEntry;
struct ChampionPlaced;
}

namespace Tovrask::Bravadon::Data
{
struct ArmyData;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;
class OnboardingContext;

using Data::TournamentTutorialState; // the lesson that the board shows now

// Lives as long as one board. In casual tournaments it starts the lessons about artifacts and synergies.
class TournamentTutorialModel
{
public:
    // The stages of the prologue that have a lesson of their own.
    static constexpr int PlacementStage = 0;
    static constexpr int UpgradeStage = 1;
    static constexpr int RecruitStage = 2;
    static constexpr int HeroStage = 6;

    TournamentTutorialModel(Ref<Data::PlayerUserData> player, ApplicationContext& application);

    const bool IsInitialTutorialActive; // true if the prologue was not finished when the board opened
    bool DraggingChampion = false;
    bool WasSynergyTutorialShown = false;
    bool WasSynergyTooltipHandShown = false;

    TournamentTutorialState State() const;
    int PrologueStageNumber() const;
    bool HasLostStage() const; // true if the player has lost the current stage at least once
    int NumberOfPlacedPlayerChampions() const;
    bool ShouldHideLevels() const { return PrologueStageNumber() == PlacementStage; }

    const Config::ChampionCatalogEntry* GetChampionToUpgrade() const; // null if there is none
    const Config::ChampionPlaced* GetChampionToPlace() const; // the next champion of the stage's formation, or null

    // Returns true if the player has lost the current stage at least twice and has no champion on the board. Returns
    // false after GetRecommendedFormation was called.
    bool ShouldRecommendFormation() const;
    Ref<Data::ArmyData> GetRecommendedFormation(); // Null outside a stage.

private:
    const Config::BattleStageConfig* GetStage() const;
    bool IsArmyFull() const;

    const Ref<Data::PlayerUserData> player;
    const ApplicationContext& application;
    OnboardingContext& onboarding;
    const ChampionUpgrader championUpgrader;
    bool alreadyRecommendedFormation = false;
};

}
