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

using Texts = std::vector<std::string>;

std::string ToText(const PlacedChampionData& champion)
{
    return Format("{0} on ({1}, {2})", champion.Id, champion.Position->X, champion.Position->Y);
}

// Places champions on the tiles (1, 3), (2, 3) and so on, and records all events.
class ChampionPositionerTest : public testing::Test
{
protected:
    void PlaceInARow(const std::vector<const char*>& championIds, bool allowDuplicates = false)
    {
        army = Testing::MakeArmy("captain", championIds, /*isUpper=*/false);
        positioner = ChampionPositionerFactory::GetChampionPositioner(army, sizeLimit, {allowDuplicates, tournament});
        positioner->OnChampionAdded.Add(
            [this](const ChampionPlacedEventArgs& added) { events.push_back("added: " + ToText(*added.Champion)); });
        positioner->OnChampionRemoved.Add([this](const ChampionRemovedEventArgs& removed)
            { events.push_back("removed: " + ToText(*removed.Champion)); });
        positioner->OnChampionNumberChanged.Add(
            [this](const ChampionNumberChangedEventArgs& changed)
            {
                events.push_back(
                    Format("size: from {0} to {1}", changed.PreviousNumberOfChampions, changed.NewNumberOfChampions));
            });
    }

    Texts Champions() const
    {
        Texts champions;
        for (const auto& champion : army->Champions)
            champions.push_back(ToText(*champion));
        return champions;
    }

    Texts ChampionIds() const
    {
        Texts ids;
        for (const auto& champion : army->Champions)
            ids.push_back(champion->Id);
        return ids;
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

    // In this tournament, champions need stamina. Champions without stamina data never get tired.
    void StartTournament(const Map<std::string, int>& stamina)
    {
        tournament = New<TournamentData>("1", New<TournamentParametersData>("draft", "arena"));
        tournament->Parameters->UseChampionsStamina = true;
        for (const auto [id, current] : stamina)
        {
            tournament->ChampionsStamina[id] = New<CharacterStaminaData>();
            tournament->ChampionsStamina.At(id)->Current = current;
        }
    }

    void SetRules(const List<Ref<TournamentModifierData>>& rules)
    {
        const auto player = New<PlayerUserData>();
        player->Army = army;
        TournamentModifiersModel(player, rules, catalogs).RefreshFormationConstraints(*positioner);
    }

    const Testing::BattleCatalogs catalogs;
    SizeLimit sizeLimit;
    Ref<TournamentData> tournament;
    Ref<ArmyData> army;
    std::unique_ptr<IChampionPositioner> positioner;
    Texts events;
};

}

TEST_F(ChampionPositionerTest, AChampionMovesToAFreeTile)
{
    PlaceInARow({"warden"});
    Move("warden", {1, 3}, {0, 0});
    EXPECT_EQ(events, (Texts{"removed: warden on (1, 3)", "added: warden on (0, 0)"}));
}

TEST_F(ChampionPositionerTest, TwoChampionsSwapTheirTiles)
{
    PlaceInARow({"warden", "duelist"});
    Move("warden", {1, 3}, {2, 3});
    EXPECT_EQ(events,
        (Texts{
            "removed: duelist on (2, 3)",
            "removed: warden on (1, 3)",
            "added: duelist on (1, 3)",
            "added: warden on (2, 3)",
        }));
}

TEST_F(ChampionPositionerTest, AChampionFromThePanelReplacesAnother)
{
    PlaceInARow({"warden"});
    AddFromPanel("archer", {4, 4});
    EXPECT_EQ(events, (Texts{"added: archer on (4, 4)", "size: from 1 to 2"}));

    events.clear();
    AddFromPanel("bomber", {4, 4});
    EXPECT_EQ(events, (Texts{"removed: archer on (4, 4)", "added: bomber on (4, 4)"}));
}

TEST_F(ChampionPositionerTest, AChampionCanReturnToItsOwnTile)
{
    PlaceInARow({"warden", "duelist"});
    Move("warden", {1, 3}, {1, 3});
    EXPECT_EQ(Champions(), (Texts{"duelist on (2, 3)", "warden on (1, 3)"}));
}

TEST_F(ChampionPositionerTest, WithoutSwapTheOtherChampionIsRemoved)
{
    PlaceInARow({"warden", "duelist"});
    Move("warden", {1, 3}, {2, 3}, ChampionReplacementMode::Remove);
    EXPECT_EQ(events,
        (Texts{
            "removed: duelist on (2, 3)",
            "removed: warden on (1, 3)",
            "added: warden on (2, 3)",
            "size: from 2 to 1",
        }));
}

TEST_F(ChampionPositionerTest, AnArmyMayContainAChampionSeveralTimes)
{
    PlaceInARow({"warden", "warden"}, /*allowDuplicates=*/true);
    EXPECT_FALSE(positioner->IsChampionPlacedOnBoard("warden")) << "Another warden can be placed.";
    AddFromPanel("warden", {0, 0});
    EXPECT_EQ(Champions(), (Texts{"warden on (1, 3)", "warden on (2, 3)", "warden on (0, 0)"}));
}

