#include "Host.Qt/Bundles/SpareViews.h"

#include "Base/FrameTime.h"
#include "Host.Qt/Testing/TestStage.h"

#include <QtQml/QQmlComponent>
#include <gtest/gtest.h>

#include <functional>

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

struct SpareViewsTest : testing::Test
{
    QTemporaryDir folder;
    Testing::TestStage test;
    SpareViews& spares = SpareViews::Current();

    std::unique_ptr<IBundle> OpenBundle(const std::map<std::string, std::string>& files)
    {
        return test.bundles.Open(Testing::PackBundle(folder, files));
    }

    // Runs frames until the condition is true. Returns false if the condition is still false after far too many
    // frames.
    bool StepUntil(const std::function<bool()>& isTrue)
    {
        constexpr int MostFrames = 100'000;
        for (int frame = 0; frame < MostFrames; ++frame)
        {
            test.Step();
            if (isTrue())
                return true;
        }
        return false;
    }

    SceneObject* TryTake(std::string_view path)
    {
        return spares.TryTake(path, test.stage.Root(), SceneObject::staticMetaObject);
    }

    // Takes three cells of a list from `List`, and returns how many of them were ready.
    int TakeThreeCells(SceneObject& list)
    {
        QQmlComponent& cell = *list.property("cell").value<QQmlComponent*>();
        int ready = 0;
        for (int i = 0; i < 3; ++i)
            ready += spares.TryTake(cell, list, SceneObject::staticMetaObject) != nullptr;
        return ready;
    }
};

}

TEST_F(SpareViewsTest, AreMadeOverSeveralFramesOutsideTheScene)
{
    const auto bundle = OpenBundle({{"Shop.qml", Shop}}); // a view with many items
    Base::FrameTime::limit = {};                          // no time in any frame, as on a very slow device
    const Base::Task<> making = spares.MakeAsync({{"Shop.qml", 2}});
    EXPECT_FALSE(making.IsComplete());
    test.Step();
    EXPECT_FALSE(making.IsComplete()) << "A frame without time makes at most one of the two views.";
    ASSERT_TRUE(StepUntil([&] { return making.IsComplete(); }));
    EXPECT_TRUE(test.stage.Root().childItems().empty()) << "Spare views are not in the scene yet.";

    for (int i = 0; i < 2; ++i)
    {
        SceneObject* view = TryTake("Shop.qml");
        ASSERT_TRUE(view);
        EXPECT_EQ(view->Children().size(), ShopItems);
        view->Destroy();
    }
}

TEST_F(SpareViewsTest, HaveTheWidthOfTheStage)
{
    const auto bundle = OpenBundle({{"Shop.qml", Shop}});
    ASSERT_TRUE(spares.MakeAsync({{"Shop.qml", 1}}).IsComplete());
    const SceneObject* view = TryTake("Shop.qml");
    ASSERT_TRUE(view);
    EXPECT_EQ(view->childItems().front()->x(), Stage::Width) << "The items stand at the right edge of the view.";
}

TEST_F(SpareViewsTest, FaultyAndMissingTemplatesAreSkipped)
{
    const auto bundle = OpenBundle({{"Broken.qml", Broken}, {"Valid.qml", List}});
    Base::FrameTime::limit = {}; // The work needs several frames.
    const Base::Task<> making = spares.MakeAsync({{"Broken.qml", 1}, {"Missing.qml", 1}, {"Valid.qml", 1}});
    ASSERT_TRUE(StepUntil([&] { return making.IsComplete(); }));

    EXPECT_TRUE(TryTake("Valid.qml"));
    EXPECT_FALSE(TryTake("Broken.qml"));
    EXPECT_THROW(bundle->Create("Broken.qml", nullptr), Base::FormatException) << "The fault is reported now.";
}

TEST_F(SpareViewsTest, CountTheViewsThatOpenInTheSameFrame)
{
    const auto bundle = OpenBundle({{"List.qml", List}});
    ASSERT_TRUE(spares.MakeAsync({{"List.qml", 1}}).IsComplete());

    spares.Watch("shopping");
    for (int i = 0; i < 3; ++i)
        bundle->Create("List.qml", nullptr).Destroy(); // The first one is the spare view, the others are new.
    test.Step();
    bundle->Create("List.qml", nullptr).Destroy(); // too late to be counted
    EXPECT_EQ(spares.NeededFor("shopping"), (SpareViews::Counts{{"List.qml", 3}}));
}

TEST_F(SpareViewsTest, MakeInQuietCompletesALargeView)
{
    const auto bundle = OpenBundle({{"Shop.qml", Shop}});
    Base::FrameTime::limit = std::chrono::milliseconds(1); // The view needs many frames.

    spares.MakeInQuiet({{"Shop.qml", 1}});
    SceneObject* view = nullptr;
    ASSERT_TRUE(StepUntil(
        [&]
        {
            view = TryTake("Shop.qml");
            return view != nullptr;
        }));
    EXPECT_EQ(view->Children().size(), ShopItems);
}

TEST_F(SpareViewsTest, StayWhenABundleOfSoundsCloses)
{
    const auto bundle = OpenBundle({{"List.qml", List}});
    ASSERT_TRUE(spares.MakeAsync({{"List.qml", 1}}).IsComplete());

    // Only a bundle with templates deletes the spare views when it closes. With the same file name, the bundle of
    // sounds would seem to contain List.qml.
    const QTemporaryDir soundFolder;
    const QString sounds = soundFolder.filePath("sounds.bundle");
    QFile::rename(QString::fromStdString(Testing::PackBundle(soundFolder, {{"Click.wav", "click"}})), sounds);
    test.bundles.Open(sounds.toStdString()).reset();
    EXPECT_TRUE(TryTake("List.qml"));
}

TEST_F(SpareViewsTest, DoNotSpoilATemplateWhoseBundleOpensLater)
{
    // All open bundles share one tree of files. It does not contain List.qml yet.
    const auto bundle = OpenBundle({{"Shop.qml", Shop}});
    ASSERT_TRUE(spares.MakeAsync({{"List.qml", 1}}).IsComplete()) << "A missing template is skipped.";

    const QTemporaryDir laterFolder;
    const auto later = test.bundles.Open(Testing::PackBundle(laterFolder, {{"List.qml", List}}));
    EXPECT_NO_THROW(later->Create("List.qml", nullptr).Destroy());
}

TEST_F(SpareViewsTest, IncludeTheCellsThatWereNeededBefore)
{
    const auto bundle = OpenBundle({{"List.qml", List}});
    for (const int readyCells : {0, 3, 3}) // Before the first list, no cells were counted.
    {
        ASSERT_TRUE(spares.MakeAsync({{"List.qml", 1}}).IsComplete());
        spares.Watch("list");
        auto& list = static_cast<SceneObject&>(bundle->Create("List.qml", nullptr));
        EXPECT_EQ(TakeThreeCells(list), readyCells);
        list.Destroy();
        test.Step();
    }
}

}
