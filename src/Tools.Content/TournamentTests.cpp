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

    void StartPrologueAt(const Config::BattleStageConfig& stage)
    {
        const auto parameters = New<TournamentParametersData>("prologue", stage.arena->id);
        parameters->TournamentTitleKey = application.Configurations.PrologueConfig.tournamentTitleKey;
        application.Tournament.Handler.CreateAndSetTournament({ToTournamentOpponentData(stage)}, parameters);
        application.Tournament.Handler.StartTournament(
            *application.Tournament.ConfigurationProvider.GetCurrentConfig());
        Tournament().StageId = stage.id;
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
        TournamentStateModel board(user, application, false, false);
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

TEST_F(TournamentTest, ACasualOneIsPlayedToItsReward)
{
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
        ASSERT_LT(battles, 40);
        const LeaderboardModel rows(
            application, player, {.RoundNumber = battles, .BattleNumber = battles, .ShowRoundResults = true});
        EXPECT_EQ(rows.LeaderboardPlayers.size(), 8u);
        for (const LeaderboardPlayerData& row : rows.LeaderboardPlayers)
            if (row.Player.IsCurrentPlayer || row.IsPreviousOpponent)
                EXPECT_EQ(row.IsWinner, Tournament().Battles.back()->Result ==
                                            (row.Player.IsCurrentPlayer ? BattleResult::Won : BattleResult::Lost));
        next = leaderboard.Continue();
        if (next == TournamentLeaderboardNextState::BattleReward)
            ChooseReward();
    }

    EXPECT_GT(battles, 5);

    TournamentRewardStateModel reward(
        application, player, ConfigOf<Config::TournamentRewardStateConfig>("TournamentRewardState"));
    const int forPlace = std::array{20, 14, 10, 7, 4, 2, 1, 0}.at(static_cast<size_t>(reward.PlayerPlacement - 1));
    int artifacts = 0; // includes the artifacts that the hero wears
    for (const Ref<ArtifactData>& artifact : player->Army->Artifacts)
        artifacts += artifact->Count;
    EXPECT_EQ(reward.Reward.RewardAmount, forPlace + artifacts);

    reward.FinishTournament();
    EXPECT_EQ(quest->Count, 1);
    application.Tournament.Handler.FinishTournament(player->CurrentTournament());
    EXPECT_FALSE(player->IsInTournament());
    EXPECT_EQ(player->NumberOfTournamentsPlayed(), 1);
    EXPECT_EQ(player->LastTournamentPlacement, reward.PlayerPlacement);
}

TEST_F(TournamentTest, ABattleThatWasInterruptedIsFoughtAgainAsItWas)
{
    FindOpponents();
    TournamentStateModel board(user, application, false, false);
    const auto interrupted = StartBattle(board);
    Step();
    // The game is interrupted before it has saved this currency.
    application.Banker.GiveCurrency({application.Catalogs.CurrenciesCatalog->softCurrency, 5});

    const Plinthor::Preferences preferences(platform.preferences.Open("game"));
    const Ref<PlayerUserData> loaded = application.Players.GetPlayer(player, application.Catalogs, preferences);
    SetPlayerData(*loaded, application.Catalogs);
    user.SetCurrentPlayer(loaded);
    TournamentStateModel resumed(user, application, false, false);
    EXPECT_TRUE(resumed.ShouldAutoStartBattle());
    const auto again = StartBattle(resumed);
    again->Created = interrupted->Created;
    EXPECT_EQ(Simulation::ReplayStorage::ToJson(*again), Simulation::ReplayStorage::ToJson(*interrupted));
}

TEST_F(TournamentTest, AStoredBattleStandsOnTheBoardAgain)
{
    const auto stored =
        Simulation::MakeMixedBattle(AuthoredSpecifications(), 1, {.BoardId = "ForestArena", .ArmySize = 10});
    StartReplayTournament(application, *player, stored);

    TournamentStateModel board(user, application, false, false);
    board.SetPlayerArmyIfNeeded();
    const auto replay = StartBattle(board);
    const auto expected = CreateReplay({
        .TeamA = *ToArmyData(*stored->TeamA),
        .TeamB = *ToArmyData(*stored->TeamB),
        .ArenaId = stored->BoardId,
        .RandomSeed = stored->SimulationInfo->RandomSeed,
    });
    expected->Created = replay->Created;
    EXPECT_EQ(Simulation::ReplayStorage::ToJson(*replay), Simulation::ReplayStorage::ToJson(*expected));
}

