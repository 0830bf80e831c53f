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
#include "Tovrask.Bravadon.Logic/Armies/ArmyRules.h"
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

namespace
{

using namespace Base;
using namespace LocalServer;
using namespace Tovrask::Bravadon;
using namespace Tovrask::Bravadon::Logic;
using namespace Tovrask::Bravadon::Networking;
using Status = MatchmakingResultStatus;

constexpr size_t MostBattlesOfBeginners = 9; // for opponents in casual tournaments of the first league

// A guild that the device invents because it cannot reach the server. Remembers the crowns of the last tournament.
struct MockGuild : TournamentSocial
{
    bool IsLocalMock() const override { return true; }
    void HandleTournamentCrowns(const Data::GuildTournamentCrownsData& won, std::optional<int>) override
    {
        crowns = won.TotalCrowns();
    }
    int crowns = 0;
};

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

    // Describes the selected characters in the game's request: "hero of level 2, champions of level 5 6 7".
    std::string DescribeSelected(const MatchmakingParameters& parameters) const
    {
        const auto config = application.Tournament.ConfigurationProvider.GetConfig("classicRanked", nullptr);
        const auto request = CreateMatchmakingRequest(*player, application, *config, parameters);
        std::string selected = "hero of level";
        for (const auto& hero : request->Heroes)
            selected += hero->Selected ? Format(" {0}", hero->Level) : "";
        selected += ", champions of level";
        for (const auto& champion : request->Champions)
            selected += champion->Selected ? Format(" {0}", champion->Level) : "";
        return selected;
    }

    // Checks the opponents as the game of "player" does. Returns why the game refuses them, or an empty text.
    std::string GetRefusal(const Snapshots& opponents) const
    {
        const MatchmakingParameters requested{.TournamentType = "classic",
            .CatalogVersion = "1",
            .DebugSchemaVersion = 1,
            .BoardWidth = 5,
            .BoardHeight = 8};
        try
        {
            ValidateOpponentSnapshots(opponents, ValidateClassicOpponents, requested, "player", application.Catalogs);
            return "";
        }
        catch (const MatchmakingException& error)
        {
            return error.Message();
        }
    }

    // Sends a request that the server must refuse. Returns the server's reason.
    std::string GetServerRefusal(const std::string& path, const char* body)
    {
        try
        {
            Get(client.PostAsync({.Endpoint = GamePath + path}, body));
            return "not refused";
        }
        catch (const ApiRequestException& error)
        {
            EXPECT_EQ(error.ErrorCode(), 400) << body;
            return error.ErrorBody();
        }
    }

    // Searches for a ranked tournament. `change` is applied to all armies of the first opponent.
    MatchmakingResult SearchWithChangedArmies(const std::function<void(ArmySchema&)>& change)
    {
        server->trouble.changesBody = [&](std::string& body)
        {
            const auto answer = ReadJson<BravadonMatchingResponseSchema>(body, BackendConfigs::BackendJson);
            for (const Ref<BattleSchema>& battle : answer->Snapshots[0]->Battles)
                change(*battle->Army);
            body = WriteJson(answer.Get(), BackendConfigs::BackendJson);
        };
        const MatchmakingResult result = Search("classicRanked");
        server->trouble = {};
        return result;
    }

