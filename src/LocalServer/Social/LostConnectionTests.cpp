#include "LocalServer/Testing/ServerTest.h"
#include "LocalServer/Testing/SocialDevice.h"
#include "Tovrask.Bravadon.Logic/Challenges/SocialChallengeHandler.h"
#include "Tovrask.Bravadon.Logic/Friends/SocialFriendsProvider.h"
#include "Tovrask.Bravadon.Logic/GuildFortress/GuildsFortressHandler.h"
#include "Tovrask.Bravadon.Logic/GuildSmithy/GuildsBlacksmithHandler.h"
#include "Tovrask.Bravadon.Logic/Guilds/Chat/ChatDataProvider.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildsHandler.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/ISocialMessageHandler.h"
#include "Tovrask.Bravadon.Logic/Social/SocialUserDataProvider.h"

namespace LocalServer
{

namespace
{

using namespace Base;
using namespace Tovrask::Bravadon::Networking;

class LostConnectionTest : public Testing::ServerTest
{
protected:
    using View = std::map<std::string, std::string>;

    // Bob and Cid are friends of Ann. All three are in Bob's guild.
    LostConnectionTest()
    {
        Advance(1);
        Befriend(ann, bob);
        Befriend(ann, cid);
        CreateUpdateGuildParams parameters;
        parameters.Name = "Wolves";
        parameters.ApplicationType = GuildApplicationType::RequiresApproval;
        guildId = Get(bob->Guilds.CreateGuildAsync(parameters)).Response->Data->BaseInfo->GuildId;
        for (Testing::SocialDevice* member : {&ann, &cid})
        {
            Get(bob->Guilds.InvitePlayer(member->Id()));
            Get((*member)->Guilds.JoinGuild(guildId));
            Advance(1);
        }
        Advance(2);
    }

    // Returns the device's data about other players, by topic. Requests missing data, as the screens do.
    View SeenBy(Testing::SocialDevice& device)
    {
        const auto idsOf = [](const auto& users)
        {
            std::string ids;
            for (const Ref<SocialUserData>& user : users)
                ids += user->SocialId + " ";
            return ids;
        };
        const Ref<GuildInfoFull> guild = device->Guilds.GetGuild();
        auto& fortress = device->GuildsFortress;
        auto& smithy = device->GuildsBlacksmith;
        if (guild && !fortress.FortressCachedInfo)
            Get(fortress.GetFortressInfo(guild->BaseInfo->GuildId));
        if (guild && !smithy.ArmoryCachedInfo)
            Get(smithy.GetArmoryInfo());

        View view{
            {"guild", WriteJson(device->Guilds.GetCachedMembershipInfo().Get())},
            {"applicants", idsOf(device->Guilds.GetCachedJoinRequests())},
            {"fortress", WriteJson(fortress.FortressCachedInfo.Get())},
            {"armory", WriteJson(smithy.ArmoryCachedInfo.Get())},
            {"requests", idsOf(device->Friends.GetIncomingRequests())},
            {"relations", WriteJson(device->SocialUser.GetData()->SocialData.Get())},
        };
        for (const Testing::SocialDevice* other : {&bob, &cid, &dan})
            view["invited"] += device->Guilds.WasUserInvitedByMe(other->Id()) ? "+" : "-";
        for (const Ref<FriendsListEntryData>& entry : device->Friends.GetFriendsList())
            view["friends"] += entry->User->SocialId + (entry->Online() ? "+ " : "- ");
        for (const auto& line : device->ChatDataProvider.GetMessageHistory())
            view["chat"] += std::to_string(line.TimeStamp) + (line.Text ? line.Text->Text : "") + "\n";
        return view;
    }

    // Changes each topic of Ann's view. Then Ann's device can connect again.
    void ChangeAllDataWhileAnnIsDisconnected()
    {
        http.cutOffId = ann.Id();
        Advance(3);
        cid->ChatDataProvider.SendTextMessage("Where is Ann?");
        Get(cid->GuildsFortress.SendFortressDonation(50));
        Get(cid->GuildsBlacksmith.SendArtifactContribution("Whetstone", 50));
        Get(dan->Guilds.JoinGuild(guildId));
        dan->Friends.CreateFriendshipRequest(ann.Id());
        bob->Friends.RemoveFriend(ann.Id(), /*blockUser=*/false);
        Get(bob->Guilds.LeaveGuildAsync());
        Get(cid->Guilds.InvitePlayer(bob.Id()));
        Advance(1);
        http.cutOffId.clear();
    }

    // Expects that Ann's view has changed since then, and that it is the same as after a restart of her game.
    void ExpectAllDataUpdated(const View& before)
    {
        const View after = SeenBy(ann);
        EXPECT_EQ(ann->Guilds.GetPlayerGuildMemberData()->RoleId, "general") << "The general Bob has left the guild.";

        Testing::SocialDevice restarted(*server, "Ann");
        Advance(3);
        for (const auto& [topic, expected] : SeenBy(restarted))
        {
            EXPECT_EQ(after.at(topic), expected) << topic;
            EXPECT_NE(before.at(topic), expected) << topic;
        }
        reports.clear(); // reports about the failed attempts to connect
    }

    void Befriend(Testing::SocialDevice& one, Testing::SocialDevice& other)
    {
        one->Friends.CreateFriendshipRequest(other.Id());
        Advance(1);
        other->Friends.AcceptRequest(one.Id());
        Advance(1);
    }

    Testing::SocialDevice ann{*server, "Ann"};
    Testing::SocialDevice bob{*server, "Bob"};
    Testing::SocialDevice cid{*server, "Cid"};
    Testing::SocialDevice dan{*server, "Dan"};
    std::string guildId;
};

// Ann's friends and the members of her guild have changed everything that she can see of them. After the next
// connection, her device must have the same data as after a restart of the game.
TEST_F(LostConnectionTest, TheNextConnectionUpdatesAllData)
{
    const View before = SeenBy(ann);
    ChangeAllDataWhileAnnIsDisconnected();
    StepUntil([&] { return ann->MessageHandler.IsConnected(); }); // The game connects again by itself.
    Advance(3);
    ExpectAllDataUpdated(before);
}

// A screen of the social features reloads the data if there is no connection. Afterwards, Ann's device must have the
// same data as after a restart of the game.
TEST_F(LostConnectionTest, AScreenCanReloadAllData)
{
    const View before = SeenBy(ann);
    ChangeAllDataWhileAnnIsDisconnected();
    ann->Reload();
    StepUntil([&] { return ann->MessageHandler.IsConnected(); });
    Advance(3);
    ExpectAllDataUpdated(before);
}

TEST_F(LostConnectionTest, AChallengeEndsWithTheConnection)
{
    const auto challenge = New<SocialTournamentParams>();
    challenge->FriendlyChallengeId = "BalancedFriendlyChallenge";
    challenge->NumberOfRounds = 1;
    challenge->NumberOfChampions = 5;
    for (const bool isReloaded : {false, true})
    {
        cid->Challenges.CreateChallengeRequest(ann.Id(), challenge);
        Advance(0.5);
        EXPECT_TRUE(ann->Challenges.HasPendingChallengeRequest());

        http.cutOffId = ann.Id();
        Advance(3);
        http.cutOffId.clear();
        if (isReloaded)
            ann->Reload(); // Without this call, the game connects again by itself.
        StepUntil([&] { return ann->MessageHandler.IsConnected(); });
        Advance(3);
        EXPECT_FALSE(ann->Challenges.HasPendingChallengeRequest()) << (isReloaded ? "reloaded" : "connected by itself");
    }
    reports.clear(); // reports about the failed attempts to connect
}

}

}
