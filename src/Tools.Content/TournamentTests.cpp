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

    // Loads the player from the last save, as the game does after a restart. Later changes are lost.
    void RestartGame()
    {
        const Ref<PlayerUserData> newPlayer = CreatePlayer("Ben", "1.0.0", GetProgressionTables(application));
        const Plinthor::Preferences preferences(platform.preferences.Open("game"));
        player = application.Players.GetPlayer(newPlayer, application.Catalogs, preferences);
        EXPECT_NE(player, newPlayer) << "There is no save.";
        SetPlayerData(*player, application.Catalogs);
        user.SetCurrentPlayer(player);
    }

    // Starts the prologue. The player has already won all stages before this one.
    void StartPrologueAt(const Config::BattleStageConfig& stage)
    {
        player->Onboarding->CurrentPrologueStep = 0;
        player->Onboarding->PrologueStage = application.Configurations.PrologueConfig.GetStageIndex(stage.id);
        const auto parameters = New<TournamentParametersData>("prologue", stage.arena->id);
        parameters->TournamentTitleKey = application.Configurations.PrologueConfig.tournamentTitleKey;
        application.Tournament.Handler.CreateAndSetTournament({ToTournamentOpponentData(stage)}, parameters);
        application.Tournament.Handler.StartTournament(
            *application.Tournament.ConfigurationProvider.GetCurrentConfig());
        Tournament().StageId = stage.id;
    }

    // Ends the battle of the current stage with this result.
    BattleOverNextState FinishStage(bool isWon)
    {
        const TournamentStateModel board = OpenBoard();
        BattleOverStateModel battleOver(application, player,
            {.Player = board.Player, .Enemy = board.Enemy, .BattleOverData = {.PlayerWon = isWon}});
        Wait(battleOver.FinishTournamentRoundAsync());
        return battleOver.GetNextState();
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
        Step(); // Saves the tournament now. A later save would also contain changes that the game does not save itself.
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

    // Expects that the leaderboard marks the winner of the player's last battle.
    void ExpectLastResultOnLeaderboard(int battles)
    {
        const LeaderboardModel leaderboard(
            application, player, {.RoundNumber = battles, .BattleNumber = battles, .ShowRoundResults = true});
        EXPECT_EQ(leaderboard.LeaderboardPlayers.size(), 8u);
        const BattleResult result = Tournament().Battles.back()->Result;
        for (const LeaderboardPlayerData& row : leaderboard.LeaderboardPlayers)
        {
            if (row.Player.IsCurrentPlayer)
                EXPECT_EQ(row.IsWinner, result == BattleResult::Won);
            if (row.IsPreviousOpponent)
                EXPECT_EQ(row.IsWinner, result == BattleResult::Lost);
        }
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

    int CountArtifacts() const // includes the artifacts that the hero wears
    {
        int count = 0;
        for (const Ref<ArtifactData>& artifact : player->Army->Artifacts)
            count += artifact->Count;
        return count;
    }

    // From now on, each battle takes one point of stamina from the champions that fight. Tired champions have none
    // left.
    void SetStaminaOfAllChampions(int stamina) const
    {
        Tournament().Parameters->UseChampionsStamina = true;
        for (const auto* champion : application.Catalogs.ChampionsCatalog->entries)
        {
            const auto data = New<CharacterStaminaData>();
            data->Current = stamina;
            data->Max = 1;
            Tournament().ChampionsStamina[champion->id] = data;
        }
    }
};

TEST_F(TournamentTest, CasualTournamentGivesItsRewardAndCountsOnce)
{
    // The points for places 1 to 8, from content/defaults/Tournaments.json.
    constexpr std::array PointsForPlace = {20, 14, 10, 7, 4, 2, 1, 0};

    const auto quest = New<PlayTournamentGameTaskData>(); // counts the tournaments that the player finishes
    quest->Amount = 9;                                    // more than one, so that the test would see a second count
    player->Quests->DailyQuests = {quest};

    // The player fights until the tournament ends, and chooses rewards between the battles.
    FindOpponents();
    EXPECT_EQ(Tournament().Opponents.size(), 7u);
    TournamentLeaderboardBaseModel leaderboard(application, player);
    int battles = 0;
    for (auto next = TournamentLeaderboardNextState::NextBattle; next != TournamentLeaderboardNextState::TournamentEnd;)
    {
        PlayBattle();
        battles++;
        ASSERT_LT(battles, 40) << "The tournament does not end.";
        ExpectLastResultOnLeaderboard(battles);
        next = leaderboard.Continue();
        if (next == TournamentLeaderboardNextState::BattleReward)
            ChooseReward();
    }
    EXPECT_GT(battles, 5) << "The tournament ends too early.";

    // The reward depends on the player's place.
    TournamentRewardStateModel reward(
        application, player, ConfigOf<Config::TournamentRewardStateConfig>("TournamentRewardState"));
    EXPECT_EQ(reward.Reward.RewardAmount, PointsForPlace.at(reward.PlayerPlacement - 1) + CountArtifacts())
        << "Each artifact becomes another point.";

    // The finished tournament counts for the quest and for the player's statistics.
    reward.FinishTournament();
    application.Tournament.Handler.FinishTournament(player->CurrentTournament());
    EXPECT_FALSE(player->IsInTournament());
    EXPECT_EQ(quest->Count, 1);
    EXPECT_EQ(player->NumberOfTournamentsPlayed(), 1);
    EXPECT_EQ(player->LastTournamentPlacement, reward.PlayerPlacement);
}

TEST_F(TournamentTest, InterruptedBattleIsRepeatedExactly)
{
    FindOpponents();
    TournamentStateModel board = OpenBoard();
    const auto interrupted = StartBattle(board);
    Step(); // saves the game
    RestartGame();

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
}

TEST_F(TournamentTest, LentArmyKeepsItsLevels)
{
    player->SelectedTournamentTypeId = "gauntletSingleOpponent"; // lends the opponent's army to the player
    FindOpponents();
    const ArmyData& enemy = *Tournament().CurrentOpponent->Battles[0]->Army;

    // The player owns the same champion and upgrades it during the tournament.
    const PlacedChampionData& lent = *player->Army->Champions[0];
    SetChampionLevel(*player, lent.Id, lent.Level + 1);
    EXPECT_TRUE(DoArmyContainSameChampionsAs(*player->Army, enemy)) << "The levels are also compared.";
}

TEST_F(TournamentTest, PlayersHaveEnoughChampionsForTheirArmy)
{
    const Config::PrologueConfig& prologue = application.Configurations.PrologueConfig;
    size_t champions = prologue.prologStages.back()->hintFormation.size(); // the champions that the prologue gives
    int newArmySizes = 0;
    for (const auto& league : application.Configurations.Get(&CdnItemConfigs::LeagueIntermediateMilestonesList))
        for (const auto& reward : league->IntermediateRewards)
        {
            if (reward->Reward->Type == BackendConfigs::BackendRewardType::Champion)
                ++champions;
            if (!reward->Reward->Id.starts_with("army-size-"))
                continue;

            ++newArmySizes;
            EXPECT_GE(champions, static_cast<size_t>(reward->Amount))
                << "at " << reward->ProgressionAmount << " points";
        }
    EXPECT_GT(newArmySizes, 0) << "Leagues allow larger armies.";
}

TEST_F(TournamentTest, StageBoostsBothArmies)
{
    const auto stage = application.Configurations.PrologueConfig.prologStages.front()->ToBackendSchema();
    stage->OpponentsStatsAdjustments->HealthBoost = 0.25f;
    stage->PlayerStatsAdjustments->AttackBoost = 0.5f;

    StartPrologueAt(ReceiveStage(stage));
    TournamentStateModel board = OpenBoard();
    PlaceChampions(board);
    board.PrepareBattleArmies();
    EXPECT_FLOAT_EQ(board.Enemy.Army->Champions[0]->StatisticAdjustments->Health.value(), 1.25f);
    EXPECT_FLOAT_EQ(board.Player.Army->Champions[0]->StatisticAdjustments->Attack.value(), 1.5f);
    EXPECT_FALSE(player->Army->Champions[0]->StatisticAdjustments->Attack)
        << "Otherwise, the champion would keep the boost after the battle.";
}

TEST_F(TournamentTest, UnknownOpponentDoesNotShiftTheBoostsOfOthers)
{
    const auto stage = application.Configurations.PrologueConfig.prologStages.back()->ToBackendSchema();
    stage->OpponentsStatsAdjustments->HealthBoost = 0.25f; // for all opponents
    stage->ChampionsList[0]->ChampionPlaced->ChampionId = "FromALaterVersion";
    stage->ChampionsList[1]->StatsAdjustments->HealthBoost = 0.5f; // only for this opponent

    StartPrologueAt(ReceiveStage(stage));
    TournamentStateModel board = OpenBoard();
    board.AdjustArmiesToStage();
    const auto& champions = board.Enemy.Army->Champions; // without the unknown champion
    ASSERT_EQ(champions.size(), stage->ChampionsList.size() - 1);
    EXPECT_FLOAT_EQ(champions[0]->StatisticAdjustments->Health.value(), 1.75f);
    EXPECT_FLOAT_EQ(champions[1]->StatisticAdjustments->Health.value(), 1.25f);
}

TEST_F(TournamentTest, PrologueContinuesAfterEachWonStage)
{
    const auto& stages = application.Configurations.PrologueConfig.prologStages;
    StartPrologueAt(*stages[0]);
    for (size_t next = 1; next < stages.size(); next++)
    {
        EXPECT_EQ(FinishStage(/*isWon=*/true), BattleOverNextState::Tournament);
        EXPECT_EQ(Tournament().StageId, stages[next]->id);
    }
    EXPECT_EQ(FinishStage(/*isWon=*/true), BattleOverNextState::FinishTournament);
    EXPECT_EQ(Tournament().Step, TournamentStep::Finish);
}

TEST_F(TournamentTest, LostStageOfThePrologueIsRepeated)
{
    const auto& stages = application.Configurations.PrologueConfig.prologStages;
    StartPrologueAt(*stages[0]);
    EXPECT_EQ(FinishStage(/*isWon=*/false), BattleOverNextState::Tournament);
    EXPECT_EQ(Tournament().StageId, stages[0]->id);
    EXPECT_EQ(player->Onboarding->PrologueStageAttempt, 1);

    FinishStage(/*isWon=*/true);
    EXPECT_EQ(Tournament().StageId, stages[1]->id);
}

TEST_F(TournamentTest, StageOfThePrologueSetsTheSeedOfItsBattle)
{
    for (const Config::BattleStageConfig* stage : application.Configurations.PrologueConfig.prologStages)
    {
        StartPrologueAt(*stage);
        EXPECT_EQ(OpenBoard().GetSimulationRandomSeed(), stage->randomSeed) << stage->id;
    }
}

// If the game ended between two saves, the player could win the stage twice.
TEST_F(TournamentTest, WonStageOfThePrologueIsSavedOnce)
{
    StartPrologueAt(*application.Configurations.PrologueConfig.prologStages.back());
    Step(); // saves the start of the stage

    int saves = 0;
    files.onWritten = [&](const auto&, std::string_view path) { saves += path == "Preferences/PlayerPrefs.json"; };
    FinishStage(/*isWon=*/true);
    Step();
    EXPECT_EQ(saves, 1);
}

// After a round, the player chooses one of three artifacts, or rerolls them for gems.
struct RewardChoiceTest : TournamentTest
{
    RewardChoiceTest()
    {
        FindOpponents();
        Tournament().NumberOfCurrentRound = 2;
    }

    BattleRewardStateModel OpenChoice() { return BattleRewardStateModel(application, player, config); }

    int Gems() const { return GetCurrencyBalance(*player, config.currencyForReRoll->id); }
    void SetGems(int amount) const { player->Currencies.At(config.currencyForReRoll->id)->SetBalance(amount); }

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
};

TEST_F(RewardChoiceTest, RestartKeepsTheRewards)
{
    const std::set<std::string> offered = ArtifactsOf(OpenChoice());
    EXPECT_EQ(offered.size(), 3u) << "Each artifact is offered only once.";
    Step(); // saves the game
    RestartGame();
    EXPECT_EQ(ArtifactsOf(OpenChoice()), offered);
}

TEST_F(RewardChoiceTest, EachRerollDoublesThePrice)
{
    SetGems(5 + 10 + 1);
    BattleRewardStateModel choice = OpenChoice();
    EXPECT_EQ(choice.GetReRollPrice(), 5);
    EXPECT_TRUE(choice.TryReRollRewards());
    EXPECT_EQ(choice.GetReRollPrice(), 10);
    EXPECT_TRUE(choice.TryReRollRewards());
    EXPECT_EQ(choice.GetReRollPrice(), 20);
    EXPECT_FALSE(choice.TryReRollRewards());
    EXPECT_EQ(Gems(), 1);

    choice.ClaimReward(choice.GetRewards().front()->RewardGuid, {});
    EXPECT_EQ(OpenChoice().GetReRollPrice(), 5) << "The next choice starts with the lowest price.";
}

TEST_F(RewardChoiceTest, RerollReplacesAllRewards)
{
    SetGems(10'000);
    BattleRewardStateModel choice = OpenChoice();
    for (int reroll = 0; reroll < 10; ++reroll) // Without this rule, half of the rerolls would repeat an artifact.
    {
        std::set<std::string> seen = ArtifactsOf(choice);
        EXPECT_TRUE(choice.TryReRollRewards());
        seen.merge(ArtifactsOf(choice));
        EXPECT_EQ(seen.size(), 3 + 3u) << "None of the three artifacts comes back at once.";
    }
}

TEST_F(RewardChoiceTest, RerolledRewardsStayAfterARestart)
{
    SetGems(5 + 10);
    BattleRewardStateModel choice = OpenChoice();
    EXPECT_TRUE(choice.TryReRollRewards());
    EXPECT_TRUE(choice.TryReRollRewards());
    Step(); // saves the game
    RestartGame();

    const BattleRewardStateModel afterRestart = OpenChoice();
    EXPECT_EQ(ArtifactsOf(afterRestart), ArtifactsOf(choice));
    EXPECT_EQ(afterRestart.GetReRollPrice(), 20) << "The price still doubles with each reroll.";
}

TEST_F(RewardChoiceTest, ArtifactMakesTheFirstRerollFree)
{
    AddArtifact(player->Army->Artifacts, application.Configurations.SpecialArtifactsConfig().freeRewardReRoll->id, 1);
    SetGems(0);
    BattleRewardStateModel choice = OpenChoice();
    EXPECT_TRUE(choice.TryReRollRewards());
    EXPECT_EQ(choice.GetReRollPrice(), 5);

    player->Army->Artifacts.Clear(); // Another army may replace this one.
    EXPECT_EQ(OpenChoice().GetReRollPrice(), 10) << "Without the artifact, the first reroll counts as paid.";
}

// The premium pass gives the player an artifact, which makes the first reroll free. Without this artifact, the pass has
// no effect on the price.
TEST_F(RewardChoiceTest, PremiumPassGivesNoFreeRerollWithoutItsArtifact)
{
    player->BattlePass = New<BattlePassData>();
    player->BattlePass->HasPremium = true;
    EXPECT_EQ(OpenChoice().GetReRollPrice(), 5);
}

TEST_F(RewardChoiceTest, DevelopersCanLockTheReward)
{
    LockReward("LuckyCoin");
    EXPECT_EQ(ArtifactsOf(OpenChoice()), std::set<std::string>{"LuckyCoin"});
}

TEST_F(RewardChoiceTest, RerollMayRepeatARewardThatADeveloperLocks)
{
    SetGems(5); // the price of the first reroll
    BattleRewardStateModel choice = OpenChoice();
    const std::string offered = *ArtifactsOf(choice).begin();
    LockReward(offered); // The next draw may give only this artifact.
    EXPECT_TRUE(choice.TryReRollRewards());
    EXPECT_EQ(ArtifactsOf(choice), std::set{offered}) << "Without the lock, a reroll replaces all rewards.";
}

TEST_F(TournamentTest, ChampionRewardBecomesGoldAtTheHighestLevel)
{
    constexpr int AboveTheHighestLevel = 99;
    for (const auto* champion : application.Catalogs.ChampionsCatalog->entries)
        SetChampionLevel(*player, champion->id, AboveTheHighestLevel);
    FindOpponents();
    Tournament().NumberOfCurrentRound = 4; // The player now receives the reward for round 3: champions.
    const std::string& gold = application.Catalogs.CurrenciesCatalog->softCurrency->id;
    const int before = GetCurrencyBalance(*player, gold);
    ChooseReward();
    EXPECT_GT(GetCurrencyBalance(*player, gold), before);
}

TEST_F(TournamentTest, BattleTiresOnlyTheChampionsThatFight)
{
    FindOpponents();
    SetStaminaOfAllChampions(1);
    PlayBattle();
    for (const auto& [id, stamina] : Tournament().ChampionsStamina)
    {
        const bool hasFought = player->Army->ContainsChampion(id);
        EXPECT_EQ(stamina->Current, hasFought ? 0 : 1) << id;
    }
}

TEST_F(TournamentTest, TiredChampionsNeedARewardToFightAgain)
{
    FindOpponents();
    SetStaminaOfAllChampions(1);
    PlayBattle(); // places the champions of the army on the board
    EXPECT_FALSE(player->Army->Champions.empty());

    SetStaminaOfAllChampions(0);
    TournamentStateModel board = OpenBoard();
    board.PrepareArmies();
    EXPECT_TRUE(player->Army->Champions.empty()) << "Tired champions leave the board.";
    EXPECT_FALSE(board.CanPlaceAnotherChampion());

    ChooseReward(); // gives stamina to one champion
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
        size_t unlockedLeagues;
    } cases[] = {
        {"switched off", false, 0, 1},
        {"not a new player", true, 2, 1},
        {"a new player", true, 1, all},
    };
    const Config::HomeStateConfig config;
    player->League->UnlockedLeagues = {player->League->ActiveLeagueId};
    for (const auto& [name, unlockAll, tournamentsPlayed, unlockedLeagues] : cases)
    {
        switches.unlockAll = unlockAll;
        player->SetNumberOfTournamentsPlayed(tournamentsPlayed);
        const HomeStateModel home(user, developers, config);
        EXPECT_EQ(player->League->UnlockedLeagues.size(), unlockedLeagues) << name;
    }
    EXPECT_EQ(GetPrestigePoints(*player, application.Catalogs), player->League->LeagueStartPrestigePoints + 1)
        << "The switch also gives the points for the last league, and one more point.";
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
        const char* name;
        const char* id;
        std::vector<std::string> onCooldown;
        size_t expected;
    } cases[] = {
        {"for each class", "ClassLimit", {}, classes},
        {"not again for knights", "ClassLimit", {"ClassLimitKnight"}, classes - 1},
        {"for each class and each origin", "Fervour", {}, classes + origins},
        {"once for the whole army", "ArmySizeOverride", {}, 1},
    };
    for (const auto& [name, id, onCooldown, expected] : cases)
    {
        const auto modifier = MakeModifier(id, {.amount = 4, .allowedChampions = 2});
        EXPECT_EQ(GetAllAvailableModifiers({modifier}, onCooldown, *player, catalogs).size(), expected) << name;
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
