#include "LocalServer/GuildSeason/GuildSeasons.h"
#include "LocalServer/Guilds/GuildRegister.h"
#include "LocalServer/Players/InventedPlayers.h"
#include "LocalServer/Testing/ServerControls.h"
#include "LocalServer/Testing/ServerTest.h"
#include "LocalServer/Testing/SocialDevice.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Guilds/GuildStateConfigs.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/GuildFortress/GuildsFortressHandler.h"
#include "Tovrask.Bravadon.Logic/GuildSeason/GuildsSeasonHandler.h"
#include "Tovrask.Bravadon.Logic/GuildSmithy/GuildsBlacksmithHandler.h"
#include "Tovrask.Bravadon.Logic/Guilds/Chat/ChatDataProvider.h"
#include "Tovrask.Bravadon.Logic/Guilds/CreateEditGuildStateModel.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildPayments.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/ISocialBackendHandler.h"
#include "Tovrask.Bravadon.Logic/Testing/NoTexts.h"
#include "Tovrask.ShitList/ShitListExplorer.h"

#include <deque>
#include <set>

namespace LocalServer
{

namespace
{

using namespace Base;
using namespace Tovrask::Bravadon::Data;
using namespace Wire;
using Joining = GuildJoinRequestResultType;

// Ann and Bob are real players. The server has invented all other players, and acts for them.
class GuildServerTest : public Testing::ServerTest
{
protected:
    // Guilds of invented players.
    static constexpr const char* OpenGuild = "1";
    static constexpr const char* FullGuild = "2";
    static constexpr const char* DemandingGuild = "3"; // requires more prestige than Ann and Bob have
    static constexpr const char* InviteOnlyGuild = "5";
    static constexpr const char* ApprovalGuild = "8";

    static constexpr int CrownsOfAWin = 15 + 5; // for the first place, and for half of the health

    GuildServerTest() { Advance(1); } // Both devices connect.

    Joining Join(Testing::SocialDevice& device, const std::string& guildId)
    {
        return Get(device->Guilds.JoinGuild(guildId)).Response->ResultType();
    }

    // Ann founds a guild.
    Ref<GuildCreateUpdateRequestResult> FoundGuild(const std::string& name, GuildApplicationType type)
    {
        CreateUpdateGuildParams guild;
        guild.Name = name;
        guild.ApplicationType = type;
        return Get(ann->Guilds.CreateGuildAsync(guild)).Response;
    }

    // Ann founds the guild "Wolves". Returns its id.
    std::string FoundWolves(GuildApplicationType type = GuildApplicationType::FreeToJoin)
    {
        return FoundGuild("Wolves", type)->Data->BaseInfo->GuildId;
    }

    // Invented players join Ann's guild, one every 20 seconds.
    void WaitForInventedMembers()
    {
        Advance(70);
        EXPECT_EQ(ann->Guilds.GetGuild()->Members.size(), 1u + 3);
    }

    std::string FoundWolvesWithBob()
    {
        const std::string guildId = FoundWolves();
        EXPECT_EQ(Join(bob, guildId), Joining::Success);
        Advance(1);
        return guildId;
    }

    // Ann joins a guild, and takes part in its season.
    void JoinSeason()
    {
        Join(ann, OpenGuild);
        Advance(2);
        ann->GuildsSeason.StartWeekOrSeason();
    }

    // Returns the crowns of Ann's guild on the leaderboard of the week.
    int GetCrownsOfWeek()
    {
        return ann->GuildsSeason.GetGuildsLeaderboard(/*isSeason=*/false)
            ->ComputeWeeklySplitScore(ann->Guilds.GetGuild()->BaseInfo.Get());
    }

    // Ann searches for the opponents of a guild tournament.
    void BeginTournament() { server->Feature<GuildSeasons>().NoteSearch(ann.clientInfo.Uid); }

    // Returns the members of Ann's guild.
    std::vector<std::string> GetMemberNames()
    {
        std::vector<std::string> names;
        for (const Ref<GuildMemberData>& member : ann->Guilds.GetGuild()->Members)
            names.push_back(member->UserName);
        return names;
    }

    // Ann wins a guild tournament with half of her health left. Returns the crowns that she gets.
    int WinTournament(const std::string& tournamentId = "a tournament")
    {
        const auto snapshot =
            ReadJson<BravadonSnapshotSchema>(R"({"TournamentMode": "classic", "TournamentPlacement": 1,
            "TournamentRemainingHealthRatio": 0.5, "BoardWidth": 5, "BoardHeight": 8, "Battles": [{"Army": {"Hero": {"Id": "EmpireHero", "Level": 1},
            "Champions": [{"Id": "EmpireKnight", "Level": 1, "PositionX": 0, "PositionY": 0}]}}]})",
                {.memberNames = true});
        snapshot->TournamentId = tournamentId;
        ApiClient device(ann.clientInfo, true);
        const auto crowns =
            Get(device.PostAsync<BravadonGuildResponseSchema>({.Endpoint = GamePath + "v1/snapshot/guild"}, *snapshot));
        Advance(2);
        return crowns->PlacementPoints + crowns->VictoryBonusPoints;
    }

    // Ann claims her part of the guild's stash, or the reward of today's quest. Both return whether she gets it.
    bool ClaimStash() { return Get(ann->ApiHandler.ClaimStash())->IsSuccess(); }
    bool ClaimQuest() { return Get(ann->ApiHandler.ClaimGuildQuest({}))->IsSuccess(); }