TEST_F(TournamentTest, AStoredBattleWithoutAHeroIsRefused)
{
    const auto stored = Simulation::MakeMixedBattle(AuthoredSpecifications(), 1);
    stored->TeamB->Hero = {};
    EXPECT_THROW(CheckReplay(application, stored), ArgumentException);
}

TEST_F(TournamentTest, InAGauntletOneOpponentFollowsTheOther)
{
    player->SelectedTournamentTypeId = "gauntlet";
    FindOpponents();
    TournamentLeaderboardBaseModel leaderboard(application, player);
    int beaten = 0;
    do
    {
        EXPECT_EQ(Tournament().NumberOfCurrentRound, beaten + 1) << "a lost battle is repeated";
        EXPECT_EQ(Tournament().CurrentOpponent, Tournament().Opponents[static_cast<size_t>(beaten)]);
        PlayBattle();
        beaten += player->WonLastBattle();
        if (leaderboard.Continue() == TournamentLeaderboardNextState::BattleReward)
            ChooseReward();
    } while (!leaderboard.IsTournamentFinished());
    EXPECT_GT(beaten, 0);
    EXPECT_TRUE(player->IsEliminated() || beaten == 10);
}

TEST_F(TournamentTest, RankedOpponentsFightRealBattlesMeanwhile)
{
    player->SelectedTournamentTypeId = "classicRanked";
    FindOpponents();
    const std::string ownOpponent = Tournament().CurrentOpponent->Id;
    PlayBattle();
    int losers = 0;
    for (const Ref<TournamentOpponentData>& opponent : Tournament().Opponents)
    {
        EXPECT_EQ(opponent->NumberOfLastPlayedBattle, 1);
        losers += opponent->Id != ownOpponent && GetHeroForRound(*opponent, 2)->HealthRatio < 1;
    }
    EXPECT_EQ(losers, 3);
}

TEST_F(TournamentTest, SomeAreFoughtWithTheOpponentsOwnArmy)
{
    player->SelectedTournamentTypeId = "gauntletSingleOpponent";
    FindOpponents();
    const ArmyData& enemy = *Tournament().CurrentOpponent->Battles[0]->Army;
    EXPECT_TRUE(DoArmyContainSameChampionsAs(*player->Army, enemy));
    EXPECT_EQ(player->Army->Hero->Id, enemy.Hero->Id);

    TournamentStateModel board(user, application, false, false);
    board.SetPlayerArmyIfNeeded();
    EXPECT_TRUE(board.CanGoToBattle());

    // A chest may give this champion to the player at level 1. The lent army must stay the same.
    SetChampionLevel(*player, player->Army->Champions[0]->Id, 1);
    EXPECT_TRUE(DoArmyContainSameChampionsAs(*player->Army, enemy));
}

TEST_F(TournamentTest, NobodyHasTooFewChampionsForAFullArmy)
{
    const Config::PrologueConfig& prologue = application.Configurations.PrologueConfig;
    size_t champions = prologue.prologStages.back()->hintFormation.size();
    for (const auto& league : application.Configurations.Get(&CdnItemConfigs::LeagueIntermediateMilestonesList))
        for (const auto& reward : league->IntermediateRewards)
        {
            champions += reward->Reward->Type == BackendConfigs::BackendRewardType::Champion;
            if (reward->Reward->Id.starts_with("army-size-"))
                EXPECT_GE(champions, static_cast<size_t>(reward->Amount)) << "at " << reward->ProgressionAmount;
        }
}

