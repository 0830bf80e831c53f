#include "Host/Testing/HostTest.h"
#include "Tools.Content/AuthoredGame.h"
#include "Tools.Content/Testing/AuthoredRules.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Leagues/LeagueIntermediateMilestones.h"
#include "Tovrask.Bravadon.BackendConfigs/Onboarding/PrologueBackendConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Rewards/BackendReward.h"
#include "Tovrask.Bravadon.BackendConfigs/Tournaments/TournamentModifierConfig.h"
#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Battles/BattleStateConfigs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Catalogs/ScreenStatesCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Home/HomeStateConfig.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Config/Onboarding/PrologueConfig.h"
#include "Tovrask.Bravadon.Config/Settings/GameConfig.h"
#include "Tovrask.Bravadon.Config/States/StartupStateConfig.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentStateConfigs.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyDecksData.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleRewardData.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/Quests/GameTaskData.h"
#include "Tovrask.Bravadon.Data/Quests/QuestData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentModifierData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmyDeckModel.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmyRules.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmySizeLimitModel.h"
#include "Tovrask.Bravadon.Logic/Armies/IChampionPositioner.h"
#include "Tovrask.Bravadon.Logic/Artifacts/ArtifactRules.h"
#include "Tovrask.Bravadon.Logic/Battles/BattleOverStateModel.h"
#include "Tovrask.Bravadon.Logic/Battles/BattleStateModel.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Home/HomeStateModel.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeagueIntermediateMilestonesList.h"
#include "Tovrask.Bravadon.Logic/Mappers/ReplayMapper.h"
#include "Tovrask.Bravadon.Logic/Matchmaking/MatchmakingPostprocessor.h"
#include "Tovrask.Bravadon.Logic/Matchmaking/MatchmakingStateModel.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/PlayerRepository.h"
#include "Tovrask.Bravadon.Logic/Rewards/BattleRewardStateModel.h"
#include "Tovrask.Bravadon.Logic/Testing/RecordBattle.h"
#include "Tovrask.Bravadon.Logic/Tournaments/LeaderboardModel.h"
#include "Tovrask.Bravadon.Logic/Tournaments/ReplayTournament.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentLeaderboardBaseModel.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentModifierGenerator.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentParametersCreator.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRewardStateModel.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRules.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentStateModel.h"
#include "Tovrask.Bravadon.Simulation.Balancing/MixedBattles.h"
#include "Tovrask.Bravadon.Simulation.Balancing/ReplayPlayer.h"
#include "Tovrask.Bravadon.Simulation.ReplayStorage/ReplaySerializer.h"
#include "Tovrask.Localization/Localizer.h"
#include "Tovrask.Plinthor/Preferences/Preferences.h"

#include <gtest/gtest.h>

namespace Content
{

namespace
{

using namespace Base;
using namespace Tovrask;
using namespace Tovrask::Bravadon;
using namespace Tovrask::Bravadon::Data;
using namespace Tovrask::Bravadon::Logic;
using BackendConfigs::CdnItemConfigs;

// Plays tournaments as the screens do, with the real content and without a server.
class TournamentTest : public Host::Testing::HostTest, Testing::OwnBuildSettings, protected Testing::AuthoredRules
{
protected:
    TournamentTest() : AuthoredRules(platform)
    {
        Random::SetSeed(1);
        const ProgressionTables progression = GetProgressionTables(application);
        player = CreatePlayer("Ann", "1.0.0", progression);
        user.SetCurrentPlayer(player);
        player->Onboarding->MarkAllStepsAsDone();
        application.OnboardingContext.CompletePvpTournament();
        application.Banker.GiveCurrency({application.Catalogs.CurrenciesCatalog->prestigePointsEntry, 1000});
        UnlockPendingLeagues(*player, progression);
        for (const auto* champion : application.Catalogs.ChampionsCatalog->entries)
            SetChampionLevel(*player, champion->id, 4);
        SetHeroLevel(*player, "EmpireHero", 4);
        player->Army->Hero = New<HeroData>("EmpireHero", 4);
    }

    template<class T>
    const T& ConfigOf(const char* screen) const
    {
        return *As<const T>(Need(application.Catalogs.ScreenStatesCatalog->GetEntry(screen)).assets.at(0));
    }

