#include "LocalDevice/Surroundings.h"

#include "Base/Testing.h"
#include "Host.Qt/Bundles/Bundles.h"
#include "Host.Qt/QtHttp.h"
#include "Host.Qt/Testing/WaitFor.h"
#include "Host/BuildSettings.h"
#include "Host/DiskFiles.h"
#include "Host/Platform.h"
#include "Host/Testing/FakeDevice.h"
#include "Host/Testing/MemoryFiles.h"
#include "LocalServer/Configuration/ConfigurationRoutes.h"
#include "Tovrask.ApplicationEvents/ApplicationEventsDispatcher.h"
#include "Tovrask.AssetBundles/BundleResources.h"
#include "Tovrask.Bravadon.Config/AssetKinds.h"
#include "Tovrask.Bravadon.Logic/Startup/ManagerFactory.h"
#include "Tovrask.Bravadon.Networking/Client/UrlFactory.h"
#include "Tovrask.Plinthor/Analytics/BigQueryEventBuilder.h"

#include <algorithm>

namespace LocalDevice
{

namespace
{

using namespace Base;
using Tovrask::Plinthor::BigQueryEventBuilder;

// Tests the real device services and the real server with the game's content, over real connections.
class SurroundingsTest : public SteppedTest
{
protected:
    SurroundingsTest() { Host::BuildSettings::SetCurrent(New<Host::BuildSettings>()); }

    Surroundings StartOwnServer() { return Surroundings(platform, /*serverAddress=*/"", /*deepLink=*/""); }

    bool WaitFor(const std::function<bool()>& isDone)
    {
        return Host::Testing::WaitFor([&] { return Step(), isDone(); });
    }

    // Returns whether the server has stored an analytics event with this text.
    bool HasReceived(std::string_view text) const
    {
        return std::ranges::any_of(platform.files->List("server/analytics"), [&](const std::string& file)
            { return platform.files->Read("server/analytics/" + file).find(text) != std::string::npos; });
    }

    Host::Platform platform{std::make_unique<Host::Testing::MemoryFiles>(), std::make_unique<Host::QtHttp>(),
        std::make_unique<Host::Testing::FakeDevice>()};
    const Host::DiskFiles packed{QCoreApplication::applicationDirPath().toStdString() + "/assets"};
    Host::Bundles bundles;
    Tovrask::AssetBundles::BundleResources resources{bundles, packed, Tovrask::Bravadon::Config::AssetKinds()};
};

TEST_F(SurroundingsTest, ExchangesConfigurationAndAnalyticsWithTheServer)
{
    const Surroundings surroundings = StartOwnServer();
    auto& plugins = Tovrask::Nimbrel::NimbrelContext::Instance();
    EXPECT_TRUE(WaitFor([&] { return plugins.GridPlugin.LoadGridData().find("ext") != std::string::npos; }))
        << "The server's first configuration has not arrived.";

    surroundings.Server()->Feature<LocalServer::ConfigurationRoutes>().remoteConfiguration = R"({"ext": {}})";
    Advance(60); // The device fetches the configuration once a minute.
    EXPECT_TRUE(WaitFor([&] { return plugins.GridPlugin.LoadGridData() == R"({"ext": {}})"; }));

    plugins.BigQueryPlugin.AddEvent(R"({"gid":"shop"})");
    Advance(5); // After this time, the events are sent.
    EXPECT_TRUE(WaitFor([&] { return !platform.files->List("server/analytics").empty(); }));
    EXPECT_EQ(platform.files->Read("server/analytics/" + platform.files->List("server/analytics")[0]),
        "{\"gid\":\"shop\"}\n");
}

TEST_F(SurroundingsTest, PublicSettingsAreNotEnoughToSignRequests)
{
    const auto signedRequest = []
    {
        return Tovrask::Bravadon::Networking::UrlFactory::CreateUrl(
            {.Uid = "player", .ServerBaseUrl = "http://server"}, {.Endpoint = "/analytics"});
    };
    const std::string forged = signedRequest(); // signed with the salts that are the same in every copy of the game
    const Surroundings surroundings = StartOwnServer(); // replaces them with random salts
    const LocalServer::Routes& routes = surroundings.Server()->routes;
    EXPECT_EQ(routes.AnswerTo("POST", forged, "{}").status, 403);
    EXPECT_EQ(routes.AnswerTo("POST", signedRequest(), "{}").status, 200);
}

// The server chooses which groups of analytics events the game sends. After a long pause, the game also reports a new
// session.
TEST_F(SurroundingsTest, TheServerReceivesChosenEventsAndNewSessions)
{
    const Surroundings surroundings = StartOwnServer();
    Tovrask::ApplicationEvents::ApplicationEventsDispatcher events(platform.events);
    const Tovrask::Bravadon::Logic::ManagerFactory managers(events);
    Tovrask::Nimbrel::NimbrelContext::Instance().StartSendingMessages();

    surroundings.Server()->Feature<LocalServer::ConfigurationRoutes>().remoteConfiguration =
        R"({"activeEventGroups": ["chosen"]})"; // By default, the server chooses other groups.
    EXPECT_TRUE(WaitFor([] { return BigQueryEventBuilder::IsGroupActive("chosen"); }));
    BigQueryEventBuilder::Create("chosen", "click").Add();
    BigQueryEventBuilder::Create("shop", "click").Add();

    platform.events.SetPaused(true);
    Advance(4 * 60); // After a pause of three minutes, a new session begins.
    platform.events.SetPaused(false);

    const auto hasReportedNewSession = [this]
    {
        Advance(1); // The game sends its events after some time.
        return HasReceived(R"("usid":1)");
    };
    EXPECT_TRUE(WaitFor(hasReportedNewSession)) << "The first session has the number 0, and the new one 1.";
    EXPECT_TRUE(HasReceived(R"("gid":"chosen")"));
    EXPECT_FALSE(HasReceived(R"("gid":"shop")")) << "The server has not chosen this group.";
}

}

}
