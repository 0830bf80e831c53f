#include "Tovrask.AssetBundles/BundleResources.h"

#include "Base/FrameTime.h"
#include "Base/Testing.h"
#include "Host/Testing/MemoryBundles.h"
#include "Host/Testing/MemoryFiles.h"
#include "Host/Testing/TestScene.h"
#include "Tovrask.AssetBundles/AssetLoader.h"
#include "Tovrask.AssetBundles/AssetStore.h"
#include "Tovrask.AssetBundles/PackedFile.h"
#include "Tovrask.AssetBundles/SceneLoader.h"
#include "Tovrask.AssetBundles/ViewTemplate.h"

#include <thread>

namespace Tovrask::AssetBundles::BundleResourcesTests
{

struct Hero : Record
{
    std::string Name;
    const Hero* Friend = nullptr;
    RECORD_TYPE
};
RECORD(Hero, Record,
    FIELD(Name),
    FIELD(Friend))

std::function<void()> onParse;

Ref<Record> ParseHero(std::string_view text, const JsonFormat& format, AssetLinks& links, std::string_view guid)
{
    if (onParse)
        onParse();
    return ReadJson<Hero>(text, format, links, guid);
}

constexpr AssetKind kinds[] = {{"heroes/", ParseHero}};

const AssetReference Ann("heroes/Ann"), Bob("heroes/Bob"), Broken("heroes/Broken"), Shop("views/Shop"),
    Gem("sprites/Gem"), Lost("sprites/Lost");

using Names = std::vector<std::string>;

struct BundleResourcesTest : SteppedTest
{
    BundleResourcesTest()
    {
        files.files["LocalBundles/catalog.json"] = R"({
            "bundles": [{"id": 1, "name": "data"}, {"id": 2, "name": "screens"}, {"id": 3, "name": "sprites"},
                {"id": 4, "name": "lost"}],
            "assets": [{"guid": "heroes/Ann", "extension": ".json", "bundle": 1},
                {"guid": "heroes/Bob", "extension": ".json", "bundle": 1},
                {"guid": "heroes/Broken", "extension": ".json", "bundle": 1},
                {"guid": "views/Shop", "extension": ".qml", "bundle": 2},
                {"guid": "sprites/Gem", "extension": ".svg", "bundle": 3},
                {"guid": "sprites/Lost", "extension": ".svg", "bundle": 4}]})";
        Bundle("android").files["AssetBundleManifest.json"] = R"({"bundles": [{"name": "data"},
            {"name": "screens", "dependencies": ["sprites"]}, {"name": "sprites", "dependencies": ["screens"]},
            {"name": "lost", "dependencies": ["sprites"]}]})";
        Bundle("data").files = {{"heroes/Ann.json", R"({"Name": "Ann", "Friend": "heroes/Bob"})"},
            {"heroes/Bob.json", R"({"Name": "Bob"})"}, {"heroes/Broken.json", "{"}};
        Bundle("sprites") = {};
        Bundle("screens") = {};
        resources = std::make_unique<BundleResources>(bundles, files, kinds);
    }
    ~BundleResourcesTest() override { onParse = {}; }

    Host::Testing::MemoryBundles::Content& Bundle(const std::string& name)
    {
        return bundles.bundles[files.FullPath("LocalBundles/android/" + name + ".bundle")];
    }

    // Returns the names in the order of opening. Unused bundles are closed before the second has passed.
    Names BundlesStillOpenAfterASecond()
    {
        Advance(1);
        EXPECT_EQ(bundles.open.size(), resources->LoadedBundles().size());
        return resources->LoadedBundles();
    }

    Host::Testing::TestScene scene;
    Host::Testing::MemoryFiles files;
    Host::Testing::MemoryBundles bundles;
    std::unique_ptr<BundleResources> resources;
};

TEST_F(BundleResourcesTest, SameAssetIsLoadedOnce)
{
    const auto ann = resources->LoadAsset<Hero>(Ann);
    const auto bob = resources->LoadAsset<Hero>(Bob);
    EXPECT_EQ(ann->Friend, bob.get()) << "Ann's file refers to Bob.";
    EXPECT_EQ(resources->LoadAsset<Hero>(Ann), ann);
    EXPECT_EQ(resources->LoadedAssets(), (std::vector<AssetInfo>{{"heroes/Ann", "data"}, {"heroes/Bob", "data"}}))
        << "Both heroes are in the bundle \"data\".";
}

TEST_F(BundleResourcesTest, LoadsViewsAndFiles)
{
    Bundle("screens").templates["views/Shop.qml"] = [this]() -> Host::ISceneObject& { return scene.Add("shop"); };
    EXPECT_EQ(resources->LoadAsset<ViewTemplate>(Shop)->Create(nullptr).Name(), "shop");

    Bundle("sprites").files["sprites/Gem.svg"] = "<svg/>";
    const auto gem = resources->LoadAsset<PackedFile>(Gem);
    EXPECT_EQ(gem->Path(), "sprites/Gem.svg");
    EXPECT_EQ(gem->Read(), "<svg/>");
}

