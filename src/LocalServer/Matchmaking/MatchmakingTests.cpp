#include "LocalServer/Configuration/ConfigurationRoutes.h"
#include "LocalServer/Guilds/GuildRegister.h"
#include "LocalServer/Matchmaking/PostedSnapshots.h"
#include "LocalServer/Social/People.h"
#include "LocalServer/Testing/TournamentGameTest.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Events/EventTemplatesConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/RankedMode/RankedSeasonConfigs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyDecksData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Guilds/GuildsData.h"
#include "Tovrask.Bravadon.Data/Matchmaking/MatchmakingData.h"
#include "Tovrask.Bravadon.Data/Notices/NoticeData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeagueIntermediateMilestonesList.h"
#include "Tovrask.Bravadon.Logic/Matchmaking/MatchmakingRequest.h"
#include "Tovrask.Bravadon.Logic/Matchmaking/MatchmakingStateModel.h"
#include "Tovrask.Bravadon.Logic/Matchmaking/SnapshotValidators.h"
#include "Tovrask.Bravadon.Logic/RankedMode/BackendRankProvider.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankConfigurationHelper.h"
#include "Tovrask.Bravadon.Logic/Snapshots/PlayerSnapshotHandler.h"
#include "Tovrask.Bravadon.Logic/Startup/StartupLoading.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRules.h"
#include "Tovrask.Bravadon.Networking/Schema/BravadonMatchingSchema.h"

#include <gtest/gtest.h>

#include <set>

namespace
{

using namespace Base;
using namespace LocalServer;
using namespace Tovrask::Bravadon;
using namespace Tovrask::Bravadon::Logic;
using namespace Tovrask::Bravadon::Networking;
using Status = MatchmakingResultStatus;

constexpr size_t MostBattlesOfBeginners = 9; // for opponents in casual tournaments of the first league

class MatchmakingTest : public LocalServer::Testing::TournamentGameTest
{
protected:
    // A beginner searches for opponents.
    Ref<BravadonMatchingRequestSchema> NewRequest() const
    {
        return ReadJson<BravadonMatchingRequestSchema>(
            R"({"DebugSchemaVersion": 1, "CatalogVersion": "1", "TournamentMode": "classic", "BoardWidth": 5,
                "BoardHeight": 8, "LeagueId": "EmpireLeague", "Heroes": [{"Id": "EmpireHero", "Level": 1}],
                "Champions": [{"Id": "EmpireKnight", "Level": 4}]})",
            {.memberNames = true});
    }

    Snapshots FindOpponents(const Ref<BravadonMatchingRequestSchema>& request, const std::string& uid = "player")
    {
        ApiClient device(ClientInfo(uid), true);
        return Get(device.PostAsync<BravadonMatchingResponseSchema>(
                       {.Endpoint = GamePath + "v4/snapshot/opponents"}, *request))
            ->Snapshots;
    }
};

TEST_F(MatchmakingTest, SearchSucceedsInEveryLeagueAndMode)
{
    constexpr size_t ClassicOpponents = 7;
    constexpr size_t GauntletOpponents = 10;
    const LeagueIntermediateMilestonesList milestones(application.Configurations);
    for (const auto* league : application.Catalogs.LeaguesCatalog->entries)
    {
        ReachWithUsualLevels(milestones.GetLeaguePrestigeRange(league->id).first + 40);
        for (const std::string type :
            {"classic", "classicRanked", "classicGuild", "gauntlet", "gauntletSingleOpponent"})
        {
            SCOPED_TRACE(league->id + " " + type);
            const std::string hero = player->Army->Hero->Id;
            const MatchmakingResult result = Search(type);
            ASSERT_EQ(result.Status, Status::Completed) << Describe(result.Exception);
            EXPECT_EQ(result.Opponents.size(), type.starts_with("classic") ? ClassicOpponents : GauntletOpponents);
            EXPECT_EQ(result.CasualPostProcessing.has_value(), type == "classic");
            const auto& battles = result.Opponents.back()->Battles;
            EXPECT_FALSE(battles.back()->Army->Artifacts.empty()) << "The last armies of an opponent have artifacts.";
            if (type != "gauntletSingleOpponent" && type != "classicGuild") // These modes have their own army sizes.
                EXPECT_EQ(std::ssize(battles.front()->Army->Champions), GetUnlockedArmySize(*player, application));
            Leave();
            EXPECT_EQ(player->Army->Hero->Id, hero) << "The player must get the own army back.";
        }
    }
}