    // Places a champion on each tile from this row on.
    static void FillBoard(ArmySchema& army, int firstRow)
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
    }

    static void AddArtifact(ArmySchema& army, const char* id, int count)
    {
        const auto artifact = New<ArtifactSchema>();
        artifact->Id = id;
        artifact->Count = count;
        army.Artifacts.Add(artifact);
    }

    const std::string& GetSocialId(const char* uid)
    {
        return server->Feature<People>().AccountOfDevice(uid).User->SocialId;
    }

    // Sends a player's tournament, so that the player is a possible opponent in this mode. The player's game claims
    // that the player is a member of this guild.
    void PostTournament(const std::string& name, const std::string& mode, const std::string& guildId = {})
    {
        ApiClient device(ClientInfo(name), true);
        Get(device.PostAsync({.Endpoint = GamePath + "v4/snapshot"},
            R"({"dSV": 1, "cV": "1", "tId": "t", "gN": "Foxes", "sId": "123456", "bW": 5, "bH": 8,
                "lId": "EmpireLeague", "bs": [{"rN": 1, "army": {"hero": {"id": "EmpireHero", "l": 1},
                "cs": [{"id": "EmpireKnight", "l": 4, "x": 0, "y": 0}]}}], "pN": ")" +
                name + R"(", "tM": ")" + mode + R"(", "gId": ")" + guildId + R"("})"));
    }

    // Searches several times for opponents in the guild arena, because they are random. Returns all of them.
    std::vector<Ref<BravadonSnapshotSchema>> FindGuildOpponents()
    {
        const auto request = NewRequest();
        request->TournamentMode = "classic_guild";
        request->Champions[0]->Selected = true;
        std::vector<Ref<BravadonSnapshotSchema>> found;
        for (int search = 0; search < 10; ++search)
            for (const auto& opponent : FindOpponents(request))
                found.push_back(opponent);
        return found;
    }

    Ref<BravadonSnapshotSchema> TryFindGuildOpponent(std::string_view name)
    {
        for (const auto& opponent : FindGuildOpponents())
            if (opponent->PlayerName == name)
                return opponent;
        return nullptr;
    }

    // Returns the mean of the places that the player reaches in casual tournaments.
    double GetMeanPlace(int tournaments)
    {
        double places = 0;
        for (int played = 0; played < tournaments; played++)
        {
            // Without these statistics, the opponents do not adapt to the results.
            player->Matchmaking->MatchmakingTournamentStatistics.Clear();
            places += PlayTournament("classic");
        }
        return places / tournaments;
    }

    // Returns the place that the player reaches.
    int PlayTournament(const std::string& type)
    {
        Search(type);
        PlayToTheEnd();
        const int place = GetTournamentEndPlayerPlacement(*player->CurrentTournament());
        Leave();
        return place;
    }
};

TEST_F(MatchmakingTest, EveryLeagueAndModeHasSuitableOpponents)
{
    struct Mode
    {
        std::string type;
        size_t opponents = 0;
        bool isBalanced = false;       // The opponents are adapted to the player's strength.
        bool hasUsualArmySize = false; // The first armies of the opponents are as large as the player's army.
    };
    const Mode modes[] = {
        {.type = "classic", .opponents = 7, .isBalanced = true, .hasUsualArmySize = true},
        {.type = "classicRanked", .opponents = 7, .hasUsualArmySize = true},
        {.type = "classicGuild", .opponents = 7},
        {.type = "gauntlet", .opponents = 10, .hasUsualArmySize = true},
        {.type = "gauntletSingleOpponent", .opponents = 10},
    };
    for (const auto* league : application.Catalogs.LeaguesCatalog->entries)
    {
        ReachLeague(league->id);
        for (const Mode& mode : modes)
        {
            SCOPED_TRACE(league->id + " " + mode.type);
            const MatchmakingResult result = Search(mode.type);
            ASSERT_EQ(result.Status, Status::Completed) << Describe(result.Exception);
            EXPECT_EQ(result.Opponents.size(), mode.opponents);
            EXPECT_EQ(result.CasualPostProcessing.has_value(), mode.isBalanced);
            const auto& battles = result.Opponents.back()->Battles;
            EXPECT_FALSE(battles.back()->Army->Artifacts.empty()) << "The last armies of an opponent have artifacts.";
            if (mode.hasUsualArmySize)
                EXPECT_EQ(std::ssize(battles.front()->Army->Champions), GetUnlockedArmySize(*player, application));
            Leave();
        }
    }
}

TEST_F(MatchmakingTest, PlayersGetTheirArmyBackAfterATournament)
{
    const Ref<Data::ArmyData> ownArmy = Clone(player->Army);
    // In the last of these modes, the player fights with the armies of the opponents.
    for (const char* mode : {"classic", "classicRanked", "classicGuild", "gauntlet", "gauntletSingleOpponent"})
    {
        ASSERT_EQ(Search(mode).Status, Status::Completed) << mode;
        Leave();
        EXPECT_EQ(player->Army->Hero->Id, ownArmy->Hero->Id) << mode;
        EXPECT_TRUE(DoArmyContainSameChampionsAs(*player->Army, *ownArmy)) << mode;
    }
}

