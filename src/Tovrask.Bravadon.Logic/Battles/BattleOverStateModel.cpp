#include "Tovrask.Bravadon.Logic/Battles/BattleOverStateModel.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Onboarding/PrologueConfig.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Dungeons/DungeonEventData.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Localization/TmpExtensions.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmyRules.h"
#include "Tovrask.Bravadon.Logic/Challenges/SocialTournamentModel.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Dungeons/DungeonMapRules.h"
#include "Tovrask.Bravadon.Logic/Friends/SocialFriendsProvider.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/ISocialMessageHandler.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"
#include "Tovrask.Bravadon.Logic/Tournaments/OpponentMatches.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentHeaderModel.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRewards.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRules.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;

BattleOverStateModel::BattleOverStateModel(
    ApplicationContext& application, Ref<PlayerUserData> player, BattleOverStateModelParams parameters)
    : BattleOverData(std::move(parameters.BattleOverData)),
      IsReplay(parameters.IsReplay),
      Player(std::move(parameters.Player)),
      Enemy(std::move(parameters.Enemy)),
      BattleNumber(parameters.IsReplay ? 0 : player->CurrentTournament()->NumberOfCurrentBattle),
      RoundNumber(parameters.IsReplay ? 0 : player->CurrentTournament()->NumberOfCurrentRound),
      application(application),
      currentPlayer(std::move(player)),
      tournamentConfig(application.Tournament.ConfigurationProvider.GetCurrentConfig()),
      battleStatistics(New<BattleStatisticsData>())
{
    battleStatistics->NumberOfCurrentRound = RoundNumber;
    battleStatistics->Army = Clone(currentPlayer->Army);
    battleStatistics->Time = (DateTime::UtcNow() - parameters.BattleStartTime).TotalMilliseconds();
    battleStatistics->Result = BattleResult();
    ApplyDamageForPlayerMatchVisually();
}

TournamentData& BattleOverStateModel::CurrentTournament() const { return *currentPlayer->CurrentTournament(); }

// In a dungeon, a draw counts as a victory.
Data::BattleResult BattleOverStateModel::BattleResult() const
{
    if (BattleOverData.WasDraw)
        return IsInDungeonEventTournament(*currentPlayer) ? Data::BattleResult::Won : Data::BattleResult::Draw;
    return BattleOverData.PlayerWon ? Data::BattleResult::Won : Data::BattleResult::Lost;
}

std::string BattleOverStateModel::BriefStatisticsText() const
{
    const Localizer& localizer = Localizer::Instance();
    if (BattleResult() == Data::BattleResult::Draw)
        return localizer.GetText("draw");

    const bool hasWon = BattleResult() == Data::BattleResult::Won;
    return localizer.GetText(hasWon ? "gauntlet.opponent_defeated" : "one_v_one.opponent_won");
}

float BattleOverStateModel::GetTotalChampionsDamage() const
{
    int sum = 0;
    for (const auto& [champion, damage] : BattleOverData.BattleDamage.ChampionToDamage)
        sum += damage;
    return static_cast<float>(sum);
}

std::string BattleOverStateModel::TryGetNameWithFlag(const UserData& user) const
{
    return GetNameWithFlag(application, *currentPlayer, user, Localization::TmpStyle::SpriteFlagBig);
}

// There are no statistics for a replay.
bool BattleOverStateModel::ShowMoreStatsButton() const
{
    return !IsReplay && !CurrentTournament().Parameters->IsSocial && application.OnboardingContext.WasPrologueDone();
}

std::optional<TimeSpan> BattleOverStateModel::TimeToLeave() const
{
    const Ref<TournamentTimersData>& timers = CurrentTournament().Parameters->TournamentTimers;
    if (!timers) // Only tournaments against a friend have timers.
        return {};

    // The 0 is never used, because all tournaments with timers also set this timer.
    return TimeSpan::FromSeconds(timers->TransitionalScreensTimer.value_or(0));
}

bool BattleOverStateModel::IsCampaignStage() const { return CurrentTournament().IsOfPrologue(); }

bool BattleOverStateModel::IsLastPrologueState() const
{
    const auto stages = static_cast<int>(application.Configurations.PrologueConfig.prologStages.size());
    return IsCampaignStage() && currentPlayer->Onboarding->PrologueStage >= stages - 1;
}

const Config::BattleStageConfig* BattleOverStateModel::GetCurrentStateConfig() const
{
    return application.Configurations.PrologueConfig.GetStage(CurrentTournament().StageId);
}