TEST_F(BundleResourcesTest, BundleStaysOpenWhileAnAssetIsUsed)
{
    auto ann = resources->LoadAsset<Hero>(Ann);
    auto bob = resources->LoadAsset<Hero>(Bob);
    ann.reset();
    EXPECT_EQ(BundlesStillOpenAfterASecond(), Names{"data"}) << "Bob is in the same bundle as Ann.";
    EXPECT_EQ(bob->Name, "Bob");
    bob.reset();
    EXPECT_EQ(BundlesStillOpenAfterASecond(), Names{});
}

TEST_F(BundleResourcesTest, BundleKeepsItsDependenciesOpen)
{
    // The bundles "screens" and "sprites" need each other.
    auto shop = resources->LoadAsset(Shop);
    auto gem = resources->LoadAsset(Gem);
    gem.reset();
    EXPECT_EQ(BundlesStillOpenAfterASecond(), (Names{"sprites", "screens"})) << "The shop needs its sprites.";
    shop.reset();
    EXPECT_EQ(BundlesStillOpenAfterASecond(), Names{}) << "Bundles that need each other are closed, too.";
}

TEST_F(BundleResourcesTest, DependenciesOpenFirst)
{
    resources.reset(); // Only a new BundleResources reads the changed manifest.
    Bundle("android").files["AssetBundleManifest.json"] = R"({"bundles": [{"name": "sprites"},
        {"name": "data", "dependencies": ["screens", "sprites"]}, {"name": "screens", "dependencies": ["sprites"]}]})";
    resources = std::make_unique<BundleResources>(bundles, files, kinds);

    const auto ann = resources->LoadAsset(Ann); // from the bundle "data"
    EXPECT_EQ(resources->LoadedBundles(), (Names{"sprites", "screens", "data"}));
}

TEST_F(BundleResourcesTest, BundleStaysOpenForTheNextScreen)
{
    const Names shopBundles = {"sprites", "screens"};
    auto shop = resources->LoadAsset(Shop);
    shop.reset(); // The shop closes.
    EXPECT_EQ(resources->LoadedBundles(), shopBundles) << "Unused bundles are closed only after a short time.";

    shop = resources->LoadAsset(Shop); // The shop opens again before that.
    EXPECT_EQ(BundlesStillOpenAfterASecond(), shopBundles);
    EXPECT_TRUE(resources->LoadAsset<ViewTemplate>(Shop));
}

TEST_F(BundleResourcesTest, FailedLoadLeavesNoBundleOpen)
{
    const std::pair<const char*, AssetReference> failures[] = {
        {"The asset's bundle is missing, but other bundles that it needs exist.", Lost},
        {"The asset's file is not valid JSON.", Broken},
        {"No bundle contains this asset.", AssetReference("heroes/Eve")},
        {"The reference is empty.", AssetReference()},
    };
    for (const auto& [reason, asset] : failures)
        EXPECT_ANY_THROW(resources->LoadAsset(asset)) << reason;
    EXPECT_THROW(resources->LoadAsset<ViewTemplate>(Gem), InvalidCastException) << "The gem is a file and no view.";
    EXPECT_EQ(BundlesStillOpenAfterASecond(), Names{});

    const auto loading = resources->LoadAssetAsync(Broken);
    Wait(loading);
    EXPECT_THROW(loading.Result(), AssetException);
    EXPECT_EQ(BundlesStillOpenAfterASecond(), Names{});
}

TEST_F(BundleResourcesTest, FailedLoadCanBeRepeated)
{
    EXPECT_ANY_THROW(resources->LoadAsset(Lost)); // The asset's bundle does not exist yet.
    Bundle("lost").files["sprites/Lost.svg"] = "found";
    EXPECT_EQ(resources->LoadAsset<PackedFile>(Lost)->Read(), "found");
}

TEST_F(BundleResourcesTest, WorkerThreadParsesTheRecord)
{
    std::thread::id parser = std::this_thread::get_id(); // replaced when Bob is parsed
    onParse = [&] { parser = std::this_thread::get_id(); };
    const auto bob = resources->LoadAssetAsync(Bob);
    Wait(bob);
    EXPECT_NE(parser, std::this_thread::get_id());
}

TEST_F(BundleResourcesTest, AssetFromAWorkerIsNotLoadedAgain)
{
    const auto bob = resources->LoadAssetAsync(Bob);
    Wait(bob);
    EXPECT_EQ(resources->LoadAsset<Hero>(Ann)->Friend, bob.Result().get()) << "Ann's file refers to Bob.";
}