TEST_F(MatchmakingTest, EveryEventCanBePlayed)
{
    ReachWithUsualLevels(/*prestigePoints=*/650);
    const auto templates = application.Configurations.Get(&BackendConfigs::CdnItemConfigs::EventTemplatesConfig);
    ASSERT_FALSE(templates->TournamentEventTemplates.empty());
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
    const auto draft = ReadJson<Data::ArmyCollectionData>(
        R"({"Heroes": [{"Id": "first", "Level": 2}, {"Id": "best", "Level": 3}],
            "Champions": [{"Level": 5}, {"Level": 6}, {"Level": 7}, {"Level": 8}]})",
        {.memberNames = true});
    player->UnlockedChampionLevels.At("EmpireKnight")->Level = 9; // the player's best champion
    const std::tuple<const char*, MatchmakingParameters, const char*> cases[] = {
        {"the first hero of a draft, and as many champions as the level of its best hero",
            {.CustomArmyCollection = draft}, "hero of level 2, champions of level 5 6 7"},
        {"a draft for an army of one champion", {.CustomArmyCollection = draft, .CustomArmySizeLimit = 1},
            "hero of level 2, champions of level 5"},
        {"The player may place the best champion twice.", {.CustomArmySizeLimit = 2, .AllowChampionDuplication = true},
            "hero of level 1, champions of level 9 9"},
        {"The player fights with the opponents' armies, so all players send the same army.",
            {.MirrorOpponentFormation = true}, "hero of level 10, champions of level 15 15 15 15 15 15 15 15 15 15"},
    };
    for (const auto& [name, parameters, selected] : cases)
        EXPECT_EQ(DescribeSelected(parameters), selected) << name;
}

TEST_F(MatchmakingTest, TheDeviceCanReplaceTheGuildServer)
{
    const auto guild = std::make_shared<MockGuild>();
    application.Tournament.Social = guild;
    server->trouble = {.isAbsent = true};

    // The device invents the opponents.
    const MatchmakingResult result = Search("classicGuild");
    ASSERT_EQ(result.Opponents.size(), 7u);
    for (size_t index = 0; index < 7; ++index)
    {
        EXPECT_EQ(result.Opponents[index]->GuildId, std::to_string(index)) << "Each opponent is from another guild.";
        EXPECT_EQ(result.Opponents[index]->Battles[0]->Army->Champions.size(), 10u);
    }

    // The player wins with a quarter of the health. The device calculates the crowns.
    for (const auto& opponent : result.Opponents)
        opponent->Battles[0]->Army->Hero->HealthRatio = 0;
    player->Army->Hero->HealthRatio = 0.25f;
    const auto config = application.Tournament.ConfigurationProvider.GetCurrentConfig();
    PlayerSnapshotHandler snapshots(player, application, ClientInfo(), *config);
    EXPECT_EQ(Get(snapshots.CreateAndSendSnapshot()), RequestTaskStatus::Completed);
    EXPECT_EQ(guild->crowns, 15 + 2) << "15 for the first place, and 2 for a quarter of the health.";
}

TEST_F(MatchmakingTest, RankedOpponentsHaveASimilarRank)
{
    constexpr int SimilarTrophies = 500;
    const auto& ranks = application.Configurations.InitializationConfig->RankConfigurations;
    ASSERT_FALSE(ranks.empty());
    for (const auto& rank : ranks)
    {
        Get(DebugBackendRankSetter::SetRank(ClientInfo(), rank->RankId));
        const MatchmakingResult result = Search("classicRanked");
        ASSERT_EQ(result.Status, Status::Completed) << Describe(result.Exception);
        for (const auto& opponent : result.Opponents)
        {
            const int trophies = RankConfigurationHelper::GetMinTrophyForRank(ranks, opponent->RankId);
            EXPECT_NEAR(trophies, rank->MinTrophies, SimilarTrophies) << rank->RankId;
        }
        Leave();
    }
}

