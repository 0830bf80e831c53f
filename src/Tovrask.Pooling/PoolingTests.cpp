/*
 * Tests the pools through InstancePool itself and through InstanceProvider, using a test scene
 * instead of real assets. CellTemplate creates the copies and records each one, so the tests can
 * count how many were made and how many are still alive. Loaders stands in for asset loading and
 * counts the loads. Tests that go through the provider choose the pool's settings in
 * cell.settings, which must be set before the first request because the pool reads them only once.
 */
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

// Records its calls. Both functions must be called while the cell is active.
struct Cell : TestObject, IPoolable
{
    // Collects the calls in order, so one comparison checks their number, order and the active
    // state.
    std::string calls;
    void OnRecycle() override { calls += IsActive() ? "recycled, " : "recycled while inactive, "; }
    void OnRelease() override { calls += IsActive() ? "released, " : "released while inactive, "; }
};

struct CellSettings : TestObject, IPoolableComponent
{
    PoolSettings settings;
    PoolSettings Settings() const override { return settings; }
};

struct CellTemplate : AssetBundles::ViewTemplate
{
    explicit CellTemplate(TestScene& scene) : scene(scene) {}

    std::optional<PoolSettings> settings; // If empty, copies are not reused.
    // Destroyed copies stay in the list, so that CountAlive can ask them. It is mutable because
    // Create is const.
    mutable std::vector<Cell*> copies;