TEST_F(TournamentTest, AStagesBoostsStayWithTheirChampionsWhenTheServerNamesAnUnknownOne)
{
    constexpr int Stage = 4;
    const Config::PrologueConfig& prologue = application.Configurations.PrologueConfig;
    const auto changed = prologue.prologStages[Stage]->ToBackendSchema();
    changed->ChampionsList[0]->ChampionPlaced->ChampionId = "FromALaterVersion";
    changed->ChampionsList[1]->StatsAdjustments->HealthBoost = 0.5f;
    changed->PlayerStatsAdjustments->AttackBoost = 0.5f;
    const auto tables = New<CdnItemConfigs>();
    tables->PrologueConfig = New<BackendConfigs::PrologueBackendConfig>();
    tables->PrologueConfig->StagesList.Add(changed);
    application.Configurations.ApplyCdnItemConfigs(tables);

    StartPrologueAt(*prologue.prologStages[Stage]);
    TournamentStateModel board(user, application, false, false);
    PlaceChampions(board);
    board.AdjustArmiesToStage();
    EXPECT_FLOAT_EQ(board.Player.Army->Champions[0]->StatisticAdjustments->Attack.value(), 1.5f);
    EXPECT_FALSE(player->Army->Champions[0]->StatisticAdjustments->Attack)
        << "Otherwise, the champion would keep the boost.";
    const auto& champions = board.Enemy.Army->Champions;
    ASSERT_EQ(champions.size(), changed->ChampionsList.size() - 1);
    const float usual = 1 + prologue.prologStages[Stage]->opponentStatsAdjustments.healthBoost;
    EXPECT_FLOAT_EQ(champions[0]->StatisticAdjustments->Health.value(), usual + 0.5f);
    EXPECT_FLOAT_EQ(champions[1]->StatisticAdjustments->Health.value(), usual);
}

TEST_F(TournamentTest, ThePrologueLeadsFromStageToStage)
{
    const Config::PrologueConfig& prologue = application.Configurations.PrologueConfig;
    player->Onboarding->CurrentPrologueStep = 0;
    const Config::BattleStageConfig& firstStage = *prologue.prologStages[0];
    StartPrologueAt(firstStage);

    TournamentStateModel firstBoard(user, application, false, false);
    firstBoard.AdjustArmiesToStage();
    EXPECT_FLOAT_EQ(firstBoard.Enemy.Army->Champions[0]->StatisticAdjustments->Health.value(),
        1 + firstStage.opponentStatsAdjustments.healthBoost);

    const auto finishBattle = [&](bool isWon)
    {
        const TournamentStateModel board(user, application, false, false);
        EXPECT_EQ(board.GetSimulationRandomSeed(), Need(board.GetStageConfig()).randomSeed);
        BattleOverStateModel battleOver(application, player,
            {.Player = board.Player, .Enemy = board.Enemy, .BattleOverData = {.PlayerWon = isWon}});
        Wait(battleOver.FinishTournamentRoundAsync());
        return battleOver.GetNextState();
    };
    EXPECT_EQ(finishBattle(false), BattleOverNextState::Tournament);
    EXPECT_EQ(Tournament().StageId, firstStage.id) << "a lost stage is repeated";
    EXPECT_EQ(player->Onboarding->PrologueStageAttempt, 1);
    for (size_t stage = 1; stage < prologue.prologStages.size(); stage++)
    {
        EXPECT_EQ(finishBattle(true), BattleOverNextState::Tournament);
        EXPECT_EQ(Tournament().StageId, prologue.prologStages[stage]->id);
    }
    int saves = 0;
    Step();
    files.onWritten = [&](const auto&, std::string_view path) { saves += path == "Preferences/PlayerPrefs.json"; };
    EXPECT_EQ(finishBattle(true), BattleOverNextState::FinishTournament);
    EXPECT_EQ(Tournament().Step, TournamentStep::Finish);
    Step();
    EXPECT_EQ(saves, 1) << "If the game ended between two saves, the stage could be won twice.";
}

