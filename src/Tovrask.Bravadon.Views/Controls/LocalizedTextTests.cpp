#include "Tovrask.Bravadon.Views/Controls/LocalizedText.h"

#include "Tovrask.Bravadon.Views/Testing/ViewTest.h"

namespace Tovrask::Bravadon::Views
{

using LocalizedTextTest = ViewTest;

TEST_F(LocalizedTextTest, FollowsTheLanguageAndKeepsItsValues)
{
    auto& text = test.Load<LocalizedText>(R"(import Tovrask.Bravadon.Views
        LocalizedText { key: "startup.connecting_to_server" })");
    EXPECT_EQ(text.Text(), "Connecting to server…");
    localizer.ChangeLanguage("de");
    EXPECT_EQ(text.Text(), "Verbinde mit dem Server\u00a0…");

    text.Localize("tournament_round_number", 5);
    EXPECT_EQ(text.Text(), "Runde 5");
    localizer.ChangeLanguage("fr");
    EXPECT_EQ(text.Text(), "Manche 5");
}

TEST_F(LocalizedTextTest, OnlyAsianTextsAreBoldWithAsianBold)
{
    auto& text = test.Load<LocalizedText>(R"(import Tovrask.Bravadon.Views
        LocalizedText { key: "startup.connecting_to_server"; asianBold: true })");
    EXPECT_EQ(text.Text(), "Connecting to server…");
    localizer.ChangeLanguage("ja");
    EXPECT_EQ(text.Text(), "<b>サーバーに接続中…</b>");
}

}
