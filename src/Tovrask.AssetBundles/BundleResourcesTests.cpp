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
        Bundle("sprites").files = {{"sprites/Gem.svg", "<svg/>"}};
        Bundle("screens").templates["views/Shop.qml"] = [this]() -> Host::ISceneObject& { return scene.Add("shop"); };
        resources = std::make_unique<BundleResources>(bundles, files, kinds);
    }
    ~BundleResourcesTest() override { onParse = {}; }

    Host::Testing::MemoryBundles::Content& Bundle(const std::string& name)
    {
        return bundles.bundles[files.FullPath("LocalBundles/android/" + name + ".bundle")];
    }

    // Returns the number of open bundles after a second. Unused bundles are closed before that.
    size_t OpenBundles()
    {
        Advance(1);
        EXPECT_EQ(bundles.open.size(), resources->LoadedBundles().size());
        return bundles.open.size();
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
    EXPECT_EQ(ann->Friend, bob.get());
    EXPECT_EQ(resources->LoadAsset<Hero>(Ann), ann);
    EXPECT_EQ(resources->LoadedAssets(), (std::vector<AssetInfo>{{"heroes/Ann", "data"}, {"heroes/Bob", "data"}}));
}

TEST_F(BundleResourcesTest, LoadsViewsAndFiles)
{
    EXPECT_EQ(resources->LoadAsset<ViewTemplate>(Shop)->Create(nullptr).Name(), "shop");
    const auto gem = resources->LoadAsset<PackedFile>(Gem);
    EXPECT_EQ(gem->Path(), "sprites/Gem.svg");
    EXPECT_EQ(gem->Read(), "<svg/>");
}

TEST_F(BundleResourcesTest, BundleStaysOpenWhileAnAssetIsUsed)
{
    auto ann = resources->LoadAsset<Hero>(Ann);
    auto bob = resources->LoadAsset<Hero>(Bob);
    ann.reset();
    EXPECT_EQ(OpenBundles(), 1);
    EXPECT_EQ(bob->Name, "Bob");
    bob.reset();
    EXPECT_EQ(OpenBundles(), 0);
}

TEST_F(BundleResourcesTest, BundleKeepsItsDependenciesOpen)
{
    auto shop = resources->LoadAsset(Shop);
    auto gem = resources->LoadAsset(Gem);
    gem.reset();
    EXPECT_EQ(OpenBundles(), 2) << "The screen needs its sprites.";
    shop.reset();
    EXPECT_EQ(OpenBundles(), 0) << "Bundles that need each other are closed, too.";
}

TEST_F(BundleResourcesTest, DependenciesOpenFirst)
{
    resources.reset();
    Bundle("android").files["AssetBundleManifest.json"] = R"({"bundles": [{"name": "sprites"},
        {"name": "data", "dependencies": ["screens", "sprites"]}, {"name": "screens", "dependencies": ["sprites"]}]})";
    resources = std::make_unique<BundleResources>(bundles, files, kinds);

    const auto ann = resources->LoadAsset(Ann);
    EXPECT_EQ(resources->LoadedBundles(), (std::vector<std::string>{"sprites", "screens", "data"}));
}

TEST_F(BundleResourcesTest, BundleStaysOpenForTheNextScreen)
{
    auto shop = resources->LoadAsset(Shop);
    shop.reset();
    EXPECT_EQ(resources->LoadedBundles().size(), 2u) << "The next screen may need the same bundles.";
    shop = resources->LoadAsset(Shop);
    EXPECT_EQ(OpenBundles(), 2);
    EXPECT_TRUE(resources->LoadAsset<ViewTemplate>(Shop));
}

TEST_F(BundleResourcesTest, FailedLoadLeavesNoBundleOpen)
{
    for (const auto& wrong : {Lost, Broken, AssetReference("heroes/Eve"), AssetReference()})
        EXPECT_ANY_THROW(resources->LoadAsset(wrong)) << wrong.RuntimeKey();
    EXPECT_THROW(resources->LoadAsset<ViewTemplate>(Gem), InvalidCastException);
    EXPECT_EQ(OpenBundles(), 0);

    const auto loading = resources->LoadAssetAsync(Broken);
    Wait(loading);
    EXPECT_THROW(loading.Result(), AssetException);
    EXPECT_EQ(OpenBundles(), 0);
}

TEST_F(BundleResourcesTest, FailedLoadCanBeRepeated)
{
    EXPECT_ANY_THROW(resources->LoadAsset(Lost));
    Bundle("lost").files["sprites/Lost.svg"] = "found";
    EXPECT_EQ(resources->LoadAsset<PackedFile>(Lost)->Read(), "found");
}