TEST_F(MatchmakingTest, CasualOpponentsAreAsExperiencedAsThePlayer)
{
    struct Case
    {
        int prestige;
        int tolerance; // The server chooses the opponents from the 60 players with the most similar prestige.
        int fewestTournaments;
        int mostTournaments;
        bool havePlayedRanked;
    };
    const Case cases[] = {
        {.prestige = 20, .tolerance = 50, .fewestTournaments = 1, .mostTournaments = 20, .havePlayedRanked = false},
        // A tournament gives about 16 prestige points, so 2500 points mean about 156 tournaments.
        {.prestige = 2500,
            .tolerance = 250,
            .fewestTournaments = 120,
            .mostTournaments = 200,
            .havePlayedRanked = true},
    };
    for (const Case& expected : cases)
    {
        ReachWithUsualLevels(expected.prestige);
        const auto opponents = Search("classic").Opponents;
        ASSERT_EQ(opponents.size(), 7u);
        for (const auto& opponent : opponents)
        {
            const auto profile = server->Feature<People>().ProfileOf(opponent->SocialId)->ProfileData;
            const int tournaments = profile->GameModeStatistics.front()->TournamentsPlayed;
            EXPECT_NEAR(profile->PrestigePoints, expected.prestige, expected.tolerance);
            EXPECT_GE(tournaments, expected.fewestTournaments);
            EXPECT_LE(tournaments, expected.mostTournaments);
            EXPECT_EQ(!profile->RanksAchievements.empty(), expected.havePlayedRanked);
        }
        Leave();
    }
}