    const std::string& Name() const override { return name; }
    Host::ISceneObject& Create(Host::ISceneObject* parent) const override
    {
        Cell& cell = scene.Add<Cell>(name, parent);
        // The settings sit in a child of the cell, where the pool finds them by searching the
        // first copy for an IPoolableComponent.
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
    // The number of loads since the last Dispose.
    int loaded = 0;

    AssetBundles::IAssetLoader& NewLoader() override { throw NotSupportedException(); }
    void Dispose() override { loaded = 0; }
    const Shared& LoadAsset(const AssetReference&) override { return ++loaded, cell; }
};

struct PoolingTest : testing::Test
{
    TestScene scene;
    CellTemplate cell{scene};
    // Owned by the provider's PrefabProvider through the unique_ptr below. This plain pointer only
    // lets tests read the counter. The provider is declared last and so destroyed first, while the
    // scene and the template that its pools use still exist.
    Loaders* loaders = new Loaders(cell);
    InstanceProvider provider{
        std::make_shared<PrefabProvider>(std::unique_ptr<AssetBundles::IAssetLoaderFactory>(loaders))};
};

TEST_F(PoolingTest, SettingsDecideHowAPoolGrows)
{
    struct Case
    {
        const char* name;
        PoolSettings settings;
        size_t copiesAtStart;
        size_t copiesAfterGrowth; // when all copies are in use and another one is needed
    };
    // With 3 copies in use, a prewarmed pool adds max(3, 1) = 3 and has 6. With none, it adds
    // max(0, 1) = 1, since doubling zero would never yield a copy. An OnDemand pool starts empty
    // and adds 1.
    const Case cases[] = {
        {"doubles its size", {.numberOfInstances = 3}, 3, 6},
        {"begins without copies", {.numberOfInstances = 0}, 0, 1},
        {"adds one copy at a time", {.numberOfInstances = 3, .poolGrowthBehavior = PoolGrowthBehavior::OnDemand}, 0, 1},
        {"never grows", {.numberOfInstances = 3, .poolOverflowBehavior = PoolOverflowBehavior::Ignore}, 3, 3},
    };
    for (const auto& [name, settings, copiesAtStart, copiesAfterGrowth] : cases)
    {
        SCOPED_TRACE(name);
        // The previous pool destroyed its copies at the end of its loop pass.
        cell.copies.clear(); // forgets the copies of the previous case
        InstancePool pool(cell, settings);
        EXPECT_EQ(cell.copies.size(), copiesAtStart);
        // Takes every prewarmed copy, so that the next request has to grow the pool or fail.
        for (size_t i = 0; i < copiesAtStart; ++i)
            EXPECT_TRUE(pool.GetInstance());

        const bool canGrow = copiesAfterGrowth > copiesAtStart;
        EXPECT_EQ(pool.GetInstance() != nullptr, canGrow);
        EXPECT_EQ(cell.copies.size(), copiesAfterGrowth);
    }
}

TEST_F(PoolingTest, AnOverrideLetsAFixedPoolGrow)
{
    InstancePool pool(cell, {.numberOfInstances = 0, .poolOverflowBehavior = PoolOverflowBehavior::Ignore});
    EXPECT_FALSE(pool.GetInstance());
    // An override takes precedence over the settings, so the same pool now creates a copy.
    pool.OverrideOverflowBehaviour(PoolOverflowBehavior::CanGrow);
    EXPECT_TRUE(pool.GetInstance());
}

TEST_F(PoolingTest, AnOverrideLetsAnEmptyPoolThrow)
{
    InstancePool pool(cell, {.numberOfInstances = 0, .poolOverflowBehavior = PoolOverflowBehavior::Crash});
    EXPECT_TRUE(pool.GetInstance()) << "In the settings, Crash means the same as CanGrow.";
    // The only copy is in use by now, so the next request finds none free and must throw.
    pool.OverrideOverflowBehaviour(PoolOverflowBehavior::Crash);
    EXPECT_THROW(pool.GetInstance(), ArgumentOutOfRangeException);
    pool.ResetDefaultOverflowBehaviour();
    EXPECT_TRUE(pool.GetInstance());
}

TEST_F(PoolingTest, AReleasedCopyIsUsedAgain)
{
    cell.settings = {.numberOfInstances = 2};
    Cell* const first = provider.GetInstance<Cell>(cell);
    provider.ReleaseInstance(*first);
    // The copy is no longer active, so no pool accepts it. Otherwise it would be listed as unused
    // twice and could be handed out to two users at once.
    provider.ReleaseInstance(*first); // has no effect

    // A released copy goes to the end of the unused list, and GetInstance takes from the end, so
    // the same copy comes back first.
    EXPECT_EQ(provider.GetInstance<Cell>(cell), first);
    EXPECT_EQ(first->calls, "recycled, released, recycled, ");
    EXPECT_NE(provider.GetInstance<Cell>(cell), first) << "The first copy is in use.";
    EXPECT_EQ(cell.copies.size(), 2);
}

TEST_F(PoolingTest, AReleasedCopyLeavesItsParent)
{
    cell.settings = {.numberOfInstances = 1};
    Cell* const copy = provider.GetInstance<Cell>(cell);
    // A copy that is kept must be detached from the parent its user gave it.
    copy->SetParent(&scene.Add("list"), Host::Placement::KeepLocal);
    provider.ReleaseInstance(*copy);
    EXPECT_FALSE(copy->IsActive());
    EXPECT_FALSE(copy->Parent()) << "The copy must not be destroyed with the list.";
}

TEST_F(PoolingTest, WithoutSettingsAReleasedCopyIsDestroyed)
{
    // The pool creates this copy to look for settings. It finds none, so it keeps the copy for
    // this first request but will destroy copies on release.
    Cell* const released = provider.GetInstance<Cell>(cell);
    provider.GetInstance<Cell>(cell);
    provider.ReleaseInstance(*released);
    EXPECT_TRUE(released->HasEnded());
    EXPECT_EQ(cell.CountAlive(), 1) << "The other copy is in use.";
}

TEST_F(PoolingTest, DestroyedCopiesAreReplaced)
{
    cell.settings = {.numberOfInstances = 2};
    provider.GetInstance<Cell>(cell);
    for (Cell* copy : cell.copies) // The first copy is unused, and the second one is in use.
        copy->Destroy();

    // GetInstance first drops the null pointers from both lists. Nothing is left then, so the pool
    // grows by max(0, 1) = 1 copy.
    const Cell* const replacement = provider.GetInstance<Cell>(cell);
    ASSERT_TRUE(replacement);
    EXPECT_FALSE(replacement->HasEnded());
}

TEST_F(PoolingTest, AllCopiesCanBeReleasedAndDestroyed)
{
    cell.settings = {.numberOfInstances = 2};
    const Cell* const first = provider.GetInstance<Cell>(cell);
    const Cell* const second = provider.GetInstance<Cell>(cell);
    provider.ReleaseAllInstances();
    EXPECT_FALSE(first->IsActive() || second->IsActive());
    EXPECT_EQ(cell.CountAlive(), 2) << "Released copies are kept for later.";

    // One copy is now in use and the other unused, so both lists of the pool have something to
    // destroy.
    provider.GetInstance<Cell>(cell);
    provider.DestroyAllInstances();
    EXPECT_EQ(cell.CountAlive(), 0) << "Copies in use are destroyed, too.";
}

TEST_F(PoolingTest, TrimDestroysOnlySurplusUnusedCopies)
{
    cell.settings = {.numberOfInstances = 2};
    std::vector<Cell*> used;
    // The third request finds 2 copies in use and adds 2, and the fifth finds 4 in use and adds 4.
    for (int i = 0; i < 5; ++i)
        used.push_back(provider.GetInstance<Cell>(cell));
    EXPECT_EQ(cell.CountAlive(), 8) << "The pool has doubled its size from 2 to 4 and 8.";
    // These 4 join the 3 copies that were never used, which makes 7 unused. Trimming destroys 5 of
    // them and leaves the 2 from the settings.
    for (size_t i = 0; i < 4; ++i)
        provider.ReleaseInstance(*used[i]);

    provider.TrimInstances();
    EXPECT_EQ(cell.CountAlive(), 3) << "One copy is in use, and two unused copies are kept.";
    EXPECT_FALSE(used[4]->HasEnded());
}

TEST_F(PoolingTest, ATemplateIsLoadedOnce)
{
    const AssetReference reference("views/Cell");
    provider.GetInstance<Cell>(reference);
    provider.GetInstance<Cell>(reference);
    EXPECT_EQ(loaders->loaded, 1);

    provider.DestroyAllInstances();
    EXPECT_EQ(loaders->loaded, 0) << "The template is unloaded.";
    // The key must have been forgotten as well, or the counter would stay at 0 here.
    provider.GetInstance<Cell>(reference);
    EXPECT_EQ(loaders->loaded, 1);
}

}

}