TEST_F(BundleResourcesTest, AssetMayBeLoadedTwiceAtTheSameTime)
{
    const auto inWorker = resources->LoadAssetAsync(Ann);
    const auto ann = resources->LoadAsset(Ann); // This call does not wait for the worker.
    Wait(inWorker);
    EXPECT_EQ(inWorker.Result(), ann);
}

TEST_F(BundleResourcesTest, LoaderReturnsItsAssetsAfterLoading)
{
    AssetLoader loader(Ann);
    loader.AddAssetReference(Gem);
    const Task<> loading = loader.LoadAsync();
    EXPECT_FALSE(loading.IsComplete()) << "The assets are loaded in later frames.";
    EXPECT_THROW(loader.GetAsset<Hero>(Ann), InvalidOperationException);

    Wait(loading);
    EXPECT_EQ(loader.Status(), AssetLoaderStatus::Succeeded);
    EXPECT_EQ(loader.GetAsset<Hero>(Ann).Name, "Ann");
    EXPECT_EQ(loader.GetAsset<PackedFile>(Gem).Path(), "sprites/Gem.svg");
    EXPECT_THROW(loader.GetAsset<Hero>(Bob), ArgumentOutOfRangeException) << "Bob was not added to the loader.";
}

TEST_F(BundleResourcesTest, LoaderKeepsItsAssetsUntilItIsDestroyed)
{
    auto loader = std::make_unique<AssetLoader>(Ann);
    loader->AddAssetReference(Gem);
    Wait(loader->LoadAsync());
    EXPECT_EQ(BundlesStillOpenAfterASecond(), (Names{"data", "screens", "sprites"}))
        << "Ann is in \"data\", and the gem is in \"sprites\", which needs \"screens\".";

    loader.reset();
    EXPECT_EQ(BundlesStillOpenAfterASecond(), Names{});
}

TEST_F(BundleResourcesTest, AssetThatIsAddedTwiceIsLoadedOnce)
{
    AssetLoader loader(Ann);
    loader.AddAssetReference(Gem);
    loader.AddAssetReference(Ann);
    Wait(loader.LoadAsync());
    EXPECT_EQ(loader.LoadedAssets().size(), 2u) << "The loader has loaded Ann and the gem.";
}

TEST_F(BundleResourcesTest, LoaderReturnsASingleAsset)
{
    AssetLoader loader(Ann);
    const auto loading = loader.LoadAsync<Hero>();
    EXPECT_TRUE(loader.LoadedAssets().empty());
    Wait(loading);
    EXPECT_EQ(loading.Result()->Name, "Ann");
    EXPECT_EQ(loader.LoadedAssets(), std::vector<const Shared*>{loading.Result()});
}

TEST_F(BundleResourcesTest, LoaderLoadsOnlyOnce)
{
    AssetLoader loader(Ann);
    Wait(loader.LoadAsync());
    EXPECT_THROW(loader.AddAssetReference(Bob), NotSupportedException);
    EXPECT_THROW(Spawn(loader.LoadAsync()), NotSupportedException);
}

TEST_F(BundleResourcesTest, LoaderContinuesAfterAnError)
{
    AssetLoader loader(Lost); // The bundle of this asset is missing.
    loader.AddAssetReference(Ann);
    const Task<> loading = loader.LoadAsync();
    Wait(loading);
    EXPECT_THROW(loading.Result(), IoException);
    EXPECT_EQ(loader.Status(), AssetLoaderStatus::Failed);
    EXPECT_EQ(loader.GetAsset<Hero>(Ann).Name, "Ann");
}

TEST_F(BundleResourcesTest, CanceledLoaderLoadsNothing)
{
    onParse = [] { ADD_FAILURE() << "The loader has read an asset."; };
    AssetLoader loader(Ann);
    const Task<> loading = loader.LoadAsync();
    loader.Cancel();
    EXPECT_EQ(BundlesStillOpenAfterASecond(), Names{});
    EXPECT_THROW(loading.Result(), CanceledException);
    EXPECT_EQ(loader.Status(), AssetLoaderStatus::Canceled);
}

// A frame leaves 8 milliseconds for loading. Here, each record takes 10.
struct SlowLoadTest : BundleResourcesTest
{
    SlowLoadTest()
    {
        FrameTime::limit = FrameTime::Usual;
        onParse = [] { std::this_thread::sleep_for(std::chrono::milliseconds(10)); };
    }
};

TEST_F(SlowLoadTest, LoadingContinuesInTheNextFrameAfterASlowAsset)
{
    AssetLoader loader(Bob);
    loader.AddAssetReference(Gem);
    const Task<> loading = loader.LoadAsync();
    Step();
    EXPECT_EQ(resources->LoadedAssets().size(), 1u) << "Bob takes more time than a frame has for loading.";
    Step();
    EXPECT_EQ(resources->LoadedAssets().size(), 2u);
    EXPECT_TRUE(loading.IsComplete());
}

