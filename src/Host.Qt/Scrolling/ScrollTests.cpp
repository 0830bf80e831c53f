#include "Base/FrameTime.h"
#include "Host.Qt/Input/PointerArea.h"
#include "Host.Qt/Scrolling/ScrollList.h"
#include "Host.Qt/Testing/TestStage.h"

#include <QtQml/QQmlComponent>
#include <gtest/gtest.h>

using namespace Host;
using Host::Testing::TestStage;

namespace
{

struct ScrollTest : testing::Test
{
    TestStage test;

    ScrollArea& LoadButtons()
    {
        return test.Load<ScrollArea>(R"(
            import QtQuick
            import Host.Qt
            ScrollArea {
                width: 700; height: 100; content: row
                Row { id: row; Repeater { model: 10; PointerArea { width: 200; height: 100 } } }
            })");
    }

    void TurnWheel(QPointF point, QPoint angle = {0, -360})
    {
        QWheelEvent event(point, point, {}, angle, Qt::NoButton, Qt::NoModifier, Qt::NoScrollPhase, false);
        QCoreApplication::sendEvent(&test.stage.Window(), &event);
        test.Step(30);
    }
};

TEST_F(ScrollTest, AFingerScrollsButAlsoTaps)
{
    ScrollArea& area = LoadButtons();
    int taps = 0;
    auto& button = *area.FindAll<PointerArea>().at(2);
    button.OnClicked.Add([&] { ++taps; });
    test.Tap(button);
    EXPECT_EQ(taps, 1);

    int begun = 0;
    area.OnScrollBegan.Add([&] { ++begun; });
    test.Press({500, 50});
    test.Move({470, 50});
    test.Move({270, 50});
    EXPECT_EQ(begun, 1);
    EXPECT_NEAR(area.Position(), 200, 1) << "The distance before scrolling begins does not count.";
    test.Release({270, 50});
    EXPECT_EQ(taps, 1);
}

TEST_F(ScrollTest, TheWheelScrollsWhatAFingerWould)
{
    ScrollArea& area = LoadButtons();
    int begun = 0;
    area.OnScrollBegan.Add([&] { ++begun; });
    TurnWheel({350, 50}); // The mouse is over a button.
    const double scrolled = area.Position();
    EXPECT_GT(scrolled, 200);
    EXPECT_EQ(begun, 1) << "The event says that the player scrolls now, not the game.";
    TurnWheel({350, 50}, {360, -10});
    EXPECT_LT(area.Position(), 20) << "On a touchpad, fingers also move a little sideways.";
    TurnWheel({350, 50});

    test.Load<PointerArea>("import Host.Qt\n PointerArea { width: 700; height: 700 }");
    TurnWheel({350, 50});
    EXPECT_EQ(area.Position(), scrolled) << "A list below a dialog does not scroll.";
}

TEST_F(ScrollTest, TheWheelDoesNotStopAtARowInThePage)
{
    auto& page = test.Load<ScrollArea>(R"(
        import QtQuick
        import Host.Qt
        ScrollArea {
            width: 700; height: 300; orientation: Qt.Vertical; content: all
            SceneObject {
                id: all; width: 700; height: 900
                ScrollArea { width: 700; height: 300; content: row; SceneObject { id: row; width: 2000; height: 300 } }
            }
        })");
    const auto& row = *page.FindAll<ScrollArea>().back();
    TurnWheel({350, 50}, {-120, 3});
    EXPECT_GT(row.Position(), 50);
    EXPECT_EQ(page.Position(), 0);
    TurnWheel({350, 50}, {3, -120});
    EXPECT_GT(page.Position(), 50);
}

TEST_F(ScrollTest, ItGlidesOnAndSpringsBackFromItsEnds)
{
    ScrollArea& area = LoadButtons();
    test.Press({500, 50});
    for (int x = 480; x >= 300; x -= 20)
    {
        test.Move({x, 50});
        test.Step();
    }
    const double released = area.Position();
    test.Release({300, 50});
    test.Step(20);
    EXPECT_GT(area.Position(), released + 50);
    test.Step(300);
    EXPECT_LE(area.Position(), area.LastPosition());

    area.SetPosition(0);
    test.Press({100, 50});
    test.Move({120, 50});
    test.Move({320, 50});
    EXPECT_LT(area.Position(), -20);
    test.Release({320, 50});
    test.Step(60);
    EXPECT_EQ(area.Position(), 0);
}

TEST_F(ScrollTest, ItShowsTheSamePartAgainAfterEachChangeOfItsSize)
{
    ScrollArea& area = LoadButtons(); // The content is 2000 wide and the area 700, so the last position is 1300.
    const std::tuple<const char*, double, std::vector<double>, double> cases[] = {
        {"at the start", 0, {900, 400}, 0},
        {"at the end", 1300, {900, 400}, 1600},
        {"in the middle", 650, {900, 400}, 800},
        {"at the end, after the whole content was visible for a moment", 1300, {2500, 700}, 1300},
    };
    for (const auto& [name, position, widths, expected] : cases)
    {
        area.setWidth(700);
        test.Step();
        area.SetPosition(position);
        for (const double width : widths)
        {
            test.stage.Arrange();
            area.setWidth(width);
            test.Step(2);
        }
        EXPECT_NEAR(area.Position(), expected, 0.1) << name;
    }

    area.SetPosition(650);
    test.Step(60);
    area.setWidth(500);
    test.Step(2);
    EXPECT_EQ(area.Position(), 650) << "The window has not changed its size, only the area has.";
}

TEST_F(ScrollTest, AMapKeepsWhatLiesInItsMiddle)
{
    ScrollArea& area = LoadButtons(); // The content is 2000 wide.
    area.setWidth(700);
    area.setProperty("keepsMiddle", true);
    area.SetPosition(600);
    test.Step();
    area.setWidth(900);
    test.Step(2);
    EXPECT_EQ(area.Position(), 500);

    area.setWidth(400);
    area.SetPosition(100); // The position is set in the same frame as the width, and is meant for the new width.
    test.Step(2);
    EXPECT_EQ(area.Position(), 100);
}

TEST_F(ScrollTest, AFingerStopsItAndOpensNothing)
{
    ScrollArea& area = LoadButtons();
    int taps = 0;
    for (PointerArea* button : area.FindAll<PointerArea>())
        button->OnClicked.Add([&] { ++taps; });
    const auto flick = [&]
    {
        area.SetPosition(0);
        test.Press({500, 50});
        for (int x = 480; x >= 300; x -= 20)
        {
            test.Move({x, 50});
            test.Step();
        }
        test.Release({300, 50});
    };

    flick();
    test.Step(5);
    test.Press({300, 50});
    const double stopped = area.Position();
    test.Step(30);
    EXPECT_EQ(area.Position(), stopped);
    test.Release({300, 50});
    EXPECT_EQ(taps, 0);
    test.Press({300, 50});
    test.Release({300, 50});
    EXPECT_EQ(taps, 1) << "The area does not move any more, so this is a tap.";

    flick();
    test.Step(5);
    test.Press({300, 50});
    test.Move({330, 50});
    test.Move({430, 50});
    EXPECT_NEAR(area.Position(), stopped - 100, 2) << "A finger can pull the moving area back at once.";
    test.Release({430, 50});
}

struct NumbersTest : ScrollTest
{
    struct Numbers : ScrollList::IDataSource
    {
        QQmlComponent& cell;
        int count = 1000;
        int shownCells = 0; // number of calls of GetCellView

