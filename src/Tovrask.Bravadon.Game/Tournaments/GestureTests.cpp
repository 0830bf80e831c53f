#include "Tovrask.Bravadon.Controllers/Tournaments/ArmyPlacementController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentStateController.h"
#include "Tovrask.Bravadon.Game/Testing/PreparedBattle.h"
#include "Tovrask.Bravadon.Game/Testing/TournamentPlay.h"
#include "Tovrask.Bravadon.Views/Armies/ChampionCardUiView.h"
#include "Tovrask.Bravadon.Views/Boards/BoardWorldView.h"
#include "Tovrask.Bravadon.Views/Characters/ChampionWorldViewBase.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

#include <gtest/gtest.h>

#include <random>

namespace Tovrask::Bravadon::Game
{

namespace
{

// Makes random gestures on the board of an arena, with fingers or with a mouse.
class GestureTest : public testing::TestWithParam<std::pair<const char*, bool>>, protected PlayedGame
{
protected:
    GestureTest()
    {
        ShowPreparedBattle(*this, {.arenaId = GetParam().first, .arrange = KeepFour});
        WaitUntilAtRest();
        WaitUntilReady();
        board = dynamic_cast<Controllers::TournamentStateController*>(Machine().CurrentState());
    }

    static void KeepFour(Data::ArmyData& army, bool)
    {
        int index = 0;
        army.Champions.RemoveIf([&](const auto&) { return index++ >= 4; });
    }

    int Below(int limit) { return static_cast<int>(chance() % static_cast<unsigned>(limit)); }

    QPoint SomeCard() { return {120 + Below(560), test.CenterOf(*Find<Views::ChampionCardUiView>()).y()}; }

    QPoint SomeStart()
    {
        const auto& champions = Player().Army->Champions;
        if (champions.empty() || Below(2) == 0)
            return SomeCard();
        const Data::ChampionPositionData& tile = *champions[Below(static_cast<int>(champions.size()))]->Position;
        return PointOfTile(*this, tile.X, tile.Y);
    }

    QPoint SomeEnd()
    {
        const Views::BoardWorldView& tiles = *Find<Views::BoardWorldView>();
        const QPoint ends[] = {
            PointOfTile(*this, Below(tiles.Width()), Below(tiles.Height())),
            PointOfTile(*this, Below(tiles.Width()), Below(tiles.Height() / 2)), SomeStart(),
            {Below(2) == 0 ? -80 : 900, Below(1600) - 200}, // outside of the window
        };
        return ends[Below(4)];
    }

    void SendMouse(QEvent::Type type, QPointF point)
    {
        QMouseEvent event(type, point, point, point, type == QEvent::MouseMove ? Qt::NoButton : Qt::LeftButton,
            type == QEvent::MouseButtonRelease ? Qt::NoButton : Qt::LeftButton, Qt::NoModifier);
        QCoreApplication::sendEvent(&test.stage.Window(), &event);
    }

    void Slide(QPoint from, QPoint to, int finger)
    {
        usesMouse ? SendMouse(QEvent::MouseButtonPress, from) : test.Press(from, finger);
        for (int step = 1; step <= 5; step++)
        {
            const QPoint point = from + (to - from) * step / 5;
            usesMouse ? SendMouse(QEvent::MouseMove, point) : test.Move(point, finger);
            test.Step();
        }
    }

    void MakeSomeGesture()
    {
        const QPoint from[] = {SomeStart(), SomeStart()};
        const QPoint to[] = {SomeEnd(), SomeEnd()};
        const int fingers = usesMouse ? 1 : 1 + Below(2);
        for (int finger = 0; finger < fingers; finger++)
            Slide(from[finger], to[finger], finger);
        if (Below(5) == 0)
        {
            test.ReleaseKey(Qt::Key_Back); // opens a popup
            test.Step(Below(30));
        }
        const int first = Below(fingers);
        for (int i = 0; i < fingers; i++)
        {
            const int finger = (first + i) % fingers;
            usesMouse ? SendMouse(QEvent::MouseButtonRelease, to[finger]) : test.Release(to[finger], finger);
        }

        for (int frame = 0; frame < 6; frame++)
            Step(0.1);
        WaitUntilReady();
        while (Machine().CurrentState() != board)
        {
            PressBack();
            WaitUntilReady();
        }
    }

    const bool usesMouse = GetParam().second;
    std::mt19937 chance{9};
    Controllers::TournamentStateController* board = nullptr;
};

TEST_P(GestureTest, NoneDoublesAChampionOrLeavesItInTheAir)
{
    int changes = 0;
    const Subscription counting = board->ArmyPlacement().OnArmyChanged.Subscribe([&] { changes++; });
    for (int gesture = 0; gesture < 30; gesture++)
    {
        MakeSomeGesture();

        std::set<std::string> champions;
        std::set<std::pair<int, int>> tiles;
        for (const Ref<Data::PlacedChampionData>& champion : Player().Army->Champions)
        {
            ASSERT_TRUE(champions.insert(champion->Id).second) << gesture;
            ASSERT_TRUE(tiles.emplace(champion->Position->X, champion->Position->Y).second) << gesture;
        }
        ASSERT_FALSE(board->ArmyPlacement().Positioner().IsDraggingChampion()) << gesture;
        const auto figures = std::ranges::count_if(FindAll<Views::ChampionWorldViewBase>(), &QQuickItem::isVisible);
        ASSERT_EQ(figures, std::ssize(champions) + 4) << gesture;
        for (const Views::ChampionCardUiView* card : FindAll<Views::ChampionCardUiView>())
        {
            ASSERT_TRUE(card->isAncestorOf(&card->CenterTransform())) << gesture;
            ASSERT_EQ(card->ViewData().ForegroundVisible, !champions.contains(card->ChampionId())) << gesture;
        }
    }
    EXPECT_GT(changes, 15) << "Dragging still works.";
}

INSTANTIATE_TEST_SUITE_P(OnBothBoards, GestureTest,
    testing::Values(std::pair("EmpireArena", false), std::pair("EmpireArena", true), std::pair("ForestArena", false),
        std::pair("ForestArena", true)));

}

}