    // Returns "none" if Ann's account or her guild was lost.
    std::string FindAnnsGuildAfterRestart()
    {
        RestartServer();
        const Account* account = server->Feature<People>().TryGetAccount(ann.Id());
        const StoredGuild* guild =
            account ? server->Feature<GuildRegister>().GuildOf(account->User->SocialId) : nullptr;
        return guild ? guild->Id() : "none";
    }

    Testing::SocialDevice ann{*server, "Ann", /*prestige=*/900};
    Testing::SocialDevice bob{*server, "Bob", /*prestige=*/900};
};

TEST_F(GuildServerTest, JoiningCanBeRefused)
{
    const std::pair<const char*, Joining> refusals[] = {
        {FullGuild, Joining::GuildIsFull},
        {InviteOnlyGuild, Joining::GuildIsInviteOnly},
        {DemandingGuild, Joining::UnknownError}, // Ann has too little prestige. This case has no result of its own.
        {"../1", Joining::GuildDoesNotExist},
    };
    for (const auto& [guildId, refusal] : refusals)
        EXPECT_EQ(Join(ann, guildId), refusal) << guildId;
}

TEST_F(GuildServerTest, APlayerCanJoinAndLeaveAllOpenGuilds)
{
    const auto open = Get(ann->Guilds.SearchGuilds(SearchGuildParams{.OnlyCanJoin = true})).Response;
    EXPECT_GE(open.size(), 5u) << "A new player can choose between several guilds.";
    std::set<GuildApplicationType> types;
    for (const Ref<GuildInfoBase>& guild : open)
    {
        types.insert(guild->ApplicationType);
        EXPECT_EQ(Join(ann, guild->GuildId), Joining::Success);
        const bool isFreeToJoin = guild->ApplicationType == GuildApplicationType::FreeToJoin;
        Advance(isFreeToJoin ? 0.5 : 8); // Other guilds accept an applicant after six seconds.
        ASSERT_TRUE(ann->Guilds.GetGuild()) << guild->GuildId;

        EXPECT_TRUE(Get(ann->Guilds.LeaveGuildAsync()).IsSuccess());
        Advance(0.5);
        EXPECT_FALSE(ann->Guilds.HasUserBeenKicked()) << "The game must not tell Ann that she was kicked.";
    }
    EXPECT_EQ(types, (std::set{GuildApplicationType::FreeToJoin, GuildApplicationType::RequiresApproval}));
}

TEST_F(GuildServerTest, AMemberCannotJoinASecondGuild)
{
    Join(ann, OpenGuild);
    EXPECT_EQ(Join(ann, ApprovalGuild), Joining::AlreadyMemberOfGuild);
    EXPECT_EQ(Join(ann, OpenGuild), Joining::AlreadyMemberOfGuild) << "This is her own guild.";
}

TEST_F(GuildServerTest, LeavingTheGuildEndsItsTournament)
{
    Join(ann, OpenGuild);
    Tovrask::Bravadon::Data::PlayerUserData& player = *ann.user.CurrentPlayer();
    player.Tournaments.Add(New<TournamentData>("", New<TournamentParametersData>("classicGuild", "")));
    ASSERT_TRUE(player.IsInTournament());

    EXPECT_TRUE(Get(ann->Guilds.LeaveGuildAsync()).IsSuccess());
    EXPECT_FALSE(player.IsInTournament());
}

TEST_F(GuildServerTest, AnIdleMemberSendsNoRequests)
{
    Join(ann, OpenGuild);
    Advance(15); // Meanwhile, another member greets her.
    const auto countAllRequests = [&] { return http.CountRequests(""); };
    const int requests = countAllRequests();
    const int sockets = http.socketsOpened;
    Advance(60);
    EXPECT_EQ(countAllRequests(), requests);
    EXPECT_EQ(http.socketsOpened, sockets);
}

TEST_F(GuildServerTest, TheChatGreetsANewMember)
{
    constexpr size_t EarlierMessages = 6; // The chat of this guild begins with six messages of invented members.
    Join(ann, OpenGuild);
    Advance(15);
    EXPECT_EQ(ann->ChatDataProvider.GetMessageHistory().size(), EarlierMessages + 2)
        << "The chat announces the new member, and another member greets her.";
}

TEST_F(GuildServerTest, AMemberStaysInTheGuildAfterARestart)
{
    Join(ann, OpenGuild);
    Advance(15); // Meanwhile, another member greets her.
    const std::vector<std::string> membersBefore = GetMemberNames();
    const size_t messagesBefore = ann->ChatDataProvider.GetMessageHistory().size();

    RestartServer();
    ann->Reload();
    Advance(2);
    EXPECT_EQ(GetMemberNames(), membersBefore);
    EXPECT_EQ(ann->ChatDataProvider.GetMessageHistory().size(), messagesBefore);
    EXPECT_FALSE(ann->Guilds.HasUserBeenKicked());
}

TEST_F(GuildServerTest, AGuildSurvivesAFullDisk)
{
    serverFiles.isFull = true;
    const std::string guildId = FoundWolves();
    serverFiles.isFull = false;
    EXPECT_EQ(FindAnnsGuildAfterRestart(), guildId);
}

TEST_F(GuildServerTest, AGuildSurvivesADamagedFile)
{
    const std::string guildId = FoundWolves();
    for (const char* file : {"server/guilds.json", "server/social.json"}) // the guilds, and the players' accounts
    {
        std::string& text = serverFiles.files.at(file);
        text[text.rfind(ann.Id())] ^= 1; // changes one character of Ann's id
        EXPECT_EQ(FindAnnsGuildAfterRestart(), guildId) << file;
    }
}

