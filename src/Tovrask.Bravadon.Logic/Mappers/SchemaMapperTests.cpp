#include "Tovrask.Bravadon.Logic/Mappers/SchemaMapper.h"

#include "Base/Json.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Matchmaking/MatchmakingData.h"
#include "Tovrask.Bravadon.Data/RankedMode/RankedModeData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Networking/Schema/BravadonMatchingSchema.h"
#include "Tovrask.Bravadon.Networking/Schema/BravadonSnapshotSchema.h"
#include "Tovrask.Bravadon.Networking/Schema/UserStateSchema.h"
#include "Tovrask.Bravadon.Storage/Currencies/CurrencyDocument.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Logic
{

using namespace Data;
using namespace Networking;

TEST(SchemaMapper, ASnapshotBecomesAnOpponent)
{
    // The server uses short keys, for example "pN" for the player's name and "l" for a level.
    const auto snapshot = ReadJson<BravadonSnapshotSchema>(R"({
        "uid": "u1", "pN": "Ann", "uSCC": "DE", "pL": 5000000000, "gC": {"iI": "icon"},
        "bs": [{"rN": 3, "bN": 7, "army": {"hero": {"id": "King", "l": 4}, "as": [{"id": "Sword", "c": 2}],
            "cs": [{"id": "Knight", "l": 5, "x": 2, "y": 1}]}}]})");
    const auto opponent = FromSchema<TournamentOpponentData>(snapshot.Get());
    EXPECT_EQ(opponent->Id, "u1");
    EXPECT_EQ(opponent->User->Name, "Ann");
    EXPECT_EQ(opponent->User->FlagShortCode, "DE");
    EXPECT_EQ(opponent->PowerLevel, 5'000'000'000) << "This number needs more than 32 bits.";
    EXPECT_EQ(opponent->GuildCrestIconId, "icon");

    const BattleData& battle = *opponent->Battles[0];
    EXPECT_EQ(battle.NumberOfCurrentRound, 3);
    EXPECT_EQ(battle.Army->Hero->Level, 4);
    EXPECT_EQ(battle.Army->Artifacts[0]->Count, 2);
    EXPECT_EQ(battle.Army->Champions[0]->Level, 5);
    EXPECT_EQ(battle.Army->Champions[0]->Position->X, 2);
}

TEST(SchemaMapper, LimitsTheLevelsOfChampions)
{
    const auto army = ReadJson<ArmySchema>(R"({"hero": {}, "cs": [{"l": 99, "x": 2, "y": 1}]})");
    EXPECT_EQ(FromSchema<ArmyData>(army.Get())->Champions[0]->Level, 50) << "This is the highest level of a champion.";
}

TEST(SchemaMapper, RejectsIncompleteArmies)
{
    const std::pair<const char*, const char*> cases[] = {
        {"no hero", R"({"cs": []})"},
        {"no x", R"({"hero": {}, "cs": [{"y": 1}]})"},
        {"no y", R"({"hero": {}, "cs": [{"x": 1}]})"},
    };
    for (const auto& [name, army] : cases)
        EXPECT_THROW(FromSchema<ArmyData>(ReadJson<ArmySchema>(army).Get()), ArgumentNullException) << name;
}

TEST(SchemaMapper, SendsTheTilesOfChampions)
{
    const auto army = New<ArmyData>();
    army->Hero = New<HeroData>();
    army->Champions = {New<PlacedChampionData>()};
    army->Champions[0]->Position->Y = 3;
    EXPECT_EQ(WriteJson(ToSchema<ArmySchema>(army.Get()), {.skipNulls = true}),
        R"({"hero":{"l":0},"cs":[{"l":1,"x":0,"y":3}],"as":[]})")
        << "The x must be sent even if it is 0. Without it, the army would be rejected.";
}

TEST(SchemaMapper, DoesNotSendArtifactsOfTheHero)
{
    const auto army = New<ArmyData>();
    army->Hero = New<HeroData>();
    army->Artifacts = {New<ArtifactData>("Sword", 2), New<ArtifactData>("Shield", 1)};
    army->HeroArtifacts = {New<ArtifactData>("Shield", 1)};
    EXPECT_EQ(WriteJson(ToSchema<ArmySchema>(army.Get()), {.skipNulls = true}),
        R"({"hero":{"l":0},"as":[{"id":"Sword","c":2}]})")
        << "The opponent's device adds the hero's shield itself.";
}

TEST(SchemaMapper, ListsTournamentStatistics)
{
    const auto statistics = New<TournamentStatisticsData>();
    statistics->TournamentPlacement = 2;
    statistics->NumberOfWins = 3;
    statistics->NumberOfDraws = 1;
    constexpr int TournamentNumber = 7;
    EXPECT_EQ(WriteJson(ToTournamentStatisticsSchemaList({{TournamentNumber, statistics}}), {.memberNames = true}),
        R"([{"TournamentNumber":7,"Placement":2,"Wins":3,"Losses":0,"Draws":1}])");
}

TEST(SchemaMapper, BalancesHaveTheIdsOfTheBackend)
{
    Config::CurrencyCatalogEntry coins;
    coins.id = "Coins";
    coins.backendId = "backend-coins";
    Config::CurrenciesCatalog catalog;
    catalog.entries = {&coins};
    const auto balance = New<Storage::CurrencyValueDocument>();
    balance->Balance = 250;

    const auto balances = ToCurrencyValueSchema({{"RemovedCurrency", balance}, {"Coins", balance}}, catalog);
    ASSERT_EQ(balances.size(), 1u) << "Currencies that the game no longer has are left out.";
    EXPECT_EQ(balances.At("backend-coins")->Id, "backend-coins");
    EXPECT_EQ(balances.At("backend-coins")->Balance, 250);
}

TEST(SchemaMapper, ConvertsBattleResults)
{
    EXPECT_EQ(ToSchemaBattleResult(BattleResult::Won), "win");
    EXPECT_EQ(ToSchemaBattleResult(BattleResult::Draw), "draw");
    EXPECT_EQ(ToSchemaBattleResult(BattleResult::Lost), "loss");
    constexpr auto UnknownResult = BattleResult(3);
    EXPECT_THROW(ToSchemaBattleResult(UnknownResult), ArgumentOutOfRangeException);
}

TEST(SchemaMapper, ConvertsRankChanges)
{
    EXPECT_EQ(MapSchemaToRankChangeType("match_end"), RankChangeType::Tournament);
    EXPECT_EQ(MapSchemaToRankChangeType("inactivity_decay"), RankChangeType::Decay);
    EXPECT_EQ(MapSchemaToRankChangeType("season_end"), RankChangeType::Inheritance);
    EXPECT_THROW(MapSchemaToRankChangeType("Season_end"), ArgumentOutOfRangeException) << "Capital letters matter.";
}

}
