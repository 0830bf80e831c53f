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

// Places champions on the tiles (1, 3), (2, 3) and so on, and records all events.
class ChampionPositionerTest : public testing::Test
{
protected:
    void Place(const std::vector<const char*>& championIds, bool allowDuplicates = false)
    {
        army = Testing::MakeArmy("captain", championIds, false);
        positioner = ChampionPositionerFactory::GetChampionPositioner(army, sizeLimit, {allowDuplicates, tournament});
        positioner->OnChampionAdded.Add(
            [this](const ChampionPlacedEventArgs& added) { heard += "+" + Text(*added.Champion) + " "; });
        positioner->OnChampionRemoved.Add(
            [this](const ChampionRemovedEventArgs& removed) { heard += "-" + Text(*removed.Champion) + " "; });
        positioner->OnChampionNumberChanged.Add([this](const ChampionNumberChangedEventArgs& changed)
            { heard += Format("{0}>{1} ", changed.PreviousNumberOfChampions, changed.NewNumberOfChampions); });
    }

    // Without a source, the champion comes from the panel.
    void Add(const char* id, Ref<ChampionPositionData> source, ChampionPositionData target,
        ChampionReplacementMode mode = ChampionReplacementMode::Swap)
    {
        heard.clear();
        positioner->AddChampion(id, 1, std::move(source), target, ChampionPlacementMode::Drag, mode);
    }

    bool Remove(const char* id, Ref<ChampionPositionData> position = nullptr)
    {
        return positioner->TryRemoveChampion(
            id, std::move(position), ChampionPlacementMode::Drag, ChampionRemovalReason::Manual);
    }

    static Ref<ChampionPositionData> At(int x, int y) { return New<ChampionPositionData>(x, y); }

    SizeLimit sizeLimit;
    Ref<TournamentData> tournament;
    Ref<ArmyData> army;
    std::unique_ptr<IChampionPositioner> positioner;
    std::string heard;
};

}

TEST_F(ChampionPositionerTest, MovesSwapsAndReplaces)
{
    Place({"warden", "duelist"});
    Add("warden", At(1, 3), {0, 0});
    EXPECT_EQ(heard, "-warden@1,3 +warden@0,0 ");

    Add("warden", At(0, 0), {2, 3});
    EXPECT_EQ(heard, "-duelist@2,3 -warden@0,0 +duelist@0,0 +warden@2,3 ")
        << "A champion that is moved onto another one changes places with it.";

    Add("archer", nullptr, {4, 4});
    EXPECT_EQ(heard, "+archer@4,4 2>3 ");
    Add("bomber", nullptr, {4, 4});
    EXPECT_EQ(heard, "-archer@4,4 +bomber@4,4 ") << "A champion from the panel replaces the other one.";
    Add("bomber", At(4, 4), {4, 4});
    EXPECT_EQ(Text(*army), "duelist@0,0 warden@2,3 bomber@4,4 ") << "back to its own tile";

    Add("bomber", At(4, 4), {2, 3}, ChampionReplacementMode::Remove);
    EXPECT_EQ(heard, "-warden@2,3 -bomber@4,4 +bomber@2,3 3>2 ");
}

TEST_F(ChampionPositionerTest, ATournamentMayAllowSeveralOfAKind)
{
    Place({"warden", "warden"}, true);
    EXPECT_FALSE(positioner->IsChampionPlacedOnBoard("warden"));
    Add("warden", nullptr, {0, 0});
    Add("warden", At(1, 3), {1, 4});
    EXPECT_EQ(Text(*army), "warden@2,3 warden@0,0 warden@1,4 ");
    Add("warden", At(0, 0), {2, 3}, ChampionReplacementMode::Remove);
    EXPECT_EQ(Text(*army), "warden@1,4 warden@2,3 ") << "The champion that moved is not on the board twice.";

    EXPECT_FALSE(Remove("warden", At(6, 0)));
    EXPECT_TRUE(Remove("warden", At(1, 4)));
    EXPECT_EQ(Text(*army), "warden@2,3 ");
}

TEST_F(ChampionPositionerTest, RemovesUnlessNobodyMayLeave)
{
    Place({"warden", "duelist", "archer"});
    positioner->RemoveChampionEnabled = false;
    EXPECT_FALSE(Remove("warden"));
    positioner->RemoveChampionEnabled = true;
    EXPECT_TRUE(Remove("warden"));
    heard.clear();
    positioner->RemoveAllChampions();
    EXPECT_EQ(heard, "-archer@3,3 -duelist@2,3 2>0 ");
}

TEST_F(ChampionPositionerTest, TheTiredGiveWayToTheOthersAndAllThatDoNotFitCanBeRemoved)
{
    tournament = New<TournamentData>("1", New<TournamentParametersData>("draft", "arena"));
    tournament->Parameters->UseChampionsStamina = true;
    for (const char* id : {"warden", "duelist", "archer", "lancer"})
        tournament->ChampionsStamina[id] = New<CharacterStaminaData>();
    tournament->ChampionsStamina.At("lancer")->Current = 1;
    sizeLimit.limit = 2;

    Place({"warden", "duelist", "archer", "lancer", "shade"}); // The shade has no stamina data, so it never gets tired.
    EXPECT_EQ(Text(*army), "lancer@4,3 shade@5,3 warden@1,3 duelist@2,3 archer@3,3 ");
    EXPECT_FALSE(positioner->CanAddChampion(*army->Champions[4])) << "This champion is too tired.";
    positioner->RemoveInvalidChampionsOnBoard();
    EXPECT_EQ(Text(*army), "lancer@4,3 shade@5,3 ");
    EXPECT_EQ(heard.substr(heard.size() - 4), "5>2 ");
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