        explicit Numbers(QQmlComponent& cell) : cell(cell) {}

        int GetNumberOfCells() const override { return count; }
        double GetCellViewSize(int) const override { return 100; }
        SceneObject& GetCellView(ScrollList& list, int dataIndex) override
        {
            auto& view = list.TakeCell<SceneObject>(cell);
            view.setObjectName(QString::number(dataIndex));
            ++shownCells;
            return view;
        }
    };

    ScrollList& list = test.Load<ScrollList>("import Host.Qt\n ScrollList { width: 350; height: 100; spacing: 10 }");
    QQmlComponent cell{&test.bundles.Engine()};
    std::unique_ptr<Numbers> numbers = std::make_unique<Numbers>(cell);

    NumbersTest() { cell.setData("import Host.Qt\n SceneObject { width: 100; height: 100 }", QUrl("cell.qml")); }
};

TEST_F(NumbersTest, CellsFollowWhenAFrameHasNoTimeForThem)
{
    Base::FrameTime::limit = std::chrono::milliseconds(0);
    list.SetDataSource(numbers.get());
    EXPECT_EQ(numbers->shownCells, 0);
    test.Step(2);
    EXPECT_EQ(numbers->shownCells, 2);
    EXPECT_EQ(list.VisibleCells<SceneObject>().size(), 4u) << "VisibleCells creates the missing cells at once.";

    list.ReloadData();
    EXPECT_EQ(numbers->shownCells, 8) << "Cells that exist already are reused at once.";

    list.setWidth(700);
    numbers.reset();
    test.Step(2);
    EXPECT_EQ(list.VisibleCells<SceneObject>().size(), 4u) << "Without a data source, no cells are added.";
}

TEST_F(NumbersTest, NewRowsLeaveItToTheFingerThatDragsItButNotToOneThatRests)
{
    cell.setData("import Host.Qt\n PointerArea { width: 100; height: 100 }", QUrl("button.qml"));
    numbers->count = 10;
    list.SetDataSource(numbers.get());
    const auto addRow = [&]
    {
        ++numbers->count;
        list.ReloadData();
    };

    test.Press({300, 50});
    test.Move({270, 50});
    for (const int x : {220, 170, 120})
    {
        test.Move({x, 50});
        addRow();
        test.Step();
    }
    EXPECT_NEAR(list.Position(), 150, 1);
    test.Release({120, 50});
    test.Step(120);

    int clicks = 0;
    for (PointerArea* button : list.FindAll<PointerArea>())
        button->OnClicked.Add([&] { ++clicks; });
    test.Press({200, 50});
    addRow();
    test.Release({200, 50});
    EXPECT_EQ(clicks, 0) << "Another row may be under the finger now.";
    test.Press({200, 50});
    test.Release({200, 50});
    EXPECT_EQ(clicks, 1);
}

TEST_F(NumbersTest, ALongListUsesItsCellsAgain)
{
    list.SetDataSource(numbers.get());
    const auto shown = [&]
    {
        std::string names;
        for (const SceneObject* view : list.VisibleCells<SceneObject>())
            names += view->objectName().toStdString() + " ";
        return names;
    };
    EXPECT_EQ(shown(), "0 1 2 3 ");

    bool hasArrived = false;
    list.JumpToDataIndex(500, 0, 0, 0.25, [&] { hasArrived = true; });
    test.Step(20);
    EXPECT_TRUE(hasArrived);
    EXPECT_EQ(shown(), "500 501 502 503 ");
    EXPECT_LE(list.FindAll<SceneObject>().size(), 16u) << "A few cells are enough for all rows.";

    numbers->count = 3;
    list.ReloadData();
    EXPECT_EQ(shown(), "0 1 2 ") << "The old rows are no longer shown.";
}

}