TEST_F(TournamentTest, OtherRewardsCostMoreEachTimeAndStayUntilOneIsChosen)
{
    FindOpponents();
    Tournament().NumberOfCurrentRound = 2;
    const auto& config = ConfigOf<Config::BattleRewardStateConfig>("BattleRewardState");
    const auto idsOf = [](const BattleRewardStateModel& model)
    {
        std::set<std::string> ids;
        for (const auto& reward : model.GetRewards())
            ids.insert(dynamic_cast<const ArtifactBattleReward&>(*reward).ArtifactCatalogEntry->id);
        return ids;
    };
    BattleRewardStateModel model(application, player, config);
    EXPECT_EQ(idsOf(model).size(), 3u) << "Each artifact is offered only once.";
    Step();
    EXPECT_NE(application.Players.GetLiteral()->find(std::to_string(*Tournament().RoundRewardsSeed)), std::string::npos)
        << "Otherwise, a restart would draw other rewards.";
    EXPECT_EQ(idsOf(BattleRewardStateModel(application, player, config)), idsOf(model));

    player->Currencies.At(config.currencyForReRoll->id)->Balance = 16;
    std::set<std::string> seen = idsOf(model);
    EXPECT_TRUE(model.TryReRollRewards());
    seen.merge(idsOf(model));
    EXPECT_EQ(seen.size(), 6u) << "The rewards of the last offer do not come back.";
    EXPECT_TRUE(model.TryReRollRewards());
    EXPECT_FALSE(model.TryReRollRewards()) << "5 and 10 are paid, and the next one costs 20.";
    EXPECT_EQ(GetCurrencyBalance(*player, config.currencyForReRoll->id), 1);
    BattleRewardStateModel afterRestart(application, player, config);
    EXPECT_EQ(idsOf(afterRestart), idsOf(model)) << "These rewards are paid for, so a restart keeps them.";
    EXPECT_EQ(afterRestart.GetReRollPrice(), 20);
    LockedRewardData::Rewards = {{"LuckyCoin", BattleRewardType::Artifact, 1}};
    EXPECT_EQ(idsOf(BattleRewardStateModel(application, player, config)), std::set<std::string>{"LuckyCoin"})
        << "A developer has locked it.";

    afterRestart.ClaimReward(afterRestart.GetRewards().front()->RewardGuid, {});
    AddArtifact(player->Army->Artifacts, application.Configurations.SpecialArtifactsConfig().freeRewardReRoll->id, 1);
    BattleRewardStateModel withArtifact(application, player, config);
    const std::string offered = *idsOf(withArtifact).begin();
    LockedRewardData::Rewards = {{offered, BattleRewardType::Artifact, 1}};
    EXPECT_TRUE(withArtifact.TryReRollRewards()) << "With this artifact, the first new draw is free.";
    EXPECT_EQ(idsOf(withArtifact), std::set{offered}) << "A developer has chosen it, although it was just offered.";
    EXPECT_EQ(withArtifact.GetReRollPrice(), 5);

    // If another army replaces this one, the artifact is gone. Then even the premium pass gives no free draw.
    player->Army->Artifacts.Clear();
    player->BattlePass = New<BattlePassData>();
    player->BattlePass->HasPremium = true;
    EXPECT_EQ(BattleRewardStateModel(application, player, config).GetReRollPrice(), 10)
        << "Without the artifact, no new draw is free.";
}

TEST_F(TournamentTest, AChampionWhoNeedsNoCardsBringsCoins)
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

TEST_F(TournamentTest, WhoeverFightsGetsTiredUntilARewardWakesSomebody)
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
        EXPECT_EQ(std::exchange(stamina->Current, 0), player->Army->ContainsChampion(id) ? 0 : 1) << id;

    TournamentStateModel board(user, application, false, false);
    board.PrepareArmies();
    EXPECT_TRUE(player->Army->Champions.empty());
    EXPECT_FALSE(board.CanPlaceAnotherChampion());
    ChooseReward();
    EXPECT_TRUE(board.CanPlaceAnotherChampion());
}

