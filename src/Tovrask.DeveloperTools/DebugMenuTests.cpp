#include "Tovrask.DeveloperTools/Settings/DebugMenu.h"

#include "Host.Qt/Testing/TestStage.h"
#include "Tovrask.DeveloperTools/Settings/Ui/DebugSlider.h"
#include "Tovrask.DeveloperTools/Settings/Ui/DebugStringPairTable.h"

#include <gtest/gtest.h>

namespace Tovrask::DeveloperTools
{

namespace
{

TEST(DebugMenuTest, NamesFromTheCodeGetSpaces)
{
    EXPECT_EQ(Spacify("SendUserState"), "Send User State");
    EXPECT_EQ(Spacify("UI2"), "U I2") << "There is a space before each capital letter.";
}

struct DebugSliderTest : testing::Test
{
    Host::Testing::TestStage test;
    DebugSlider& slider = test.Load<DebugSlider>(R"(import Host.Qt
        import Tovrask.DeveloperTools
        DebugSlider { width: 400; height: 100; text: line
            TextComponent { id: line } })");

    DebugSliderTest() { Culture::SetCurrent({}); }
};

TEST_F(DebugSliderTest, ValueStaysWithinTheRange)
{
    slider.Set("Count", /*current=*/7, /*minimum=*/0, /*maximum=*/4, /*hasWholeNumbers=*/false);
    EXPECT_EQ(slider.Text(), "Count: 4.00");
}

TEST_F(DebugSliderTest, TapChoosesAValue)
{
    slider.Set("Count", /*current=*/4, /*minimum=*/0, /*maximum=*/4, /*hasWholeNumbers=*/true);
    test.Tap(slider);
    EXPECT_EQ(slider.Value(), 2) << "The tap was in the middle of the slider.";
}

TEST_F(DebugSliderTest, LogarithmicSliderIsFinerForSmallValues)
{
    slider.SetLogarithmic("Speed", /*current=*/160, /*minimum=*/0, /*maximum=*/160);
    EXPECT_EQ(slider.Text(), "Speed: 160.00");
    test.Tap(slider);
    EXPECT_NEAR(slider.Value(), 10, 0.3) << "The middle of the slider is a sixteenth of the range.";
}

TEST(DebugMenuTest, CopiedPairsLoseTheirFormattedPart)
{
    const std::string copied = DebugStringPairTable::ToText({{"a", "plain"}, {"b", "one <b>two</b> three"}});
    EXPECT_EQ(copied, "a: plain\nb: one  three\n") << "The text between the first and the last tag is left out.";
}

}

}