TEST_F(GuildServerTest, AGuildSurvivesAReadError)
{
    const std::string guildId = FoundWolves();
    for (const char* file : {"server/guilds.json", "server/social.json"}) // the guilds, and the players' accounts
    {
        int reads = 0;
        serverFiles.onUse = [&](Host::Testing::FileUse use, std::string_view path)
        {
            if (use == Host::Testing::FileUse::Read && path == file && ++reads == 1)
                throw IoException("bad sector");
        };
        EXPECT_EQ(FindAnnsGuildAfterRestart(), guildId) << "The first attempt to read this file failed: " << file;
        EXPECT_GT(reads, 0) << "The server must read this file: " << file;
        serverFiles.onUse = nullptr;
    }
}

TEST_F(GuildServerTest, KillingTheGameLeavesNoEmptyGuild)
{
    // Ann has an application and an invitation. The server deletes both when she founds a guild, so it saves its files
    // several times.
    ASSERT_EQ(Join(ann, ApprovalGuild), Joining::Success);
    Join(bob, OpenGuild);
    Advance(1);
    EXPECT_TRUE(Get(bob->Guilds.InvitePlayer(ann.Id())).IsSuccess());

    std::vector<Host::Testing::MemoryFiles> disks; // a copy after each write
    serverFiles.onWritten = [&](const Host::Testing::MemoryFiles& disk, std::string_view)
    { disks.emplace_back().files = disk.files; };
    FoundWolves();
    serverFiles.onWritten = nullptr;
    ASSERT_GT(disks.size(), 2u);

    for (const Host::Testing::MemoryFiles& disk : disks)
    {
        serverFiles = disk; // as if the game was killed after this write
        RestartServer();
        for (const Ref<StoredGuild>& guild : server->Feature<GuildRegister>().All())
            EXPECT_FALSE(guild->Info->Members.empty()) << guild->Id();
    }
}

TEST_F(GuildServerTest, TheGeneralAcceptsApplicants)
{
    const std::string guildId = FoundWolves(GuildApplicationType::RequiresApproval);
    Join(bob, guildId);
    Advance(45); // Meanwhile, two invented players also apply.
    EXPECT_EQ(ann->Guilds.GetCachedJoinRequests().size(), 1u + 2);
    EXPECT_FALSE(bob->Guilds.GetGuild());

    EXPECT_TRUE(Get(ann->Guilds.AcceptJoinRequest(bob.Id())).IsSuccess());
    Advance(1);
    EXPECT_TRUE(bob->Guilds.GetGuild());
}

TEST_F(GuildServerTest, AFormerMemberSeesNeitherApplicantsNorChat)
{
    const std::string guildId = FoundWolves(GuildApplicationType::RequiresApproval);
    Get(ann->Guilds.InvitePlayer(bob.Id()));
    Join(bob, guildId); // Without another member, the guild would be deleted when Ann leaves.
    Advance(45);        // Meanwhile, invented players apply.
    ASSERT_FALSE(ann->Guilds.GetCachedJoinRequests().empty());
    EXPECT_NO_THROW(Get(ann->ApiHandler.GetChatMessagesData(guildId)));

    Get(ann->Guilds.LeaveGuildAsync());
    Advance(1);
    EXPECT_TRUE(ann->Guilds.GetCachedJoinRequests().empty());
    EXPECT_THROW(Get(ann->ApiHandler.GetChatMessagesData(guildId)), ApiRequestException);
}

TEST_F(GuildServerTest, AGuildLastsUntilItsLastMemberLeaves)
{
    const std::string guildId = FoundWolvesWithBob();
    Get(ann->Guilds.LeaveGuildAsync());
    EXPECT_TRUE(server->Feature<GuildRegister>().TryGet(guildId));
    Get(bob->Guilds.LeaveGuildAsync());
    EXPECT_FALSE(server->Feature<GuildRegister>().TryGet(guildId));
}

TEST_F(GuildServerTest, AnotherMemberLeadsTheGuildAfterItsGeneralLeaves)
{
    FoundWolvesWithBob();
    EXPECT_NE(bob->Guilds.GetPlayerGuildMemberData()->RoleId, "general");
    Get(ann->Guilds.LeaveGuildAsync());
    Advance(1);
    EXPECT_EQ(bob->Guilds.GetPlayerGuildMemberData()->RoleId, "general");
}

TEST_F(GuildServerTest, AnInvitedPlayerNeedsNoApproval)
{
    const std::string guildId = FoundWolves(GuildApplicationType::RequiresApproval);
    EXPECT_TRUE(Get(ann->Guilds.InvitePlayer(bob.Id())).IsSuccess());
    EXPECT_EQ(Join(bob, guildId), Joining::Success);
    EXPECT_TRUE(bob->Guilds.GetGuild());
}

TEST_F(GuildServerTest, OnlyTheGeneralCanKickMembers)
{
    FoundWolvesWithBob();
    EXPECT_FALSE(Get(bob->Guilds.KickMember(ann.Id())).IsSuccess());
    EXPECT_TRUE(Get(ann->Guilds.KickMember(bob.Id())).IsSuccess());
    Advance(1);
    EXPECT_TRUE(bob->Guilds.HasUserBeenKicked());
}

TEST_F(GuildServerTest, AKickedMemberCannotReturnAtOnce)
{
    const std::string guildId = FoundWolvesWithBob();
    EXPECT_TRUE(Get(ann->Guilds.KickMember(bob.Id())).IsSuccess());
    EXPECT_EQ(Join(bob, guildId), Joining::GuildJoinCooldown);
}

