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

// An advanced player starts the game, opens many screens and plays on for a while.
std::set<std::string> FailuresWhilePlaying()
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

// Plays once without unknown names, and returns the places of the names in the server's data. Elements of the same list
// are treated equally, so only one place is returned for "Packs[0].Type" and "Packs[1].Type".
std::vector<std::string> FindPlacesOfNames()
{
    const UnknownNames all;
    EXPECT_EQ(FailuresWhilePlaying(), std::set<std::string>());

    const std::regex index(R"(\[\w+\])");
    std::map<std::string, std::string> placeOfMember; // by "Packs.Type"
    for (const std::string& place : all.Places())
        placeOfMember.emplace(std::regex_replace(place, index, ""), place);

    std::vector<std::string> places;
    for (const auto& [member, place] : placeOfMember)
        places.push_back(place);
    return places;
}

}

// A newer server may send names of items that this version of the game does not have.
TEST(NewerServerTest, UnknownNamesCauseNoFailures)
{
    // Each try takes long, so only one of 70 places gets an unknown name. To try all places, run:
    // scripts/one-fault --kind names
    constexpr size_t PlacesForOneTry = 70;
    const std::vector<std::string> places = FindPlacesOfNames();
    ASSERT_GT(places.size(), PlacesForOneTry);
    for (size_t i = PlacesForOneTry / 2; i < places.size(); i += PlacesForOneTry)
    {
        const UnknownNames unknown(places[i]); // The server sends an unknown name in this place.
        EXPECT_EQ(FailuresWhilePlaying(), std::set<std::string>()) << places[i];
    }
}

}
