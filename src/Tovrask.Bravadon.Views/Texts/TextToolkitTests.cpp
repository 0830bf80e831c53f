#include "Tovrask.Bravadon.Localization/TmpExtensions.h"
#include "Tovrask.Bravadon.Views/Controls/LocalizedText.h"
#include "Tovrask.Bravadon.Views/Testing/ViewTest.h"

namespace Tovrask::Bravadon::Views
{

struct TextToolkitTest : ViewTest
{
    // Counts the pixels of this color at the top of the stage.
    int CountPixels(const char* color)
    {
        constexpr int HeightOfText = 150;
        const QImage picture = test.stage.Picture();
        int pixels = 0;
        for (int y = 0; y < HeightOfText; y++)
            for (int x = 0; x < picture.width(); x++)
                pixels += picture.pixelColor(x, y) == QColor(color);
        return pixels;
    }
};

TEST_F(TextToolkitTest, TextsShowFlagsAndCurrencies)
{
    constexpr const char* YellowOfGermanFlag = "#ffda44";
    constexpr const char* PinkOfDiamond = "#e0449a";
    auto& text = test.Load<Host::TextComponent>("import Host.Qt\n TextComponent { font.pixelSize: 80 }");

    text.SetText(Localization::TmpExtensions::GetTextWithStyle(Localization::TmpStyle::SpriteFlagBig, "DE"));
    EXPECT_GT(CountPixels(YellowOfGermanFlag), 100);

    text.SetText("25 <sprite name=currency-diamond-sprite>");
    EXPECT_GT(CountPixels(PinkOfDiamond), 100);
}

}