TEST_F(GuildServerTest, AChatMessageArrivesUnchangedWithItsAuthor)
{
    FoundWolvesWithBob();
    bob->ChatDataProvider.SendTextMessage("<b>hello</b>");
    Advance(1);
    EXPECT_EQ(ann->ChatDataProvider.GetMessageHistory().back().Text->Text, "<b>hello</b>");
    EXPECT_EQ(ann->ChatDataProvider.GetMessageHistory().back().ChatUserData->UserName, "Bob");
}

TEST_F(GuildServerTest, AChatMessageHasAtMost200Letters)
{
    FoundWolvesWithBob();
    const std::string longest(200, 'x');
    bob->ChatDataProvider.SendTextMessage(longest);
    bob->ChatDataProvider.SendTextMessage(longest + "x");
    Advance(1);
    EXPECT_EQ(ann->ChatDataProvider.GetMessageHistory().back().Text->Text, longest)
        << "The message with 201 letters must not arrive.";
}

TEST_F(GuildServerTest, InventedPlayersLeaveRoomForConnectedPlayers)
{
    // A guild has ten places: for Ann, for Bob, and for eight classmates.
    std::deque<Testing::SocialDevice> classmates;
    for (int number = 1; number <= 8; ++number)
        classmates.emplace_back(*server, "Max" + std::to_string(number), /*prestige=*/900);
    Advance(1);
    const std::string guildId = FoundWolves();
    Advance(150); // An invented player may join every 20 seconds.
    for (Testing::SocialDevice& classmate : classmates)
        EXPECT_EQ(Join(classmate, guildId), Joining::Success);
    EXPECT_EQ(Join(bob, guildId), Joining::Success);
}

TEST_F(GuildServerTest, AGuildContinuesWithoutItsFounder)
{
    const std::string guildId = FoundWolves();
    WaitForInventedMembers();
    ann->ChatDataProvider.SendTextMessage("Back soon!");
    WinTournament();
    const int crowns = ann->Guilds.GetGuild()->BaseInfo->WeeklySplitCrowns;
    Get(ann->Guilds.LeaveGuildAsync());
    Advance(1);

    // Bob joins the guild, and finds everything that Ann has left behind.
    EXPECT_EQ(Join(bob, guildId), Joining::Success);
    Advance(1);
    EXPECT_EQ(bob->Guilds.GetGuild()->Members.front()->RoleId, "general") << "An invented player must lead the guild.";
    EXPECT_GE(bob->Guilds.GetGuild()->BaseInfo->WeeklySplitCrowns, crowns) << "The guild must keep Ann's crowns.";
    EXPECT_TRUE(std::ranges::any_of(bob->ChatDataProvider.GetMessageHistory(),
        [](const auto& message) { return message.Text && message.Text->Text == "Back soon!"; }))
        << "The guild must keep its chat.";
}

TEST_F(GuildServerTest, AFounderMayReturnToAnInviteOnlyGuild)
{
    const std::string guildId = FoundWolves();
    WaitForInventedMembers(); // One of them will lead the guild without Ann.
    CreateUpdateGuildParams changes;
    changes.Name = "Wolves";
    changes.ApplicationType = GuildApplicationType::InviteOnly;
    ASSERT_TRUE(Get(ann->Guilds.UpdateGuildAsync(changes)).Response->IsSuccess());

    for (const char* time : {"first", "second"}) // Each time Ann leaves, the guild invites her back.
    {
        Get(ann->Guilds.LeaveGuildAsync());
        EXPECT_EQ(Join(bob, guildId), Joining::GuildIsInviteOnly) << time;
        EXPECT_EQ(Join(ann, guildId), Joining::Success) << time;
    }
}

TEST_F(GuildServerTest, InventedMembersHaveUnlockedGuilds)
{
    FoundWolves();
    WaitForInventedMembers();
    for (const Ref<GuildMemberData>& member : ann->Guilds.GetGuild()->Members)
        EXPECT_GE(server->Feature<People>().ProfileOf(member->SocialId)->ProfileData->PrestigePoints, 800)
            << "Guilds are unlocked at 800 points.";
}

TEST_F(GuildServerTest, ATournamentUpdatesTheStatusesOfInventedMembers)
{
    Join(ann, OpenGuild);
    Advance(2);
    PassTime(TimeSpan::FromHours(1));
    WinTournament(); // The new crowns make the device load the guild again.
    for (const Ref<GuildMemberData>& member : ann->Guilds.GetGuild()->Members)
        EXPECT_EQ(member->SocialActivity->LastOnline,
            server->Feature<People>().StatusOf(member->SocialId)->LastOnline) // empty if the member is online
            << member->UserName;
}

TEST_F(GuildServerTest, AMemberWhoseAccountWasLostIsOffline)
{
    const std::string idWithoutAccount = "lost";
    EXPECT_EQ(server->Feature<People>().StatusOf(idWithoutAccount)->CurrentActivity, SocialActivityType::Offline);
}

TEST_F(GuildServerTest, TheGuildKeepsTheCrownsOfFormerMembers)
{
    FoundWolves();
    WaitForInventedMembers();
    PassTime(TimeSpan::FromDays(1)); // The invented members win crowns.
    const auto crowns = [&] { return Get(ann->ApiHandler.GetMembershipInfo())->GuildInfo->BaseInfo->SeasonCrowns; };
    const int before = crowns();
    ASSERT_GT(before, 0);
    const auto members = ann->Guilds.GetGuild()->Members;
    for (const Ref<GuildMemberData>& member : members)
        if (member->SocialId != ann.Id())
            EXPECT_TRUE(Get(ann->Guilds.KickMember(member->SocialId)).IsSuccess());
    EXPECT_EQ(crowns(), before);
}

