#include "Base/Format.h"
#include "Tovrask.Bravadon.Data/Battles/BattleRewardData.h"
#include "Tovrask.Bravadon.Game/Testing/PreparedBattle.h"
#include "Tovrask.Bravadon.Views/Battles/BattleStateUiView.h"
#include "Tovrask.Bravadon.Views/Battles/ChampionBattleUiView.h"
#include "Tovrask.Bravadon.Views/Characters/ChampionWorldViewBase.h"
#include "Tovrask.Bravadon.Views/Characters/HeroWorldView.h"
#include "Tovrask.Bravadon.Views/Figures/Figure.h"
#include "Tovrask.Bravadon.Views/Rewards/BattleRewardStateUiView.h"
#include "Tovrask.Bravadon.Views/Tournaments/TournamentStateUiView.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Game
{

namespace
{

struct Board
{
    const char* arenaId;
    int columns;
    int rows;
};

// Moves the ten champions, of many classes and origins, to the back rows. Adds more artifacts than the panel shows.
void Crowd(Data::ArmyData& army, const Board& board, bool isUpper)
{
    for (int i = 0; i < static_cast<int>(army.Champions.size()); ++i)
    {
        const int fromBack = i / board.columns;
        army.Champions[i]->Position =
            New<Data::ChampionPositionData>(i % board.columns, isUpper ? board.rows - 1 - fromBack : fromBack);
    }
    army.Artifacts.Clear();
    for (const char* id :
        {"Banner", "BoneCharm", "Bulwark", "Chalice", "DragonTooth", "Hourglass", "LuckyCoin", "OathRing", "Prism"})
    {
        army.Artifacts.Add(New<Data::ArtifactData>(id, 1));
    }
}

// Checks that the items of a screen do not cover each other. The figures of both armies are checked first.
class OverlapCheck
{
public:
    explicit OverlapCheck(const PlayedGame& game)
    {
        for (auto* champion : game.FindAll<Views::ChampionWorldViewBase>())
            taken.emplace_back("a champion", AreaOf(*champion->Find<Views::Figure>()));
        for (auto* bars : game.FindAll<Views::ChampionBattleUiView>())
            taken.emplace_back("a champion's bars", AreaOf(PartOf(*bars, "backgroundImage")));
        EXPECT_EQ(taken.size(), 40u) << "Both armies have ten champions, and each champion has bars above it.";
        for (auto* hero : game.FindAll<Views::HeroWorldView>())
            Add("a hero", *hero->Find<Views::Figure>());
    }

    // The test fails if one of these parts covers an earlier item.
    void Add(const QObject& view, std::initializer_list<const char*> parts)
    {
        for (const char* part : parts)
            Add(part, PartOf(view, part));
    }

private:
    void Add(const std::string& name, const QQuickItem& item)
    {
        const QRectF area = AreaOf(item);
        for (const auto& [other, otherArea] : taken)
            EXPECT_FALSE(area.intersects(otherArea)) << name << " covers " << other;
        taken.emplace_back(name, area);
    }

    static QRectF AreaOf(const QQuickItem& item) { return item.mapRectToScene(item.boundingRect()); }

    // Some parts are properties of the view. Others only have a name in the template.
    static const QQuickItem& PartOf(const QObject& view, const char* name)
    {
        const auto* part = view.property(name).value<QQuickItem*>();
        return Need(part ? part : view.findChild<QQuickItem*>(name));
    }

    std::vector<std::pair<std::string, QRectF>> taken;
};

void ShowCrowdedBoard(PlayedGame& game, const Board& board)
{
    ShowPreparedBattle(game,
        {.arenaId = board.arenaId, .tournamentTypeId = "classic", .arrange = [&](auto& army, bool isUpper) {
             Crowd(army, board, isUpper);
         }});
    game.WaitUntilAtRest();
    const auto& view = game.WaitForBoard();
    Need(view.property("focusModeHeaderParentTransform").value<Host::SceneObject*>()).SetActive(true);
}

// Shows artifacts, because their cards are the tallest.
void ShowRewardChoice(PlayedGame& game)
{
    Data::TournamentData& tournament = *game.Player().CurrentTournament();
    const auto artifacts = New<Data::BattleRewardData>();
    artifacts->Round = 1;
    artifacts->Reward = ToStringValue(Data::BattleRewardType::Artifact);
    artifacts->Common = artifacts->Rare = artifacts->Legendary = 1;
    tournament.Parameters->OverridenBattleRewards.Add(artifacts);
    tournament.Step = Data::TournamentStep::BattleReward;
    game.Present(Controllers::NewTournamentResumeState);
    game.WaitFor<Views::BattleRewardStateUiView>();
    game.WaitUntilAtRest();
}

void ShowBattle(PlayedGame& game)
{
    game.Player().CurrentTournament()->Step = Data::TournamentStep::PreBattle;
    game.Present(Controllers::NewTournamentResumeState);
    game.WaitForBoard();
    game.StartBattle();
}

void ExpectNoOverlapOnTheBoard(const PlayedGame& game)
{
    const auto& view = Need(game.Find<Views::TournamentStateUiView>());
    OverlapCheck check(game);
    check.Add(view.TournamentHeaderUiView(), {"opponentPowerLevel", "timer"});
    check.Add(view,
        {"synergyPanelUiView", "opponentSynergyPanelUiView", "artifactPanelUiView", "opponentArtifactPanelUiView",
            "playerPowerLevel", "championPlaceLimitUiView", "decksUiView", "infoButton",
            "tournamentModifiersPanelUiView", "focusModeHeaderParentTransform", "tournamentStandingsParentTransform"});
}

void ExpectNoOverlapInTheRewardChoice(const PlayedGame& game)
{
    OverlapCheck check(game);
    check.Add(Need(game.Find<Views::TournamentStateUiView>()),
        {"synergyPanelUiView", "artifactPanelUiView", "playerPowerLevel"});
    check.Add(
        Need(game.Find<Views::BattleRewardStateUiView>()), {"battleRewardTitleText", "reRollUiView", "rewardHolder"});
}

void ExpectNoOverlapInTheBattle(const PlayedGame& game)
{
    OverlapCheck(game).Add(Need(game.Find<Views::BattleStateUiView>()),
        {"battleHeaderUiView", "speedUpPanelUiView", "artifactPanelUiView", "synergyPanelUiView"});
}

}

// In a late round, both armies have ten champions and more artifacts than a panel can show.
TEST(BoardLayout, NothingOverlapsInALateRound)
{
    const Board boards[] = {
        {.arenaId = "EmpireArena", .columns = 5, .rows = 8},
        {.arenaId = "ForestArena", .columns = 7, .rows = 10},
    };
    const QSize windows[] = {
        {720, 1680}, // a long phone
        {720, 1280}, // a short phone
        {960, 1280}, // a tablet
    };
    for (const Board& board : boards)
    {
        for (const QSize window : windows)
        {
            SCOPED_TRACE(Format("{0} at {1} x {2}", board.arenaId, window.width(), window.height()));
            PlayedGame game({}, {.windowSize = window});
            ShowCrowdedBoard(game, board);
            ExpectNoOverlapOnTheBoard(game);
            ShowRewardChoice(game);
            ExpectNoOverlapInTheRewardChoice(game);
            ShowBattle(game);
            ExpectNoOverlapInTheBattle(game);
        }
    }
}

}
