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

TEST(SchemaMapper, MakesAnOpponentOfASnapshot)
{
    const auto opponent = FromSchema<TournamentOpponentData>(ReadJson<BravadonSnapshotSchema>(R"({
        "uid": "u1", "pN": "Ann", "uSCC": "DE", "pL": 5000000000, "gC": {"fI": "frame", "iI": "icon", "pI": "pattern"},
        "bs": [{"rN": 3, "bN": 7, "army": {"hero": {"id": "King", "l": 4}, "as": [{"id": "Sword", "c": 2}],
            "cs": [{"id": "Knight", "l": 99, "x": 2, "y": 1}]}}]})")
                                                                 .Get());
    EXPECT_EQ(opponent->Id, "u1");
    EXPECT_EQ(opponent->User->Name + opponent->User->FlagShortCode, "AnnDE");
    EXPECT_EQ(opponent->PowerLevel, 5000000000);
    EXPECT_EQ(opponent->GuildCrestIconId, "icon");

    const BattleData& battle = *opponent->Battles[0];
    EXPECT_EQ(battle.NumberOfCurrentRound, 3);
    EXPECT_EQ(battle.Army->Hero->Level, 4);
    EXPECT_EQ(battle.Army->Artifacts[0]->Count, 2);
    EXPECT_EQ(battle.Army->Champions[0]->Level, 50);
    EXPECT_EQ(battle.Army->Champions[0]->Position->X, 2);

    for (const char* incomplete :
        {R"({"cs": []})", R"({"hero": {}, "cs": [{"y": 1}]})", R"({"hero": {}, "cs": [{"x": 1}]})"})
        EXPECT_THROW(FromSchema<ArmyData>(ReadJson<ArmySchema>(incomplete).Get()), ArgumentNullException) << incomplete;
}

TEST(SchemaMapper, SendsAnArmyWithoutWhatTheHeroBrings)
{
    const auto army = New<ArmyData>();
    army->Hero = New<HeroData>();
    army->Champions = {New<PlacedChampionData>()};
    army->Champions[0]->Position->Y = 3;
    army->Artifacts = {New<ArtifactData>("Sword", 2), New<ArtifactData>("Shield", 1)};
    army->HeroArtifacts = {Clone(army->Artifacts[1])};
    EXPECT_EQ(WriteJson(ToSchema<ArmySchema>(army.Get()), {.skipNulls = true}),
        R"({"hero":{"l":0},"cs":[{"l":1,"x":0,"y":3}],"as":[{"id":"Sword","c":2}]})");
}

TEST(SchemaMapper, ListsResultsAndBalances)
{
    const auto result = New<TournamentStatisticsData>();
    result->TournamentPlacement = 2;
    result->NumberOfWins = 3;
    result->NumberOfDraws = 1;
    EXPECT_EQ(WriteJson(ToTournamentStatisticsSchemaList({{7, result}}), {.memberNames = true}),
        R"([{"TournamentNumber":7,"Placement":2,"Wins":3,"Losses":0,"Draws":1}])");

    Config::CurrencyCatalogEntry coins;
    coins.id = "Coins";
    coins.backendId = "c";
    Config::CurrenciesCatalog catalog;
    catalog.entries = {&coins};
    const auto balance = New<Storage::CurrencyValueDocument>();
    balance->Balance = -1;
    const auto balances = ToCurrencyValueSchema({{"Gone", balance}, {"Coins", balance}}, catalog);
    ASSERT_EQ(balances.size(), 1u);
    EXPECT_EQ(balances.At("c")->Id, "c");
    EXPECT_EQ(balances.At("c")->Balance, -1);

    EXPECT_EQ(ToSchemaBattleResult(BattleResult::Lost), "loss");
    EXPECT_THROW(ToSchemaBattleResult(BattleResult(3)), ArgumentOutOfRangeException);
    EXPECT_EQ(MapSchemaToRankChangeType("season_end"), RankChangeType::Inheritance);
    EXPECT_THROW(MapSchemaToRankChangeType("Season_end"), ArgumentOutOfRangeException);
}

}