TEST_F(GuildServerTest, AGuildNeedsAValidNameOfItsOwn)
{
    using enum GuildCreateUpdateRequestResultType;
    const std::tuple<const char*, std::string, GuildCreateUpdateRequestResultType> cases[] = {
        {"21 letters", std::string(21, 'x'), UnknownError},
        {"zero-width spaces", "\u200b\u200b\u200b", UnknownError},
        {"empty Braille characters", "\u2800\u2800\u2800", UnknownError},
        {"empty Korean letters", "\u3164\u3164\u3164", UnknownError},
        // There is already a guild "Hades". These names look the same.
        {"capital letters", "HADES", GuildNameNotAvailable},
        {"small letters", "hades", GuildNameNotAvailable},
        {"a space at the end", "Hades ", GuildNameNotAvailable},
        {"a space inside", "Ha des", GuildNameNotAvailable},
        {"a zero-width space inside", "Ha\u200bdes", GuildNameNotAvailable},
        {"a Cyrillic a", "H\u0430des", GuildNameNotAvailable},
        {"a Cyrillic H", "\u041dades", GuildNameNotAvailable},
        {"a Cyrillic e and a line break", "Had\u0435s\n", GuildNameNotAvailable},
        {"a new name", "Wölfe & Eulen", Success},
    };
    for (const auto& [reason, name, expected] : cases)
        EXPECT_EQ(FoundGuild(name, GuildApplicationType::FreeToJoin)->ResultType(), expected) << reason;
}

TEST_F(GuildServerTest, TheFormIgnoresSpacesAtTheEndOfAName)
{
    const Tovrask::Bravadon::Logic::Testing::NoTexts keysInsteadOfTexts;
    Tovrask::Bravadon::Config::CreateEditGuildStateConfig config;
    config.nameTooShort = "too short";
    const Tovrask::ShitList::ShitListExplorer noForbiddenWords;
    Tovrask::Bravadon::Logic::CreateEditGuildStateModel form(
        config, noForbiddenWords, ann.application, /*guild=*/nullptr);

    form.SetGuildName("ab ");
    EXPECT_EQ(form.GetNameError(), "too short") << "A name needs three characters.";
    form.SetGuildName("abc ");
    EXPECT_EQ(form.GetNameError(), "");
    EXPECT_EQ(form.GetCreateUpdateGuildParams().Name, "abc");
}

TEST_F(GuildServerTest, SpamDoesNotReplaceOtherChatMessages)
{
    const std::string guildId = FoundWolvesWithBob();
    bob->ChatDataProvider.SendTextMessage("Who fights today?");
    for (int message = 0; message < 300; ++message) // The server stores 200 messages.
        ann->ChatDataProvider.SendTextMessage("spam");
    Advance(1);
    const auto isStored = [&](const char* text)
    {
        return std::ranges::any_of(Get(bob->ApiHandler.GetChatMessagesData(guildId)),
            [=](const auto& message) { return message->Data.find(text) != std::string::npos; });
    };
    EXPECT_TRUE(isStored("Who fights today?"));

    PassTime(TimeSpan::FromMinutes(2));
    ann->ChatDataProvider.SendTextMessage("Sorry.");
    Advance(1);
    EXPECT_TRUE(isStored("Sorry.")) << "After a while, Ann can write again.";
}

TEST_F(GuildServerTest, AnApplicationExpiresAfterTwoWeeks)
{
    const std::string guildId = FoundWolves(GuildApplicationType::RequiresApproval);
    Join(bob, guildId);
    PassTime(TimeSpan::FromDays(13));
    EXPECT_TRUE(Get(bob->ApiHandler.GetMembershipInfo())->PendingJoinGuildRequest());

    PassTime(TimeSpan::FromDays(1));
    EXPECT_FALSE(Get(bob->ApiHandler.GetMembershipInfo())->PendingJoinGuildRequest());
    EXPECT_FALSE(Get(ann->Guilds.AcceptJoinRequest(bob.Id())).IsSuccess());
    EXPECT_FALSE(server->Feature<GuildRegister>().GuildOf(bob.Id()));
}

TEST_F(GuildServerTest, ATournamentCountsForTheDayItBegan)
{
    Join(ann, OpenGuild);

    // Ann begins a tournament five minutes before midnight, and wins it five minutes after midnight.
    const DateTime midnight = DateTime::UtcNow().Date().AddDays(1);
    PassTime(midnight.AddMinutes(-5) - DateTime::UtcNow());
    BeginTournament();
    PassTime(TimeSpan::FromMinutes(10));
    EXPECT_EQ(WinTournament("from yesterday"), CrownsOfAWin);

    // So she can still win crowns in three tournaments on the new day.
    BeginTournament();
    EXPECT_EQ(WinTournament("from yesterday"), CrownsOfAWin)
        << "The game sends this result again, and gets the same answer. The result counts only once.";
    for (const char* tournamentId : {"first", "second", "third"})
    {
        BeginTournament();
        EXPECT_EQ(WinTournament(tournamentId), CrownsOfAWin) << tournamentId;
    }
    BeginTournament();
    EXPECT_EQ(WinTournament("fourth"), 0);
}

TEST_F(GuildServerTest, NewMembersMustFightForTheirSeasonReward)
{
    // Ann and Bob join two minutes before the end of the season. Only Ann fights.
    PassTime(Testing::UntilNextGuildSeason() - TimeSpan::FromMinutes(2));
    ASSERT_EQ(Join(bob, FoundWolves()), Joining::Success);
    WinTournament();
    PassTime(TimeSpan::FromMinutes(3));

    using Board = Tovrask::Bravadon::Logic::ISocialBackendHandler::Board;
    const GuildWeek past{.number = GuildWeek::Current().number - 1};
    for (const Board board : {Board::SeasonResults, Board::WeeklySplitResults})
    {
        SCOPED_TRACE(board == Board::SeasonResults ? "season" : "week");
        // A player without a reward does not receive the results.
        EXPECT_TRUE(Get(ann->ApiHandler.FetchGuildLeaderboard(board, past.Season(), past.Index()))->IsSuccess());
        EXPECT_FALSE(Get(bob->ApiHandler.FetchGuildLeaderboard(board, past.Season(), past.Index()))->IsSuccess());
    }
}

