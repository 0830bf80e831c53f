#include "LocalServer/GameServer.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Game/Testing/EventCollector.h"
#include "Tovrask.Bravadon.Game/Testing/GuildScreensTest.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildPayments.h"
#include "Tovrask.Bravadon.Views/Guilds/GuildInfoViews.h"
#include "Tovrask.Bravadon.Views/Guilds/GuildSearchViews.h"

namespace Tovrask::Bravadon::Game
{

namespace
{

using GuildAnalyticsTest = GuildScreensTest;

TEST_F(GuildAnalyticsTest, JoiningAGuildIsReportedFromSearchToHub)
{
    EventCollector events;

    // The player searches for guilds, opens the page of the guild "minions", and joins.
    OpenTab();
    game.Tap(game.WaitFor<Views::NoGuildHubStateUiView>(), "searchButton");
    auto& search = game.WaitFor<Views::GuildsSearchStateUiView>();
    game.WaitUntil([&] { return search.Search().Results().GetNumberOfCells() > 1; }, "guilds");
    Machine().CurrentState()->PushState(
        Controllers::NewGuildInfoState(Context(), {.GuildId = "1", .PreviousStateId = "GuildsSearchState"}));
    game.WaitFor<Views::GuildInfoStateUiView>();
    game.Tap("Join");
    game.WaitUntil([this] { return Guilds().GetGuild() && Machine().CurrentState()->Id() == "GuildHubState"; });

    // The crowns and the number of online members depend on the date.
    const Networking::GuildInfoBase& guild = *Guilds().GetGuild()->BaseInfo;
    const std::string week = std::to_string(guild.WeeklySplitCrowns);
    const std::string season = std::to_string(guild.SeasonCrowns);
    const std::string online = std::to_string(
        std::ranges::count_if(Guilds().GetGuild()->Members, [](const auto& member) { return member->Online(); }));

    // In most events, p4 is the player's prestige, which is 1000.
    EXPECT_EQ(events.Take({"screen-no-guilds", "guild-enter-search-screen", "guild-search", "screen-guild-info",
                  "guild-info", "screen-guilds"}),
        (std::vector<std::string>{
            // the search
            R"(screen-no-guilds/screen-enter p1=HomeState p4=1000 {"invitations":[]})",
            "guild-enter-search-screen/button-click p4=1000 p5=ForestLeague",
            R"(guild-search/send {"listLength":20})",
            // the page of the guild, which has nine members
            "screen-guild-info/screen-enter p1=GuildsSearchState p3=" + season +
                R"( {"guildInfo":{"location":"US","score":")" + season +
                R"(","type":"open","minLeague":"ForestLeague","availabilityToJoin":"yes","name":"minions","id":"1",)"
                R"("members":9}})",
            // The player joins as the tenth member.
            R"(guild-info/member-action p1=join p4=1000 p5=ForestLeague )"
            R"({"guildInfo":{"name":"minions","id":"1","type":"open"}})",
            R"(screen-guilds/screen-enter p1=GuildInfoState p4=1000 p5=1 {"score":{"weekly":)" + week +
                R"(,"seasonal":)" + season +
                R"(},"position":{"weekly":0,"seasonal":0},"guildId":"1","type":"open","totalMembers":10,)"
                R"("onlineMembers":)" +
                online + "}",
        }));
}

TEST_F(GuildAnalyticsTest, APaidGuildIsReportedEvenIfTheAnswerIsLost)
{
    OpenTab();
    game.WaitFor<Views::NoGuildHubStateUiView>(); // Here, players without a guild can found one.
    const auto* gems = Currencies().premiumCurrency;
    Give(gems, 500);
    EventCollector events;

    // The server founds the guild, but its answer is lost.
    game.Server().trouble = {.cutsOff = true};
    Networking::CreateUpdateGuildParams guild;
    guild.Name = "Day Owls";
    const auto answer = Social().GuildPayments.Found(guild, /*price=*/{gems, 100});
    game.WaitUntil([&] { return answer.IsComplete(); }, "the end of the request");
    EXPECT_TRUE(events.Take({"gc"}).empty()) << "Nothing is paid before the success is certain.";

    // The game asks the server again and finds the guild. The payment follows within half a second.
    game.Server().trouble = {};
    game.WaitUntil([this] { return Guilds().GetGuild() != nullptr; }, "the guild");
    Pass(0.5);
    const std::vector<std::string> payments = events.Take({"gc"});
    ASSERT_EQ(payments.size(), 1u);
    EXPECT_TRUE(payments[0].starts_with("gc/guild-create p1=PremiumCurrency p3=100 ")) << payments[0];
}

}

}
