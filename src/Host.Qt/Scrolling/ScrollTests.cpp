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

    static constexpr QPoint ThreeStepsToTheEnd{0, -3 * QWheelEvent::DefaultDeltasPerStep};
    static constexpr double LengthOfThreeSteps = 270;

    void TurnWheel(QPointF point, QPoint angle)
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

    void ResizeWindowAndArea(ScrollArea& area, double width)
    {
        test.stage.Arrange(); // called after each resize of the window
        area.setWidth(width);
        test.Step(2);
    }
};

TEST_F(ScrollTest, AFingerScrollsButAlsoTaps)
{
    ScrollArea& area = LoadButtons();
    int taps = 0;
    auto& button = *area.FindAll<PointerArea>().at(2); // the second button; the first PointerArea is the background
    button.OnClicked.Add([&] { ++taps; });
    test.Tap(button);
    EXPECT_EQ(taps, 1);

    int begun = 0;
    area.OnScrollBegan.Add([&] { ++begun; });
    test.Press({500, 50});
    test.Move({470, 50}); // begins the drag
    test.Move({270, 50});
    EXPECT_EQ(begun, 1);
    EXPECT_NEAR(area.Position(), 470 - 270, 1) << "The distance before the drag begins does not count.";
    test.Release({270, 50});
    EXPECT_EQ(taps, 1) << "The drag is no tap.";
}

TEST_F(ScrollTest, TheWheelScrollsTheListUnderTheMouse)
{
    ScrollArea& area = LoadButtons();
    int begun = 0;
    area.OnScrollBegan.Add([&] { ++begun; });
    const QPointF mouse{350, 50}; // over one of the list's buttons
    TurnWheel(mouse, ThreeStepsToTheEnd);
    EXPECT_NEAR(area.Position(), LengthOfThreeSteps, 20);
    EXPECT_EQ(begun, 1) << "The event says that the player scrolls now, not the game.";

    test.Load<PointerArea>("import Host.Qt\n PointerArea { width: 700; height: 700 }"); // a dialog above the list
    const double before = area.Position();
    TurnWheel(mouse, ThreeStepsToTheEnd);
    EXPECT_EQ(area.Position(), before) << "A list below a dialog does not scroll.";
}

// Fingers on a touchpad never move quite straight.
TEST_F(ScrollTest, TheLargerMovementOnATouchpadCounts)
{
    ScrollArea& area = LoadButtons();
    area.SetPosition(LengthOfThreeSteps);
    const QPoint farToTheStartAndALittleToTheEnd{360, -10};
    TurnWheel({350, 50}, farToTheStartAndALittleToTheEnd);
    EXPECT_LT(area.Position(), 20);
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

    const double rowBefore = row.Position();
    TurnWheel({350, 50}, down);
    EXPECT_GT(page.Position(), 50);
    EXPECT_EQ(row.Position(), rowBefore);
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
    Flick(); // pulls the content beyond its end
    EXPECT_GT(area.Position(), area.LastPosition() + 20);
    test.Step(60);
    EXPECT_EQ(area.Position(), area.LastPosition());

    area.SetPosition(0);
    test.Press({100, 50});
    test.Move({120, 50}); // begins the drag
    test.Move({320, 50}); // pulls the content beyond its start
    EXPECT_LT(area.Position(), -20);
    test.Release({320, 50});
    test.Step(60);
    EXPECT_EQ(area.Position(), 0);
}

TEST_F(ScrollTest, KeepsItsRelativePositionWhenTheWindowIsResized)
{
    ScrollArea& area = LoadButtons();
    // The content is 2000 units long. So the last position is 1300 at a width of 700, and 1600 at a width of 400.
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
            ResizeWindowAndArea(area, width);
        EXPECT_NEAR(area.Position(), expected, 0.1) << name;
    }
}

TEST_F(ScrollTest, DoesNotMoveWhenOnlyTheAreaIsResized)
{
    ScrollArea& area = LoadButtons();
    area.SetPosition(650);
    test.Step(60); // After this time, a resize of the area no longer belongs to the last resize of the window.
    area.setWidth(500);
    test.Step(2);
    EXPECT_EQ(area.Position(), 650);
}

TEST_F(ScrollTest, AMapKeepsItsMiddleWhenTheWindowIsResized)
{
    ScrollArea& area = LoadButtons();
    area.setProperty("keepsMiddle", true);
    area.SetPosition(600);
    test.Step();
    ResizeWindowAndArea(area, area.width() + 200);
    EXPECT_EQ(area.Position(), 600 - 100) << "The map shows 100 units more at each side.";
}

