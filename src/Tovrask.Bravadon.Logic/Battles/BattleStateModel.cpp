#include "Tovrask.Bravadon.Logic/Battles/BattleStateModel.h"

#include "Tovrask.Bravadon.Config/Battles/BattleConfigs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Config/Onboarding/PrologueConfig.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleDamageDetailsData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Settings/SettingsData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Localization/TmpExtensions.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/Tournaments/BattleDamageProviders.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentHeaderModel.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRules.h"
#include "Tovrask.Bravadon.Simulation/Components/Actors.h"
#include "Tovrask.FixedPoint/Random.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;
using Simulation::ChampionComponent;
using Simulation::HeroComponent;
using Simulation::TeamComponent;

namespace
{

bool HasPremiumPass(const PlayerUserData& player) { return player.BattlePass && player.BattlePass->HasPremium; }

int CurrentBattleNumber(const PlayerUserData& player)
{
    const Ref<TournamentData> tournament = player.CurrentTournament();
    return tournament ? tournament->NumberOfCurrentBattle : 0;
}

Ref<HeroBattleStatsData> StatisticsOf(const HeroComponent* hero)
{
    auto statistics = New<HeroBattleStatsData>();
    if (!hero)
        return statistics;

    statistics->HeroId = hero->Id;
    statistics->HeroLevel = hero->Level().AsInt();
    statistics->TotalDamageDealt = static_cast<float>(hero->Statistics->TotalDamageDealt);
    statistics->HealingDone = static_cast<float>(hero->Statistics->HealingDone);
    return statistics;
}

Ref<ChampionBattleStatsData> StatisticsOf(const ChampionComponent& champion)
{
    auto statistics = New<ChampionBattleStatsData>();
    statistics->ChampionId = champion.Id;
    statistics->ChampionLevel = champion.Level().AsInt();
    statistics->TotalDamageDealt = static_cast<float>(champion.Statistics->TotalDamageDealt);
    statistics->AutoAttackDamage = static_cast<float>(champion.Statistics->AutoAttackDamage);
    statistics->AbilityDamage = static_cast<float>(champion.Statistics->AbilityDamage);
    statistics->ReceivedDamage = static_cast<float>(champion.Statistics->ReceivedDamage);
    statistics->HealingDone = static_cast<float>(champion.Statistics->HealingDone);
    statistics->IsDead = champion.IsDead();
    statistics->IsMinion = champion.IsMinion();
    statistics->WasReplaced = champion.Replaced;
    if (champion.SummonerChampion)
        statistics->SummonerId = champion.SummonerChampion->Id;
    return statistics;
}

List<Ref<ChampionBattleStatsData>> StatisticsOf(const BattleDetailsParameters::Champions& champions)
{
    List<Ref<ChampionBattleStatsData>> all;
    for (const ChampionComponent* champion : champions)
        all.Add(StatisticsOf(*champion));
    return all;
}

}

std::optional<float> BattleStateModel::LastAverageFps;

bool IsBattleSpeedupAvailable(const PlayerUserData& player, const Config::BattleConfig& config)
{
    const Config::LeagueCatalogEntry* league = config.leagueToUnlockSpeedup;
    const bool isUnlocked = league && std::ranges::count(player.League->UnlockedLeagues, league->id) > 0;
    return isUnlocked || HasPremiumPass(player);
}

BattleStateModel::BattleStateModel(const ApplicationContext& application, Ref<PlayerUserData> currentPlayer,
    TournamentPlayerData player, TournamentPlayerData enemy)
    : Player(std::move(player)),
      Enemy(std::move(enemy)),
      BattleNumber(CurrentBattleNumber(*currentPlayer)),
      application(application),
      currentPlayer(std::move(currentPlayer)),
      tournamentConfig(application.Tournament.ConfigurationProvider.GetCurrentConfig())
{
    WasBattleSpeedUpActivated = ShouldStartWithSpeedUp();
}

std::string BattleStateModel::TryGetNameWithFlag(const UserData& user) const
{
    return GetNameWithFlag(application, *currentPlayer, user, Localization::TmpStyle::SpriteFlagBig);
}

// In incursions and dungeons, the opponent's strength is secret.
bool BattleStateModel::ShowPowerLevel() const
{
    return !application.Configurations.BattleConfig.disablePowerLevelIndicator &&
           tournamentConfig->CatalogEntry.showPowerLevel && !IsInIncursionEventTournament(*currentPlayer) &&
           !IsInDungeonEventTournament(*currentPlayer);
}

bool BattleStateModel::IsChampionAbilityTutorialBattle() const
{
    return application.OnboardingContext.IsChampionBattleAbilityOnboarding();
}

bool BattleStateModel::IsHeroAbilityTutorialBattle() const
{
    return application.OnboardingContext.IsHeroBattleAbilityOnboarding();
}

bool BattleStateModel::IsPlayingZombieApocalypse() const
{
    const Ref<TournamentData> tournament = currentPlayer->CurrentTournament();
    return tournament && IsZombieSurvivalTournament(*tournament->Parameters, *application.Catalogs.TournamentsCatalog);
}

bool BattleStateModel::HasPremium() const { return HasPremiumPass(*currentPlayer); }

bool BattleStateModel::IsSpeedupAvailable() const
{
    const Ref<TournamentData> tournament = currentPlayer->CurrentTournament();
    return IsBattleSpeedupAvailable(*currentPlayer, application.Configurations.BattleConfig) &&
           !(tournament && tournament->Parameters->IsSocial);
}

bool BattleStateModel::ShouldStartWithSpeedUp() const
{
    return IsSpeedupAvailable() && currentPlayer->IsBattleSpeedUpActive;
}

