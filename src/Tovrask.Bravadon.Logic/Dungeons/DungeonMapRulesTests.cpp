#include "Tovrask.Bravadon.Logic/Dungeons/DungeonMapRules.h"

#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Dungeons/DungeonEventData.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Logic
{

namespace
{

using namespace Data;

// In the first block, A leads to B and C, which both lead to D. C also leads to E, and E leads to D. In the second
// block, X leads to Y.
struct DungeonMapRulesTest : testing::Test
{
    DungeonMapRulesTest()
    {
        map.Blocks = {MakeBlock("1", {{"A", "BC"}, {"B", "D"}, {"C", "DE"}, {"D", ""}, {"E", "D"}}),
            MakeBlock("2", {{"X", "Y"}, {"Y", ""}})};
        ResetDungeon(map);
    }

    static Ref<DungeonBlockData> MakeBlock(
        const char* id, const std::vector<std::pair<std::string, std::string>>& paths)
    {
        auto block = New<DungeonBlockData>();
        block->BlockId = id;
        for (const auto& [from, next] : paths)
        {
            auto node = New<DungeonNodeData>();
            node->Id = from;
            node->IsFirst = block->Nodes.empty();
            for (const char to : next)
            {
                node->TransitionOuts.Add(New<DungeonTransitionOutData>());
                node->TransitionOuts.back()->IdTo = std::string(1, to);
            }
            block->Nodes.Add(node);
        }
        return block;
    }

    // Returns the old states of the changed nodes, then the new states of all nodes.
    std::string Move(const char* from, const char* to, DungeonNodeState state = DungeonNodeState::Won)
    {
        DungeonMoveData move;
        move.BlockIdTo = "1";
        move.NodeIdFrom = from;
        move.NodeIdTo = to;
        move.State = state;
        std::string text;
        for (const auto& shown : RecalculateDungeonGraph(map, move))
            text += shown.BlockId + shown.NodeId + (shown.DungeonNodeState == DungeonNodeState::Locked ? "- " : "+ ");
        return text + States();
    }

    std::string States() const
    {
        std::string text;
        for (const auto& block : map.Blocks)
            for (const auto& node : block->Nodes)
                text += NameOfValue(node->NodeState)[0];
        return text; // W = Won, P = Potential, B = Blocked, L = Lost or Locked
    }

    DungeonMapData map;
};

}

TEST_F(DungeonMapRulesTest, EachStepClosesTheOtherWays)
{
    EXPECT_EQ(Move("A", "A"), "1A+ 1B- 1C- WPPLLLL");
    EXPECT_EQ(Move("A", "B"), "1B+ 1D- WWBPBLL") << "E can only be reached from C, D also from B";
    EXPECT_EQ(GetCurrentNodeData(*map.Blocks[0])->Id, "B");
    EXPECT_FALSE(HasToUnlockNextBlock(*map.Blocks[0]));

    EXPECT_EQ(Move("B", "D", DungeonNodeState::Lost), "1D+ 2X- WWBLBPL") << "the next block opens";
    EXPECT_TRUE(HasToUnlockNextBlock(*map.Blocks[0]));
    EXPECT_EQ(GetPassedNodeList(map).size(), 3u);
    EXPECT_EQ(GetDungeonTournamentResults(map).NumberOfLosses, 1);
}

TEST_F(DungeonMapRulesTest, AnImpossibleMoveChangesNothing)
{
    Move("A", "A");
    const std::string before = States();
    EXPECT_THROW(Move("A", "D"), NotSupportedException);
    EXPECT_THROW(Move("A", "B", DungeonNodeState::Potential), NotSupportedException);
    EXPECT_THROW(Move("A", "Z"), ArgumentException);
    EXPECT_EQ(States(), before);
}

TEST_F(DungeonMapRulesTest, DamagedPathsThatLeadInACircleEnd)
{
    map.Blocks[0] = MakeBlock("1", {{"A", "BC"}, {"B", "B"}, {"C", "A"}, {"D", ""}});
    ResetDungeon(map);
    Move("A", "A");
    Move("A", "B");
    map.Blocks[0]->Nodes[0]->NodeState = map.Blocks[0]->Nodes[1]->NodeState = DungeonNodeState::Won;
    EXPECT_EQ(GetCurrentNodeData(*map.Blocks[0])->Id, "B");
}

TEST_F(DungeonMapRulesTest, KnowsItsBlocks)
{
    EXPECT_EQ(GetCurrentBlockData(map)->BlockId, "1");
    MarkAsCleared(*map.Blocks[0]);
    MarkAsUnlocked(*map.Blocks[1]);
    EXPECT_THROW(MarkAsUnlocked(*map.Blocks[1]), NotSupportedException);
    EXPECT_EQ(GetCurrentBlockData(map)->BlockId, "2");
    EXPECT_EQ(GetPreviousBlock(map, "2")->BlockId, "1");
    EXPECT_EQ(GetNextBlock(map, "2"), nullptr);
    EXPECT_EQ(FindNodeWithoutEntry(*map.Blocks[1])->Id, "X");
    EXPECT_FALSE(IsMiniBoss(map, *map.Blocks[0], *FindLastNode(*map.Blocks[0])))
        << "This block is not the end of its stage.";
    EXPECT_TRUE(IsMiniBoss(map, *map.Blocks[0], *FindLastNode(*map.Blocks[1])));
}

TEST(DungeonEventData, CountsRevivalsOnlyAgainstALimit)
{
    const std::tuple<int, int, bool> cases[] = {{3, 2, true}, {3, 3, false}, {0, 0, false}, {-1, 5, true}};
    for (const auto& [limit, used, canRevive] : cases)
    {
        DungeonEventData dungeon;
        dungeon.MaxNumberOfRevives = limit;
        dungeon.RevivesCount = used;
        EXPECT_EQ(dungeon.CanRevive(), canRevive) << used << " of " << limit;
    }
}

}
