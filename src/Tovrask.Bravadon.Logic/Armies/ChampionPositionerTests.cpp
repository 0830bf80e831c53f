#include "Tovrask.Bravadon.Logic/Armies/ChampionPositioner.h"

#include "Base/Format.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentModifierData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/Armies/IArmySizeLimitModel.h"
#include "Tovrask.Bravadon.Logic/Testing/BattleCatalogs.h"
#include "Tovrask.Bravadon.Logic/Testing/MakeArmy.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentModifiersModel.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Logic
{

namespace
{

using namespace Data;

struct SizeLimit : IArmySizeLimitModel
{
    int limit = 10;
    int GetArmySizeLimit() const override { return limit; }
};

std::string Text(const PlacedChampionData& champion)
{
    return Format("{0}@{1},{2}", champion.Id, champion.Position->X, champion.Position->Y);
}

std::string Text(const ArmyData& army)
{
    std::string text;
    for (const auto& champion : army.Champions)
        text += Text(*champion) + " ";
    return text;
}

// Places champions on the tiles (1, 3), (2, 3) and so on, and records all events: "+" for an added champion, "-" for a
// removed one, and "2>3" if the number of champions changes from 2 to 3.
class ChampionPositionerTest : public testing::Test
{
protected:
    void Place(const std::vector<const char*>& championIds, bool allowDuplicates = false)
    {
        army = Testing::MakeArmy("captain", championIds, /*isUpper=*/false);
        positioner = ChampionPositionerFactory::GetChampionPositioner(army, sizeLimit, {allowDuplicates, tournament});
        positioner->OnChampionAdded.Add(
            [this](const ChampionPlacedEventArgs& added) { events += "+" + Text(*added.Champion) + " "; });
        positioner->OnChampionRemoved.Add(
            [this](const ChampionRemovedEventArgs& removed) { events += "-" + Text(*removed.Champion) + " "; });
        positioner->OnChampionNumberChanged.Add([this](const ChampionNumberChangedEventArgs& changed)
            { events += Format("{0}>{1} ", changed.PreviousNumberOfChampions, changed.NewNumberOfChampions); });
    }

    void AddFromPanel(const char* id, const ChampionPositionData& tile)
    {
        positioner->AddChampion(id, /*level=*/1, /*sourcePosition=*/nullptr, tile, ChampionPlacementMode::Drag,
            ChampionReplacementMode::Swap);
    }

    void Move(const char* id, const ChampionPositionData& from, const ChampionPositionData& to,
        ChampionReplacementMode mode = ChampionReplacementMode::Swap)
    {
        positioner->AddChampion(
            id, /*level=*/1, New<ChampionPositionData>(from.X, from.Y), to, ChampionPlacementMode::Drag, mode);
    }

    bool Remove(const char* id, Ref<ChampionPositionData> tile = nullptr)
    {
        return positioner->TryRemoveChampion(
            id, std::move(tile), ChampionPlacementMode::Drag, ChampionRemovalReason::Manual);
    }

    SizeLimit sizeLimit;
    Ref<TournamentData> tournament;
    Ref<ArmyData> army;
    std::unique_ptr<IChampionPositioner> positioner;
    std::string events;
};

}

TEST_F(ChampionPositionerTest, AChampionMovesToAFreeTile)
{
    Place({"warden"});
    Move("warden", {1, 3}, {0, 0});
    EXPECT_EQ(events, "-warden@1,3 +warden@0,0 ");
}

TEST_F(ChampionPositionerTest, TwoChampionsSwapTheirTiles)
{
    Place({"warden", "duelist"});
    Move("warden", {1, 3}, {2, 3});
    EXPECT_EQ(events, "-duelist@2,3 -warden@1,3 +duelist@1,3 +warden@2,3 ");
}

TEST_F(ChampionPositionerTest, AChampionFromThePanelReplacesAnother)
{
    Place({"warden"});
    AddFromPanel("archer", {4, 4});
    EXPECT_EQ(events, "+archer@4,4 1>2 ");
    events.clear();
    AddFromPanel("bomber", {4, 4});
    EXPECT_EQ(events, "-archer@4,4 +bomber@4,4 ");
}

TEST_F(ChampionPositionerTest, AChampionCanReturnToItsOwnTile)
{
    Place({"warden", "duelist"});
    Move("warden", {1, 3}, {1, 3});
    EXPECT_EQ(Text(*army), "duelist@2,3 warden@1,3 ");
}

TEST_F(ChampionPositionerTest, WithoutSwapTheOtherChampionIsRemoved)
{
    Place({"warden", "duelist"});
    Move("warden", {1, 3}, {2, 3}, ChampionReplacementMode::Remove);
    EXPECT_EQ(events, "-duelist@2,3 -warden@1,3 +warden@2,3 2>1 ");
}

TEST_F(ChampionPositionerTest, TilesIdentifyChampionsWithTheSameId)
{
    Place({"warden", "warden"}, /*allowDuplicates=*/true);
    EXPECT_FALSE(positioner->IsChampionPlacedOnBoard("warden")) << "Another warden can be placed.";
    AddFromPanel("warden", {0, 0});
    Move("warden", {1, 3}, {1, 4});
    EXPECT_EQ(Text(*army), "warden@2,3 warden@0,0 warden@1,4 ");
    Move("warden", {0, 0}, {2, 3}, ChampionReplacementMode::Remove);
    EXPECT_EQ(Text(*army), "warden@1,4 warden@2,3 ") << "The champion that moved is not on the board twice.";

    EXPECT_FALSE(Remove("warden", New<ChampionPositionData>(6, 0))) << "This tile is empty.";
    EXPECT_TRUE(Remove("warden", New<ChampionPositionData>(1, 4)));
    EXPECT_EQ(Text(*army), "warden@2,3 ");
}

TEST_F(ChampionPositionerTest, RemovingChampionsCanBeForbidden)
{
    Place({"warden"});
    positioner->RemoveChampionEnabled = false;
    EXPECT_FALSE(Remove("warden"));
    positioner->RemoveChampionEnabled = true;
    EXPECT_TRUE(Remove("warden"));
}

TEST_F(ChampionPositionerTest, RemovesAllChampions)
{
    Place({"warden", "duelist"});
    positioner->RemoveAllChampions();
    EXPECT_EQ(events, "-duelist@2,3 -warden@1,3 2>0 ");
}

TEST_F(ChampionPositionerTest, TheSizeLimitExcludesTiredChampionsFirst)
{
    tournament = New<TournamentData>("1", New<TournamentParametersData>("draft", "arena"));
    tournament->Parameters->UseChampionsStamina = true;
    for (const char* tired : {"warden", "duelist", "archer"})
        tournament->ChampionsStamina[tired] = New<CharacterStaminaData>();
    tournament->ChampionsStamina["lancer"] = New<CharacterStaminaData>();
    tournament->ChampionsStamina.At("lancer")->Current = 1;
    sizeLimit.limit = 2;

    Place({"warden", "duelist", "archer", "lancer", "shade"}); // The shade has no stamina data, so it never gets tired.
    EXPECT_EQ(Text(*army), "lancer@4,3 shade@5,3 warden@1,3 duelist@2,3 archer@3,3 ");
    EXPECT_FALSE(positioner->CanAddChampion(*army->Champions[4])) << "This champion is too tired.";
    positioner->RemoveInvalidChampionsOnBoard();
    EXPECT_EQ(Text(*army), "lancer@4,3 shade@5,3 ");
    EXPECT_TRUE(events.ends_with(" 5>2 ")) << events;
}

TEST_F(ChampionPositionerTest, TournamentsLimitClassesAndOrigins)
{
    const Testing::BattleCatalogs catalogs;
    const auto oneBlade = New<ClassOriginLimitData>("", "Blade", 1);
    const auto noTide = New<ClassOriginNotAllowedData>("", "Tide");

    Place({"duelist", "shade", "warden"});
    const auto player = New<PlayerUserData>();
    player->Army = army;
    TournamentModifiersModel(player, {oneBlade, noTide}, catalogs).RefreshFormationConstraints(*positioner);
    EXPECT_EQ(Text(*army), "duelist@1,3 warden@3,3 shade@2,3 ")
        << "The second champion of the class Blade moves to the end.";

    const std::tuple<const char*, const char*, bool> cases[] = {
        {"neither of the class Blade nor of the Tide", "mender", true},
        {"one champion of the class Blade too many", "wolf", false},
        {"a champion of the Tide", "frost", false},
        {"the Blade champion that is allowed", "duelist", true},
        {"the Blade champion that is not allowed", "shade", false},
    };
    for (const auto& [name, id, canAdd] : cases)
        EXPECT_EQ(positioner->CanAddChampion({id, 1}), canAdd) << name;
    TournamentModifiersModel(player, {}, catalogs).RefreshFormationConstraints(*positioner);
    EXPECT_FALSE(positioner->IsChampionExceedingFormationConstraints(*army->Champions[2]))
        << "The rules no longer apply.";
}

}
