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

    void Join(Logic::SocialContext& player, const std::string& guildId)
    {
        EXPECT_TRUE(Await(player.Guilds.JoinGuild(guildId)).Response->IsSuccess());
        player.Guilds.ResetNeedToShowGuildCompliance();
    }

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
    SocialDevice& ann = Connect("Ann");
    SocialDevice& ben = Connect("Ben");
    SocialDevice& cid = Connect("Cid");

    // Ann founds a guild. The player and Ben join it.
    Networking::CreateUpdateGuildParams parameters;
    parameters.Name = "Night Wolves";
    parameters.ApplicationType = Networking::GuildApplicationType::FreeToJoin;
    const std::string guildId = Await(ann->Guilds.CreateGuildAsync(parameters)).Response->Data->BaseInfo->GuildId;
    Join(Social(), guildId);
    Join(*ben.operator->(), guildId);
    game->WaitUntil([&] { return Social().GuildsSeason.CanStartTournament(); }, "the season");
    OpenGuildHub();

    Win(ann);
    Win(ben);
    ExpectThatAllSeeTheSame("after the first victories");

    // The general leaves the guild while the player has no connection.
    game->Http().cutOffId = Social().Identity.SocialId();
    game->WaitUntil([&] { return !Social().MessageHandler.IsConnected(); }, "the end of the connection");
    parameters.ApplicationType = Networking::GuildApplicationType::RequiresApproval;
    Await(ann->Guilds.UpdateGuildAsync(parameters));
    EXPECT_TRUE(Await(cid->Guilds.JoinGuild(guildId)).Response->IsSuccess());
    ben->ChatDataProvider.SendTextMessage("Who leads us now?");
    EXPECT_TRUE(Await(ann->Guilds.LeaveGuildAsync()).IsSuccess());
    game->Http().cutOffId.clear();
    game->WaitUntil([&] { return Social().IsSocialAvailable() && game->IsReady(); }, "a new connection");
    ExpectThatAllSeeTheSame("after the lost connection");

    // The player leads the guild now, and accepts Cid.
    game->Tap(game->WaitFor<Views::GuildHubStateUiView>(), "guildInfoButton");
    game->Tap(game->WaitFor<Views::GuildLobbyStateUiView>(), "joinRequestsButton");
    game->Tap(*game->WaitFor<Views::GuildJoinRequestsPopupStateUiView>()
                   .Requests()
                   .VisibleCells<Views::SocialUserCellUiView>()
                   .front(),
        "acceptButton");
    game->WaitUntil([&] { return cid->Guilds.GetGuild() != nullptr; }, "the new member");

    // A tournament that continues past midnight counts for the old day.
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
    EXPECT_GT(CrownsOfPlayer(), 0);
    const auto& today = Social().GuildsSeason.GetSeasonsBackendConfig();
    EXPECT_EQ(today->RemainingTournamentsPerDay, today->AmountOfTournamentsPerDay)
        << "The player has not started a tournament today.";
    Win(cid);
    ExpectThatAllSeeTheSame("after midnight");

    // The rewards of a week, and of a season, lead to the next week.
    for (const bool isSeason : {false, true})
    {
        OpenGuildHub();
        game->PassTime(
            isSeason ? LocalServer::Testing::UntilNextGuildSeason() : LocalServer::Testing::UntilNextGuildWeek());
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
        EXPECT_EQ(CrownsOfPlayer(), 0) << "A new week has begun.";
        Win(ben);
        ExpectThatAllSeeTheSame(isSeason ? "after the season" : "after the week");
    }
}

}

}