    TournamentData& Tournament() const { return *player->CurrentTournament(); }

    TournamentStateModel OpenBoard()
    {
        return TournamentStateModel(user, application, /*hasRewardsToGive=*/false, /*blockTouchOnEnter=*/false);
    }

    void StartPrologueAt(const Config::BattleStageConfig& stage)
    {
        const auto parameters = New<TournamentParametersData>("prologue", stage.arena->id);
        parameters->TournamentTitleKey = application.Configurations.PrologueConfig.tournamentTitleKey;
        application.Tournament.Handler.CreateAndSetTournament({ToTournamentOpponentData(stage)}, parameters);
        application.Tournament.Handler.StartTournament(
            *application.Tournament.ConfigurationProvider.GetCurrentConfig());
        Tournament().StageId = stage.id;
    }

    // Replaces a stage of the prologue, as the server can do. Returns the new stage.
    const Config::BattleStageConfig& ReceiveStage(const Ref<BackendConfigs::BattleStageBackendConfig>& stage)
    {
        const auto tables = New<CdnItemConfigs>();
        tables->PrologueConfig = New<BackendConfigs::PrologueBackendConfig>();
        tables->PrologueConfig->StagesList.Add(stage);
        application.Configurations.ApplyCdnItemConfigs(tables);
        return Need(application.Configurations.PrologueConfig.GetStage(stage->StageId));
    }

    void FindOpponents()
    {
        const auto parameters = CreateDefaultTournamentParameters(*player, application);
        MatchmakingStateModel matchmaking(application, player, {}, parameters);
        const MatchmakingParameters search{.TournamentNumber = 1, .TournamentType = "classic"};
        const auto matchmaker = matchmaking.TournamentConfig->GetLocalMatchmaker();
        const auto task = matchmaker->Matchmake(search);
        Wait(task);
        MatchmakingResult result = task.Result();
        PostProcessOpponents(result, *player, application, search, *parameters);
        matchmaking.CreateAndStartTournament(result.Opponents);
    }

    void PlaceChampions(TournamentStateModel& board) const
    {
        int tile = 0;
        const int width = board.CurrentArena().BoardSpecification().Width;
        for (const auto* champion : application.Catalogs.ChampionsCatalog->entries)
        {
            if (static_cast<int>(player->Army->Champions.size()) >= board.ArmySizeLimitModel->GetArmySizeLimit())
                return;
            if (!IsChampionObtained(*player, champion->id) || player->Army->ContainsChampion(champion->id))
                continue;
            while (player->Army->GetChampionAtTile(tile % width, tile / width))
                tile++;
            board.ChampionPositioner->AddChampion(champion->id, GetChampionLevel(*player, champion->id), nullptr,
                {tile % width, tile / width}, ChampionPlacementMode::Click, ChampionReplacementMode::Remove);
        }
    }

    // Returns the replay, which determines the result of the battle.
    Ref<Simulation::ReplayStorage::Replay> StartBattle(TournamentStateModel& board) const
    {
        board.AdjustArmyToArena();
        PlaceChampions(board);
        board.ChampionPositioner->RemoveInvalidChampionsOnBoard();
        board.ArmyDeckModel->SaveDeck();
        EXPECT_TRUE(board.CanGoToBattle());
        const int seed = board.GetSimulationRandomSeed();
        board.SetTournamentStep(seed);
        return CreateReplay({
            .TeamA = *board.Player.Army,
            .TeamB = *board.Enemy.Army,
            .ArenaId = board.ArenaId(),
            .RandomSeed = seed,
        });
    }

    void PlayBattle()
    {
        TournamentStateModel board = OpenBoard();
        Simulation::ReplayPlayer battle(StartBattle(board), AuthoredSpecifications());
        battle.PlayBattleSimulation(300);
        FinishBattle(board, battle);
    }

