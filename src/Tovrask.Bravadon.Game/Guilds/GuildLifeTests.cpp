#include "LocalServer/Testing/DirectHttp.h"
#include "LocalServer/Testing/ServerControls.h"
#include "LocalServer/Testing/SocialDevice.h"
#include "Tovrask.Bravadon.Controllers/Guilds/GuildScreens.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentFinisher.h"
#include "Tovrask.Bravadon.Data/Guilds/GuildsData.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedTournamentTest.h"
#include "Tovrask.Bravadon.Game/Testing/Reached.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/GuildSeason/GuildsSeasonHandler.h"
#include "Tovrask.Bravadon.Logic/Guilds/Chat/ChatDataProvider.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildsHandler.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/ISocialMessageHandler.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"
#include "Tovrask.Bravadon.Networking/Client/ApiClient.h"
#include "Tovrask.Bravadon.Networking/Schema/BravadonSnapshotSchema.h"
#include "Tovrask.Bravadon.Views/GuildSeason/GuildArenaHubViews.h"
#include "Tovrask.Bravadon.Views/GuildSeason/GuildWeekViews.h"
#include "Tovrask.Bravadon.Views/Guilds/GuildHubViews.h"
#include "Tovrask.Bravadon.Views/Guilds/GuildInfoViews.h"
#include "Tovrask.Bravadon.Views/Guilds/GuildSearchViews.h"

#include <list>

namespace Tovrask::Bravadon::Game
{

namespace
{

using LocalServer::Testing::SocialDevice;

// Several players in one guild on the same server. One of them plays the game with its screens. The others only have
// network clients.
class GuildLifeTest : public PlayedTournamentTest
{
protected:
    GuildLifeTest()
    {
        game->WaitForHome();
        ReachGuilds(*game);
    }

    Logic::SocialContext& Social() const { return *Context().Application.Social; }

    SocialDevice& Connect(const std::string& name)
    {
        SocialDevice& device = others.emplace_back(game->Server(), name);
        game->WaitUntil([&] { return device->IsSocialAvailable(); }, name);
        return device;
    }

    template<class T>
    T Await(const Task<T>& task)
    {
        game->WaitUntil([&] { return task.IsComplete(); }, "an answer");
        return task.Result();
    }

    static Networking::CreateUpdateGuildParams GuildWith(Networking::GuildApplicationType type)
    {
        Networking::CreateUpdateGuildParams parameters;
        parameters.Name = "Night Wolves";
        parameters.ApplicationType = type;
        return parameters;
    }

    void Join(Logic::SocialContext& player, const std::string& guildId)
    {
        EXPECT_TRUE(Await(player.Guilds.JoinGuild(guildId)).Response->IsSuccess());
        player.Guilds.ResetNeedToShowGuildCompliance();
    }

    void Join(SocialDevice& device, const std::string& guildId) { Join(*device.operator->(), guildId); }

    // Reports a first place in the guild arena.
    void Win(SocialDevice& device)
    {
        const auto snapshot =
            ReadJson<Networking::BravadonSnapshotSchema>(R"({"TournamentMode": "classic", "TournamentPlacement": 1,
            "TournamentRemainingHealthRatio": 0.5, "BoardWidth": 5, "BoardHeight": 8, "Battles": [{"Army": {"Hero":
            {"Id": "EmpireHero", "Level": 1}, "Champions": [{"Id": "EmpireKnight", "Level": 1, "PositionX": 0,
            "PositionY": 0}]}}]})",
                {.memberNames = true});
        snapshot->TournamentId = device.Id() + std::to_string(++tournaments);
        Networking::ApiClient client(device.clientInfo, true);
        const auto crowns = Await(client.PostAsync<Networking::BravadonGuildResponseSchema>(
            {.Endpoint = "/rest/apps/fnw/bravadon/v1/snapshot/guild"}, *snapshot));
        EXPECT_GT(crowns->PlacementPoints, 0) << crowns->PointsRejectReason;
    }

    static std::string Describe(Logic::SocialContext& social)
    {
        const Ref<Networking::GuildInfoFull> guild = social.Guilds.GetGuild();
        if (!guild)
            return "none";

        std::string text = Format(
            "{0} {1} {2}", guild->BaseInfo->Name, guild->BaseInfo->WeeklySplitCrowns, guild->BaseInfo->SeasonCrowns);
        for (const Ref<Networking::GuildMemberData>& member : guild->Members)
            text += Format("\n{0} {1} {2} {3}", member->SocialId, member->RoleId, member->WeeklySplitCrowns,
                member->Online() ? "online" : "offline");
        for (const Logic::ChatData& line : social.ChatDataProvider.GetMessageHistory())
            text += Format("\n{0} {1}", line.TimeStamp, line.Text ? line.Text->Text : "");
        return text;
    }

    void ExpectThatAllSeeTheSame(const char* when)
    {
        game->Pass(3);
        const std::string seen = Describe(Social());
        for (SocialDevice& device : others)
        {
            if (device->Guilds.GetGuild())
                EXPECT_EQ(Describe(*device.operator->()), seen) << when;
        }
    }

    void CutOffPlayer()
    {
        game->Http().cutOffId = Social().Identity.SocialId();
        game->WaitUntil([this] { return !Social().MessageHandler.IsConnected(); }, "the end of the connection");
    }

