#include "Tovrask.Bravadon.Logic/Dungeons/DungeonMapRules.h"

#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Dungeons/DungeonEventData.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Logic
{

namespace
{

using namespace Data;
using Nodes = std::vector<std::string>;

// The first block has the paths A-B-D-F and A-C-E-F. The second block has the path X-Y.
struct DungeonMapRulesTest : testing::Test
{
    DungeonMapRulesTest()
    {
        map.Blocks = {MakeBlock("1", {{"A", "BC"}, {"B", "D"}, {"C", "E"}, {"D", "F"}, {"E", "F"}, {"F", ""}}),
            MakeBlock("2", {{"X", "Y"}, {"Y", ""}})};
        ResetDungeon(map);
    }

    // Each element of `paths` contains a node and the nodes that its paths lead to.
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

    // In this damaged block, B leads to itself, and C leads back to A.
    static Ref<DungeonBlockData> MakeBlockWithCircles()
    {
        return MakeBlock("1", {{"A", "BC"}, {"B", "B"}, {"C", "A"}, {"D", ""}});
    }

    // Fights at a node of the first block. Returns the previous states of this node and of the nodes that it opens.
    Nodes Move(const char* from, const char* to, DungeonNodeState result = DungeonNodeState::Won)
    {
        DungeonMoveData move;
        move.BlockIdTo = "1";
        move.NodeIdFrom = from;
        move.NodeIdTo = to;
        move.State = result;
        Nodes previous;
        for (const auto& node : RecalculateDungeonGraph(map, move))
            previous.push_back(
                node.NodeId + " of block " + node.BlockId + ": " + std::string(NameOfValue(node.DungeonNodeState)));
        return previous;
    }

    Nodes EnterDungeon() { return Move("A", "A"); } // The first node is entered from itself.

    void PlayFirstBlock(DungeonNodeState lastResult)
    {
        EnterDungeon();
        Move("A", "B");
        Move("B", "D");
        Move("D", "F", lastResult);
    }

    // Returns the nodes in each state, such as "Won A, Potential BC, Locked DEFXY".
    std::string States() const
    {
        std::map<DungeonNodeState, std::string> nodes;
        for (const auto& block : map.Blocks)
            for (const auto& node : block->Nodes)
                nodes[node->NodeState] += node->Id;
        std::string text;
        for (const auto& [state, ids] : nodes)
            text += (text.empty() ? "" : ", ") + std::string(NameOfValue(state)) + " " + ids;
        return text;
    }

    DungeonMapData map;
};

}

// In the first block, the paths A-B-D-F and A-C-E-F lead to the end. The second block has the path X-Y.
TEST_F(DungeonMapRulesTest, EachStepClosesTheOtherPaths)
{
    EnterDungeon();
    EXPECT_EQ(States(), "Won A, Potential BC, Locked DEFXY");

    Move("A", "B");
    EXPECT_EQ(States(), "Won AB, Potential D, Locked FXY, Blocked CE") << "F can still be reached from D.";
    EXPECT_EQ(GetCurrentNodeData(*map.Blocks[0])->Id, "B");
}

// In the first block, the paths A-B-D-F and A-C-E-F lead to the end. The second block has the path X-Y.
// The result of a move contains the entered node and the nodes that the move opens, with their states before the move.
// Nodes that the move closes are not in the result, such as C after the move to B.
TEST_F(DungeonMapRulesTest, AMoveReturnsThePreviousStates)
{
    EXPECT_EQ(EnterDungeon(), (Nodes{"A of block 1: Potential", "B of block 1: Locked", "C of block 1: Locked"}));
    EXPECT_EQ(Move("A", "B"), (Nodes{"B of block 1: Potential", "D of block 1: Locked"}));
    EXPECT_EQ(Move("B", "D"), (Nodes{"D of block 1: Potential", "F of block 1: Locked"}));
    EXPECT_EQ(Move("D", "F"), (Nodes{"F of block 1: Potential", "X of block 2: Locked"}))
        << "After the last node, the next block opens.";
}

// In the first block, the paths A-B-D-F and A-C-E-F lead to the end. The second block has the path X-Y.
TEST_F(DungeonMapRulesTest, ALostBattleAlsoOpensTheNextNode)
{
    PlayFirstBlock(/*lastResult=*/DungeonNodeState::Lost);
    EXPECT_EQ(States(), "Won ABD, Lost F, Potential X, Locked Y, Blocked CE");
    EXPECT_TRUE(HasToUnlockNextBlock(*map.Blocks[0]));
}

// In the first block, the player fights at the nodes A, B, D and F.
TEST_F(DungeonMapRulesTest, ALostBattleCountsAsPassed)
{
    PlayFirstBlock(/*lastResult=*/DungeonNodeState::Lost);
    EXPECT_EQ(GetPassedNodeList(map).size(), 4u);
    EXPECT_EQ(GetDungeonTournamentResults(map).NumberOfLosses, 1);
}

// In the first block, the paths A-B-D-F and A-C-E-F lead to the end. The second block has the path X-Y.
TEST_F(DungeonMapRulesTest, TheLastNodeUnlocksTheNextBlock)
{
    EnterDungeon();
    Move("A", "B");
    Move("B", "D");
    EXPECT_FALSE(HasToUnlockNextBlock(*map.Blocks[0]));
    Move("D", "F");
    EXPECT_TRUE(HasToUnlockNextBlock(*map.Blocks[0]));
}

TEST_F(DungeonMapRulesTest, AnImpossibleMoveChangesNothing)
{
    EnterDungeon(); // wins the battle at node A
    const std::string before = States();
    EXPECT_THROW(Move("A", "D"), NotSupportedException) << "No path leads from A to D.";
    EXPECT_THROW(Move("A", "B", /*result=*/DungeonNodeState::Potential), NotSupportedException)
        << "The battle at node B is neither won nor lost.";
    EXPECT_THROW(Move("A", "Z"), ArgumentException) << "There is no node Z.";
    EXPECT_EQ(States(), before);
}

// The damaged block has the paths A-B, A-C, B-B and C-A. No path leads to its node D. The second block has the path
// X-Y.
TEST_F(DungeonMapRulesTest, MovesEndDespiteCircularPaths)
{
    map.Blocks[0] = MakeBlockWithCircles();
    ResetDungeon(map);
    EnterDungeon();
    Move("A", "B");
    EXPECT_EQ(States(), "Potential B, Locked DXY, Blocked AC")
        << "B leads to itself, so B is the next node again. The move to B closes the path from A over C back to A.";
}

// The damaged block has the paths A-B, A-C, B-B and C-A. No path leads to its node D.
TEST_F(DungeonMapRulesTest, FindsTheCurrentNodeDespiteCircularPaths)
{
    const Ref<DungeonBlockData> block = MakeBlockWithCircles();
    block->Nodes[0]->NodeState = DungeonNodeState::Won; // A
    block->Nodes[1]->NodeState = DungeonNodeState::Won; // B
    EXPECT_EQ(GetCurrentNodeData(*block)->Id, "B");
}

TEST_F(DungeonMapRulesTest, CurrentBlockIsUnlockedAndNotCleared)
{
    EXPECT_EQ(GetCurrentBlockData(map)->BlockId, "1") << "At first, only the first block is unlocked.";

    MarkAsCleared(*map.Blocks[0]);
    MarkAsUnlocked(*map.Blocks[1]);
    EXPECT_EQ(GetCurrentBlockData(map)->BlockId, "2");
}

TEST_F(DungeonMapRulesTest, ABlockCannotBeUnlockedTwice)
{
    MarkAsUnlocked(*map.Blocks[1]);
    EXPECT_THROW(MarkAsUnlocked(*map.Blocks[1]), NotSupportedException);
}

TEST_F(DungeonMapRulesTest, FindsNeighboursOfABlock)
{
    EXPECT_EQ(GetPreviousBlock(map, "2")->BlockId, "1");
    EXPECT_EQ(GetNextBlock(map, "1")->BlockId, "2");
    EXPECT_EQ(GetNextBlock(map, "2"), nullptr) << "This is the last block.";
}

TEST_F(DungeonMapRulesTest, FindsTheNodeWithoutEntry)
{
    const Ref<DungeonBlockData> block = MakeBlock("1", {{"Y", "Z"}, {"X", "Y"}, {"Z", ""}}); // the path X-Y-Z
    EXPECT_EQ(FindNodeWithoutEntry(*block)->Id, "X");
}

TEST_F(DungeonMapRulesTest, MiniBossEndsItsStage)
{
    map.Blocks[0]->StageId = map.Blocks[1]->StageId = "desert";
    EXPECT_FALSE(IsMiniBoss(map, *map.Blocks[0], *FindLastNode(*map.Blocks[0]))) << "The stage has another block.";
    EXPECT_TRUE(IsMiniBoss(map, *map.Blocks[1], *FindLastNode(*map.Blocks[1])));
    EXPECT_FALSE(IsMiniBoss(map, *map.Blocks[1], *FindNodeWithoutEntry(*map.Blocks[1]))) << "X is not the last node.";
}

TEST(DungeonEventData, LimitsTheNumberOfRevivals)
{
    const std::tuple<const char*, int, int, bool> cases[] = {
        {"one revival is left", 3, 2, true},
        {"all revivals are used", 3, 3, false},
        {"no revivals are allowed", 0, 0, false},
        {"a negative limit means no limit", -1, 5, true},
    };
    for (const auto& [name, limit, used, canRevive] : cases)
    {
        DungeonEventData dungeon;
        dungeon.MaxNumberOfRevives = limit;
        dungeon.RevivesCount = used;
        EXPECT_EQ(dungeon.CanRevive(), canRevive) << name;
    }
}

}