bool BattleOverStateModel::IsDailyChestEnabled() const
{
    if (IsReplay || currentPlayer->IsTemporary || !currentPlayer->Onboarding->IsInitialTutorialDone())
        return false;

    // The animation of the chest would keep the other player waiting.
    const bool isOtherPlayerWaiting = CurrentTournament().Parameters->IsSocial || TimeToLeave();
    const Config::CurrencyCatalogEntry& points = Need(application.Catalogs.CurrenciesCatalog->dailyChestCurrency);
    return !isOtherPlayerWaiting && tournamentConfig->IsRewardEnabled(points.backendId);
}

// ---- Making friends ----

SocialFriendsProvider& BattleOverStateModel::Friends() const { return Need(application.Social).Friends; }

Event<>& BattleOverStateModel::OnSocialMessageHandlerConnectionLost() const
{
    return Need(application.Social).MessageHandler.OnConnectionLost;
}

bool BattleOverStateModel::IsAddFriendEnabled() const
{
    return Enemy.SocialId.find_first_not_of(' ') != std::string::npos && application.Social &&
           application.Social->MessageHandler.IsConnected() && !Friends().GetFriendProfile(Enemy.SocialId);
}

bool BattleOverStateModel::ShouldActivateAddFriendButton() const
{
    return std::ranges::none_of(
        Friends().GetOutgoingRequests(), [&](const auto& user) { return user->SocialId == Enemy.SocialId; });
}

bool BattleOverStateModel::PlayerHasOpenFriendSlots() const
{
    return std::ssize(Friends().GetFriendsList()) < Friends().GetNumberOfSlots();
}

bool BattleOverStateModel::TryAddFriend()
{
    if (!IsAddFriendEnabled() || !PlayerHasOpenFriendSlots())
        return false;

    Friends().CreateFriendshipRequest(Enemy.SocialId);
    OnFriendRequestSent.Raise(Enemy);
    return true;
}

// ---- The end of the round ----

// Damages only a copy of the hero, for this screen. The saved hero takes the damage when the round ends.
void BattleOverStateModel::ApplyDamageForPlayerMatchVisually()
{
    TournamentPlayerData& loser = BattleOverData.PlayerWon ? Enemy : Player;
    loser.Army = Clone(loser.Army);
    DamageHero(*loser.Army->Hero, BattleOverData.BattleDamage.FinalDamage);
}

Task<> BattleOverStateModel::FinishTournamentRoundAsync()
{
    if (IsReplay)
        co_return;

    std::vector<TournamentOpponentMatchResult> matchResults;
    try
    {
        const std::shared_ptr<IOpponentMatchesSimulator> simulator = tournamentConfig->GetOpponentMatchesSimulator();
        matchResults = co_await RunOnWorker([simulator] { return simulator->SimulateOpponentMatches(); });
    }
    catch (const std::exception&)
    {
        Report(std::current_exception()); // The player's own battle counts even without these results.
    }
    FinishTournamentRound(matchResults);
}

void BattleOverStateModel::FinishTournamentRound(const std::vector<TournamentOpponentMatchResult>& opponentMatchResults)
{
    TournamentHandler& handler = application.Tournament.Handler;
    TournamentData& tournament = CurrentTournament();
    ApplyBattleResults(opponentMatchResults);
    // The round must also end if one of the guarded steps fails.
    Guard([this] { FindNextOpponent(); });
    tournament.CachedRandomSeed.reset(); // A saved seed means that this battle must be resumed.
    TakeStaminaFromChampions();
    if (IsInDungeonEventTournament(*currentPlayer))
        Guard([this] { SetDungeonRelatedData(); });
    // This call counts the fighting champions, so they must still be on the board.
    handler.AdvanceTournamentRound(*tournamentConfig);
    if (const auto duel = SocialTournamentModel::TryCreate(application, currentPlayer))
        Guard([&] { duel->ReportIfDecided(); });
    if (ShouldRecommendFormation(*currentPlayer, &tournament))
        CleanupPlayerArmy(); // The board recommends a formation only if it is empty.
    if (GetNextState() == BattleOverNextState::FinishTournament)
        handler.SetTournamentStep(TournamentStep::Finish, *tournamentConfig);
    OnTournamentRoundFinished.Raise(GetTournamentFinishData());
}

