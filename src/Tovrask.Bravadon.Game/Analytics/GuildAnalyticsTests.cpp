#include "LocalServer/GameServer.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Game/Testing/EventCollector.h"
#include "Tovrask.Bravadon.Game/Testing/GuildScreensTest.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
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
    OpenTab();
    game.Tap(game.WaitFor<Views::NoGuildHubStateUiView>(), "searchButton");
    auto& search = game.WaitFor<Views::GuildsSearchStateUiView>();
    game.WaitUntil([&] { return search.Search().Results().GetNumberOfCells() > 1; }, "guilds");
    Machine().CurrentState()->PushState(Controllers::NewGuildInfoState(Context(), {"1", "GuildsSearchState"}));
    game.WaitFor<Views::GuildInfoStateUiView>();
    Pass(0.5);
    game.Tap("Join");
    game.WaitUntil([this] { return Guilds().GetGuild() && Machine().CurrentState()->Id() == "GuildHubState"; });

    // The crowns and the number of online members depend on the date.
    const Networking::GuildInfoBase& guild = *Guilds().GetGuild()->BaseInfo;
    const std::string week = std::to_string(guild.WeeklySplitCrowns);
    const std::string season = std::to_string(guild.SeasonCrowns);
    const auto online =
        std::ranges::count_if(Guilds().GetGuild()->Members, [](const auto& member) { return member->Online(); });
    // p4 is the player's prestige.
    EXPECT_EQ(events.Take({"screen-no-guilds", "guild-enter-search-screen", "guild-search", "screen-guild-info",
                  "guild-info", "screen-guilds"}),
        (std::vector<std::string>{
            R"(screen-no-guilds/screen-enter p1=HomeState p4=1000 {"invitations":[]})",
            "guild-enter-search-screen/button-click p4=1000 p5=ForestLeague",
            R"(guild-search/send {"listLength":20})",
            "screen-guild-info/screen-enter p1=GuildsSearchState p3=" + season +
                R"( {"guildInfo":{"location":"US","score":")" + season +
                R"(","type":"open","minLeague":"ForestLeague","availabilityToJoin":"yes","name":"minions","id":"1",)"
                R"("members":9}})",
            R"(guild-info/member-action p1=join p4=1000 p5=ForestLeague )"
            R"({"guildInfo":{"name":"minions","id":"1","type":"open"}})",
            R"(screen-guilds/screen-enter p1=GuildInfoState p4=1000 p5=1 {"score":{"weekly":)" + week +
                R"(,"seasonal":)" + season +
                R"(},"position":{"weekly":0,"seasonal":0},"guildId":"1","type":"open","totalMembers":10,)"
                R"("onlineMembers":)" +
                std::to_string(online) + "}",
        }));
}

TEST_F(GuildAnalyticsTest, FoundedGuildIsReportedWithoutTheServersAnswer)
{
    OpenTab();
    game.WaitFor<Views::NoGuildHubStateUiView>();
    const auto* gems = Context().Application.Catalogs.CurrenciesCatalog->premiumCurrency;
    Context().Application.Banker.GiveCurrency({gems, 500});
    EventCollector events;
    Networking::CreateUpdateGuildParams guild;
    guild.Name = "Day Owls";
    game.Server().trouble = {.cutsOff = true}; // The server founds the guild, but its answer is lost.
    const auto answer = Context().Application.Social->GuildPayments.Found(guild, /*price=*/{gems, 100});
    game.WaitUntil([&] { return answer.IsComplete(); }, "the end of the request");
    game.Server().trouble = {};
    game.WaitUntil([this] { return Guilds().GetGuild() != nullptr; }, "the guild");
    Pass(0.5);
    const std::vector<std::string> payments = events.Take({"gc"});
    ASSERT_EQ(payments.size(), 1u);
    EXPECT_TRUE(payments[0].starts_with("gc/guild-create p1=PremiumCurrency p3=100 ")) << payments[0];
}

}

}