bool BattleStateModel::ShouldHideSpeedup() const
{
    const Ref<TournamentData> tournament = currentPlayer->CurrentTournament();
    return (tournament && tournament->Parameters->IsSocial) || !application.OnboardingContext.WasPrologueDone();
}

SpeedupOptionData BattleStateModel::GetCurrentSpeedup() const { return currentPlayer->SelectedSpeedupFactor; }

void BattleStateModel::SetSelectedSpeedup(SpeedupOptionData option)
{
    currentPlayer->SelectedSpeedupFactor = option;
    currentPlayer->IsBattleSpeedUpActive = option != SpeedupOptionData::None;
    WasBattleSpeedUpActivated |= currentPlayer->IsBattleSpeedUpActive;
}

float BattleStateModel::GetSpeedupFactor(SpeedupOptionData speedupOption)
{
    switch (speedupOption)
    {
    case SpeedupOptionData::None:
        return 1;
    case SpeedupOptionData::Speedup1:
        return 1.5f;
    case SpeedupOptionData::Speedup2:
        return 2.5f;
    }
    throw ArgumentOutOfRangeException("speedupOption");
}

float BattleStateModel::GetSelectedSpeedupFactor() const
{
    const bool hasLostPremium = GetCurrentSpeedup() == SpeedupOptionData::Speedup2 && !HasPremium();
    return GetSpeedupFactor(hasLostPremium ? SpeedupOptionData::None : GetCurrentSpeedup());
}

SpeedupButtonState BattleStateModel::GetNormalSpeedState() const
{
    return GetSpeedState(SpeedupOptionData::None, /*isUnlocked=*/true);
}

SpeedupButtonState BattleStateModel::GetSpeed1State() const
{
    return GetSpeedState(SpeedupOptionData::Speedup1, IsSpeedupAvailable());
}

SpeedupButtonState BattleStateModel::GetSpeed2State() const
{
    return GetSpeedState(SpeedupOptionData::Speedup2, HasPremium());
}

SpeedupButtonState BattleStateModel::GetSpeedState(SpeedupOptionData option, bool isUnlocked) const
{
    if (!isUnlocked)
        return SpeedupButtonState::Locked;
    return GetCurrentSpeedup() == option ? SpeedupButtonState::Enabled : SpeedupButtonState::Available;
}

TeamComponent* BattleStateModel::TryGetBattleDrawWinner(
    const TeamComponent* winner, TeamComponent& teamA, TeamComponent& teamB, int simulationRandomSeed) const
{
    if (winner || tournamentConfig->CatalogEntry.allowBattleDraws)
        return nullptr;
    if (teamA.CurrentHealth != teamB.CurrentHealth)
        return teamA.CurrentHealth > teamB.CurrentHealth ? &teamA : &teamB;
    return FixedPoint::Random(simulationRandomSeed).Next(0, 2) == 0 ? &teamA : &teamB;
}

RoundDamageData BattleStateModel::GetHeroBattleDamage(
    bool playerWon, const BattleDetailsParameters::Champions& aliveChampions) const
{
    BattleDamageProviderParameters parameters{
        .NumberOfCurrentBattle = BattleNumber,
        .WinnerArmy = playerWon ? *Player.Army : *Enemy.Army,
        .LoserArmy = playerWon ? *Enemy.Army : *Player.Army,
        .PlayerWon = playerWon,
    };
    for (const ChampionComponent* champion : aliveChampions)
        parameters.AliveChampionsDamage[champion->ComponentId] = 1;
    return tournamentConfig->GetBattleDamageProvider()->GetBattleDamage(parameters);
}

// The stages of the prologue have their own setting for the rain.
bool BattleStateModel::ShouldShowRainVfx() const
{
    const Ref<TournamentData> tournament = currentPlayer->CurrentTournament();
    const Config::BattleStageConfig* const stage =
        tournament ? application.Configurations.PrologueConfig.GetStage(tournament->StageId) : nullptr;
    if (stage)
        return stage->shouldRain;
    return IsInIncursionEventTournament(*currentPlayer) || !application.OnboardingContext.WasPrologueDone();
}

bool BattleStateModel::ShouldSkipHeroDamage() const { return !application.OnboardingContext.WasPrologueDone(); }

bool BattleStateModel::IsLoserEliminated(bool playerWon, float roundFinalDamage) const
{
    const HeroData& loser = *(playerWon ? Enemy : Player).Army->Hero;
    return !currentPlayer->CurrentTournament()->IsOfPrologue() && roundFinalDamage >= loser.Health();
}

void BattleStateModel::SaveBattleDamageDetails(const BattleDetailsParameters& parameters) const
{
    if (IsReplay)
        return;

    auto details = New<BattleDamageDetailsData>();
    details->BattleNumber = BattleNumber;
    details->TournamentNumber = currentPlayer->NumberOfTournamentsPlayed();
    details->LeagueId = currentPlayer->League->ActiveLeagueId;
    details->BattleResult = parameters.Result;
    details->WasLoserEliminated = parameters.WasLoserEliminated;
    details->RoundDamage = parameters.BattleDamage.FinalDamage;
    for (const auto& [champion, damage] : parameters.BattleDamage.ChampionToDamage)
        details->ChampionsDamage += static_cast<float>(damage);
    details->ZuzadavUduvav = parameters.BattleDamage.HeroDamage;
    details->RoundMultiplier = parameters.BattleDamage.RoundDamageMultiplier;
    details->AllyHeroStats = StatisticsOf(parameters.AllyHero);
    details->AllyTeamStats = StatisticsOf(parameters.AllyChampions);
    details->EnemyHeroStats = StatisticsOf(parameters.EnemyHero);
    details->EnemyTeamStats = StatisticsOf(parameters.EnemyChampions);
    currentPlayer->CurrentTournament()->LastBattleDamageDetails = details;
}

}
