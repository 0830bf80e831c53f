#include "LocalServer/Testing/ServerControls.h"
#include "Tovrask.Bravadon.Controllers/Friends/FriendsScreens.h"
#include "Tovrask.Bravadon.Game/Testing/BattleScreen.h"
#include "Tovrask.Bravadon.Game/Testing/TrackerTime.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Friends/SocialFriendsProvider.h"
#include "Tovrask.Bravadon.Logic/Leagues/ReachedPrestige.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"
#include "Tovrask.Bravadon.Views/Friends/FriendsUiViews.h"
#include "Tovrask.Nimbrel/AppPlugin.h"

#include <benchmark/benchmark.h>

namespace Tovrask::Bravadon::Game
{

namespace
{

// Measures the share of the processor time that analytics takes in a battle at the highest speed. It should stay below
// one percent.
void Battle(benchmark::State& state)
{
    constexpr int Frames = 600;
    constexpr float LongLife = 20; // factor for the champions' health, so that the battle lasts for all frames

    BattleScreen screen({.draws = true});
    double whole = 0;
    double inTrackers = 0;
    for (auto _ : state)
    {
        screen.Show({.health = LongLife, .isReplay = false});
        while (!screen.IsFighting())
            screen.game.Step(0.1);
        screen.battle->EnableSpeedup(2.5f);

        TrackerTime trackers;
        const double start = FrameTimes::ProcessorMilliseconds();
        for (int frame = 0; frame < Frames && screen.IsFighting(); ++frame)
        {
            screen.game.Step(1.0 / 60);
            FrameTimes::Draw(screen.game.test.stage.Window());
        }
        whole += FrameTimes::ProcessorMilliseconds() - start;
        inTrackers += trackers.TakeMilliseconds();
    }
    state.counters["percent"] = 100 * inTrackers / whole;
    state.counters["frame_ms"] = whole / Frames / static_cast<double>(state.iterations());
}
BENCHMARK(Battle)->Name("Trackers/battle")->Unit(benchmark::kMillisecond)->Iterations(3);

// Measures the largest of the events that are sent when the screen changes. Each of these events should take less than
// a millisecond. `scripts/bench Screens` measures the other events.
void Friends(benchmark::State& state)
{
    constexpr size_t Count = 100;

    PlayedGame game;
    game.WaitForHome();
    Controllers::Context& context = game.Context();
    Logic::ReachPrestige(context.Application, context.User, 2500);
    Logic::SocialContext& social = *context.Application.Social;
    game.WaitUntil([&] { return social.IsSocialAvailable(); }, "the connection");
    LocalServer::Testing::MakeFriends(game.Server(), Nimbrel::AppPlugin::Uid(), Count);
    game.WaitUntil([&] { return social.Friends.GetFriendsList().size() == Count; }, "the friends");

    std::vector<double> times;
    for (auto _ : state)
    {
        TrackerTime trackers;
        game.Push([](Controllers::Context& screen) { return Controllers::NewFriendListState(screen, ""); });
        game.WaitFor<Views::FriendListStateUiView>();
        times.push_back(trackers.TakeMilliseconds());
        game.PressBack();
        game.WaitUntilGone<Views::FriendListStateUiView>();
    }
    std::ranges::sort(times);
    state.counters["median_ms"] = times[times.size() / 2];
    state.counters["longest_ms"] = times.back();
}
BENCHMARK(Friends)->Name("Trackers/friends")->Unit(benchmark::kMillisecond)->Iterations(15);

}

}
