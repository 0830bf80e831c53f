#include "Base/Testing.h"
#include "Host.Qt/Bundles/Bundles.h"
#include "Host.Qt/QtHttp.h"
#include "Host/BuildSettings.h"
#include "Host/DiskFiles.h"
#include "Host/Platform.h"
#include "Host/Testing/FakeDevice.h"
#include "Host/Testing/MemoryFiles.h"
#include "LocalDevice/Surroundings.h"
#include "LocalServer/GameServer.h"
#include "Tovrask.AssetBundles/BundleResources.h"
#include "Tovrask.Bravadon.Config/AssetKinds.h"

#include <QtTest/QTest>

namespace LocalDevice
{

namespace
{

using namespace Base;

// The game's real content, device and server, over real connections.
class SurroundingsTest : public SteppedTest
{
protected:
    SurroundingsTest() { Host::BuildSettings::SetCurrent(New<Host::BuildSettings>()); }

    bool WaitFor(const std::function<bool()>& isDone)
    {
        return QTest::qWaitFor([&] { return Step(), isDone(); }, 10'000);
    }

    Host::Platform platform{std::make_unique<Host::Testing::MemoryFiles>(), std::make_unique<Host::QtHttp>(),
        std::make_unique<Host::Testing::FakeDevice>()};
    const Host::DiskFiles packed{QCoreApplication::applicationDirPath().toStdString() + "/assets"};
    Host::Bundles bundles;
    Tovrask::AssetBundles::BundleResources resources{bundles, packed, Tovrask::Bravadon::Config::AssetKinds()};
};

TEST_F(SurroundingsTest, ConfigurationComesFromTheServerAndAnalyticsArriveThere)
{
    const Surroundings surroundings(platform, "");
    auto& plugins = Tovrask::Nimbrel::NimbrelContext::Instance();
    EXPECT_TRUE(WaitFor([&] { return plugins.gridPlugin.LoadGridData() == "{}"; }));

    surroundings.Server()->remoteConfiguration = R"({"ext": {}})";
    Advance(60);
    EXPECT_TRUE(WaitFor([&] { return plugins.gridPlugin.LoadGridData() == R"({"ext": {}})"; }));

    plugins.bigQueryPlugin.AddEvent(R"({"gid":"shop"})");
    Advance(5);
    EXPECT_TRUE(WaitFor([&] { return platform.files->Exists("server/analytics/0.jsonl"); }));
    EXPECT_EQ(platform.files->Read("server/analytics/0.jsonl"), "{\"gid\":\"shop\"}\n");
}

}

}