TEST_F(MatchmakingTest, EveryEventCanBePlayed)
{
    ReachWithUsualLevels(650);
    const auto templates = application.Configurations.Get(&BackendConfigs::CdnItemConfigs::EventTemplatesConfig);
    for (const auto& config : templates->TournamentEventTemplates)
    {
        SCOPED_TRACE(config->Id);
        StartEvent(*config); // throws if there are no opponents
        PlayBattle();
        EXPECT_EQ(player->CurrentTournament()->Battles.size(), 1u);
        Leave();
    }
}

TEST_F(MatchmakingTest, TheRequestSelectsTheArmyOfTheTournament)
{
    const auto config = application.Tournament.ConfigurationProvider.GetConfig("classicRanked", nullptr);
    // Returns the level of the selected hero, and the levels of the selected champions.
    const auto getSelected = [&](const MatchmakingParameters& parameters)
    {
        const auto request = CreateMatchmakingRequest(*player, application, *config, parameters);
        std::string selected;
        for (const auto& hero : request->Heroes)
            selected += hero->Selected ? Format("{0}:", hero->Level) : "";
        for (const auto& champion : request->Champions)
            selected += champion->Selected ? Format(" {0}", champion->Level) : "";
        return selected;
    };

    const auto draft = ReadJson<Data::ArmyCollectionData>(
        R"({"Heroes": [{"Id": "first", "Level": 2}, {"Id": "best", "Level": 3}],
            "Champions": [{"Level": 5}, {"Level": 6}, {"Level": 7}, {"Level": 8}]})",
        {.memberNames = true});
    EXPECT_EQ(getSelected({.CustomArmyCollection = draft}), "2: 5 6 7")
        << "The number of champions is the level of the best hero.";
    EXPECT_EQ(getSelected({.CustomArmyCollection = draft, .CustomArmySizeLimit = 1}), "2: 5");

    player->UnlockedChampionLevels.At("EmpireKnight")->Level = 9;
    EXPECT_EQ(getSelected({.CustomArmySizeLimit = 2, .AllowChampionDuplication = true}), "1: 9 9")
        << "The player may place the best champion twice.";

    EXPECT_EQ(getSelected({.MirrorOpponentFormation = true}), "10: 15 15 15 15 15 15 15 15 15 15")
        << "The player fights with the opponents' armies, so all players send the same army.";
}

TEST_F(MatchmakingTest, TheDeviceCanReplaceTheGuildServer)
{
    struct MockGuild : TournamentSocial
    {
        bool IsLocalMock() const override { return true; }
        void HandleTournamentCrowns(const Data::GuildTournamentCrownsData& won, std::optional<int>) override
        {
            crowns = won.TotalCrowns();
        }
        int crowns = 0;
    };
    const auto guild = std::make_shared<MockGuild>();
    application.Tournament.Social = guild;
    server->trouble = {.isAbsent = true};

    const MatchmakingResult result = Search("classicGuild");
    ASSERT_EQ(result.Opponents.size(), 7u);
    EXPECT_EQ(result.Opponents[6]->GuildId, "6") << "Each opponent is from another guild.";
    for (const auto& opponent : result.Opponents)
    {
        EXPECT_EQ(opponent->Battles[0]->Army->Champions.size(), 10u);
        opponent->Battles[0]->Army->Hero->HealthRatio = 0; // The opponent has lost the tournament.
    }

    player->Army->Hero->HealthRatio = 0.25f;
    const auto config = application.Tournament.ConfigurationProvider.GetCurrentConfig();
    PlayerSnapshotHandler snapshots(player, application, ClientInfo(), *config);
    EXPECT_EQ(Get(snapshots.CreateAndSendSnapshot()), RequestTaskStatus::Completed);
    EXPECT_EQ(guild->crowns, 15 + 2) << "15 for the first place, and 2 for a quarter of the health.";
}