void BattleOverStateModel::ApplyBattleResults(const std::vector<TournamentOpponentMatchResult>& opponentMatchResults)
{
    if (IsCampaignStage())
        CountPrologueStage();
    ApplyDamageToOpponents(*currentPlayer, opponentMatchResults);
    ApplyDamageForPlayerMatch(*currentPlayer, BattleOverData.PlayerWon, BattleOverData.BattleDamage.FinalDamage);

    battleStatistics->OpponentId = CurrentTournament().CurrentOpponent->Id;
    application.Tournament.Handler.AddBattleStatisticsData(battleStatistics);
}

void BattleOverStateModel::CountPrologueStage()
{
    OnboardingData& onboarding = *currentPlayer->Onboarding;
    if (BattleResult() == Data::BattleResult::Won)
    {
        Guard([this] { OnStageWon.Raise(); }); // The victory counts even if its rewards cannot be given.
        onboarding.NumberOfVictories++;
        onboarding.PrologueStage++;
        onboarding.PrologueStageAttempt = 0;
        return;
    }
    onboarding.NumberOfLosses++;
    onboarding.PrologueStageAttempt++;
}

void BattleOverStateModel::FindNextOpponent()
{
    const Config::BattleStageConfig* stage = GetNextStage();
    if (!stage)
        return application.Tournament.Handler.FindNextOpponent(*tournamentConfig);

    TournamentData& tournament = CurrentTournament();
    tournament.CurrentOpponent = ToTournamentOpponentData(*stage);
    tournament.Opponents = {tournament.CurrentOpponent};
    tournament.StageId = stage->id;
}

const Config::BattleStageConfig* BattleOverStateModel::GetNextStage() const
{
    if (!IsCampaignStage())
        return nullptr;

    const auto& stages = application.Configurations.PrologueConfig.prologStages;
    const int next = currentPlayer->Onboarding->PrologueStage; // After a defeat, this is the same stage again.
    return next < static_cast<int>(stages.size()) ? At(stages, next) : nullptr;
}

void BattleOverStateModel::TakeStaminaFromChampions()
{
    for (const Ref<PlacedChampionData>& champion : Player.Army->Champions)
    {
        const Ref<CharacterStaminaData> stamina = GetChampionStaminaData(CurrentTournament(), champion->Id);
        if (stamina) // null if the champion never gets tired
            stamina->Current--;
    }
}

// Stores the result for the dungeon's map, and the artifacts that the army has won.
void BattleOverStateModel::SetDungeonRelatedData()
{
    DungeonEventData& dungeon = *currentPlayer->Events->DungeonEvent;
    if (!dungeon.LastDungeonMoveData)
        throw NotSupportedException("Dungeon is in progress but there's no battle data cached!");

    SetOutcome(*dungeon.LastDungeonMoveData, BattleResult() != Data::BattleResult::Lost);
    dungeon.Artifacts = Player.Army->GetRewardedArtifacts();
}

// The formation that is recommended for the next try needs an empty board.
void BattleOverStateModel::CleanupPlayerArmy()
{
    currentPlayer->Army->RemoveAllChampions();
    SaveArmyToCurrentDeck(*currentPlayer);
}

TournamentFinishData BattleOverStateModel::GetTournamentFinishData() const
{
    TournamentFinishData finish;
    finish.RoundDuration = static_cast<int64_t>(battleStatistics->Time);
    finish.DamageDoneToHero = ToInt32(RoundEven(BattleOverData.BattleDamage.FinalDamage));
    finish.HeroHealthPercentage = static_cast<float>(Player.Army->Hero ? Player.Army->Hero->HealthPercentage() : 0);
    finish.BattleResult = battleStatistics->Result;
    finish.WasBattleSpeedUpActivated = BattleOverData.WasBattleSpeedUpActivated;
    return finish;
}

BattleOverNextState BattleOverStateModel::GetNextState() const
{
    if (IsCampaignStage())
        return GetNextStage() ? BattleOverNextState::Tournament : BattleOverNextState::FinishTournament;
    if (IsInDungeonEventTournament(*currentPlayer))
        return BattleOverNextState::FinishTournament;
    if (!tournamentConfig->IsSingleBattle())
        return BattleOverNextState::Leaderboard;
    const bool hasReward = !currentPlayer->IsTemporary && // A temporary player could not keep the reward.
                           CalculateCurrentTournamentReward(*currentPlayer, application).IsRewardAvailable();
    return hasReward ? BattleOverNextState::TournamentRewards : BattleOverNextState::FinishTournament;
}

}