TEST_F(SlowLoadTest, CancelReleasesTheFirstAssets)
{
    AssetLoader loader(Bob);
    loader.AddAssetReference(Gem);
    const Task<> loading = loader.LoadAsync();
    Step();
    EXPECT_EQ(resources->LoadedAssets().size(), 1u) << "In its first frame, the loader has only time for Bob.";

    loader.Cancel();
    Step();
    EXPECT_EQ(resources->LoadedAssets().size(), 0u);
    EXPECT_TRUE(loading.IsComplete());
}

TEST_F(BundleResourcesTest, FactoryCallsBackWhenTheAssetIsLoaded)
{
    AssetLoaderFactory factory;
    std::string name;
    factory.LoadAsync<Hero>(Ann, [&](IAssetLoader&, const Hero& hero) { name = hero.Name; });
    EXPECT_EQ(name, "");
    Step();
    EXPECT_EQ(name, "Ann");
    EXPECT_EQ(BundlesStillOpenAfterASecond(), Names{"data"}) << "The factory keeps the asset.";
}

TEST_F(BundleResourcesTest, FactoryCanReleaseTheAssetDuringTheCallback)
{
    AssetLoaderFactory factory;
    bool wasCalled = false;
    factory.LoadAsync<Hero>(Ann,
        [&](IAssetLoader&, const Hero&)
        {
            wasCalled = true;
            factory.Dispose();
        });
    Step();
    EXPECT_TRUE(wasCalled);
    EXPECT_EQ(BundlesStillOpenAfterASecond(), Names{});
}

struct SceneLoaderTest : BundleResourcesTest
{
    using Numbers = std::vector<size_t>;

    SceneLoaderTest()
    {
        Bundle("screens").templates["views/Shop.qml"] = [this]() -> Host::ISceneObject&
        { return *made.emplace_back(&scene.Add("shop")).Get(); };
    }

    // Returns the scenes that have not ended. The first scene that was loaded has the number 1.
    Numbers RunningScenes() const
    {
        Numbers running;
        for (size_t i = 0; i < made.size(); ++i)
        {
            if (made[i])
                running.push_back(i + 1);
        }
        return running;
    }

    std::vector<Host::ScenePointer<>> made; // null for scenes that have ended
    std::optional<SceneLoader> loader{std::in_place};
};

TEST_F(SceneLoaderTest, SingleSceneEndsTheScenesBefore)
{
    Wait(loader->LoadSceneAsync(Shop, LoadSceneMode::Single));
    Wait(loader->LoadSceneAsync(Shop, LoadSceneMode::Additive));
    EXPECT_EQ(RunningScenes(), (Numbers{1, 2}));

    Wait(loader->LoadSceneAsync(Shop, LoadSceneMode::Single));
    EXPECT_EQ(RunningScenes(), Numbers{3}) << "Only the third scene is left.";
    EXPECT_EQ(BundlesStillOpenAfterASecond(), (Names{"sprites", "screens"})) << "The third scene needs both bundles.";
}

TEST_F(SceneLoaderTest, SceneThatCannotBeLoadedEndsNoOthers)
{
    Wait(loader->LoadSceneAsync(Shop, LoadSceneMode::Single));
    Wait(loader->LoadSceneAsync(Shop, LoadSceneMode::Additive));
    EXPECT_THROW(loader->LoadSceneAsync(Gem, LoadSceneMode::Single).Result(), InvalidCastException)
        << "The gem is a picture and no scene.";
    EXPECT_EQ(RunningScenes(), (Numbers{1, 2}));

    Wait(loader->LoadSceneAsync(Shop, LoadSceneMode::Single));
    EXPECT_EQ(RunningScenes(), Numbers{3}) << "After the error, the loader still works.";
}

TEST_F(SceneLoaderTest, LoaderEndsItsScenesWhenItIsDestroyed)
{
    Wait(loader->LoadSceneAsync(Shop, LoadSceneMode::Single));
    EXPECT_EQ(RunningScenes(), Numbers{1});
    EXPECT_EQ(BundlesStillOpenAfterASecond(), (Names{"sprites", "screens"})) << "The scene needs both bundles.";

    loader.reset();
    EXPECT_EQ(RunningScenes(), Numbers{});
    EXPECT_EQ(BundlesStillOpenAfterASecond(), Names{});
}

TEST_F(SceneLoaderTest, CallsBackOnceWhenTheSceneIsLoaded)
{
    int calls = 0;
    const Task<> loading = loader->LoadSceneAsync(Shop, LoadSceneMode::Single, [&] { calls++; });
    EXPECT_EQ(calls, 0);
    Wait(loading);
    EXPECT_EQ(calls, 1);
}

}
