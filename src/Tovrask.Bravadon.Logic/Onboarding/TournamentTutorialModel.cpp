#include "Tovrask.Bravadon.Logic/Onboarding/TournamentTutorialModel.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Onboarding/PrologueConfig.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/Startup/StartupLoading.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRules.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;

namespace
{

constexpr size_t LeaguesBeforeSynergies = 3;

}

TournamentTutorialModel::TournamentTutorialModel(Ref<PlayerUserData> currentPlayer, ApplicationContext& application)
    : IsInitialTutorialActive(!application.OnboardingContext.WasPrologueDone()),
      player(std::move(currentPlayer)),
      application(application),
      onboarding(application.OnboardingContext),
      championUpgrader(player, application)
{
    const TournamentData& tournament = *player->CurrentTournament();
    if (tournament.Parameters->TournamentTypeId != Need(application.Catalogs.TournamentsCatalog->casualTournament).id)
        return;

    const bool mayHaveArtifact = tournament.NumberOfCurrentRound > 1; // Artifacts are rewards of earlier rounds.
    const bool needsArtifactsIntro = !IsInitialTutorialActive && !onboarding.WasArtifactIntroduced() && mayHaveArtifact;
    // Only one lesson starts. Two lessons would replace each other on each new board, and would show their dialogs
    // again.
    if (needsArtifactsIntro)
        onboarding.StartArtifactsIntro();
    else if (player->League->UnlockedLeagues.size() >= LeaguesBeforeSynergies)
        onboarding.StartSynergiesIntro();
}

TournamentTutorialState TournamentTutorialModel::State() const
{
    using enum TournamentTutorialState;
    if (DraggingChampion)
        return None;

    const int stage = PrologueStageNumber();
    if (stage == PlacementStage && !onboarding.WasChampionIntroduced() && NumberOfPlacedPlayerChampions() == 0)
        return IntroduceChampion;
    if (stage == PlacementStage || stage == RecruitStage)
        return IsArmyFull() ? BattleButton : DragChampion;

    if (stage == UpgradeStage && !onboarding.WasChampionAbilityExplained() && GetChampionToUpgrade())
        return ChampionCardEntryPoint;
    if (stage == HeroStage && !onboarding.WasHeroIntroduced())
        return HeroUpgrade;
    if (onboarding.ShouldIntroduceSynergies())
        return SynergyTutorial;
    if (WasSynergyTutorialShown && !WasSynergyTooltipHandShown)
        return SynergyTooltipHint;

    if (IsInitialTutorialActive || IsArmyFull())
        return None;
    return DragChampion; // The army still has free places.
}

int TournamentTutorialModel::PrologueStageNumber() const { return player->Onboarding->PrologueStage; }

bool TournamentTutorialModel::HasLostStage() const { return player->Onboarding->PrologueStageAttempt > 0; }

int TournamentTutorialModel::NumberOfPlacedPlayerChampions() const
{
    return static_cast<int>(player->Army->Champions.size());
}

const Config::ChampionCatalogEntry* TournamentTutorialModel::GetChampionToUpgrade() const
{
    for (const Config::ChampionCatalogEntry* champion : application.Catalogs.ChampionsCatalog->entries)
    {
        if (IsChampionObtained(*player, champion->id) && championUpgrader.CanUpgradeCharacter(*champion))
            return champion;
    }
    return nullptr;
}

const Config::ChampionPlaced* TournamentTutorialModel::GetChampionToPlace() const
{
    const Config::BattleStageConfig* stage = GetStage();
    if (!stage)
        return nullptr;

    for (const Config::ChampionPlaced& place : stage->hintFormation)
        if (place.championEntry && !player->Army->ContainsChampion(place.championEntry->id))
            return &place;
    return nullptr;
}

bool TournamentTutorialModel::ShouldRecommendFormation() const
{
    return !alreadyRecommendedFormation && NumberOfPlacedPlayerChampions() == 0 &&
           Logic::ShouldRecommendFormation(*player, player->CurrentTournament().Get());
}

// Adds the champions of the stage's formation to a copy of the player's army. ShouldRecommendFormation has checked that
// the army has no champions yet.
Ref<ArmyData> TournamentTutorialModel::GetRecommendedFormation()
{
    const Config::BattleStageConfig* stage = GetStage();
    if (!stage)
        return nullptr;

    alreadyRecommendedFormation = true; // This model recommends a formation only once.
    const Ref<ArmyData> army = Clone(player->Army);
    for (const Config::ChampionPlaced& place : stage->hintFormation)
    {
        if (!place.championEntry || !IsChampionObtained(*player, place.championEntry->id))
            continue;

        const std::string& id = place.championEntry->id;
        army->AddChampion(New<PlacedChampionData>(
            id, GetChampionLevel(*player, id), New<ChampionPositionData>(place.position.x, place.position.y)));
    }
    return army;
}

const Config::BattleStageConfig* TournamentTutorialModel::GetStage() const
{
    const Ref<TournamentData> tournament = player->CurrentTournament();
    return tournament ? application.Configurations.PrologueConfig.GetStage(tournament->StageId) : nullptr;
}

bool TournamentTutorialModel::IsArmyFull() const
{
    return NumberOfPlacedPlayerChampions() >= GetUnlockedArmySize(*player, application);
}

}
