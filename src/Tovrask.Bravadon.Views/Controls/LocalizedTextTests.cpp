#include "Tovrask.Bravadon.Views/Controls/LocalizedText.h"

#include "Tovrask.Bravadon.Views/Testing/ViewTest.h"

namespace Tovrask::Bravadon::Views
{

using LocalizedTextTest = ViewTest;

TEST_F(LocalizedTextTest, FollowsTheLanguageWithItsValues)
{
    auto& text = test.Load<LocalizedText>(R"(import Tovrask.Bravadon.Views
        LocalizedText { key: "startup.connecting_to_server" })");
    EXPECT_EQ(text.Text(), "Connecting to server...");
    localizer.ChangeLanguage("de");
    EXPECT_EQ(text.Text(), "Verbinde mit dem Server …");

    text.Localize("not there", 5);
    localizer.ChangeLanguage("fr");
    EXPECT_EQ(text.Text(), "not there (5)");

    text.setProperty("asianBold", true);
    EXPECT_EQ(text.Text(), "not there (5)");
    localizer.ChangeLanguage("ja");
    EXPECT_EQ(text.Text(), "<b>not there (5)</b>");
}

}
