#include "Host.Qt/Bundles/SpareViews.h"

#include "Base/FrameTime.h"
#include "Host.Qt/Testing/TestStage.h"

#include <QtQml/QQmlComponent>
#include <gtest/gtest.h>

namespace Host
{

namespace
{

constexpr size_t ShopItems = 1000; // so many that it takes several frames to make them
const char* const Shop = R"(import Host.Qt
    import QtQuick
    SceneObject {
        id: shop
        anchors.fill: parent
        Repeater { model: 1000; SceneObject { x: shop.width } }
    })";
const char* const List = R"(import Host.Qt
    import QtQuick
    SceneObject { property Component cell: SceneObject {} })";
const char* const Broken = "import Host.Qt\n SceneObject { x: nobody.x }";

}

TEST(SpareViews, AreMadeOverSeveralFramesOutsideTheScene)
{
    const QTemporaryDir folder;
    Testing::TestStage test;
    const auto bundle = test.bundles.Open(Testing::PackBundle(folder, {{"Shop.qml", Shop}, {"Broken.qml", Broken}}));
    SpareViews& spares = SpareViews::Current();
    Base::FrameTime::limit = {}; // no time in any frame, as on a very slow device

    // Templates that are faulty or missing are skipped.
    const Base::Task<> making = spares.MakeAsync({{"Shop.qml", 2}, {"Broken.qml", 1}, {"Missing.qml", 1}});
    EXPECT_FALSE(making.IsComplete());
    while (!making.IsComplete())
        test.Step();
    EXPECT_TRUE(test.stage.Root().childItems().empty());
    EXPECT_THROW(bundle->Create("Broken.qml", nullptr), Base::FormatException) << "The fault is reported now.";

    for (int i = 0; i < 2; ++i)
    {
        SceneObject* view = spares.TryTake("Shop.qml", test.stage.Root(), SceneObject::staticMetaObject);
        ASSERT_TRUE(view);
        EXPECT_EQ(view->childItems().front()->x(), Stage::Width) << "The view has the size of the stage.";
        EXPECT_EQ(view->Children().size(), ShopItems);
        view->Destroy();
    }
}

TEST(SpareViews, CountTheViewsThatOpenInTheSameFrame)
{
    const QTemporaryDir folder;
    Testing::TestStage test;
    const auto bundle = test.bundles.Open(Testing::PackBundle(folder, {{"List.qml", List}}));
    SpareViews& spares = SpareViews::Current();
    ASSERT_TRUE(spares.MakeAsync({{"List.qml", 1}}).IsComplete());

    spares.Watch("shopping");
    for (int i = 0; i < 3; ++i)
        bundle->Create("List.qml", nullptr).Destroy(); // The first one is the spare view, the others are new.
    test.Step();
    bundle->Create("List.qml", nullptr).Destroy(); // too late to be counted
    EXPECT_EQ(spares.NeededFor("shopping"), (SpareViews::Counts{{"List.qml", 3}}));
}

TEST(SpareViews, MakeInQuietCompletesALargeView)
{
    const QTemporaryDir folder;
    Testing::TestStage test;
    const auto bundle = test.bundles.Open(Testing::PackBundle(folder, {{"Shop.qml", Shop}}));
    SpareViews& spares = SpareViews::Current();
    Base::FrameTime::limit = std::chrono::milliseconds(1);

    spares.MakeInQuiet({{"Shop.qml", 1}});
    SceneObject* view = nullptr;
    while (!view)
    {
        test.Step();
        view = spares.TryTake("Shop.qml", test.stage.Root(), SceneObject::staticMetaObject);
    }
    EXPECT_EQ(view->Children().size(), ShopItems);
}

TEST(SpareViews, StayWhenABundleOfSoundsCloses)
{
    const QTemporaryDir folder;
    const QTemporaryDir soundFolder;
    Testing::TestStage test;
    const auto bundle = test.bundles.Open(Testing::PackBundle(folder, {{"List.qml", List}}));
    ASSERT_TRUE(SpareViews::Current().MakeAsync({{"List.qml", 1}}).IsComplete());

    const QString sounds = soundFolder.filePath("sounds.bundle");
    QFile::rename(QString::fromStdString(Testing::PackBundle(soundFolder, {{"Click.wav", "click"}})), sounds);
    test.bundles.Open(sounds.toStdString()).reset();
    EXPECT_TRUE(SpareViews::Current().TryTake("List.qml", test.stage.Root(), SceneObject::staticMetaObject));
}

TEST(SpareViews, DoNotSpoilATemplateWhoseBundleOpensLater)
{
    const QTemporaryDir folder;
    const QTemporaryDir laterFolder;
    Testing::TestStage test;
    const auto bundle = test.bundles.Open(Testing::PackBundle(folder, {{"Shop.qml", Shop}}));
    ASSERT_TRUE(SpareViews::Current().MakeAsync({{"List.qml", 1}}).IsComplete());

    const auto later = test.bundles.Open(Testing::PackBundle(laterFolder, {{"List.qml", List}}));
    EXPECT_NO_THROW(later->Create("List.qml", nullptr).Destroy());
}

TEST(SpareViews, IncludeTheCellsThatWereNeededBefore)
{
    const QTemporaryDir folder;
    Testing::TestStage test;
    const auto bundle = test.bundles.Open(Testing::PackBundle(folder, {{"List.qml", List}}));
    SpareViews& spares = SpareViews::Current();
    for (const int expected : {0, 3, 3}) // Before the first list, no cells were counted.
    {
        ASSERT_TRUE(spares.MakeAsync({{"List.qml", 1}}).IsComplete());
        spares.Watch("list");
        auto& list = static_cast<SceneObject&>(bundle->Create("List.qml", nullptr));
        QQmlComponent& cell = *list.property("cell").value<QQmlComponent*>();
        int taken = 0;
        for (int i = 0; i < 3; ++i)
            taken += spares.TryTake(cell, list, SceneObject::staticMetaObject) != nullptr;
        EXPECT_EQ(taken, expected);
        list.Destroy();
        test.Step();
    }
}

}