// The crowns of invented players are calculated. They must stay the same in new versions, because players may still
// open the results of an earlier week after an update.
TEST_F(GuildServerTest, CrownsOfPastWeeksNeverChange)
{
    const GuildWeek pastWeek{.number = 7};
    const GuildRegister& guilds = server->Feature<GuildRegister>();
    std::vector<int> crowns;
    for (const char* guildId : {"1", "2", "3", "4", "5"})
        crowns.push_back(guilds.Summarize(*guilds.TryGet(guildId), pastWeek)->WeeklySplitCrowns);
    EXPECT_EQ(crowns, (std::vector{957, 1035, 508, 594, 1060})) << "An earlier version has calculated these crowns.";
}

TEST_F(GuildServerTest, ThreeTournamentsADayWinCrowns)
{
    JoinSeason();
    for (const char* tournamentId : {"first", "first", "second", "third"}) // The game sends the first result twice.
        EXPECT_EQ(WinTournament(tournamentId), CrownsOfAWin) << tournamentId;
    EXPECT_EQ(WinTournament("fourth"), 0);
    EXPECT_EQ(ann->Guilds.GetPlayerGuildMemberData()->WeeklySplitCrowns, 3 * CrownsOfAWin);
    EXPECT_FALSE(ann->GuildsSeason.CanStartTournament());
}

TEST_F(GuildServerTest, AWeekHasOneBonusAndEightGuilds)
{
    JoinSeason();
    EXPECT_EQ(ann->GuildsSeason.GetCurrentWeekTournamentModifiers(ann.application.Catalogs).size(), 1u);
    Advance(2);
    EXPECT_EQ(ann->GuildsSeason.GetGuildsLeaderboard(/*isSeason=*/false)->LeaderboardSize(), 8);
}

TEST_F(GuildServerTest, AWeekAndASeasonEndWithTheirResults)
{
    auto& season = ann->GuildsSeason;
    JoinSeason();
    WinTournament();
    const int crownsBeforeEnd = GetCrownsOfWeek();
    PassTime(Testing::UntilNextGuildSeason());
    ann->Reload();
    Advance(3);

    // The game shows the results of the last week first.
    ASSERT_TRUE(season.CanFinishWeek());
    EXPECT_TRUE(season.IsEligibleToWeeklySplitRewards());
    EXPECT_GT(GetCrownsOfWeek(), crownsBeforeEnd) << "The other members have also won crowns.";
    EXPECT_EQ(ann->Guilds.GetGuild()->BaseInfo->SeasonCrowns, 0) << "The new season has just begun.";
    season.FinishWeek();
    Advance(3);

    // Then it shows the results of the season.
    ASSERT_TRUE(season.CanFinishSeason());
    EXPECT_EQ(season.GetGuildsLeaderboard(/*isSeason=*/true)->LeaderboardSize(), 20)
        << "In a season, all guilds compete.";
    season.FinishSeason();
    EXPECT_TRUE(season.ShouldStartNewSeason());
    EXPECT_TRUE(season.CanStartTournament());
}

TEST_F(GuildServerTest, TheGameWaitsForTheResultsOfAWeek)
{
    JoinSeason();
    WinTournament();
    PassTime(Testing::UntilNextGuildSeason());
    server->trouble.changesBody = [](std::string& body)
    {
        const bool isLeaderboard = body.find("opGuilds") != body.npos;
        if (isLeaderboard)
            body.clear();
    };
    ann->Reload();
    Advance(1);
    EXPECT_FALSE(ann->GuildsSeason.CanFinishWeek()) << "The server has sent an empty answer.";

    server->trouble = {};
    Advance(3);
    EXPECT_TRUE(ann->GuildsSeason.CanFinishWeek());
}

TEST_F(GuildServerTest, InvalidDonationsAndDefensesAreRefused)
{
    auto& api = ann->ApiHandler;
    EXPECT_THROW(Get(api.SendFortressDonation(50)), ApiRequestException) << "Ann has no guild yet.";
    ASSERT_EQ(Join(ann, OpenGuild), Joining::Success);
    EXPECT_THROW(Get(api.SendFortressDonation(0)), ApiRequestException) << "The donation contains no runes.";
    EXPECT_THROW(Get(api.SendArtifactContribution("Whetstone", -5)), ApiRequestException)
        << "Nobody can take runes away.";
    EXPECT_THROW(Get(api.SendArtifactContribution("Nothing", 50)), ApiRequestException) << "The artifact is unknown.";
    EXPECT_THROW(Get(api.SetFortressDefense(New<ArmySchema>())), ApiRequestException) << "The army has no hero.";
}

TEST_F(GuildServerTest, DonatedRunesAreCountedForEachMember)
{
    Join(ann, OpenGuild);
    Join(bob, OpenGuild);
    EXPECT_EQ(Get(ann->ApiHandler.SendFortressDonation(200))->FortressInfo->UserContributedAmount, 200);
    EXPECT_EQ(Get(bob->ApiHandler.GetFortressInfo(OpenGuild))->UserContributedAmount, 0) << "Bob has given nothing.";
}