TEST_F(MatchmakingTest, ProfilesOfOpponentsShowOnlyWhatTheyHaveUnlocked)
{
    const LeagueIntermediateMilestonesList milestones(application.Configurations);
    for (const int prestige : {20, 2500})
    {
        ReachWithUsualLevels(prestige);
        const auto opponents = Search("classic").Opponents;
        ASSERT_EQ(opponents.size(), 7u);
        for (const auto& opponent : opponents)
        {
            const auto profile = server->Feature<People>().ProfileOf(opponent->SocialId)->ProfileData;
            EXPECT_EQ(profile->Formations.front()->Champions.size(), milestones.GetArmySize(profile->PrestigePoints));
            const auto* favouriteHero =
                application.Catalogs.HeroesCatalog->GetEntry(profile->SeasonStatistics->TopLegend);
            const std::string& league = Need(favouriteHero).unlockLeague->id;
            EXPECT_LE(milestones.GetPrestigePointsToUnlockLeague(league), profile->PrestigePoints);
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
    for (const auto& [reason, damage] : cases)
    {
        const Snapshots opponents = FindOpponents(NewRequest());
        EXPECT_EQ(GetRefusal(opponents), "");
        damage(*opponents.back());
        const std::string refusal = GetRefusal(opponents);
        EXPECT_NE(refusal.find(reason), std::string::npos) << "expected: " << reason << ", but was: " << refusal;
    }
}

// Only a manipulated game can send an army that breaks the rules. Such an army must not stop other players from playing
// or from winning.
TEST_F(MatchmakingTest, AnImpossibleArmyIsReducedToAPossibleOne)
{
    const std::tuple<const char*, std::function<void(ArmySchema&)>, size_t> cases[] = {
        {"All champions stand on one tile, so one is left.",
            [](ArmySchema& army)
            {
                for (const Ref<ChampionSchema>& champion : army.Champions)
                    champion->PositionX = champion->PositionY = 2;
            },
            1},
        {"An army has at most ten champions, not 40.", [](ArmySchema& army) { FillBoard(army, /*firstRow=*/0); }, 10},
        {"An army has at most ten champions, not 20.", [](ArmySchema& army) { FillBoard(army, /*firstRow=*/4); }, 10},
    };
    for (const auto& [reason, placeChampions, champions] : cases)
    {
        SCOPED_TRACE(reason);
        const MatchmakingResult result = SearchWithChangedArmies(
            [&](ArmySchema& army)
            {
                placeChampions(army);
                army.Hero->Level = 1'000'000;
                army.Artifacts = List<Ref<ArtifactSchema>>::New();
                for (const char* artifact : {"Whetstone", "Whetstone", "Banner"})
                    AddArtifact(army, artifact, 2'000'000'000);
            });
        ASSERT_EQ(result.Status, Status::Completed) << Describe(result.Exception);
        for (const auto& battle : result.Opponents[0]->Battles)
        {
            EXPECT_EQ(battle->Army->Champions.size(), champions);
            EXPECT_EQ(battle->Army->Hero->Level, 15) << "This is the highest level of a hero.";
            EXPECT_LE(battle->Army->GetNumberOfArtifacts(), battle->NumberOfCurrentRound + 1)
                << "One from each earlier round, one from the battle pass, and one that another artifact adds.";
        }
        PlayToTheEnd(); // The tournament must come to an end.
        Leave();
    }
}

TEST_F(MatchmakingTest, GuildOpponentsAreMembersOfOtherGuilds)
{
    const char* const ownGuild = "1";
    GuildRegister& guilds = server->Feature<GuildRegister>();
    guilds.Admit(*guilds.TryGet(ownGuild), GetSocialId("player"));
    const auto opponents = FindGuildOpponents();
    ASSERT_FALSE(opponents.empty());
    for (const auto& opponent : opponents)
    {
        EXPECT_FALSE(opponent->GuildId.empty());
        EXPECT_NE(opponent->GuildId, ownGuild);
    }
}

TEST_F(MatchmakingTest, GuildOpponentsAreChosenByTheirCurrentGuild)
{
    PostTournament("Bob", "classic_guild", /*guildId=*/"7"); // Bob was never a member of this guild.
    GuildRegister& guilds = server->Feature<GuildRegister>();
    guilds.Admit(*guilds.TryGet("1"), GetSocialId("player"));
    guilds.Admit(*guilds.TryGet("1"), GetSocialId("Bob"));
    EXPECT_FALSE(TryFindGuildOpponent("Bob")) << "He is a member of the same guild.";
    guilds.Dismiss(*guilds.TryGet("1"), GetSocialId("Bob"), StatusType::Left);
    EXPECT_FALSE(TryFindGuildOpponent("Bob")) << "He has no guild.";
    guilds.Admit(*guilds.TryGet("4"), GetSocialId("Bob"));
    const Ref<BravadonSnapshotSchema> found = TryFindGuildOpponent("Bob");
    ASSERT_TRUE(found) << "He is a member of another guild.";
    EXPECT_EQ(found->GuildId, "4");
}

// Each opponent of a gauntlet fights in one round. `rounds` contains the rounds of all opponents.
void ValidateGauntlet(std::initializer_list<int> rounds)
{
    Snapshots snapshots;
    for (const int round : rounds)
    {
        snapshots.Add(New<BravadonSnapshotSchema>());
        snapshots.back()->Battles.Add(New<BattleSchema>());
        snapshots.back()->Battles[0]->RoundNumber = round;
    }
    ValidateGauntletOpponents(snapshots);
}

TEST(GauntletOpponents, NeedAFirstRoundAndTheRightSumOfRounds)
{
    EXPECT_NO_THROW(ValidateGauntlet({1, 2, 3}));
    EXPECT_THROW(ValidateGauntlet({2, 2, 2}), MatchmakingException) << "There is no opponent for the first round.";
    EXPECT_THROW(ValidateGauntlet({1, 3}), MatchmakingException) << "The sum must be that of the rounds 1 and 2.";
    EXPECT_NO_THROW(ValidateGauntlet({1, 1, 4})) << "The sum is right, so the tournament only ends early.";
}

TEST_F(MatchmakingTest, InvalidRequestsAreRefusedWithAReason)
{
    const std::tuple<const char*, const char*, const char*> cases[] = {
        {"v4/snapshot/opponents", "{}", "no heroes"},
        {"v4/snapshot/opponents", R"({"tM": "chess", "hs": [{}], "cs": [{}]})", "chess"},
        {"v4/snapshot/opponents", R"({"tM": "classic", "bW": 999, "hs": [{}], "cs": [{}]})", "999x0"},
        {"v4/snapshot", "{}", "no tournament"},
        {"v1/snapshot/ranked", "[1", ""}, // This is no valid JSON. Any reason is good enough.
        {"v1/rankings/rank", R"({"rId": "King"})", "King"},
    };
    for (const auto& [path, body, reason] : cases)
    {
        const std::string refusal = GetServerRefusal(path, body);
        EXPECT_NE(refusal, "not refused") << body;
        EXPECT_NE(refusal.find(reason), std::string::npos) << refusal;
    }
}

TEST_F(MatchmakingTest, APlayerBecomesAnOpponentOfOtherPlayers)
{
    ReachLeague("UndeadLeague"); // In the first league, the server removes late battles from long tournaments.

    // The player's game sends a tournament to the server.
    ASSERT_EQ(Search("classic").Status, Status::Completed);
    PlayToTheEnd();
    const size_t battles = player->CurrentTournament()->Battles.size();
    EXPECT_EQ(SendResult(), RequestTaskStatus::Completed);
    Advance(1);      // The server saves the tournament.
    RestartServer(); // Opponents must not be lost when the server restarts.
    const auto& stored = server->Feature<PostedSnapshots>().All();
    ASSERT_EQ(stored.size(), 1u);

    // Another player with the same army searches for opponents.
    const auto request = NewRequest();
    request->LeagueId = stored[0]->LeagueId;
    request->Champions = stored[0]->Battles[0]->Army->Champions;
    request->Heroes[0]->Level = static_cast<int>(request->Champions.size()); // This means the size of the army.
    const Ref<BravadonSnapshotSchema> opponent = FindOpponents(request, "other player")[0];
    EXPECT_EQ(opponent->PlayerName, player->User->Name);
    EXPECT_EQ(opponent->Battles.size(), battles);
    EXPECT_NE(opponent->Uid, "player") << "A player must not see the uid of another player.";
}

TEST_F(MatchmakingTest, OwnArmiesAppearUnderAnotherName)
{
    PostTournament("Bob", "classic");
    EXPECT_EQ(FindOpponents(NewRequest(), "Ann")[0]->PlayerName, "Bob");

    const Snapshots opponentsOfBob = FindOpponents(NewRequest(), "Bob");
    ASSERT_FALSE(opponentsOfBob.empty());
    EXPECT_EQ(opponentsOfBob[0]->Battles.size(), 1u)
        << "The first opponent has Bob's armies. Only Bob's tournament has a single battle.";
    for (const auto& opponent : opponentsOfBob)
        EXPECT_NE(opponent->PlayerName, "Bob") << "Bob must not see his own name among his opponents.";
}

// In casual tournaments, the opponent with the most battles defeats all other opponents. Only the player can defeat
// this opponent. With more battles, the tournament would take a beginner too long.
TEST_F(MatchmakingTest, OpponentsOfBeginnersHaveFewBattles)
{
    constexpr int BeginnersPrestige = 20;
    ReachWithUsualLevels(BeginnersPrestige);
    // The first tournament has only invented opponents. In the next tournaments, an opponent may have the armies
    // that the player has used in an earlier tournament, which may have had more battles.
    for (int played = 0; played < 4; ++played)
    {
        ASSERT_EQ(Search("classic").Status, Status::Completed);
        size_t mostBattles = 0;
        for (const auto& opponent : player->CurrentTournament()->Opponents)
            mostBattles = std::max(mostBattles, opponent->Battles.size());
        EXPECT_EQ(mostBattles, MostBattlesOfBeginners) << played;
        PlayToTheEnd();
        SendResult(); // The server stores the player's armies.
        Leave();
    }
}

// A sensible player chooses champions that fit together, but is not clever.
TEST_F(MatchmakingTest, ASensiblePlayerHasGoodAndBadTournaments)
{
    ReachWithUsualLevels(/*prestigePoints=*/600);
    for (const char* type : {"classic", "classicRanked"})
    {
        bool hasGoodPlace = false;
        bool hasBadPlace = false;
        for (int played = 0; played < 20 && !(hasGoodPlace && hasBadPlace); played++)
        {
            const bool isGoodPlace = PlayTournament(type) <= 2;
            hasGoodPlace |= isGoodPlace;
            hasBadPlace |= !isGoodPlace;
        }
        EXPECT_TRUE(hasGoodPlace) << type;
        EXPECT_TRUE(hasBadPlace) << type;
    }
}

TEST_F(MatchmakingTest, ASensibleTeamIsBetterThanARandomTeam)
{
    constexpr int Tournaments = 30; // With fewer tournaments, the mean place depends too much on chance.
    ReachWithUsualLevels(/*prestigePoints=*/600);
    const double placeOfSensibleTeam = GetMeanPlace(Tournaments);
    onlyFillsTheBoard = true; // From now on, the player places random champions.
    const double placeOfRandomTeam = GetMeanPlace(Tournaments);
    EXPECT_GT(placeOfRandomTeam, placeOfSensibleTeam + 1) << "A random team must end more than one place lower.";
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
                places += std::to_string(PlayTournament(type));
            std::ranges::sort(places);
            std::cout << prestige << " prestige, " << type << ", " << rank << ": places " << places << std::endl;
            EXPECT_LE(places.front(), '3') << "At least one tournament must end on one of the first three places.";
            EXPECT_GT(places.back(), '1') << "The player must not win all tournaments.";
        }
    }
}

}
