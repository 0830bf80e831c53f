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

    // Returns an area of 700 units. Its content is 2000 units long, so the last position is 1300.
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

    // By default, the wheel turns three steps towards the end.
    void TurnWheel(QPointF point, QPoint angle = {0, -3 * QWheelEvent::DefaultDeltasPerStep})
    {
        QWheelEvent event(point, point, {}, angle, Qt::NoButton, Qt::NoModifier, Qt::NoScrollPhase, false);
        QCoreApplication::sendEvent(&test.stage.Window(), &event);
        test.Step(30);
    }

    // Drags the content to the left and lifts the finger while it still moves.
    void Flick()
    {
        test.Press({500, 50});
        for (int x = 480; x >= 300; x -= 20)
        {
            test.Move({x, 50});
            test.Step();
        }
        test.Release({300, 50});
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
    EXPECT_EQ(taps, 1) << "The drag is no tap.";
}

TEST_F(ScrollTest, TheWheelScrollsTheListUnderTheMouse)
{
    ScrollArea& area = LoadButtons();
    int begun = 0;
    area.OnScrollBegan.Add([&] { ++begun; });
    TurnWheel({350, 50}); // The mouse is over a button.
    EXPECT_GT(area.Position(), 200);
    EXPECT_EQ(begun, 1) << "The event says that the player scrolls now, not the game.";

    TurnWheel({350, 50}, {360, -10});
    EXPECT_LT(area.Position(), 20) << "The larger movement counts, because fingers on a touchpad never move straight.";

    test.Load<PointerArea>("import Host.Qt\n PointerArea { width: 700; height: 700 }");
    const double before = area.Position();
    TurnWheel({350, 50});
    EXPECT_EQ(area.Position(), before) << "A list below a dialog does not scroll.";
}

TEST_F(ScrollTest, TheWheelScrollsARowOrThePageAroundIt)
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
    const QPoint sideways{-120, 3};
    const QPoint down{3, -120};

    TurnWheel({350, 50}, sideways);
    EXPECT_GT(row.Position(), 50);
    EXPECT_EQ(page.Position(), 0);

    TurnWheel({350, 50}, down);
    EXPECT_GT(page.Position(), 50);
}

TEST_F(ScrollTest, GlidesOnAfterTheFingerIsLifted)
{
    const ScrollArea& area = LoadButtons();
    Flick();
    const double released = area.Position();
    test.Step(20);
    EXPECT_GT(area.Position(), released + 50);
}

TEST_F(ScrollTest, SpringsBackFromBothEnds)
{
    ScrollArea& area = LoadButtons();
    area.SetPosition(area.LastPosition());
    Flick();
    EXPECT_GT(area.Position(), area.LastPosition() + 20);
    test.Step(60);
    EXPECT_EQ(area.Position(), area.LastPosition());

    area.SetPosition(0);
    test.Press({100, 50});
    test.Move({120, 50});
    test.Move({320, 50});
    EXPECT_LT(area.Position(), -20);
    test.Release({320, 50});
    test.Step(60);
    EXPECT_EQ(area.Position(), 0);
}

