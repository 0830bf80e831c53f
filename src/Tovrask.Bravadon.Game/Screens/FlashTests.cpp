#include "Tovrask.Bravadon.Controllers/Characters/CharacterScreens.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Views/Armies/ChampionCardUiView.h"
#include "Tovrask.Bravadon.Views/Characters/ChampionDetailsStateUiView.h"
#include "Tovrask.Bravadon.Views/Characters/HeroDetailsStateUiView.h"
#include "Tovrask.Bravadon.Views/Navigation/CurrencyStatusUiView.h"

#include <QtGui/QImage>
#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Game
{

namespace
{

constexpr double FrameSeconds = 1.0 / 30;

// Counts flashes as the guideline for photosensitive epilepsy defines them. A flash is a pair of opposing changes of
// the relative luminance by at least a tenth. The darker side must be below 0.8. A flash counts if it covers at least a
// quarter of an area that is ten degrees wide in the player's view.
class FlashCounter
{
public:
    void Look(const QImage& screen)
    {
        const QImage small = screen.scaled(Columns, Rows, Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
        frame++;
        for (int y = 0; y < Rows; y++)
        {
            for (int x = 0; x < Columns; x++)
                cells[y][x].Follow(LuminanceOf(small.pixelColor(x, y)), frame);
        }
        while (HasFlashed(most + 1))
            most++;
    }

    int MostInASecond() const { return most; }

private:
    // Cells of 40 x 40 units on a phone's screen. At arm's length, an area of ten degrees is 610 units wide, which is
    // about 15 cells.
    static constexpr int Columns = 18;
    static constexpr int Rows = 32;
    static constexpr int View = 15;
    static constexpr int LeastCells = 46;

    struct Cell
    {
        void Follow(double luminance, int frame)
        {
            const double change = luminance - extreme;
            if (isBright ? change > 0 : change < 0)
                extreme = luminance;
            else if (std::abs(change) >= 0.1 && std::min(luminance, extreme) < 0.8)
            {
                changes.push_back(frame);
                extreme = luminance;
                isBright = !isBright;
            }
            std::erase_if(changes, [&](int earlier) { return (frame - earlier) * FrameSeconds >= 1; });
        }

        double extreme = 1; // the highest or lowest luminance since the last change
        bool isBright = false;
        std::vector<int> changes; // frames with a luminance change, only from the last second
    };

    static double LuminanceOf(const QColor& color)
    {
        const auto linear = [](double part)
        { return part <= 0.04045 ? part / 12.92 : std::pow((part + 0.055) / 1.055, 2.4); };
        return 0.2126 * linear(color.redF()) + 0.7152 * linear(color.greenF()) + 0.0722 * linear(color.blueF());
    }

    bool HasFlashed(int times) const
    {
        for (int top = 0; top + View <= Rows; top++)
        {
            for (int left = 0; left + View <= Columns; left++)
            {
                int flashing = 0;
                for (int y = top; y < top + View; y++)
                {
                    flashing += std::count_if(&cells[y][left], &cells[y][left] + View,
                        [&](const Cell& cell) { return std::ssize(cell.changes) >= 2 * times; });
                }
                if (flashing >= LeastCells)
                    return true;
            }
        }
        return false;
    }

    Cell cells[Rows][Columns];
    int frame = 0;
    int most = 0;
};

class FlashTest : public testing::Test
{
protected:
    FlashTest()
    {
        game.WaitForHome();
        for (const auto& [id, balance] : game.Player().Currencies)
        {
            if (id != "PrestigePointsCurrency")
                balance->SetBalance(100000);
        }
    }

    // Taps ten times in each second, always at the same place. Returns the highest number of flashes in one second.
    int FlashesPerSecondDuring(int taps, const QQuickItem& button)
    {
        constexpr int FramesPerTap = 3;
        const QPoint point = game.WaitForPoint(button);
        FlashCounter flashes;
        for (int frame = 0; frame < taps * FramesPerTap; frame++)
        {
            if (frame % FramesPerTap == 0)
                game.test.Press(point);
            else if (frame % FramesPerTap == 1)
                game.test.Release(point);
            game.Step(FrameSeconds);
            flashes.Look(game.test.stage.Picture());
        }
        return flashes.MostInASecond();
    }

    static constexpr int AllowedFlashesPerSecond = 3; // the limit in the guideline

    PlayedGame game{{}, {.windowSize = {360, 640}}};
};

TEST_F(FlashTest, QuickUpgradesDoNotFlashTooOften)
{
    constexpr int Taps = 40;
    constexpr int HighestHeroLevel = 15;

    // A champion
    const Views::ChampionCardUiView& card = *game.Find<Views::ChampionCardUiView>();
    const std::string id = card.ChampionId();
    const int level = card.ChampionLevel();
    game.Tap(card);
    const auto& champion = game.WaitFor<Views::ChampionDetailsStateUiView>();
    EXPECT_LE(FlashesPerSecondDuring(Taps, champion.UpgradeButtonUiView().UpgradeButton()), AllowedFlashesPerSecond);
    EXPECT_EQ(Logic::GetChampionLevel(game.Player(), id), level + Taps) << "Each tap upgrades the champion.";
    game.PressBack();

    // A hero
    Logic::SetHeroLevel(game.Player(), "EmpireHero", 3); // An upgrade to level 3 would open an explanation.
    game.Push([](Controllers::Context& context) { return NewHeroDetailsState(context, {.HeroId = "EmpireHero"}); });
    const auto& hero = game.WaitFor<Views::HeroDetailsStateUiView>();
    EXPECT_LE(FlashesPerSecondDuring(Taps, hero.UpgradeButtonUiView().UpgradeButton()), AllowedFlashesPerSecond);
    EXPECT_EQ(Logic::GetHeroLevel(game.Player(), "EmpireHero"), HighestHeroLevel) << "The taps upgrade the hero.";
}

TEST_F(FlashTest, MenusDoNotFlashTooOften)
{
    // The taps open and close a menu that darkens the rest of the screen.
    const auto& upperBar = *game.Find<Views::CurrencyStatusUiView>();
    const int flashes = FlashesPerSecondDuring(/*taps=*/40, upperBar.OptionsButton());
    EXPECT_LE(flashes, AllowedFlashesPerSecond);
    EXPECT_GT(flashes, 0) << "The menu must open and close. Otherwise, the check above proves nothing.";
}

}

}
