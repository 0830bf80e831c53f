/*
 * Lets the world around the player act through the local server. LetSomethingHappen draws one
 * entry of a table, runs its function for the current uid and returns its name, so that the caller
 * can tell what happened. An entry may look at the state of the server first and choose its action
 * by it.
 */
#include "Tools.Wanderer/World.h"

#include "LocalServer/Testing/ServerControls.h"
#include "Tools.Wanderer/Chance.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Nimbrel/AppPlugin.h"

namespace Wandering
{

using namespace LocalServer::Testing;
using LocalServer::GameServer;
using Tovrask::Bravadon::Data::PlayerUserData;

namespace
{

struct Happening
{
    const char* name;
    // This is a plain function pointer, so the lambdas in the table cannot capture anything and
    // get what they need as parameters.
    void (*begin)(GameServer& server, const std::string& uid, const PlayerUserData& player);
};

const Happening Happenings[] = {
    {"strangers send friend requests",
        [](GameServer& server, const std::string& uid, const PlayerUserData&) { SendFriendRequests(server, uid, 2); }},
    {"the player gets a friend or a challenge",
        [](GameServer& server, const std::string& uid, const PlayerUserData&)
        {
            // This happening builds on itself: the first time it makes a friend, and a later time
            // it lets the first friend in the list send a challenge.
            const std::vector<std::string> friends = FriendsOf(server, uid);
            if (friends.empty())
                MakeFriends(server, uid, 1); // The device refuses challenges from strangers.
            else
                ChallengePlayer(server, uid, friends.front());
        }},
    {"a guild accepts the player",
        [](GameServer& server, const std::string& uid, const PlayerUserData&)
        {
            // A player who is already in a guild stays there, and the happening then changes
            // nothing.
            if (!IsInGuild(server, uid))
                PutIntoGuild(server, uid);
        }},
    {"the guild removes the player",
        [](GameServer& server, const std::string& uid, const PlayerUserData&) { SendOutOfGuild(server, uid); }},
    {"the player gets a gift",
        [](GameServer& server, const std::string& uid, const PlayerUserData&) {
            SendGift(server, uid, {{"CURRENCY", "PremiumCurrency", 500}});
        }},
    {"the player has continued on another device",
        [](GameServer& server, const std::string& uid, const PlayerUserData& player)
        { OfferRestore(server, uid, player, true); }},
    {"the server is under maintenance", [](GameServer& server, const std::string&, const PlayerUserData&)
        { StartMaintenance(server, Base::TimeSpan::FromMinutes(5)); }},
};

}

std::string LetSomethingHappen(GameServer& server, const PlayerUserData& player, Chance& chance)
{
    // The draw uses the caller's chance, so a run with the same seed meets the same happenings in
    // the same order.
    const Happening& happening = chance.OneOf(Happenings);
    happening.begin(server, Tovrask::Nimbrel::AppPlugin::Uid(), player);
    return happening.name;
}

}