TEST_F(GuildServerTest, DonatedRunesAreKeptAfterARestart)
{
    Join(ann, OpenGuild);
    Join(bob, OpenGuild);
    Get(ann->ApiHandler.SendFortressDonation(200));
    RestartServer();
    EXPECT_EQ(Get(ann->ApiHandler.GetFortressInfo(OpenGuild))->UserContributedAmount, 200);
    const auto seenByBob = Get(bob->ApiHandler.GetFortressInfo(OpenGuild));
    EXPECT_EQ(seenByBob->CurrentLevel, 2) << "The second level costs 200 runes. All members see the same level.";
    EXPECT_EQ(seenByBob->UserContributedAmount, 0) << "Bob has given nothing.";
}

TEST_F(GuildServerTest, AnArtifactCanBeStartedWithoutRunes)
{
    Join(ann, OpenGuild);
    auto& api = ann->ApiHandler;
    EXPECT_EQ(Get(api.SendArtifactContribution("Whetstone", 0))->GuildArtifacts[0]->UserContributedAmount, 0);
    EXPECT_EQ(Get(api.SendArtifactContribution("Whetstone", 50))->GuildArtifacts[0]->UserContributedAmount, 50);
}

TEST_F(GuildServerTest, StashAndQuestCanBeClaimedOnlyOnce)
{
    Join(ann, OpenGuild);
    EXPECT_TRUE(ClaimStash());
    EXPECT_TRUE(ClaimQuest());
    RestartServer();
    EXPECT_FALSE(ClaimStash());
    EXPECT_FALSE(ClaimQuest());
}

TEST_F(GuildServerTest, AQuestAddsGoldToTheStashOfTheGuild)
{
    Join(ann, OpenGuild);
    const int gold = Get(ann->ApiHandler.ClaimStash())->Data->StashInfo->SoftCurrencyAmount;
    EXPECT_TRUE(ClaimQuest());
    RestartServer();
    EXPECT_GT(Get(ann->ApiHandler.GetFortressInfo(OpenGuild))->StashInfo->SoftCurrencyAmount, gold)
        << "The claimed gold stays in the stash, and the quest adds more.";
}

TEST_F(GuildServerTest, AScoutFindsTwoFortresses)
{
    Join(ann, OpenGuild);
    EXPECT_EQ(Get(ann->ApiHandler.GetScoutRaids())->RaidCandidates.size(), 2u);
}

TEST_F(GuildServerTest, ALostAnswerToADonationClearsTheCache)
{
    Join(ann, OpenGuild);
    Get(ann->GuildsFortress.GetFortressInfo(OpenGuild));
    Get(ann->GuildsBlacksmith.GetArmoryInfo());
    ASSERT_TRUE(ann->GuildsFortress.FortressCachedInfo && ann->GuildsBlacksmith.ArmoryCachedInfo);

    server->trouble.cutsOff = true;
    Get(ann->GuildsFortress.SendFortressDonation(50));
    Get(ann->GuildsBlacksmith.SendArtifactContribution("Whetstone", 50));
    EXPECT_FALSE(ann->GuildsFortress.FortressCachedInfo || ann->GuildsBlacksmith.ArmoryCachedInfo)
        << "The server may have received the runes, so the old numbers are not shown.";
}

TEST_F(GuildServerTest, AllPlayersSeeTheSameDefenses)
{
    Join(ann, OpenGuild);
    Join(bob, OpenGuild);
    const auto seenByAnn = Get(ann->ApiHandler.GetFortressInfo(OpenGuild))->DefensesInfoList;
    const auto seenByBob = Get(bob->ApiHandler.GetFortressInfo(OpenGuild))->DefensesInfoList;
    ASSERT_FALSE(seenByAnn.empty());
    ASSERT_EQ(seenByAnn.size(), seenByBob.size());
    for (size_t i = 0; i < seenByAnn.size(); ++i)
    {
        EXPECT_EQ(seenByAnn[i]->TotalDefended, seenByBob[i]->TotalDefended);
        EXPECT_EQ(seenByAnn[i]->TotalVictories, seenByBob[i]->TotalVictories);
    }
}

TEST_F(GuildServerTest, ADefenseHasTheSameNumbersInTheListAndInItsDetails)
{
    Join(ann, OpenGuild);
    const auto listed = Get(ann->ApiHandler.GetFortressInfo(OpenGuild))->DefensesInfoList[0];
    const auto details = Get(ann->ApiHandler.GetFortressDefense(OpenGuild, listed->SocialId));
    EXPECT_EQ(details->TotalDefended, listed->TotalDefended);
    EXPECT_EQ(details->TotalDefendedSuccessfully, listed->TotalVictories);
}

TEST_F(GuildServerTest, ADefenseKeepsItsArmyAfterARestart)
{
    Join(ann, OpenGuild);
    Join(bob, OpenGuild);
    const std::string defender = Get(ann->ApiHandler.GetFortressInfo(OpenGuild))->DefensesInfoList[0]->SocialId;
    const auto seenByAnn = Get(ann->ApiHandler.GetFortressDefense(OpenGuild, defender))->ArmyFormation;
    ASSERT_TRUE(seenByAnn);
    RestartServer();
    const auto seenByBob = Get(bob->ApiHandler.GetFortressDefense(OpenGuild, defender))->ArmyFormation;
    EXPECT_EQ(WriteJson(seenByBob), WriteJson(seenByAnn));
}

TEST_F(GuildServerTest, ADefenseStaysVisibleIfTheAccountsAreLost)
{
    const std::string guildId = FoundWolvesWithBob();
    serverFiles.files.erase("server/social.json");
    serverFiles.files.erase("server/social.copy.json");
    RestartServer();
    server->Feature<People>().AccountOfDevice("Ann"); // Ann's device has connected again, but Bob's has not.
    EXPECT_TRUE(Get(ann->ApiHandler.GetFortressDefense(guildId, bob.Id())));
}

