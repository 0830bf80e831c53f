#include "Tovrask.DeveloperTools/Settings/DebugMenu.h"

#include "Host.Qt/Testing/TestStage.h"
#include "Tovrask.DeveloperTools/Settings/Ui/DebugSlider.h"
#include "Tovrask.DeveloperTools/Settings/Ui/DebugStringPairTable.h"

#include <gtest/gtest.h>

namespace Tovrask::DeveloperTools
{

namespace
{

TEST(DebugMenuTest, NamesOfTheCodeBecomeCaptions)
{
    EXPECT_EQ(Spacify("SendUserState"), "Send User State");
    EXPECT_EQ(Spacify("UI2"), "U I2");
}

TEST(DebugMenuTest, SlidersGoInWholeNumbersOrByAPowerLaw)
{
    Culture::SetCurrent({});
    Host::Testing::TestStage test;
    auto& slider = test.Load<DebugSlider>(R"(import Host.Qt
        import Tovrask.DeveloperTools
        DebugSlider { width: 400; height: 100; text: line
            TextComponent { id: line } })");
    slider.Set("Count", 7, 0, 4, true);
    EXPECT_EQ(slider.Text(), "Count: 4.00") << "The value is limited to the range.";

    test.Tap(slider);
    EXPECT_EQ(slider.Value(), 2);

    slider.SetLogarithmic("Speed", 100, 0, 100);
    EXPECT_EQ(slider.Text(), "Speed: 100.00");
    test.Tap(slider);
    EXPECT_NEAR(slider.Value(), 6.25f, 0.2f) << "half of the distance";
}

TEST(DebugMenuTest, CopiedPairsLoseTheirMarkup)
{
    EXPECT_EQ(
        DebugStringPairTable::ToText({{"a", "plain"}, {"b", "one <b>two</b> three"}}), "a: plain\nb: one  three\n");
}

}

}
