#include "Tovrask.Bravadon.Config/Catalogs/ScreenStatesCatalog.h"
#include "Tovrask.Bravadon.Views/Startup/StartupStateUiView.h"
#include "Tovrask.Bravadon.Views/Testing/ViewTest.h"
#include "Tovrask.Pooling/InstanceProvider.h"

namespace Tovrask::Bravadon::Views
{

using ScreenTemplatesTest = ViewTest;

TEST_F(ScreenTemplatesTest, EveryScreenCanBeLoaded)
{
    const auto& screens =
        loaders.Load<Config::ScreenStatesCatalog>(AssetReference("catalogs/ScreenStates")).GetAllEntries();
    EXPECT_FALSE(screens.empty());
    for (const Config::ScreenStateCatalogEntry* screen : screens)
    {
        for (const auto& view : {screen->uiView, screen->worldView})
        {
            if (view.RuntimeKeyIsValid())
                EXPECT_NO_THROW(Create(view).Destroy()) << view.RuntimeKey();
        }
    }
}

TEST_F(ScreenTemplatesTest, StartupScreenRefusesInvalidProgress)
{
    auto& view = Create<StartupStateUiView>(AssetReference("views/Startup/StartupState"));
    EXPECT_NO_THROW(view.SetProgress(1, /*showConnectToServerText=*/true));
    for (const float progress : {-0.1f, 1.1f, std::nanf("")})
        EXPECT_THROW(view.SetProgress(progress, /*showConnectToServerText=*/false), ArgumentOutOfRangeException)
            << progress;
}

TEST_F(ScreenTemplatesTest, BundleStaysOpenUntilAllCopiesAreDestroyed)
{
    constexpr double SecondsToClose = 1; // Bundles that are not in use are closed after a moment.
    const auto isBundleOpen = [&] { return std::ranges::count(resources.LoadedBundles(), "screens-screens") == 1; };
    Pooling::InstanceProvider copies;
    test.PassSeconds(SecondsToClose);
    EXPECT_FALSE(isBundleOpen());

    auto* const copy = copies.GetInstance<Host::CanvasComponent>(AssetReference("views/Screens/PopupBackground"));
    copies.ReleaseInstance(*copy);
    test.PassSeconds(SecondsToClose);
    EXPECT_TRUE(isBundleOpen()) << "A released copy can be used again.";

    copies.DestroyAllInstances();
    test.PassSeconds(SecondsToClose);
    EXPECT_FALSE(isBundleOpen());
}

}
