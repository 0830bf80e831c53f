#include "Tovrask.Bravadon.Controllers/Events/EventsScreens.h"
#include "Tovrask.Bravadon.Game/Testing/EventCollector.h"
#include "Tovrask.Bravadon.Game/Testing/EventsTest.h"
#include "Tovrask.Bravadon.Views/Events/EventsPopupStateUiView.h"

namespace Tovrask::Bravadon::Game
{

namespace
{

using Lines = std::vector<std::string>;

class TournamentEventsTest : public EventsTest
{
protected:
    std::string Situation() override { return Screen(); }

    Lines TakeStory()
    {
        Lines story = events->TakeOutline({"event-info", "event-round", "event-tournament", "gc", "matchmaking",
            "round", "round-info", "screen-events", "tournament"});
        for (std::string& line : story)
        {
            if (line.starts_with("round-info/round-rewards"))
                line.resize(line.find(" p2=")); // The reward itself is random.
        }
        return story;
    }

    std::optional<EventCollector> events;
};

TEST_F(TournamentEventsTest, TournamentReportsEachStep)
{
    Context().Application.OnboardingContext.CompletePvpTournament();
    events.emplace();
    EventCollector screens;
    game->StartTournament();
    SetStrength(Tournament().Opponents, 0.01f); // The player wins both battles.
    GoOnUntil("BattleRewardState");
    GoOn();
    FillBoard();
    MakeNextBattleTheLast();
    GoOnUntil("RewardTrackState");

    // Each event must leave the screen that the previous event has entered.
    std::string left = "p1=HomeStateController";
    for (const std::string& line : screens.TakeOutline({"screen"}))
    {
        EXPECT_NE(line.find(left + " "), line.npos) << line;
        left = "p1=" + line.substr(line.find("p2=") + 3);
    }

    EXPECT_EQ(TakeStory(),
        (Lines{
            "tournament/enter p1=EmpireHero p2=classic",
            "matchmaking/leaderboard p1=EmpireHero p2=classic",
            "round/start p1=EmpireHero p2=classic",
            "gc/round-stars p1=stars",
            "round/finish p1=EmpireHero p2=win",
            "round-info/leaderboard p1=classic",
            "round-info/round-rewards p1=artifact",
            "round/start p1=EmpireHero p2=classic",
            "gc/round-stars p1=stars",
            "round/finish p1=EmpireHero p2=win",
            "round-info/leaderboard p1=classic",
            "tournament/finish p1=EmpireHero p2=win",
            "gc/rank-points p1=prestige-points p2=EmpireLeague",
            "gc/track-reward p1=SoftCurrency",
        }));
}

TEST_F(TournamentEventsTest, DungeonReportsEachStep)
{
    ReachEvents();
    // The player wins the first battle and loses the second one.
    Data::DungeonEventData& dungeon = *Player().Events->DungeonEvent;
    for (const auto& block : dungeon.Map->Blocks)
        for (const auto& node : block->Nodes)
            SetStrength(node->Opponents, node == block->Nodes[0] ? 0.01f : 100);
    events.emplace();
    OpenEvent("THE SUNKEN ISLES");
    game->Tap(game->WaitFor<Views::EventsPopupStateUiView>(), "playButton");
    PlayUntil([&] { return dungeon.HeroHealthRatio < 0.9f && Screen() == "DungeonState"; });
    EXPECT_EQ(TakeStory(),
        (Lines{
            "event-info/event-click p1=dungeons p2=Active p5=ForestLeague",
            "event-info/event-start p1=dungeons",
            "round-info/round-rewards p1=artifact",
            "event-round/start p1=dungeons p2=dungeon",
            "gc/round-stars p1=stars",
            "event-round/finish p1=dungeons p2=win",
            "gc/adventure-reward p1=TokenCurrency p2=OrangeToken",
            "round-info/round-rewards p1=artifact",
            "event-round/start p1=dungeons p2=dungeon",
            "gc/round-stars p1=stars",
            "event-round/finish p1=dungeons p2=defeat",
        }));
}

TEST_F(TournamentEventsTest, HordeReportsItsRewardOnce)
{
    ReachEvents();
    Context().Resetter->EventsUpdater.ForceLimitedTimeEvent("ZombieApocalypse");
    Top().PushState(Controllers::NewEventsPopupState(Context(), {Player().Events->LimitedTimeModeEvents.front()}));
    game->WaitFor<Views::EventsPopupStateUiView>();
    events.emplace();
    PlayUntil("ZombieApocalypseResultsState");
    // The results are shown again.
    Top().PushState(Controllers::NewEventsPopupState(Context(), {Player().Events->LimitedTimeModeEvents.front()}));
    game->Tap(game->WaitFor<Views::EventsPopupStateUiView>(), "closeButton");
    game->WaitUntilGone<Views::EventsPopupStateUiView>();
    EXPECT_EQ(TakeStory(),
        (Lines{
            "event-info/event-start p1=zombies",
            "event-tournament/enter p1=zombies p2=singleBattleZombies",
            "round-info/round-rewards p1=artifact",
            "event-round/start p1=zombies p2=singleBattleZombies",
            "event-round/finish p1=zombies p2=win",
            "event-tournament/finish p1=zombies p2=win",
            "gc/event-reward p1=SoftCurrency",
        }));
}

}

}