TEST_F(GuildServerTest, AFortressConfigurationWithoutLevelsIsIgnored)
{
    auto& fortress = ann->GuildsFortress;
    server->trouble.changesBody = [](std::string& body) { body = "{}"; }; // contains no levels
    EXPECT_FALSE(Get(fortress.GetFortressConfig()).DidServerRespond());
    EXPECT_FALSE(fortress.FortressCachedConfig);

    server->trouble = {};
    EXPECT_TRUE(Get(fortress.GetFortressConfig()).DidServerRespond());
    EXPECT_TRUE(fortress.FortressCachedConfig);
}

TEST_F(GuildServerTest, InventedPlayersStillAnswerAfterAWrongDate)
{
    // At a wrong date, Ann founds a guild, and Bob applies to a guild of invented players.
    PassTime(TimeSpan::FromDays(60));
    FoundWolves();
    ASSERT_EQ(Join(bob, ApprovalGuild), Joining::Success);
    EXPECT_FALSE(bob->Guilds.GetGuild());

    PassTime(TimeSpan::FromDays(-60)); // The date is corrected.
    Advance(70);
    EXPECT_GT(ann->Guilds.GetGuild()->Members.size(), 1u) << "Invented players must join Ann's guild.";
    EXPECT_TRUE(bob->Guilds.GetGuild()) << "Bob's application must be accepted.";
}

TEST_F(GuildServerTest, ClaimsAtAWrongDateBlockNoLaterClaims)
{
    Join(ann, OpenGuild);
    PassTime(TimeSpan::FromDays(60)); // The date is wrong.
    EXPECT_TRUE(ClaimStash());
    EXPECT_TRUE(ClaimQuest());
    EXPECT_FALSE(ClaimStash()) << "Each week has only one stash.";
    EXPECT_FALSE(ClaimQuest()) << "Each day has only one quest.";

    PassTime(TimeSpan::FromDays(-60)); // The date is corrected.
    EXPECT_TRUE(ClaimStash());
    EXPECT_TRUE(ClaimQuest());
    EXPECT_FALSE(ClaimStash());
    EXPECT_FALSE(ClaimQuest());
}

// Ann pays for her guild with gems.
class GuildPaymentTest : public GuildServerTest
{
protected:
    GuildPaymentTest()
    {
        ann.application.Banker.GiveCurrency({gems, 500});
        gemsBefore = CountGems(ann);
        guild.Name = "Night Owls";
        guild.CrestData = {"FrameRound", "CrestWolf", "PatternChevron"};
    }

    int CountGems(Testing::SocialDevice& device) const
    {
        return Tovrask::Bravadon::Logic::GetCurrencyBalance(*device.user.CurrentPlayer(), gems->id);
    }
    int GetPaidGems(Testing::SocialDevice& device) const { return gemsBefore - CountGems(device); }

    const Tovrask::Bravadon::Config::CurrencyCatalogEntry* const gems =
        ann.application.Catalogs.CurrenciesCatalog->premiumCurrency;
    int gemsBefore = 0;
    CreateUpdateGuildParams guild;
};

TEST_F(GuildPaymentTest, FoundingIsPaidEvenIfTheAnswerIsLost)
{
    const int price = 100;
    const std::tuple<const char*, Trouble, int> cases[] = {
        {"The request did not arrive, so there is no guild.", {.isAbsent = true}, 0},
        {"The guild was founded, but the answer was lost.", {.cutsOff = true}, price},
    };
    for (const auto& [name, trouble, paid] : cases)
    {
        server->trouble = trouble;
        EXPECT_FALSE(Get(ann->GuildPayments.Found(guild, {gems, price})).DidServerRespond()) << name;
        server->trouble = {};
        Advance(30);
        EXPECT_EQ(ann->Guilds.GetGuild() != nullptr, paid > 0) << name;
        EXPECT_EQ(GetPaidGems(ann), paid) << name;
    }
}

TEST_F(GuildPaymentTest, AChangeIsPaidOnceAfterARestart)
{
    const int price = 50;
    FoundWolves();
    server->trouble.delay = TimeSpan::FromSeconds(20);
    const auto change = ann->GuildPayments.Change(guild, {gems, price});
    Advance(1);
    const Ref<Tovrask::Bravadon::Data::PlayerUserData> saved = Clone(ann.user.CurrentPlayer());
    server->trouble = {};

    // The next run of the game loads the player that was saved before the answer arrived.
    Testing::SocialDevice nextRun(*server, "Ann", /*prestige=*/900);
    nextRun.user.SetCurrentPlayer(saved);
    Advance(30);
    EXPECT_EQ(GetPaidGems(nextRun), price);
    EXPECT_EQ(GetPaidGems(ann), price) << "If the game stays open, it also pays once.";
}

TEST_F(GuildPaymentTest, AFaultyScreenDoesNotPreventThePayment)
{
    const int price = 50;
    FoundWolves();
    bool hasFailed = false;
    const Subscription faulty = ann->Guilds.OnGuildInfoChanged.Subscribe(
        [&]
        {
            if (!std::exchange(hasFailed, true))
                throw InvalidOperationException("a faulty screen");
        });
    Spawn(ann->GuildPayments.Change(guild, {gems, price}));
    Advance(30);
    EXPECT_NE(TakeReport().find("a faulty screen"), std::string::npos);
    EXPECT_EQ(GetPaidGems(ann), price);
}

}

}