TEST_F(ChampionPositionerTest, OnlyTheChampionOnTheTileMoves)
{
    PlaceInARow({"warden", "warden", "warden"}, /*allowDuplicates=*/true);
    Move("warden", {1, 3}, {1, 4});
    EXPECT_EQ(Champions(), (Texts{"warden on (2, 3)", "warden on (3, 3)", "warden on (1, 4)"}));

    Move("warden", {3, 3}, {2, 3}, ChampionReplacementMode::Remove);
    EXPECT_EQ(Champions(), (Texts{"warden on (1, 4)", "warden on (2, 3)"}))
        << "The champion that moved is not on the board twice.";
}

TEST_F(ChampionPositionerTest, OnlyTheChampionOnTheTileIsRemoved)
{
    PlaceInARow({"warden", "warden"}, /*allowDuplicates=*/true);
    EXPECT_FALSE(Remove("warden", New<ChampionPositionData>(6, 0))) << "This tile is empty.";
    EXPECT_TRUE(Remove("warden", New<ChampionPositionData>(2, 3)));
    EXPECT_EQ(Champions(), (Texts{"warden on (1, 3)"}));
}

TEST_F(ChampionPositionerTest, RemovingChampionsCanBeForbidden)
{
    PlaceInARow({"warden"});
    positioner->RemoveChampionEnabled = false;
    EXPECT_FALSE(Remove("warden"));
    positioner->RemoveChampionEnabled = true;
    EXPECT_TRUE(Remove("warden"));
}

TEST_F(ChampionPositionerTest, RemovesAllChampions)
{
    PlaceInARow({"warden", "duelist"});
    positioner->RemoveAllChampions();
    EXPECT_EQ(events, (Texts{"removed: duelist on (2, 3)", "removed: warden on (1, 3)", "size: from 2 to 0"}));
}

TEST_F(ChampionPositionerTest, RemovesChampionsAboveTheSizeLimit)
{
    sizeLimit.limit = 2;
    PlaceInARow({"warden", "duelist", "archer", "lancer"});
    positioner->RemoveInvalidChampionsOnBoard();
    EXPECT_EQ(events, (Texts{"removed: lancer on (4, 3)", "removed: archer on (3, 3)", "size: from 4 to 2"}));
}

TEST_F(ChampionPositionerTest, ATiredChampionCannotBePlaced)
{
    StartTournament(/*stamina=*/{{"warden", 0}, {"lancer", 1}});
    PlaceInARow({});
    EXPECT_FALSE(positioner->CanAddChampion({"warden", /*level=*/1}));
    EXPECT_TRUE(positioner->CanAddChampion({"lancer", /*level=*/1}));
}

TEST_F(ChampionPositionerTest, TiredChampionsTakeNoPlacesFromOthers)
{
    StartTournament(/*stamina=*/{{"warden", 0}, {"duelist", 0}, {"archer", 0}, {"lancer", 1}});
    sizeLimit.limit = 2;
    PlaceInARow({"warden", "duelist", "archer", "lancer", "shade", "bomber"});
    EXPECT_EQ(ChampionIds(), (Texts{"lancer", "shade", "bomber", "warden", "duelist", "archer"}))
        << "The tired champions move to the end of the army.";

    positioner->RemoveInvalidChampionsOnBoard();
    EXPECT_EQ(ChampionIds(), (Texts{"lancer", "shade"})) << "Only two champions are allowed.";
}

TEST_F(ChampionPositionerTest, TiredChampionsStayOnTheirTiles)
{
    StartTournament(/*stamina=*/{{"warden", 0}});
    PlaceInARow({"warden", "duelist"});
    EXPECT_EQ(Champions(), (Texts{"duelist on (2, 3)", "warden on (1, 3)"}))
        << "The tired warden moves to the end of the army, but not to another tile.";
}

TEST_F(ChampionPositionerTest, ChampionsAboveALimitMoveToTheEnd)
{
    PlaceInARow({"duelist", "shade", "warden"});
    SetRules({New<ClassOriginLimitData>("", "Blade", 1)});
    EXPECT_EQ(Champions(), (Texts{"duelist on (1, 3)", "warden on (3, 3)", "shade on (2, 3)"}))
        << "Duelist and shade belong to the class Blade, but only one of them is allowed.";
}

TEST_F(ChampionPositionerTest, TournamentsLimitClassesAndOrigins)
{
    const auto oneBlade = New<ClassOriginLimitData>("", "Blade", 1);
    const auto noTide = New<ClassOriginNotAllowedData>("", "Tide");
    PlaceInARow({"duelist", "shade", "warden"}); // Duelist and shade belong to the class Blade.
    SetRules({oneBlade, noTide});
    const std::tuple<const char*, const char*, bool> cases[] = {
        {"neither of the class Blade nor of the Tide", "mender", true},
        {"one champion of the class Blade too many", "wolf", false},
        {"a champion of the Tide", "frost", false},
        {"the Blade champion that is allowed", "duelist", true},
        {"the Blade champion that is not allowed", "shade", false},
    };
    for (const auto& [name, id, canAdd] : cases)
        EXPECT_EQ(positioner->CanAddChampion({id, /*level=*/1}), canAdd) << name;
}

TEST_F(ChampionPositionerTest, NewRulesReplaceTheOldOnes)
{
    PlaceInARow({"duelist"});
    const PlacedChampionData& duelist = *army->Champions[0];
    SetRules({New<ClassOriginNotAllowedData>("", "Blade")}); // The duelist belongs to this class.
    EXPECT_TRUE(positioner->IsChampionExceedingFormationConstraints(duelist));

    SetRules({});
    EXPECT_FALSE(positioner->IsChampionExceedingFormationConstraints(duelist));
}

}
