#include "Tovrask.Bravadon.Localization/TmpExtensions.h"
#include "Tovrask.Bravadon.Views/Controls/LocalizedText.h"
#include "Tovrask.Bravadon.Views/Testing/ViewTest.h"

namespace Tovrask::Bravadon::Views
{

using TextToolkitTest = ViewTest;

TEST_F(TextToolkitTest, TextsShowFlagsAndCurrencies)
{
    auto& text = test.Load<Host::TextComponent>("import Host.Qt\n TextComponent { font.pixelSize: 80 }");
    constexpr const char* YellowOfGermanFlag = "#ffda44";
    constexpr const char* PinkOfDiamond = "#e0449a";
    const std::pair<std::string, const char*> cases[] = {
        {Localization::TmpExtensions::GetTextWithStyle(Localization::TmpStyle::SpriteFlagBig, "DE"),
            YellowOfGermanFlag},
        {"25 <sprite name=currency-diamond-sprite>", PinkOfDiamond},
    };
    for (const auto& [content, color] : cases)
    {
        text.SetText(content);
        const QImage picture = test.stage.Picture();
        int pixels = 0;
        for (int y = 0; y < 150; y++)
            for (int x = 0; x < picture.width(); x++)
                pixels += picture.pixelColor(x, y) == QColor(color);
        EXPECT_GT(pixels, 100) << content;
    }
}

}
