#include "Host/Testing/TestScene.h"

#include <gtest/gtest.h>

using namespace Host;
using Host::Testing::TestObject;
using Host::Testing::TestScene;

namespace
{

std::vector<std::string> hooks;

struct Recorder : TestObject
{
    std::function<void()> whenEnabled = [] {};

    void OnCreated() override { hooks.push_back("create " + name); }
    void OnEnabled() override
    {
        hooks.push_back("enable " + name);
        whenEnabled();
    }
    void OnDisabled() override { hooks.push_back("disable " + name); }
    void OnDestroyed() override { hooks.push_back("destroy " + name); }
};

using Hooks = std::vector<std::string>;

struct SceneObjectTest : testing::Test
{
    SceneObjectTest() { hooks.clear(); }

    Hooks TakeHooks() { return std::exchange(hooks, {}); }

    TestScene scene;
};

}

TEST_F(SceneObjectTest, HooksFollowTheActiveFlagsOfAllParents)
{
    Recorder& shop = scene.Add<Recorder>("shop");
    Recorder& card = scene.Add<Recorder>("card", &shop);
    EXPECT_EQ(TakeHooks(), (Hooks{"create shop", "enable shop", "create card", "enable card"}));

    shop.SetActive(false);
    EXPECT_EQ(TakeHooks(), (Hooks{"disable card", "disable shop"}));
    EXPECT_TRUE(card.IsActive());
    EXPECT_FALSE(card.IsActiveInHierarchy());

    card.SetActive(false);
    shop.SetActive(true);
    EXPECT_EQ(TakeHooks(), (Hooks{"enable shop"})) << "The card itself is still inactive.";

    card.SetActive(true);
    card.SetActive(true);
    EXPECT_EQ(TakeHooks(), (Hooks{"enable card"})) << "The second call changes nothing.";
}

TEST_F(SceneObjectTest, DestroyRunsTheHooksOfAllChildrenOnce)
{
    Recorder& shop = scene.Add<Recorder>("shop");
    scene.Add<Recorder>("card", &shop);
    hooks.clear();

    shop.Destroy();
    shop.Destroy();
    EXPECT_EQ(TakeHooks(), (Hooks{"disable card", "disable shop", "destroy card", "destroy shop"}))
        << "The second call changes nothing.";
}

TEST_F(SceneObjectTest, MovingBelowAnInactiveObjectDisables)
{
    Recorder& card = scene.Add<Recorder>("card");
    TestObject& pool = scene.Add("pool");
    pool.SetActive(false);
    hooks.clear();

    card.SetParent(&pool, Placement::KeepLocal);
    EXPECT_EQ(TakeHooks(), (Hooks{"disable card"}));
    card.SetParent(nullptr, Placement::KeepLocal);
    EXPECT_EQ(TakeHooks(), (Hooks{"enable card"}));
}

TEST_F(SceneObjectTest, OnEnabledMayDisableOrDestroyTheObject)
{
    Recorder& shop = scene.Add<Recorder>("shop");
    Recorder& card = scene.Add<Recorder>("card", &shop);
    shop.SetActive(false);
    hooks.clear();

    shop.whenEnabled = [&] { shop.SetActive(false); };
    shop.SetActive(true);
    EXPECT_EQ(TakeHooks(), (Hooks{"enable shop", "disable shop"})) << "The card below the shop is not enabled.";

    shop.whenEnabled = [] {};
    card.whenEnabled = [&] { shop.Destroy(); };
    shop.SetActive(true);
    EXPECT_EQ(TakeHooks(),
        (Hooks{"enable shop", "enable card", "disable card", "disable shop", "destroy card", "destroy shop"}));
}

TEST_F(SceneObjectTest, PointersToADestroyedObjectAreNull)
{
    TestObject& shop = scene.Add("shop");
    Recorder& card = scene.Add<Recorder>("card", &shop);
    const ScenePointer<Recorder> pointer = &card;
    EXPECT_EQ(pointer.Get(), &card);

    shop.Destroy();
    EXPECT_FALSE(pointer);
    EXPECT_THROW(pointer->Name(), Base::NullReferenceException);
}

TEST_F(SceneObjectTest, FindsObjectsBelowInactiveObjects)
{
    TestObject& shop = scene.Add("shop");
    TestObject& row = scene.Add("row", &shop);
    Recorder& first = scene.Add<Recorder>("first", &row);
    Recorder& second = scene.Add<Recorder>("second", &shop);
    row.SetActive(false);

    EXPECT_EQ(shop.Find<Recorder>(), &first);
    EXPECT_EQ(shop.FindAll<Recorder>(), (std::vector<Recorder*>{&first, &second}));
}

TEST_F(SceneObjectTest, FindAboveIgnoresTheObjectItself)
{
    TestObject& shop = scene.Add("shop");
    const Recorder& card = scene.Add<Recorder>("card", &shop);
    EXPECT_EQ(card.FindAbove<TestObject>(), &shop);
    EXPECT_EQ(card.FindAbove<Recorder>(), nullptr);
}