TEST_F(MatchmakingTest, RankedOpponentsHaveASimilarRank)
{
    const auto& ranks = application.Configurations.InitializationConfig->RankConfigurations;
    for (const auto& rank : ranks)
    {
        Get(DebugBackendRankSetter::SetRank(ClientInfo(), rank->RankId));
        const MatchmakingResult result = Search("classicRanked");
        ASSERT_EQ(result.Status, Status::Completed) << Describe(result.Exception);
        for (const auto& opponent : result.Opponents)
            EXPECT_NEAR(RankConfigurationHelper::GetMinTrophyForRank(ranks, opponent->RankId), rank->MinTrophies, 500)
                << rank->RankId;
        Leave();
    }
}

TEST_F(MatchmakingTest, CasualOpponentsAreAsExperiencedAsThePlayer)
{
    const LeagueIntermediateMilestonesList milestones(application.Configurations);
    for (const int prestige : {20, 2500})
    {
        ReachWithUsualLevels(prestige);
        for (const auto& opponent : Search("classic").Opponents)
        {
            const auto profile = server->Feature<People>().ProfileOf(opponent->SocialId)->ProfileData;
            EXPECT_NEAR(profile->PrestigePoints, prestige, 50 + prestige / 4);
            EXPECT_NEAR(profile->GameModeStatistics.front()->TournamentsPlayed, prestige / 16, 20 + prestige / 50)
                << "A tournament gives about 16 points.";
            EXPECT_EQ(profile->RanksAchievements.empty(), prestige < 500)
                << "Only experienced opponents have played ranked seasons.";
            EXPECT_EQ(profile->Formations.front()->Champions.size(), milestones.GetArmySize(profile->PrestigePoints));
            const auto* hero = application.Catalogs.HeroesCatalog->GetEntry(profile->SeasonStatistics->TopLegend);
            EXPECT_LE(milestones.GetPrestigePointsToUnlockLeague(Need(hero).unlockLeague->id), profile->PrestigePoints)
                << "The favourite hero must be unlocked.";
        }
        Leave();
    }
}

TEST_F(MatchmakingTest, SearchFailsWithoutAGoodAnswer)
{
    server->trouble = {.status = 500};
    EXPECT_EQ(Search("classic").Status, Status::FailedRequest);
    server->trouble = {.damagesBody = true};
    EXPECT_EQ(Search("classic").Status, Status::FailedRequest);
}

TEST_F(MatchmakingTest, SearchFailsDuringMaintenance)
{
    auto& status = server->Feature<ConfigurationRoutes>().configuration->ServerStatus->ServerStatus;
    status = BackendConfigs::BackendServerStatus::Maintenance;
    EXPECT_EQ(Search("classic").Status, Status::FailedMaintenance);
    EXPECT_TRUE(player->Maintenance->Enabled);
    EXPECT_FALSE(player->IsInTournament());

    status = BackendConfigs::BackendServerStatus::Ok;
    EXPECT_EQ(Search("classic").Status, Status::Completed);
    EXPECT_FALSE(player->Maintenance->Enabled);
}

TEST_F(MatchmakingTest, AnInvalidOpponentIsRefusedWithAReason)
{
    using Snapshot = BravadonSnapshotSchema;
    const std::pair<const char*, void (*)(Snapshot&)> cases[] = {
        {"different board size (7x8) as the player (5x8).", [](Snapshot& opponent) { opponent.BoardWidth = 7; }},
        {"same uid as the player", [](Snapshot& opponent) { opponent.Uid = "player"; }},
        {"no army", [](Snapshot& opponent) { opponent.Battles[1]->Army = nullptr; }},
        {"no hero", [](Snapshot& opponent) { opponent.Battles[1]->Army->Hero = nullptr; }},
        {"unknown champion: Nobody",
            [](Snapshot& opponent) { opponent.Battles[1]->Army->Champions[0]->Id = "Nobody"; }},
        {"off the board", [](Snapshot& opponent) { opponent.Battles[1]->Army->Champions[0]->PositionX = 5; }},
        {"missing the final battle", [](Snapshot& opponent) { opponent.Battles.back()->FinalBattle = false; }},
        {"missing some battles",
            [](Snapshot& opponent) { opponent.Battles[0]->RoundNumber = opponent.Battles[2]->RoundNumber = 2; }},
    };
    const MatchmakingParameters requested{
        .TournamentType = "classic", .CatalogVersion = "1", .DebugSchemaVersion = 1, .BoardWidth = 5, .BoardHeight = 8};
    for (const auto& [message, damage] : cases)
    {
        const Snapshots snapshots = FindOpponents(NewRequest());
        damage(*snapshots.back());
        try
        {
            ValidateOpponentSnapshots(snapshots, ValidateClassicOpponents, requested, "player", application.Catalogs);
            ADD_FAILURE() << message;
        }
        catch (const MatchmakingException& error)
        {
            EXPECT_NE(error.Message().find(message), std::string::npos) << error.Message();
        }
    }
}

