#include "Host.Qt/Testing/TestStage.h"
#include "Tovrask.AssetBundles/AssetStore.h"
#include "Tovrask.AssetBundles/PackedAssets.h"
#include "Tovrask.Bravadon.Config/AssetKinds.h"
#include "Tovrask.Bravadon.Config/Catalogs/ScreenStatesCatalog.h"
#include "Tovrask.Bravadon.Views/Startup/StartupStateUiView.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Views
{

struct ScreenTemplatesTest : testing::Test
{
    Host::Testing::TestStage test;
    AssetBundles::PackedAssets assets{test.bundles, QCoreApplication::applicationDirPath().toStdString() + "/assets"};
};

TEST_F(ScreenTemplatesTest, EveryScreenCanBeLoaded)
{
    AssetBundles::AssetStore store(
        Config::AssetKinds(), [&](const std::string& guid) { return assets.TryReadObject(guid); });
    for (const Config::ScreenStateCatalogEntry* screen :
        store.Load<Config::ScreenStatesCatalog>("catalogs/ScreenStates").GetAllEntries())
    {
        for (const auto& view : {screen->uiView, screen->worldView})
        {
            if (view.RuntimeKeyIsValid())
                EXPECT_NO_THROW(assets.CreateView(view, nullptr).Destroy()) << view.RuntimeKey();
        }
    }
}

TEST_F(ScreenTemplatesTest, TheStartupScreenRefusesWhatIsNoProgress)
{
    auto& view = dynamic_cast<StartupStateUiView&>(
        assets.CreateView(AssetBundles::AssetReference("views/Startup/StartupState"), nullptr));
    view.SetProgress(1, true);
    for (const float progress : {-0.1f, 1.1f, std::nanf("")})
        EXPECT_THROW(view.SetProgress(progress, false), ArgumentOutOfRangeException);
}

}