    void ReconnectPlayer()
    {
        game->Http().cutOffId.clear();
        game->WaitUntil([this] { return Social().IsSocialAvailable() && game->IsReady(); }, "a new connection");
    }

    // The guild hub must be open.
    void AcceptFirstJoinRequest()
    {
        game->Tap(game->WaitFor<Views::GuildHubStateUiView>(), "guildInfoButton");
        game->Tap(game->WaitFor<Views::GuildLobbyStateUiView>(), "joinRequestsButton");
        Views::RowList& requests = game->WaitFor<Views::GuildJoinRequestsPopupStateUiView>().Requests();
        game->Tap(*requests.VisibleCells<Views::SocialUserCellUiView>().front(), "acceptButton");
    }

    void PlayTournamentPastMidnight()
    {
        game->PassTime(LocalServer::Testing::UntilNextDay() - TimeSpan::FromMinutes(5));
        OpenGuildHub();
        game->Tap(*game->Find<Views::GuildHubStateUiView>(), "arenaButton");
        game->Tap(game->WaitFor<Views::GuildArenaHubStateUiView>(), "battleButtonEnabled");
        GoOnUntil("TournamentState");
        game->PassTime(TimeSpan::FromMinutes(10));
        MakeNextBattleTheLast();
        GoOnUntil("TournamentRewardState");
        Controllers::TournamentFinisher(game->Machine(), Context()).FinishCurrentTournament();
        game->WaitFor<Views::GuildArenaHubStateUiView>();
        game->WaitUntilAtRest();
    }

    // Lets the time pass in the guild hub, which then shows the rewards of the week or season. The player claims them.
    void PassTimeAndClaimRewards(TimeSpan time)
    {
        OpenGuildHub();
        game->PassTime(time);
        game->WaitFor<Views::GuildRewardsStateUiView>();
        while (Social().GuildsSeason.CanFinishWeek() || Social().GuildsSeason.ShouldFinishSeason())
        {
            if (game->Find<Views::GuildRewardsStateUiView>())
                game->Tap("Claim");
            game->Pass(1);
            TapThroughRewards(*game);
            if (game->Screen() == "GuildSeasonLeaderboardsState")
                game->PressBack();
        }
        game->WaitFor<Views::GuildHubStateUiView>();
    }

    void OpenGuildHub()
    {
        game->Machine().PresentState(Controllers::NewGuildHubState(Context(), {}));
        game->WaitFor<Views::GuildHubStateUiView>();
    }

    int CrownsOfPlayer() const { return Social().Guilds.GetPlayerGuildMemberData()->WeeklySplitCrowns; }

    std::list<SocialDevice> others;
    int tournaments = 0;
};

TEST_F(GuildLifeTest, AllMembersSeeTheSameGuildForASeason)
{
    using enum Networking::GuildApplicationType;
    SocialDevice& ann = Connect("Ann");
    SocialDevice& ben = Connect("Ben");
    SocialDevice& cid = Connect("Cid");

    // Ann founds a guild. The player and Ben join it.
    const auto founding = Await(ann->Guilds.CreateGuildAsync(GuildWith(FreeToJoin)));
    const std::string guildId = founding.Response->Data->BaseInfo->GuildId;
    Join(Social(), guildId);
    Join(ben, guildId);
    game->WaitUntil([&] { return Social().GuildsSeason.CanStartTournament(); }, "the season");
    OpenGuildHub();
    Win(ann);
    Win(ben);
    ExpectThatAllSeeTheSame("after the first victories");

    // While the player has no connection, Cid asks to join, and Ann leaves the guild.
    CutOffPlayer();
    Await(ann->Guilds.UpdateGuildAsync(GuildWith(RequiresApproval)));
    EXPECT_TRUE(Await(cid->Guilds.JoinGuild(guildId)).Response->IsSuccess());
    ben->ChatDataProvider.SendTextMessage("Who leads us now?");
    EXPECT_TRUE(Await(ann->Guilds.LeaveGuildAsync()).IsSuccess());
    ReconnectPlayer();
    ExpectThatAllSeeTheSame("after the lost connection");

    // The player leads the guild now, and accepts Cid.
    AcceptFirstJoinRequest();
    game->WaitUntil([&] { return cid->Guilds.GetGuild() != nullptr; }, "the new member");

    PlayTournamentPastMidnight();
    EXPECT_GT(CrownsOfPlayer(), 0);
    const auto& today = Social().GuildsSeason.GetSeasonsBackendConfig();
    EXPECT_EQ(today->RemainingTournamentsPerDay, today->AmountOfTournamentsPerDay)
        << "The tournament counts for the day on which it started.";
    Win(cid);
    ExpectThatAllSeeTheSame("after midnight");

    PassTimeAndClaimRewards(LocalServer::Testing::UntilNextGuildWeek());
    EXPECT_EQ(CrownsOfPlayer(), 0) << "A new week has begun.";
    Win(ben);
    ExpectThatAllSeeTheSame("after the week");

    PassTimeAndClaimRewards(LocalServer::Testing::UntilNextGuildSeason());
    EXPECT_EQ(CrownsOfPlayer(), 0) << "A new season has begun.";
    Win(ben);
    ExpectThatAllSeeTheSame("after the season");
}

}

}