// Only a manipulated game can send an army that breaks the rules. Such an army must not stop other players from playing
// or from winning.
TEST_F(MatchmakingTest, AnImpossibleArmyIsReducedToAPossibleOne)
{
    // Places a champion on each tile from this row on.
    const auto fill = [](ArmySchema& army, int firstRow)
    {
        army.Champions = List<Ref<ChampionSchema>>::New();
        for (int tile = 0; tile < 5 * (8 - firstRow); ++tile)
        {
            army.Champions.Add(New<ChampionSchema>());
            army.Champions.back()->Id = "EmpireKnight";
            army.Champions.back()->Level = 1;
            army.Champions.back()->PositionX = tile % 5;
            army.Champions.back()->PositionY = firstRow + tile / 5;
        }
    };
    const std::tuple<const char*, std::function<void(ArmySchema&)>, size_t> cases[] = {
        {"All champions stand on one tile, so one is left.",
            [](ArmySchema& army)
            {
                for (const Ref<ChampionSchema>& champion : army.Champions)
                    champion->PositionX = champion->PositionY = 2;
            },
            1},
        {"An army has at most ten champions, not 40.", [=](ArmySchema& army) { fill(army, 0); }, 10},
        {"An army has at most ten champions, not 20.", [=](ArmySchema& army) { fill(army, 4); }, 10},
    };
    for (const auto& [reason, change, champions] : cases)
    {
        SCOPED_TRACE(reason);
        server->trouble.changesBody = [&](std::string& body)
        {
            const auto answer = ReadJson<BravadonMatchingResponseSchema>(body, BackendConfigs::BackendJson);
            for (const Ref<BattleSchema>& battle : answer->Snapshots[0]->Battles)
            {
                change(*battle->Army);
                battle->Army->Hero->Level = 1'000'000;
                battle->Army->Artifacts = List<Ref<ArtifactSchema>>::New();
                for (const char* id : {"Whetstone", "Whetstone", "Banner"})
                {
                    battle->Army->Artifacts.Add(New<ArtifactSchema>());
                    battle->Army->Artifacts.back()->Id = id;
                    battle->Army->Artifacts.back()->Count = 2'000'000'000;
                }
            }
            body = WriteJson(answer.Get(), BackendConfigs::BackendJson);
        };
        const MatchmakingResult result = Search("classicRanked");
        server->trouble = {};
        ASSERT_EQ(result.Status, Status::Completed) << Describe(result.Exception);
        for (const auto& battle : result.Opponents[0]->Battles)
        {
            EXPECT_EQ(battle->Army->Champions.size(), champions);
            EXPECT_LE(battle->Army->GetNumberOfArtifacts(), battle->NumberOfCurrentRound + 1)
                << "One from each earlier round, one from the battle pass, and one that another artifact adds.";
        }
        PlayToTheEnd();
        Leave();
    }
}