TEST_F(BundleResourcesTest, WorkerThreadParsesTheRecord)
{
    std::thread::id parser;
    onParse = [&] { parser = std::this_thread::get_id(); };
    const auto bob = resources->LoadAssetAsync(Bob);
    Wait(bob);
    EXPECT_NE(parser, std::this_thread::get_id());
    EXPECT_EQ(resources->LoadAsset<Hero>(Ann)->Friend, bob.Result().get());
}

TEST_F(BundleResourcesTest, AssetMayBeLoadedTwiceAtTheSameTime)
{
    const auto inWorker = resources->LoadAssetAsync(Ann);
    const auto ann = resources->LoadAsset(Ann); // This call does not wait for the worker.
    Wait(inWorker);
    EXPECT_EQ(inWorker.Result(), ann);
}

TEST_F(BundleResourcesTest, LoaderKeepsItsAssets)
{
    {
        AssetLoader loader(Ann);
        loader.AddAssetReference(Gem);
        loader.AddAssetReference(Ann);
        const Task<> loading = loader.LoadAsync();
        EXPECT_FALSE(loading.IsComplete()) << "The assets are loaded in later frames.";
        EXPECT_THROW(loader.GetAsset<Hero>(Ann), InvalidOperationException);

        Wait(loading);
        EXPECT_EQ(loader.Status(), AssetLoaderStatus::Succeeded);
        EXPECT_EQ(loader.GetAsset<Hero>(Ann).Name, "Ann");
        EXPECT_THROW(loader.GetAsset<Hero>(Bob), ArgumentOutOfRangeException);
    }
    EXPECT_EQ(OpenBundles(), 0);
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
    AssetLoader loader(Lost);
    loader.AddAssetReference(Ann);
    const Task<> loading = loader.LoadAsync();
    Wait(loading);
    EXPECT_THROW(loading.Result(), IoException);
    EXPECT_EQ(loader.Status(), AssetLoaderStatus::Failed);
    EXPECT_EQ(loader.GetAsset<Hero>(Ann).Name, "Ann");
}

TEST_F(BundleResourcesTest, CanceledLoaderLoadsNothing)
{
    AssetLoader loader(Ann);
    const Task<> loading = loader.LoadAsync();
    loader.Cancel();
    EXPECT_EQ(OpenBundles(), 0);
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
        loader.AddAssetReference(Gem);
    }

    AssetLoader loader{Bob};
};

TEST_F(SlowLoadTest, EachFrameLoadsOneAsset)
{
    const Task<> loading = loader.LoadAsync();
    Step();
    EXPECT_EQ(resources->LoadedAssets().size(), 1u);
    Step();
    EXPECT_EQ(resources->LoadedAssets().size(), 2u);
    EXPECT_TRUE(loading.IsComplete());
}

TEST_F(SlowLoadTest, CancelReleasesTheFirstAssets)
{
    const Task<> loading = loader.LoadAsync();
    Step();
    EXPECT_EQ(resources->LoadedAssets().size(), 1u);
    loader.Cancel();
    Step();
    EXPECT_EQ(resources->LoadedAssets().size(), 0u);
    EXPECT_TRUE(loading.IsComplete());
}

TEST_F(BundleResourcesTest, FactoryCallsBackWhenTheAssetIsLoaded)
{
    AssetLoaderFactory factory;
    std::string name;
    factory.LoadAsync<Hero>(Ann,
        [&](IAssetLoader&, const Hero& hero)
        {
            name = hero.Name;
            factory.Dispose(); // The asset is not needed any more.
        });
    EXPECT_EQ(name, "");
    Step();
    EXPECT_EQ(name, "Ann");
    EXPECT_EQ(OpenBundles(), 0);
}

TEST_F(BundleResourcesTest, SingleSceneEndsTheScenesBefore)
{
    std::vector<Host::ScenePointer<>> made; // null for scenes that have ended
    Bundle("screens").templates["views/Shop.qml"] = [&]() -> Host::ISceneObject&
    { return *made.emplace_back(&scene.Add("shop")).Get(); };
    {
        SceneLoader loader;
        int calls = 0;
        Wait(loader.LoadSceneAsync(Shop, LoadSceneMode::Single, [&] { calls++; }));
        EXPECT_EQ(calls, 1);
        Wait(loader.LoadSceneAsync(Shop, LoadSceneMode::Additive));
        EXPECT_THROW(loader.LoadSceneAsync(Gem, LoadSceneMode::Single).Result(), InvalidCastException);
        EXPECT_TRUE(made.at(0) && made.at(1)) << "A scene that cannot be loaded ends no others.";

        Wait(loader.LoadSceneAsync(Shop, LoadSceneMode::Single));
        EXPECT_TRUE(!made.at(0) && !made.at(1) && made.at(2));
        EXPECT_EQ(OpenBundles(), 2);
    }
    EXPECT_FALSE(made.at(2)) << "The loader ends its scenes.";
    EXPECT_EQ(OpenBundles(), 0);
}

}
