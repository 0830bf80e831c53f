#include "Host/Text/RichText.h"

#include "Host/Text/TextSettings.h"

#include <gtest/gtest.h>

using namespace Host;

namespace
{

// Writes runs as "[red bold 60]title[]: text", so that a test case fits into one line.
std::string Show(const std::vector<TextRun>& runs)
{
    std::string all;
    for (const TextRun& run : runs)
    {
        std::string look = run.color + (run.isBold ? " bold" : "") + (run.isItalic ? " italic" : "");
        look += run.size != 0 ? " " + std::to_string(static_cast<int>(run.size)) : "";
        look += run.link.empty() ? "" : " to " + run.link;
        look += run.sprite.empty() ? "" : " " + run.sprite;
        all += "[" + look + "]" + run.text;
    }
    return all;
}

}

TEST(RichText, TurnsTagsIntoRunsAndKeepsEverythingElse)
{
    TextSettings settings;
    settings.spriteFolder = "s/";
    settings.styles = {{"flag", "<size=150%><sprite name=flag-{0}></size>"}, {"endless", "<style=endless>{0}</style>"}};

    // The expected results show each run of text as "[red bold 60]text". The brackets contain the run's colour, style,
    // size, link ("to ...") and sprite, if they differ from those of the whole text.
    constexpr float FontSize = 40; // 120 % of this size are 48.
    const std::tuple<const char*, const char*, const char*> cases[] = {
        {"plain", "5 gems", "[]5 gems"},
        {"colours by name and number, opacity first", "<color=red>a</color><color=#11223344>b", "[red]a[#44112233]b"},
        {"sizes in units and percent", "<size=70>a</size><size=120%>b</size>c", "[ 70]a[ 48]b[]c"},
        {"tags may overlap", "<b>a<color=red>b</b>c</color>d", "[ bold]a[red bold]b[red]c[]d"},
        {"an inner colour ends at its own tag", "<color=red>a<color=blue>b</color>c", "[red]a[blue]b[red]c"},
        {"links with quotes", "see <link=\"terms of use\">here</link>", "[]see [ to terms of use]here"},
        {"sprites", "5<sprite name=gem><sprite name=\"gem\"> 6", "[]5[ s/gem.svg][ s/gem.svg][] 6"},
        {"styles", "<style=\"flag\">SI</style> Tom", "[ 60 s/flag-SI.svg][] Tom"},
        {"styles inside styles", "<style=x>a<style=x>b</style>c</style>d", "[]abcd"},
        {"a style of nothing", "<style=flag></style>Tom", "[]Tom"},
        {"a style that uses itself ends", "<style=endless>a</style>", "[]a"},
        {"what is no tag of ours is text", "<3 <T> <size=big> a<b <>", "[]<3 <T> <size=big> a<b <>"},
        {"tags that were never opened", "a</b></color></link></size>b</style>", "[]ab"},
        {"cut off", "a<color=re", "[]a<color=re"},
        {"cut off in a style", "<style=flag>SI", "[ 60 s/flag-SI.svg]"},
    };
    for (const auto& [name, text, expected] : cases)
        EXPECT_EQ(Show(ParseRichText(text, FontSize, settings)), expected) << name;
}