    void FinishBattle(const TournamentStateModel& board, Simulation::ReplayPlayer& battle)
    {
        const BattleStateModel model(application, player, board.Player, board.Enemy);
        const BattleOverData result = Logic::Testing::RecordBattle(model, battle);
        BattleOverStateModel battleOver(
            application, player, {.Player = board.Player, .Enemy = board.Enemy, .BattleOverData = result});
        Wait(battleOver.FinishTournamentRoundAsync());
        EXPECT_EQ(Tournament().Step, TournamentStep::PostBattle);
        EXPECT_EQ(battleOver.GetNextState(), BattleOverNextState::Leaderboard);
    }

    void ChooseReward()
    {
        BattleRewardStateModel rewards(
            application, player, ConfigOf<Config::BattleRewardStateConfig>("BattleRewardState"));
        rewards.GenerateMissingOpponentArtifactRewards();
        ASSERT_FALSE(rewards.GetRewards().empty());
        rewards.ClaimReward(rewards.GetRewards().front()->RewardGuid, {});
        EXPECT_EQ(Tournament().Step, TournamentStep::PreBattle);
    }
};

TEST_F(TournamentTest, CasualTournamentIsPlayedToItsReward)
{
    // The points for places 1 to 8, from content/defaults/Tournaments.json.
    constexpr std::array PointsForPlace = {20, 14, 10, 7, 4, 2, 1, 0};

    FindOpponents();
    EXPECT_EQ(Tournament().Opponents.size(), 7u);
    const auto quest = New<PlayTournamentGameTaskData>();
    quest->Amount = 9;
    player->Quests->DailyQuests = {quest};

    TournamentLeaderboardBaseModel leaderboard(application, player);
    int battles = 0;
    for (auto next = TournamentLeaderboardNextState::NextBattle; next != TournamentLeaderboardNextState::TournamentEnd;)
    {
        PlayBattle();
        battles++;
        ASSERT_LT(battles, 40) << "The tournament does not end.";

        const LeaderboardModel rows(
            application, player, {.RoundNumber = battles, .BattleNumber = battles, .ShowRoundResults = true});
        EXPECT_EQ(rows.LeaderboardPlayers.size(), 8u);
        const BattleResult result = Tournament().Battles.back()->Result;
        for (const LeaderboardPlayerData& row : rows.LeaderboardPlayers)
        {
            if (row.Player.IsCurrentPlayer)
                EXPECT_EQ(row.IsWinner, result == BattleResult::Won);
            if (row.IsPreviousOpponent)
                EXPECT_EQ(row.IsWinner, result == BattleResult::Lost);
        }

        next = leaderboard.Continue();
        if (next == TournamentLeaderboardNextState::BattleReward)
            ChooseReward();
    }
    EXPECT_GT(battles, 5) << "The tournament ends too early.";

    TournamentRewardStateModel reward(
        application, player, ConfigOf<Config::TournamentRewardStateConfig>("TournamentRewardState"));
    int artifacts = 0; // includes the artifacts that the hero wears
    for (const Ref<ArtifactData>& artifact : player->Army->Artifacts)
        artifacts += artifact->Count;
    EXPECT_EQ(reward.Reward.RewardAmount, PointsForPlace.at(reward.PlayerPlacement - 1) + artifacts)
        << "Each artifact becomes another point.";

    reward.FinishTournament();
    EXPECT_EQ(quest->Count, 1);
    application.Tournament.Handler.FinishTournament(player->CurrentTournament());
    EXPECT_FALSE(player->IsInTournament());
    EXPECT_EQ(player->NumberOfTournamentsPlayed(), 1);
    EXPECT_EQ(player->LastTournamentPlacement, reward.PlayerPlacement);
}

TEST_F(TournamentTest, InterruptedBattleIsRepeatedExactly)
{
    FindOpponents();
    TournamentStateModel board = OpenBoard();
    const auto interrupted = StartBattle(board);
    Step();
    // The game is interrupted before it has saved this currency.
    application.Banker.GiveCurrency({application.Catalogs.CurrenciesCatalog->softCurrency, 5});

    const Plinthor::Preferences preferences(platform.preferences.Open("game"));
    const Ref<PlayerUserData> loaded = application.Players.GetPlayer(player, application.Catalogs, preferences);
    SetPlayerData(*loaded, application.Catalogs);
    user.SetCurrentPlayer(loaded);
    TournamentStateModel resumed = OpenBoard();
    EXPECT_TRUE(resumed.ShouldAutoStartBattle());
    const auto again = StartBattle(resumed);
    again->Created = interrupted->Created; // Only the date may differ.
    EXPECT_EQ(Simulation::ReplayStorage::ToJson(*again), Simulation::ReplayStorage::ToJson(*interrupted));
}

TEST_F(TournamentTest, StoredBattleCanBeRepeated)
{
    const auto stored =
        Simulation::MakeMixedBattle(AuthoredSpecifications(), /*number=*/1, {.BoardId = "ForestArena", .ArmySize = 10});
    StartReplayTournament(application, *player, stored);

    TournamentStateModel board = OpenBoard();
    board.SetPlayerArmyIfNeeded();
    const auto replay = StartBattle(board);
    const auto expected = CreateReplay({
        .TeamA = *ToArmyData(*stored->TeamA),
        .TeamB = *ToArmyData(*stored->TeamB),
        .ArenaId = stored->BoardId,
        .RandomSeed = stored->SimulationInfo->RandomSeed,
    });
    expected->Created = replay->Created; // Only the date may differ.
    EXPECT_EQ(Simulation::ReplayStorage::ToJson(*replay), Simulation::ReplayStorage::ToJson(*expected));
}

TEST_F(TournamentTest, StoredBattleWithoutAHeroIsRefused)
{
    const auto stored = Simulation::MakeMixedBattle(AuthoredSpecifications(), /*number=*/1);
    stored->TeamB->Hero = {};
    EXPECT_THROW(CheckReplay(application, stored), ArgumentException);
}

TEST_F(TournamentTest, GauntletOpponentsComeOneAfterAnother)
{
    player->SelectedTournamentTypeId = "gauntlet";
    FindOpponents();
    TournamentLeaderboardBaseModel leaderboard(application, player);
    int beaten = 0;
    do
    {
        EXPECT_EQ(Tournament().NumberOfCurrentRound, beaten + 1) << "A lost battle is repeated.";
        EXPECT_EQ(Tournament().CurrentOpponent, Tournament().Opponents[static_cast<size_t>(beaten)]);
        PlayBattle();
        beaten += player->WonLastBattle();
        if (leaderboard.Continue() == TournamentLeaderboardNextState::BattleReward)
            ChooseReward();
    } while (!leaderboard.IsTournamentFinished());
    EXPECT_GT(beaten, 0) << "The test has seen only one opponent.";
    EXPECT_TRUE(player->IsEliminated() || beaten == 10) << "A gauntlet has ten opponents.";
}

TEST_F(TournamentTest, RankedOpponentsAlsoFightEachOther)
{
    player->SelectedTournamentTypeId = "classicRanked";
    FindOpponents();
    const std::string ownOpponent = Tournament().CurrentOpponent->Id;
    PlayBattle();
    int losers = 0; // without the player's opponent
    for (const Ref<TournamentOpponentData>& opponent : Tournament().Opponents)
    {
        EXPECT_EQ(opponent->NumberOfLastPlayedBattle, 1);
        const bool hasLostHealth = GetHeroForRound(*opponent, /*round=*/2)->HealthRatio < 1;
        losers += opponent->Id != ownOpponent && hasLostHealth;
    }
    EXPECT_EQ(losers, 3) << "The other six opponents fight three battles.";
}

TEST_F(TournamentTest, BothSidesMayFightWithTheSameArmy)
{
    player->SelectedTournamentTypeId = "gauntletSingleOpponent";
    FindOpponents();
    const ArmyData& enemy = *Tournament().CurrentOpponent->Battles[0]->Army;
    EXPECT_TRUE(DoArmyContainSameChampionsAs(*player->Army, enemy));
    EXPECT_EQ(player->Army->Hero->Id, enemy.Hero->Id);

    TournamentStateModel board = OpenBoard();
    board.SetPlayerArmyIfNeeded();
    EXPECT_TRUE(board.CanGoToBattle());

    // A chest may give this champion to the player at level 1. The lent army must stay the same.
    SetChampionLevel(*player, player->Army->Champions[0]->Id, 1);
    EXPECT_TRUE(DoArmyContainSameChampionsAs(*player->Army, enemy));
}

TEST_F(TournamentTest, PlayersHaveEnoughChampionsForTheirArmy)
{
    const Config::PrologueConfig& prologue = application.Configurations.PrologueConfig;
    size_t champions = prologue.prologStages.back()->hintFormation.size(); // the champions that the prologue gives
    for (const auto& league : application.Configurations.Get(&CdnItemConfigs::LeagueIntermediateMilestonesList))
        for (const auto& reward : league->IntermediateRewards)
        {
            champions += reward->Reward->Type == BackendConfigs::BackendRewardType::Champion;
            const bool isNewArmySize = reward->Reward->Id.starts_with("army-size-");
            if (isNewArmySize)
                EXPECT_GE(champions, static_cast<size_t>(reward->Amount))
                    << "at " << reward->ProgressionAmount << " points";
        }
}

TEST_F(TournamentTest, StageBoostsBothArmies)
{
    const auto changed = application.Configurations.PrologueConfig.prologStages.front()->ToBackendSchema();
    changed->PlayerStatsAdjustments->AttackBoost = 0.5f;
    const Config::BattleStageConfig& stage = ReceiveStage(changed);

    StartPrologueAt(stage);
    TournamentStateModel board = OpenBoard();
    PlaceChampions(board);
    board.AdjustArmiesToStage();
    EXPECT_FLOAT_EQ(board.Enemy.Army->Champions[0]->StatisticAdjustments->Health.value(),
        1 + stage.opponentStatsAdjustments.healthBoost);
    EXPECT_FLOAT_EQ(board.Player.Army->Champions[0]->StatisticAdjustments->Attack.value(), 1 + 0.5f);
    EXPECT_FALSE(player->Army->Champions[0]->StatisticAdjustments->Attack)
        << "Otherwise, the champion would keep the boost after the battle.";
}

TEST_F(TournamentTest, UnknownOpponentDoesNotShiftTheBoostsOfOthers)
{
    const auto changed = application.Configurations.PrologueConfig.prologStages.back()->ToBackendSchema();
    changed->ChampionsList[0]->ChampionPlaced->ChampionId = "FromALaterVersion";
    changed->ChampionsList[1]->StatsAdjustments->HealthBoost = 0.5f;
    const Config::BattleStageConfig& stage = ReceiveStage(changed);

    StartPrologueAt(stage);
    TournamentStateModel board = OpenBoard();
    board.AdjustArmiesToStage();
    const auto& champions = board.Enemy.Army->Champions; // without the unknown champion
    ASSERT_EQ(champions.size(), changed->ChampionsList.size() - 1);
    const float usual = 1 + stage.opponentStatsAdjustments.healthBoost;
    EXPECT_FLOAT_EQ(champions[0]->StatisticAdjustments->Health.value(), usual + 0.5f);
    EXPECT_FLOAT_EQ(champions[1]->StatisticAdjustments->Health.value(), usual);
}

TEST_F(TournamentTest, PrologueContinuesAfterEachWonStage)
{
    const auto& stages = application.Configurations.PrologueConfig.prologStages;
    player->Onboarding->CurrentPrologueStep = 0;
    StartPrologueAt(*stages[0]);

    const auto finishBattle = [&](bool isWon)
    {
        const TournamentStateModel board = OpenBoard();
        EXPECT_EQ(board.GetSimulationRandomSeed(), Need(board.GetStageConfig()).randomSeed);
        BattleOverStateModel battleOver(application, player,
            {.Player = board.Player, .Enemy = board.Enemy, .BattleOverData = {.PlayerWon = isWon}});
        Wait(battleOver.FinishTournamentRoundAsync());
        return battleOver.GetNextState();
    };
    EXPECT_EQ(finishBattle(/*isWon=*/false), BattleOverNextState::Tournament);
    EXPECT_EQ(Tournament().StageId, stages[0]->id) << "A lost stage is repeated.";
    EXPECT_EQ(player->Onboarding->PrologueStageAttempt, 1);

    for (size_t next = 1; next < stages.size(); next++)
    {
        EXPECT_EQ(finishBattle(/*isWon=*/true), BattleOverNextState::Tournament);
        EXPECT_EQ(Tournament().StageId, stages[next]->id);
    }

    int saves = 0;
    Step();
    files.onWritten = [&](const auto&, std::string_view path) { saves += path == "Preferences/PlayerPrefs.json"; };
    EXPECT_EQ(finishBattle(/*isWon=*/true), BattleOverNextState::FinishTournament);
    EXPECT_EQ(Tournament().Step, TournamentStep::Finish);
    Step();
    EXPECT_EQ(saves, 1) << "If the game ended between two saves, the stage could be won twice.";
}

// After a round, the player chooses one of three artifacts, or rerolls them for gems.
struct RewardChoiceTest : TournamentTest
{
    RewardChoiceTest()
    {
        FindOpponents();
        Tournament().NumberOfCurrentRound = 2;
    }