TEST_F(TournamentTest, ADevelopersSwitchUnlocksAllLeaguesForANewPlayer)
{
    Config::GameConfig switches;
    Config::StartupStateConfig authored = AuthoredGame();
    authored.gameConfig = &switches;
    ApplicationContext developers(authored, user, application.EventsDispatcher);
    const size_t all = application.Catalogs.LeaguesCatalog->entries.size();

    const std::tuple<const char*, bool, int, size_t> cases[] = {
        {"switched off", false, 0, 1},
        {"not new any more", true, 2, 1},
        {"a new player", true, 1, all},
    };
    const Config::HomeStateConfig config;
    player->League->UnlockedLeagues = {player->League->ActiveLeagueId};
    for (const auto& [name, unlockAll, tournamentsPlayed, expected] : cases)
    {
        switches.unlockAll = unlockAll;
        player->SetNumberOfTournamentsPlayed(tournamentsPlayed);
        const HomeStateModel home(user, developers, config);
        EXPECT_EQ(player->League->UnlockedLeagues.size(), expected) << name;
    }
    EXPECT_EQ(GetPrestigePoints(*player, application.Catalogs), player->League->LeagueStartPrestigePoints + 1);
}

TEST_F(TournamentTest, ATournamentInsideAnotherHasItsOwnArmy)
{
    FindOpponents();
    const Ref<TournamentData> outer = player->CurrentTournament();
    TournamentStateModel board(user, application, false, false);
    StartBattle(board);
    const std::string placed = player->Army->Champions[0]->Id;

    const auto lent = CreateTournamentParameters(
        {.TournamentTypeId = "singleBattle", .ArmySizeLimit = 4, .UseCustomCollection = true, .HeroLevelOverride = 9},
        *player, application.Catalogs);
    application.Tournament.Handler.CreateAndSetTournament(outer->Opponents, lent);
    application.Tournament.Handler.StartTournament(*application.Tournament.ConfigurationProvider.GetCurrentConfig());
    EXPECT_EQ(outer->State, TournamentState::Paused);
    EXPECT_TRUE(player->Army->Champions.empty());
    EXPECT_EQ(player->Army->Hero->Level, 9);
    EXPECT_EQ(TournamentStateModel(user, application, false, false).ArmySizeLimitModel->GetArmySizeLimit(), 4);

    application.Tournament.Handler.ForfeitTournament(player->CurrentTournament());
    EXPECT_EQ(player->CurrentTournament(), outer);
    EXPECT_TRUE(player->Army->ContainsChampion(placed));
    EXPECT_EQ(player->ArmyDecksRepository->ArmyDecks.size(), 1u);
}

TEST_F(TournamentTest, ModifierTemplatesStandForWhatThePlayerHas)
{
    const auto make = [](const char* id, const char* classOrOrigin, int amount, int allowedChampions)
    {
        auto config = New<BackendConfigs::TournamentModifierConfig>();
        config->Id = id;
        config->ClassOriginId = classOrOrigin;
        config->Amount = amount;
        config->AllowedChampions = allowedChampions;
        return config;
    };
    const Config::Catalogs& catalogs = application.Catalogs;
    const size_t classes = catalogs.ClassesCatalog->entries.size();
    const size_t origins = catalogs.OriginsCatalog->entries.size();
    const std::string firstClass = catalogs.ClassesCatalog->entries[0]->id;
    const std::tuple<const char*, std::vector<std::string>, size_t> cases[] = {
        {"ClassLimit", {}, classes},
        {"ClassLimit", {"ClassLimit" + firstClass}, classes - 1},
        {"Fervour", {}, classes + origins},
        {"ArmySizeOverride", {}, 1},
    };
    for (const auto& [id, onCooldown, expected] : cases)
        EXPECT_EQ(GetAllAvailableModifiers({make(id, "", 4, 2)}, onCooldown, *player, catalogs).size(), expected) << id;

    EXPECT_TRUE(IsValidModifier(*make("ClassLimit", firstClass.c_str(), 0, 1), catalogs));
    EXPECT_FALSE(IsValidModifier(*make("ClassLimit", firstClass.c_str(), 0, 0), catalogs));
    EXPECT_FALSE(IsValidModifier(*make("OriginNotAllowed", firstClass.c_str(), 0, 0), catalogs)) << "a class";
    EXPECT_FALSE(IsValidModifier(*make("ArmySizeOverride", "", 0, 0), catalogs));
    const auto armySize =
        GenerateTournamentModifier(*make("ArmySizeOverride", "", 4, 0), *catalogs.TournamentModifiersCatalog);
    EXPECT_EQ(As<ArmySizeLimitOverrideData>(armySize)->NumberOfChampions, 4);
}

}

}
