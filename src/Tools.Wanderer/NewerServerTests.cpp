#include "LocalServer/Testing/ServerControls.h"
#include "Tools.Content/Testing/UnknownNames.h"
#include "Tools.Wanderer/Wanderer.h"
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

// An advanced player starts the game, opens many screens and plays on for a while. Returns the failures.
std::set<std::string> Play()
{
    Wanderer wanderer({.makesTrouble = false, .player = "Everything"});
    LocalServer::GameServer& server = wanderer.Game().Server();
    LocalServer::Testing::PublishAllTables(server);
    while (!wanderer.HasReached("HomeState") && wanderer.Failures().empty())
        wanderer.Walk(1);
    LocalServer::Testing::PutIntoGuild(server, Tovrask::Nimbrel::AppPlugin::Uid());
    wanderer.Walk(2); // The game switches to the advanced player.
    wanderer.Tour(0);
    wanderer.Walk(StepsAfterTour);

    std::set<std::string> failures = wanderer.Failures();
    // Matchmaking refuses opponents with another version, and reports that.
    std::erase_if(failures, [](const auto& text) { return text.find("MatchmakingException") != text.npos; });
    return failures;
}

}

// This test replaces only some names with unknown ones. To try all of them, run: scripts/one-fault --kind names
TEST(NewerServerTest, UnknownNamesCauseNoFailures)
{
    // The first run replaces nothing and finds the places of all names. Elements of the same list are treated equally,
    // so only one place is needed for "Packs[0].Type" and "Packs[1].Type".
    const std::regex index(R"(\[\w+\])");
    std::map<std::string, std::string> places; // by "Packs.Type"
    {
        const UnknownNames all;
        EXPECT_EQ(Play(), std::set<std::string>());
        for (const std::string& place : all.Places())
            places.emplace(std::regex_replace(place, index, ""), place);
    }

    int number = 0;
    for (const auto& [member, place] : places)
    {
        const bool isTried = number++ % 70 == 35; // one of 70 places
        if (!isTried)
            continue;

        const UnknownNames unknown(place);
        EXPECT_EQ(Play(), std::set<std::string>()) << place;
    }
}

}