TEST_F(MatchmakingTest, GuildOpponentsAreMembersOfOtherGuilds)
{
    const char* const ownGuild = "1";
    GuildRegister& guilds = server->Feature<GuildRegister>();
    const auto idOf = [&](const char* uid) { return server->Feature<People>().AccountOfDevice(uid).User->SocialId; };
    guilds.Admit(*guilds.TryGet(ownGuild), idOf("player"));
    const auto findNames = [&]
    {
        const auto request = NewRequest();
        request->TournamentMode = "classic_guild";
        request->Champions[0]->Selected = true;
        std::set<std::string> names;
        for (int search = 0; search < 10; ++search)
            for (const auto& opponent : FindOpponents(request))
            {
                EXPECT_FALSE(opponent->GuildId.empty());
                EXPECT_NE(opponent->GuildId, ownGuild);
                names.insert(opponent->PlayerName);
            }
        return names;
    };

    // Bob's tournament makes him a possible opponent. The server ignores the guild that his game has sent.
    guilds.Admit(*guilds.TryGet(ownGuild), idOf("Bob"));
    ApiClient bob(ClientInfo("Bob"), true);
    Get(bob.PostAsync({.Endpoint = GamePath + "v4/snapshot"},
        R"({"dSV": 1, "cV": "1", "tId": "t", "tM": "classic_guild", "pN": "Bob", "gId": "7", "gN": "Foxes", "sId": "123456",
            "bW": 5, "bH": 8, "lId": "EmpireLeague", "bs": [{"rN": 1, "army": {"hero": {"id": "EmpireHero", "l": 1},
            "cs": [{"id": "EmpireKnight", "l": 4, "x": 0, "y": 0}]}}]})"));
    EXPECT_FALSE(findNames().contains("Bob")) << "He is a member of the same guild.";
    guilds.Dismiss(*guilds.TryGet(ownGuild), idOf("Bob"), StatusType::Left);
    EXPECT_FALSE(findNames().contains("Bob")) << "He has no guild.";
    guilds.Admit(*guilds.TryGet("4"), idOf("Bob"));
    EXPECT_TRUE(findNames().contains("Bob")) << "He is a member of another guild.";
}

TEST(GauntletOpponents, MustIncludeAnOpponentForTheFirstRound)
{
    const auto validate = [](std::initializer_list<int> rounds)
    {
        Snapshots snapshots;
        for (const int round : rounds)
        {
            snapshots.Add(New<BravadonSnapshotSchema>());
            snapshots.back()->Battles.Add(New<BattleSchema>());
            snapshots.back()->Battles[0]->RoundNumber = round;
        }
        ValidateGauntletOpponents(snapshots);
    };
    EXPECT_THROW(validate({2, 2, 2}), MatchmakingException);
    EXPECT_THROW(validate({1, 3}), MatchmakingException) << "The sum must be that of the rounds 1 and 2.";
    EXPECT_NO_THROW(validate({1, 1, 4})) << "The sum is right, so the tournament only ends early.";
}

TEST_F(MatchmakingTest, InvalidRequestsAreRefusedWithAReason)
{
    const std::tuple<const char*, const char*, const char*> cases[] = {
        {"v4/snapshot/opponents", "{}", "no heroes"},
        {"v4/snapshot/opponents", R"({"tM": "chess", "hs": [{}], "cs": [{}]})", "chess"},
        {"v4/snapshot/opponents", R"({"tM": "classic", "bW": 999, "hs": [{}], "cs": [{}]})", "999x0"},
        {"v4/snapshot", "{}", "no tournament"},
        {"v1/snapshot/ranked", "[1", ""}, // This is no valid JSON.
        {"v1/rankings/rank", R"({"rId": "King"})", "King"},
    };
    for (const auto& [path, body, reason] : cases)
    {
        try
        {
            Get(client.PostAsync({.Endpoint = GamePath + path}, body));
            ADD_FAILURE() << body;
        }
        catch (const ApiRequestException& error)
        {
            EXPECT_EQ(error.ErrorCode(), 400) << body;
            EXPECT_NE(error.ErrorBody().find(reason), std::string::npos) << error.ErrorBody();
        }
    }
}

