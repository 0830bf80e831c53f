#include "LocalServer/Testing/ServerControls.h"
#include "Tools/Content/Testing/UnknownNames.h"
#include "Tools/Wanderer/Wanderer.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"
#include "Tovrask.Nimbrel/AppPlugin.h"

#include <gtest/gtest.h>

#include <regex>

namespace Wandering
{

namespace
{

using Content::Testing::UnknownNames;

constexpr int StepsAfterTour = 200;
constexpr int Shares = 8;
constexpr int ShortSelection = 70; // one of so many

// A player who has got far starts the game, opens all screens and plays on for a while. Answers what went wrong.
std::set<std::string> Play()
{
    Wanderer wanderer({.makesTrouble = false, .player = "Everything"});
    LocalServer::GameServer& server = wanderer.Game().Server();
    LocalServer::Testing::PublishAllTables(server);
    while (!wanderer.HasReached("HomeState") && wanderer.Failures().empty())
        wanderer.Walk(1);
    LocalServer::Testing::PutIntoGuild(server, Tovrask::Nimbrel::AppPlugin::Uid());
    wanderer.Walk(2); // The player who has got far takes over.
    wanderer.Tour(0);
    wanderer.Walk(StepsAfterTour);

    std::set<std::string> failures = wanderer.Failures();
    // The search for opponents refuses those of another version, and says so.
    std::erase_if(failures, [](const auto& text) { return text.find("MatchmakingException") != text.npos; });
    return failures;
}

// Makes one name or word after the other unknown: each member of what the server says once, wherever in its lists.
void PlayWithoutEach(int first, int step)
{
    std::map<std::string, std::string> places; // by member
    {
        const UnknownNames all;
        EXPECT_EQ(Play(), std::set<std::string>());
        for (const std::string& place : all.Places())
            places.emplace(std::regex_replace(place, std::regex(R"(\[\w+\])"), ""), place);
    }
    for (int number = 0; const auto& [member, place] : places)
    {
        if (number++ % step != first)
            continue;
        const UnknownNames unknown(place);
        EXPECT_EQ(Play(), std::set<std::string>()) << place;
    }
}

class NewerServer : public testing::TestWithParam<int>
{
};

TEST(NewerServerTest, AFewUnknownNamesStopNobody) { PlayWithoutEach(ShortSelection / 2, ShortSelection); }

// Takes minutes: --gtest_also_run_disabled_tests, with a process for each share.
TEST_P(NewerServer, DISABLED_NoUnknownNameStopsAnybody) { PlayWithoutEach(GetParam(), Shares); }

INSTANTIATE_TEST_SUITE_P(Share, NewerServer, testing::Range(0, Shares));

}

}
