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

    // Expects that each event leaves the screen that the previous event has entered: "p1=A p2=B" before "p1=B p2=C".
    static void ExpectEachScreenToFollowTheLast(const Lines& screenEvents, const std::string& firstScreen)
    {
        EXPECT_FALSE(screenEvents.empty());
        std::string left = "p1=" + firstScreen;
        for (const std::string& line : screenEvents)
        {
            EXPECT_NE(line.find(left + " "), line.npos) << line;
            left = "p1=" + line.substr(line.find("p2=") + 3);
        }
    }

    std::optional<EventCollector> events;
};

TEST_F(TournamentEventsTest, TournamentReportsEachStepAndScreen)
{
    // The first tournament after the prologue has special opponents and rewards. This player has finished it.
    Context().Application.OnboardingContext.CompletePvpTournament();
    events.emplace();
    EventCollector screens;

    // The player wins two battles. The second victory ends the tournament.
    game->StartTournament();
    SetStrength(Tournament().Opponents, 0.01f);
    GoOnUntil("BattleRewardState");
    GoOn();
    FillBoard();
    MakeNextBattleTheLast();
    GoOnUntil("RewardTrackState");

    ExpectEachScreenToFollowTheLast(screens.TakeOutline({"screen"}), "HomeStateController");
    EXPECT_EQ(TakeStory(),
        (Lines{
            "tournament/enter p1=EmpireHero p2=classic",
            "matchmaking/leaderboard p1=EmpireHero p2=classic",
            // the first battle
            "round/start p1=EmpireHero p2=classic",
            "gc/round-stars p1=stars",
            "round/finish p1=EmpireHero p2=win",
            "round-info/leaderboard p1=classic",
            "round-info/round-rewards p1=artifact",
            // the second battle
            "round/start p1=EmpireHero p2=classic",
            "gc/round-stars p1=stars",
            "round/finish p1=EmpireHero p2=win",
            "round-info/leaderboard p1=classic",
            // the end of the tournament
            "tournament/finish p1=EmpireHero p2=win",
            "gc/rank-points p1=prestige-points p2=EmpireLeague",
            "gc/track-reward p1=SoftCurrency",
        }));
}

TEST_F(TournamentEventsTest, DungeonReportsEachStep)
{
    // In each part of the dungeon, the player wins on the first island and loses on the others.
    ReachEvents();
    Data::DungeonEventData& dungeon = *Player().Events->DungeonEvent;
    for (const auto& block : dungeon.Map->Blocks)
        for (const auto& node : block->Nodes)
            SetStrength(node->Opponents, node == block->Nodes[0] ? 0.01f : 100);

    events.emplace();
    OpenEvent("THE SUNKEN ISLES");
    game->Tap(game->WaitFor<Views::EventsPopupStateUiView>(), "playButton");
    const auto hasLost = [&] { return dungeon.HeroHealthRatio < 1; }; // Only a defeat costs health.
    PlayUntil([&] { return hasLost() && Screen() == "DungeonState"; });

    EXPECT_EQ(TakeStory(),
        (Lines{
            "event-info/event-click p1=dungeons p2=Active p5=ForestLeague",
            "event-info/event-start p1=dungeons",
            // the first island, where the player wins
            "round-info/round-rewards p1=artifact",
            "event-round/start p1=dungeons p2=dungeon",
            "gc/round-stars p1=stars",
            "event-round/finish p1=dungeons p2=win",
            "gc/adventure-reward p1=TokenCurrency p2=OrangeToken",
            // the second island, where the player loses
            "round-info/round-rewards p1=artifact",
            "event-round/start p1=dungeons p2=dungeon",
            "gc/round-stars p1=stars",
            "event-round/finish p1=dungeons p2=defeat",
        }));
}

TEST_F(TournamentEventsTest, ZombieEventReportsItsRewardOnce)
{
    ReachEvents();
    Context().Resetter->EventsUpdater.ForceLimitedTimeEvent("ZombieApocalypse");
    OpenLimitedTimeEvent();
    events.emplace();
    PlayUntil("ZombieApocalypseResultsState");

    // A popup covers the results. After the popup, the results are shown again, but not reported again.
    game->Tap(OpenLimitedTimeEvent(), "closeButton");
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