TEST_F(ScrollTest, APositionSetRightAfterAResizeStays)
{
    ScrollArea& area = LoadButtons();
    area.setProperty("keepsMiddle", true);
    test.Step();
    test.stage.Arrange(); // called after each resize of the window
    area.setWidth(400);
    area.SetPosition(100);
    test.Step(2);
    EXPECT_EQ(area.Position(), 100) << "The next frame must not move the area again to keep its middle.";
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
    test.Step();
    test.Release({430, 50});
    const double released = area.Position();
    EXPECT_NEAR(released, stopped - 100, 2);
    test.Step(3);
    EXPECT_LT(area.Position(), released - 50) << "After this fast drag, the list glides on in the new direction.";
}

// A list of numbered cells.
struct ScrollListTest : ScrollTest
{
    static constexpr size_t VisibleCount = 4; // The list is 350 units wide, and a cell 100.

    struct Numbers : ScrollList::IDataSource
    {
        QQmlComponent& cell;
        int count = 1000;
        size_t shownCells = 0; // number of calls of GetCellView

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

    std::vector<int> VisibleNumbers()
    {
        std::vector<int> visible;
        for (const SceneObject* view : list.VisibleCells<SceneObject>())
            visible.push_back(view->objectName().toInt());
        return visible;
    }
};

TEST_F(ScrollListTest, CreatesOneCellPerFrameWhenTimeIsShort)
{
    Base::FrameTime::limit = std::chrono::milliseconds(0); // No frame has time for a second cell.
    list.SetDataSource(numbers.get());
    EXPECT_EQ(numbers->shownCells, 0u);
    test.Step(2);
    EXPECT_EQ(numbers->shownCells, 2u);
}

TEST_F(ScrollListTest, VisibleCellsCreatesMissingCellsAtOnce)
{
    Base::FrameTime::limit = std::chrono::milliseconds(0); // No frame has time for a second cell.
    list.SetDataSource(numbers.get());
    EXPECT_EQ(numbers->shownCells, 0u);
    EXPECT_EQ(list.VisibleCells<SceneObject>().size(), VisibleCount);
}

TEST_F(ScrollListTest, ReloadDataReusesAllCellsAtOnce)
{
    list.SetDataSource(numbers.get());
    ASSERT_EQ(list.VisibleCells<SceneObject>().size(), VisibleCount);

    Base::FrameTime::limit = std::chrono::milliseconds(0); // No frame has time for a second new cell.
    numbers->shownCells = 0;
    list.ReloadData();
    EXPECT_EQ(numbers->shownCells, VisibleCount);
}

TEST_F(ScrollListTest, KeepsItsCellsWithoutADataSource)
{
    list.SetDataSource(numbers.get());
    ASSERT_EQ(list.VisibleCells<SceneObject>().size(), VisibleCount);

    Base::FrameTime::limit = std::chrono::milliseconds(0);
    list.setWidth(700); // makes room for more cells, which would follow in the next frames
    numbers.reset();    // deletes the data source
    test.Step(2);
    EXPECT_EQ(list.VisibleCells<SceneObject>().size(), VisibleCount);

    list.setWidth(800);
    EXPECT_EQ(list.VisibleCells<SceneObject>().size(), VisibleCount) << "A resize does not remove the cells either.";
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
    test.Release({120, 50});
    EXPECT_NEAR(list.Position(), 270 - 120, 1);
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
    numbers->count = 1000;
    list.SetDataSource(numbers.get());
    EXPECT_EQ(VisibleNumbers(), (std::vector{0, 1, 2, 3}));

    bool hasArrived = false;
    list.JumpToDataIndex(500, /*pointOfWindow=*/0, /*pointOfCell=*/0, /*seconds=*/0.25, [&] { hasArrived = true; });
    test.Step(20);
    EXPECT_TRUE(hasArrived);
    EXPECT_EQ(VisibleNumbers(), (std::vector{500, 501, 502, 503}));
    EXPECT_LE(list.FindAll<SceneObject>().size(), 16u) << "A few cells are enough for all rows.";
}

TEST_F(ScrollListTest, ShowsNoRowsThatHaveBeenRemoved)
{
    numbers->count = 1000;
    list.SetDataSource(numbers.get());
    list.SetPosition(list.LastPosition());
    EXPECT_EQ(VisibleNumbers().back(), 999);

    numbers->count = 3;
    list.ReloadData();
    EXPECT_EQ(VisibleNumbers(), (std::vector{0, 1, 2}));
}

}
