#include "Host/Testing/TestScene.h"
#include "Tovrask.AssetBundles/IAssetLoader.h"
#include "Tovrask.AssetBundles/ViewTemplate.h"
#include "Tovrask.Pooling/InstanceProvider.h"

#include <gtest/gtest.h>

namespace Tovrask::Pooling
{

namespace
{

using Host::Testing::TestObject;
using Host::Testing::TestScene;

struct Cell : TestObject, IPoolable
{
    std::string calls;
    void OnRecycle() override { calls += IsActive() ? "recycled " : "?"; }
    void OnRelease() override { calls += IsActive() ? "released " : "?"; }
};

struct CellSettings : TestObject, IPoolableComponent
{
    PoolSettings settings;
    PoolSettings Settings() const override { return settings; }
};

struct CellTemplate : AssetBundles::ViewTemplate
{
    explicit CellTemplate(TestScene& scene) : scene(scene) {}

    std::optional<PoolSettings> settings; // If empty, the copies are not kept.
    mutable std::vector<Cell*> copies;

    const std::string& Name() const override { return name; }
    Host::ISceneObject& Create(Host::ISceneObject* parent) const override
    {
        Cell& cell = scene.Add<Cell>(name, parent);
        if (settings)
            scene.Add<CellSettings>("settings", &cell).settings = *settings;
        copies.push_back(&cell);
        return cell;
    }

    size_t CountAlive() const
    {
        return static_cast<size_t>(std::ranges::count_if(copies, [](const Cell* cell) { return !cell->HasEnded(); }));
    }

    TestScene& scene;
    const std::string name = "Cell";
};

// Loads the same template for every reference.
struct Loaders : AssetBundles::IAssetLoaderFactory
{
    explicit Loaders(const CellTemplate& cell) : cell(cell) {}

    const CellTemplate& cell;
    int loaded = 0;

    AssetBundles::IAssetLoader& NewLoader() override { throw NotSupportedException(); }
    void Dispose() override { loaded = 0; }
    const Shared& LoadAsset(const AssetReference&) override { return ++loaded, cell; }
};

struct PoolingTest : testing::Test
{
    TestScene scene;
    CellTemplate cell{scene};
    Loaders* loaders = new Loaders(cell);
    InstanceProvider provider{
        std::make_shared<PrefabProvider>(std::unique_ptr<AssetBundles::IAssetLoaderFactory>(loaders))};
};

TEST_F(PoolingTest, PoolsGrowAsTheirTemplateSays)
{
    constexpr PoolOverflowBehavior Ignore = PoolOverflowBehavior::Ignore;
    constexpr PoolGrowthBehavior OnDemand = PoolGrowthBehavior::OnDemand;
    const std::tuple<const char*, PoolSettings, size_t, size_t> cases[] = {
        // name, settings, copies at the start, copies when one more is needed
        {"doubles", {3}, 3, 6},
        {"begins with nothing", {0}, 0, 1},
        {"one at a time", {3, {}, OnDemand}, 0, 1},
        {"never grows", {3, Ignore}, 3, 3},
    };
    for (const auto& [name, settings, before, after] : cases)
    {
        SCOPED_TRACE(name);
        cell.copies.clear();
        InstancePool pool(cell, settings);
        for (size_t i = 0; i < before; ++i)
            EXPECT_TRUE(pool.GetInstance());
        EXPECT_EQ(cell.copies.size(), before);
        EXPECT_EQ(pool.GetInstance() == nullptr, settings.poolOverflowBehavior == Ignore);
        EXPECT_EQ(cell.copies.size(), after);

        pool.OverrideOverflowBehaviour(PoolOverflowBehavior::CanGrow);
        EXPECT_TRUE(pool.GetInstance());
    }
}

TEST_F(PoolingTest, OnlyAnOverrideMakesAnEmptyPoolFail)
{
    InstancePool pool(cell, {0, PoolOverflowBehavior::Crash});
    EXPECT_TRUE(pool.GetInstance());
    pool.OverrideOverflowBehaviour(PoolOverflowBehavior::Crash);
    EXPECT_THROW(pool.GetInstance(), ArgumentOutOfRangeException);
    pool.ResetDefaultOverflowBehaviour();
    EXPECT_TRUE(pool.GetInstance());
}

TEST_F(PoolingTest, ACopyIsUsedAgain)
{
    cell.settings = PoolSettings{2};
    Cell* const first = provider.GetInstance<Cell>(cell);
    first->SetParent(&scene.Add("list"), Host::Placement::KeepLocal);
    provider.ReleaseInstance(*first);
    provider.ReleaseInstance(*first);
    EXPECT_FALSE(first->IsActive());
    EXPECT_FALSE(first->Parent()) << "The cell must not be destroyed with the list.";

    EXPECT_EQ(provider.GetInstance<Cell>(cell), first);
    EXPECT_EQ(first->calls, "recycled released recycled ");
    EXPECT_NE(provider.GetInstance<Cell>(cell), first);
    EXPECT_EQ(cell.copies.size(), 2);
}

TEST_F(PoolingTest, WithoutSettingsACopyEndsWithItsUse)
{
    Cell* const first = provider.GetInstance<Cell>(cell);
    provider.GetInstance<Cell>(cell);
    provider.ReleaseInstance(*first);
    EXPECT_TRUE(first->HasEnded());
    EXPECT_EQ(cell.CountAlive(), 1);
}

TEST_F(PoolingTest, ForgetsCopiesThatEndedElsewhere)
{
    cell.settings = PoolSettings{2};
    provider.GetInstance<Cell>(cell)->Destroy();
    cell.copies.front()->Destroy();
    EXPECT_TRUE(provider.GetInstance<Cell>(cell));
    provider.ReleaseAllInstances();
    provider.DestroyAllInstances();
    EXPECT_EQ(cell.CountAlive(), 0);
}

TEST_F(PoolingTest, TrimKeepsWhatIsInUseAndAsManyAsAskedFor)
{
    cell.settings = PoolSettings{2};
    for (int i = 0; i < 5; ++i)
        provider.GetInstance<Cell>(cell);
    EXPECT_EQ(cell.CountAlive(), 8);
    for (int i = 0; i < 4; ++i)
        provider.ReleaseInstance(*cell.copies[static_cast<size_t>(i)]);

    provider.TrimInstances();
    EXPECT_EQ(cell.CountAlive(), 3);
}

TEST_F(PoolingTest, LoadsATemplateOnceUntilAllIsDestroyed)
{
    const AssetReference reference("views/Cell");
    provider.GetInstance<Cell>(reference);
    provider.GetInstance<Cell>(reference);
    EXPECT_EQ(loaders->loaded, 1);
    provider.DestroyAllInstances();
    EXPECT_EQ(loaders->loaded, 0);
    provider.GetInstance<Cell>(reference);
    EXPECT_EQ(loaders->loaded, 1);
}

}

}