TEST_F(MatchmakingTest, APlayerBecomesAnOpponentOfOtherPlayers)
{
    ASSERT_EQ(Search("classic").Status, Status::Completed);
    PlayToTheEnd();
    const size_t battles = player->CurrentTournament()->Battles.size();
    EXPECT_EQ(SendResult(), RequestTaskStatus::Completed);
    EXPECT_EQ(player->CurrentTournament()->Step, Data::TournamentStep::TournamentReward);
    Advance(1);
    RestartServer();

    const auto& stored = server->Feature<PostedSnapshots>().All();
    ASSERT_EQ(stored.size(), 1u);
    const auto request = NewRequest(); // from a player with the same army
    request->Champions = stored[0]->Battles[0]->Army->Champions;
    request->Heroes[0]->Level = static_cast<int>(request->Champions.size()); // This means the size of the army.
    const Snapshots opponents = FindOpponents(request, "other player");
    EXPECT_EQ(opponents[0]->PlayerName, player->User->Name);
    EXPECT_EQ(opponents[0]->Battles.size(), std::min(battles, MostBattlesOfBeginners));
    EXPECT_NE(opponents[0]->Uid, "player") << "A player must not see the uid of another player.";
    EXPECT_NE(FindOpponents(request)[0]->Uid, "player") << "Nobody fights against themselves.";
}

// An opponent with more battles than all others would only lose against the player, so the tournament would take
// longer.
TEST_F(MatchmakingTest, OpponentsOfBeginnersHaveFewBattles)
{
    ReachWithUsualLevels(20);
    for (int played = 0; played < 4; ++played)
    {
        ASSERT_EQ(Search("classic").Status, Status::Completed);
        for (const auto& opponent : player->CurrentTournament()->Opponents)
            EXPECT_LE(opponent->Battles.size(), MostBattlesOfBeginners) << played;
        PlayToTheEnd();
        SendResult(); // An opponent of the next tournament may have the armies of this one.
        Leave();
    }
}

TEST_F(MatchmakingTest, ASensiblePlayerHasGoodAndBadTournaments)
{
    ReachWithUsualLevels(600);
    for (const char* type : {"classic", "classicRanked"})
    {
        // Contains true after a place 1 or 2, and false after a lower place. Both should happen within 20 tournaments.
        std::set<bool> isInFront;
        for (int played = 0; played < 20 && isInFront.size() < 2; played++)
        {
            Search(type);
            PlayToTheEnd();
            isInFront.insert(GetTournamentEndPlayerPlacement(*player->CurrentTournament()) <= 2);
            Leave();
        }
        EXPECT_EQ(isInFront.size(), 2u) << type;
    }
}

TEST_F(MatchmakingTest, ASensibleTeamIsBetterThanARandomTeam)
{
    constexpr int Tournaments = 30; // With fewer tournaments, the mean place depends too much on chance.
    const auto meanPlace = [&]
    {
        double places = 0;
        for (int played = 0; played < Tournaments; played++)
        {
            // Without these statistics, the opponents do not adapt to the results.
            player->Matchmaking->MatchmakingTournamentStatistics.Clear();
            Search("classic");
            PlayToTheEnd();
            places += GetTournamentEndPlayerPlacement(*player->CurrentTournament());
            Leave();
        }
        return places / Tournaments;
    };
    ReachWithUsualLevels(600);
    const double sensible = meanPlace();
    onlyFillsTheBoard = true;
    EXPECT_GT(meanPlace(), sensible + 1) << "A random team must end more than one place lower.";
}

// Takes a minute: run it with --gtest_also_run_disabled_tests after a change of the opponents' strength.
TEST_F(MatchmakingTest, DISABLED_PrintsThePlacesOfASensiblePlayer)
{
    constexpr int Tournaments = 12;
    const std::pair<const char*, const char*> modes[] = {
        {"classic", "RankIron1"}, {"classicRanked", "RankIron1"}, {"classicRanked", "RankMythic"}};
    for (const int prestige : {40, 600, 3000})
    {
        ReachWithUsualLevels(prestige);
        for (const auto& [type, rank] : modes)
        {
            Get(DebugBackendRankSetter::SetRank(ClientInfo(), rank));
            std::string places;
            for (int played = 0; played < Tournaments; played++)
            {
                Search(type);
                PlayToTheEnd();
                places += std::to_string(GetTournamentEndPlayerPlacement(*player->CurrentTournament()));
                Leave();
            }
            std::ranges::sort(places);
            std::cout << prestige << " prestige, " << type << ", " << rank << ": places " << places << std::endl;
            EXPECT_LE(places.front(), '3') << "At least one tournament must end on one of the first three places.";
            EXPECT_GT(places.back(), '1');
        }
    }
}

}