    // After a restart of the game, the choice also opens again.
    BattleRewardStateModel OpenChoice() { return BattleRewardStateModel(application, player, config); }

    static std::set<std::string> ArtifactsOf(const BattleRewardStateModel& choice)
    {
        std::set<std::string> ids;
        for (const auto& reward : choice.GetRewards())
            ids.insert(dynamic_cast<const ArtifactBattleReward&>(*reward).ArtifactCatalogEntry->id);
        return ids;
    }

    // The next draw gives only this artifact.
    static void LockReward(const std::string& id) { LockedRewardData::Rewards = {{id, BattleRewardType::Artifact, 1}}; }

    const Config::BattleRewardStateConfig& config = ConfigOf<Config::BattleRewardStateConfig>("BattleRewardState");
    int& gems = player->Currencies.At(config.currencyForReRoll->id)->Balance;
};

TEST_F(RewardChoiceTest, RestartKeepsTheRewards)
{
    const BattleRewardStateModel choice = OpenChoice();
    EXPECT_EQ(ArtifactsOf(choice).size(), 3u) << "Each artifact is offered only once.";
    Step();
    EXPECT_NE(application.Players.GetLiteral()->find(std::to_string(*Tournament().RoundRewardsSeed)), std::string::npos)
        << "Otherwise, a restart would draw other rewards.";
    EXPECT_EQ(ArtifactsOf(OpenChoice()), ArtifactsOf(choice));
}

TEST_F(RewardChoiceTest, EachRerollDoublesThePrice)
{
    gems = 5 + 10 + 1;
    BattleRewardStateModel choice = OpenChoice();
    EXPECT_EQ(choice.GetReRollPrice(), 5);
    EXPECT_TRUE(choice.TryReRollRewards());
    EXPECT_EQ(choice.GetReRollPrice(), 10);
    EXPECT_TRUE(choice.TryReRollRewards());
    EXPECT_EQ(choice.GetReRollPrice(), 20);
    EXPECT_FALSE(choice.TryReRollRewards());
    EXPECT_EQ(gems, 1);

    choice.ClaimReward(choice.GetRewards().front()->RewardGuid, {});
    EXPECT_EQ(OpenChoice().GetReRollPrice(), 5) << "The next choice starts with the lowest price.";
}

TEST_F(RewardChoiceTest, RerolledRewardsStayAfterARestart)
{
    gems = 5 + 10;
    BattleRewardStateModel choice = OpenChoice();
    for (int reroll = 0; reroll < 2; ++reroll)
    {
        std::set<std::string> seen = ArtifactsOf(choice);
        EXPECT_TRUE(choice.TryReRollRewards());
        seen.merge(ArtifactsOf(choice));
        EXPECT_EQ(seen.size(), 3 + 3u) << "No reward comes back at once.";
    }

    const BattleRewardStateModel afterRestart = OpenChoice();
    EXPECT_EQ(ArtifactsOf(afterRestart), ArtifactsOf(choice));
    EXPECT_EQ(afterRestart.GetReRollPrice(), 20);
}

TEST_F(RewardChoiceTest, ArtifactMakesTheFirstRerollFree)
{
    AddArtifact(player->Army->Artifacts, application.Configurations.SpecialArtifactsConfig().freeRewardReRoll->id, 1);
    gems = 0;
    BattleRewardStateModel choice = OpenChoice();
    EXPECT_TRUE(choice.TryReRollRewards());
    EXPECT_EQ(choice.GetReRollPrice(), 5);

    // If another army replaces this one, the artifact is gone. The premium pass alone gives no free reroll.
    player->Army->Artifacts.Clear();
    player->BattlePass = New<BattlePassData>();
    player->BattlePass->HasPremium = true;
    EXPECT_EQ(OpenChoice().GetReRollPrice(), 10) << "Now the first reroll counts as paid.";
}

TEST_F(RewardChoiceTest, DevelopersCanLockTheReward)
{
    LockReward("LuckyCoin");
    EXPECT_EQ(ArtifactsOf(OpenChoice()), std::set<std::string>{"LuckyCoin"});

    gems = 5;
    BattleRewardStateModel choice = OpenChoice();
    const std::string offered = *ArtifactsOf(choice).begin();
    LockReward(offered);
    EXPECT_TRUE(choice.TryReRollRewards());
    EXPECT_EQ(ArtifactsOf(choice), std::set{offered}) << "A locked reward may come back at once.";
}

TEST_F(TournamentTest, ChampionRewardBecomesGoldAtTheHighestLevel)
{
    for (const auto* champion : application.Catalogs.ChampionsCatalog->entries)
        SetChampionLevel(*player, champion->id, 99);
    FindOpponents();
    Tournament().NumberOfCurrentRound = 4; // The player now receives the reward for round 3: champions.
    const std::string& gold = application.Catalogs.CurrenciesCatalog->softCurrency->id;
    const int before = GetCurrencyBalance(*player, gold);
    ChooseReward();
    EXPECT_GT(GetCurrencyBalance(*player, gold), before);
}

TEST_F(TournamentTest, TiredChampionsNeedARewardToFightAgain)
{
    FindOpponents();
    Tournament().Parameters->UseChampionsStamina = true;
    for (const auto* champion : application.Catalogs.ChampionsCatalog->entries)
    {
        const auto stamina = New<CharacterStaminaData>();
        stamina->Current = stamina->Max = 1;
        Tournament().ChampionsStamina.Add(champion->id, stamina);
    }

    PlayBattle();
    for (const auto& [id, stamina] : Tournament().ChampionsStamina)
    {
        const bool hasFought = player->Army->ContainsChampion(id);
        EXPECT_EQ(stamina->Current, hasFought ? 0 : 1) << id;
        stamina->Current = 0; // Now all champions are tired.
    }

    TournamentStateModel board = OpenBoard();
    board.PrepareArmies();
    EXPECT_TRUE(player->Army->Champions.empty());
    EXPECT_FALSE(board.CanPlaceAnotherChampion());
    ChooseReward();
    EXPECT_TRUE(board.CanPlaceAnotherChampion());
}

TEST_F(TournamentTest, DeveloperSwitchUnlocksAllLeaguesForNewPlayers)
{
    Config::GameConfig switches;
    Config::StartupStateConfig authored = AuthoredGame();
    authored.gameConfig = &switches;
    ApplicationContext developers(authored, user, application.EventsDispatcher);
    const size_t all = application.Catalogs.LeaguesCatalog->entries.size();

    const struct
    {
        const char* name;
        bool unlockAll;
        int tournamentsPlayed;
        size_t leagues;
    } cases[] = {
        {"switched off", false, 0, 1},
        {"not a new player", true, 2, 1},
        {"a new player", true, 1, all},
    };
    const Config::HomeStateConfig config;
    player->League->UnlockedLeagues = {player->League->ActiveLeagueId};
    for (const auto& [name, unlockAll, tournamentsPlayed, leagues] : cases)
    {
        switches.unlockAll = unlockAll;
        player->SetNumberOfTournamentsPlayed(tournamentsPlayed);
        const HomeStateModel home(user, developers, config);
        EXPECT_EQ(player->League->UnlockedLeagues.size(), leagues) << name;
    }
    EXPECT_EQ(GetPrestigePoints(*player, application.Catalogs), player->League->LeagueStartPrestigePoints + 1)
        << "The player has just reached the last league.";
}

TEST_F(TournamentTest, InnerTournamentHasItsOwnArmy)
{
    FindOpponents();
    const Ref<TournamentData> outer = player->CurrentTournament();
    TournamentStateModel board = OpenBoard();
    StartBattle(board);
    const std::string placed = player->Army->Champions[0]->Id;

    const auto inner = CreateTournamentParameters(
        {.TournamentTypeId = "singleBattle", .ArmySizeLimit = 4, .UseCustomCollection = true, .HeroLevelOverride = 9},
        *player, application.Catalogs);
    application.Tournament.Handler.CreateAndSetTournament(outer->Opponents, inner);
    application.Tournament.Handler.StartTournament(*application.Tournament.ConfigurationProvider.GetCurrentConfig());
    EXPECT_EQ(outer->State, TournamentState::Paused);
    EXPECT_TRUE(player->Army->Champions.empty());
    EXPECT_EQ(player->Army->Hero->Level, 9);
    EXPECT_EQ(OpenBoard().ArmySizeLimitModel->GetArmySizeLimit(), 4);

    application.Tournament.Handler.ForfeitTournament(player->CurrentTournament());
    EXPECT_EQ(player->CurrentTournament(), outer);
    EXPECT_TRUE(player->Army->ContainsChampion(placed));
    EXPECT_EQ(player->ArmyDecksRepository->ArmyDecks.size(), 1u) << "The inner army is deleted.";
}

struct ModifierSettings
{
    std::string classOrOrigin{};
    int amount = 0;
    int allowedChampions = 0;
};

Ref<BackendConfigs::TournamentModifierConfig> MakeModifier(const char* id, const ModifierSettings& settings)
{
    const auto modifier = New<BackendConfigs::TournamentModifierConfig>();
    modifier->Id = id;
    modifier->ClassOriginId = settings.classOrOrigin;
    modifier->Amount = settings.amount;
    modifier->AllowedChampions = settings.allowedChampions;
    return modifier;
}

TEST_F(TournamentTest, ModifierIsOfferedForEachClassOrOrigin)
{
    const Config::Catalogs& catalogs = application.Catalogs;
    const size_t classes = catalogs.ClassesCatalog->entries.size();
    const size_t origins = catalogs.OriginsCatalog->entries.size();
    const struct
    {
        const char* id;
        std::vector<std::string> onCooldown;
        size_t expected;
    } cases[] = {
        {"ClassLimit", {}, classes},
        {"ClassLimit", {"ClassLimitKnight"}, classes - 1},
        {"Fervour", {}, classes + origins},
        {"ArmySizeOverride", {}, 1},
    };
    for (const auto& [id, onCooldown, expected] : cases)
    {
        const auto modifier = MakeModifier(id, {.amount = 4, .allowedChampions = 2});
        EXPECT_EQ(GetAllAvailableModifiers({modifier}, onCooldown, *player, catalogs).size(), expected) << id;
    }
}

TEST_F(TournamentTest, InvalidModifiersAreRecognized)
{
    const struct
    {
        const char* name;
        const char* id;
        ModifierSettings settings;
        bool isValid;
    } cases[] = {
        {"one knight", "ClassLimit", {.classOrOrigin = "Knight", .allowedChampions = 1}, true},
        {"a limit of zero", "ClassLimit", {.classOrOrigin = "Knight", .allowedChampions = 0}, false},
        {"a class instead of an origin", "OriginNotAllowed", {.classOrOrigin = "Knight"}, false},
        {"an army without champions", "ArmySizeOverride", {.amount = 0}, false},
    };
    for (const auto& [name, id, settings, isValid] : cases)
        EXPECT_EQ(IsValidModifier(*MakeModifier(id, settings), application.Catalogs), isValid) << name;
}

TEST_F(TournamentTest, ArmySizeModifierSetsTheNumberOfChampions)
{
    const auto modifier = GenerateTournamentModifier(
        *MakeModifier("ArmySizeOverride", {.amount = 4}), *application.Catalogs.TournamentModifiersCatalog);
    EXPECT_EQ(As<ArmySizeLimitOverrideData>(modifier)->NumberOfChampions, 4);
}

}

}
