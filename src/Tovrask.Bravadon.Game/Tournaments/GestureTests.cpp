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

constexpr int ArmySize = 4; // champions in each of the two armies at the start

// Makes random gestures on the board of an arena, with fingers or with a mouse.
class GestureTest : public testing::TestWithParam<std::tuple<const char*, const char*>>, protected PlayedGame
{
protected:
    GestureTest()
    {
        ShowPreparedBattle(*this, {.arenaId = std::get<0>(GetParam()), .arrange = RemoveExtraChampions});
        WaitUntilAtRest();
        WaitUntilReady();
        board = dynamic_cast<Controllers::TournamentStateController*>(Machine().CurrentState());
    }

    static void RemoveExtraChampions(Data::ArmyData& army, bool /*isUpper*/)
    {
        while (army.Champions.size() > ArmySize)
            army.Champions.RemoveAt(ArmySize);
    }

    // Returns a number from 0 to limit - 1.
    int Random(int limit) { return static_cast<int>(generator() % static_cast<unsigned>(limit)); }

    // Returns a point in the row of cards.
    QPoint RandomCard() { return {120 + Random(560), test.CenterOf(*Find<Views::ChampionCardUiView>()).y()}; }

    // Returns the place of a card, or of a champion on the board.
    QPoint RandomStart()
    {
        const auto& champions = Player().Army->Champions;
        if (champions.empty() || Random(2) == 0)
            return RandomCard();
        const Data::ChampionPositionData& tile = *champions[Random(static_cast<int>(champions.size()))]->Position;
        return PointOfTile(*this, tile.X, tile.Y);
    }

    QPoint RandomEnd()
    {
        const Views::BoardWorldView& tiles = *Find<Views::BoardWorldView>();
        const QPoint anyTile = PointOfTile(*this, Random(tiles.Width()), Random(tiles.Height()));
        const QPoint ownTile = PointOfTile(*this, Random(tiles.Width()), Random(tiles.Height() / 2));
        const QPoint outsideOfTheWindow(Random(2) == 0 ? -80 : 900, Random(1600) - 200);
        const QPoint ends[] = {anyTile, ownTile, RandomStart(), outsideOfTheWindow};
        return ends[Random(4)];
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

    // Drags with one or two fingers, or with the mouse. Sometimes a popup opens before the end.
    void MakeRandomGesture()
    {
        const QPoint from[] = {RandomStart(), RandomStart()};
        const QPoint to[] = {RandomEnd(), RandomEnd()};
        const int fingers = usesMouse ? 1 : 1 + Random(2);
        for (int finger = 0; finger < fingers; finger++)
            Slide(from[finger], to[finger], finger);
        if (Random(5) == 0)
        {
            test.ReleaseKey(Qt::Key_Back); // opens a popup
            test.Step(Random(30));
        }
        const int first = Random(fingers);
        for (int i = 0; i < fingers; i++)
        {
            const int finger = (first + i) % fingers;
            usesMouse ? SendMouse(QEvent::MouseButtonRelease, to[finger]) : test.Release(to[finger], finger);
        }

        Pass(0.6);
        WaitUntilReady();
        while (Machine().CurrentState() != board)
        {
            PressBack();
            WaitUntilReady();
        }
    }

    const bool usesMouse = std::get<1>(GetParam()) == std::string_view("mouse");
    std::mt19937 generator{9};
    Controllers::TournamentStateController* board = nullptr;
};

TEST_P(GestureTest, BoardAndCardsAlwaysMatchTheArmy)
{
    int changes = 0;
    const Subscription counting = board->ArmyPlacement().OnArmyChanged.Subscribe([&] { changes++; });
    for (int gesture = 0; gesture < 30; gesture++)
    {
        SCOPED_TRACE("gesture " + std::to_string(gesture));
        MakeRandomGesture();
        ASSERT_FALSE(board->ArmyPlacement().Positioner().IsDraggingChampion()) << "The drag must have ended.";

        // The army
        std::set<std::string> champions;
        std::set<std::pair<int, int>> tiles;
        for (const Ref<Data::PlacedChampionData>& champion : Player().Army->Champions)
        {
            ASSERT_TRUE(champions.insert(champion->Id).second) << champion->Id << " must be in the army only once.";
            ASSERT_TRUE(tiles.emplace(champion->Position->X, champion->Position->Y).second)
                << champion->Id << " must have its own tile.";
        }

        // The board
        const auto figures = std::ranges::count_if(FindAll<Views::ChampionWorldViewBase>(), &QQuickItem::isVisible);
        ASSERT_EQ(figures, std::ssize(champions) + ArmySize) << "The board must show both armies.";

        // The cards
        for (const Views::ChampionCardUiView* card : FindAll<Views::ChampionCardUiView>())
        {
            ASSERT_TRUE(card->isAncestorOf(&card->CenterTransform())) << "The picture must return to its card.";
            ASSERT_EQ(card->ViewData().ForegroundVisible, !champions.contains(card->ChampionId()))
                << "The card of " << card->ChampionId() << " is empty only while this champion is on the board.";
        }
    }
    EXPECT_GT(changes, 15) << "The gestures must often change the army. Otherwise, the checks above mean little.";
}

INSTANTIATE_TEST_SUITE_P(OnBothBoards, GestureTest,
    testing::Combine(testing::Values("EmpireArena", "ForestArena"), testing::Values("fingers", "mouse")));

}

}