TEST_F(ScrollTest, KeepsItsRelativePositionWhenTheWindowIsResized)
{
    ScrollArea& area = LoadButtons();
    // At a width of 400, the last position is 1600.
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
            test.stage.Arrange(); // called after each resize of the window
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

TEST_F(ScrollTest, AMapKeepsItsMiddleWhenTheWindowIsResized)
{
    ScrollArea& area = LoadButtons();
    area.setProperty("keepsMiddle", true);
    area.SetPosition(600);
    test.Step();
    area.setWidth(700 + 200);
    test.Step(2);
    EXPECT_EQ(area.Position(), 600 - 100) << "The map shows 100 units more at each side.";

    area.setWidth(400);
    area.SetPosition(100); // The position is set in the same frame as the width, and is meant for the new width.
    test.Step(2);
    EXPECT_EQ(area.Position(), 100);
}

TEST_F(ScrollTest, ATapOnAMovingListOnlyStopsIt)
{
    ScrollArea& area = LoadButtons();
    int taps = 0;
    for (PointerArea* button : area.FindAll<PointerArea>())
        button->OnClicked.Add([&] { ++taps; });

    Flick();
    test.Step(5);
    test.Press({300, 50});
    const double stopped = area.Position();
    test.Step(30);
    EXPECT_EQ(area.Position(), stopped);
    test.Release({300, 50});
    EXPECT_EQ(taps, 0);

    test.Press({300, 50});
    test.Release({300, 50});
    EXPECT_EQ(taps, 1) << "The list does not move any more, so this tap is for a button.";
}

TEST_F(ScrollTest, AFingerCanPullAMovingListBack)
{
    const ScrollArea& area = LoadButtons();
    Flick();
    test.Step(5);
    test.Press({300, 50});
    const double stopped = area.Position();
    test.Move({330, 50}); // begins the drag
    test.Move({430, 50});
    EXPECT_NEAR(area.Position(), stopped - 100, 2);
    test.Release({430, 50});
}

// A list of numbered cells. Four cells are visible, because the list is 350 units wide and a cell 100.
struct ScrollListTest : ScrollTest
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

    ScrollListTest() { cell.setData("import Host.Qt\n PointerArea { width: 100; height: 100 }", QUrl("cell.qml")); }

    void AddRow()
    {
        ++numbers->count;
        list.ReloadData();
    }
};

TEST_F(ScrollListTest, CreatesOneCellPerFrameWhenTimeIsShort)
{
    Base::FrameTime::limit = std::chrono::milliseconds(0);
    list.SetDataSource(numbers.get());
    EXPECT_EQ(numbers->shownCells, 0);
    test.Step(2);
    EXPECT_EQ(numbers->shownCells, 2);
    EXPECT_EQ(list.VisibleCells<SceneObject>().size(), 4u) << "VisibleCells creates the missing cells at once.";

    numbers->shownCells = 0;
    list.ReloadData();
    EXPECT_EQ(numbers->shownCells, 4) << "Cells that exist already are reused at once.";
}

TEST_F(ScrollListTest, KeepsItsCellsWithoutADataSource)
{
    list.SetDataSource(numbers.get());
    Base::FrameTime::limit = std::chrono::milliseconds(0);
    list.setWidth(700); // The additional cells would follow in the next frames.
    numbers.reset();
    test.Step(2);
    EXPECT_EQ(list.VisibleCells<SceneObject>().size(), 4u);
}

TEST_F(ScrollListTest, NewRowsDoNotInterruptADrag)
{
    list.SetDataSource(numbers.get());
    test.Press({300, 50});
    test.Move({270, 50}); // begins the drag
    for (const int x : {220, 170, 120})
    {
        test.Move({x, 50});
        AddRow();
        test.Step();
    }
    EXPECT_NEAR(list.Position(), 270 - 120, 1);
    test.Release({120, 50});
}

TEST_F(ScrollListTest, NewRowsCancelATap)
{
    list.SetDataSource(numbers.get());
    int clicks = 0;
    for (PointerArea* button : list.FindAll<PointerArea>())
        button->OnClicked.Add([&] { ++clicks; });

    test.Press({200, 50});
    AddRow();
    test.Release({200, 50});
    EXPECT_EQ(clicks, 0) << "Another row may be under the finger now.";

    test.Press({200, 50});
    test.Release({200, 50});
    EXPECT_EQ(clicks, 1);
}

TEST_F(ScrollListTest, ALongListReusesItsCells)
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
    list.JumpToDataIndex(500, /*pointOfWindow=*/0, /*pointOfCell=*/0, /*seconds=*/0.25, [&] { hasArrived = true; });
    test.Step(20);
    EXPECT_TRUE(hasArrived);
    EXPECT_EQ(shown(), "500 501 502 503 ");
    EXPECT_LE(list.FindAll<SceneObject>().size(), 16u) << "A few cells are enough for all rows.";

    numbers->count = 3;
    list.ReloadData();
    EXPECT_EQ(shown(), "0 1 2 ") << "The old rows are no longer shown.";
}

}
