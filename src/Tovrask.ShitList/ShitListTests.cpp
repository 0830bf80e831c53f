#include "Host/Log.h"
#include "Tovrask.ShitList/ShitListExplorer.h"

#include <gtest/gtest.h>
#include <unicode/locid.h>

namespace Tovrask::ShitList
{

using Found = std::vector<std::string>;

struct ShitListTest : testing::Test
{
    ShitListData first, second;
    ShitListExplorer strict; // searches both lists, and also finds disguised words

    ShitListTest()
    {
        first._identifier = "first";
        second._identifier = "second";
        strict._dataList = {&first, &second};
        strict._ignoreSpecialCharacters = strict._checkLeetSpeak = true;
    }
};

TEST_F(ShitListTest, FindsDisguisedWords)
{
    first._entries = {"bad", "boob", "bad word", "ひどい"};
    second._entries = {"evil"};
    const std::tuple<const char*, const char*, Found> cases[] = {
        {"nothing", "Good name", {}},
        {"digits and dots", "B.4-D", {"bad"}},
        {"repeated letters", "baaadd", {"bad"}},
        {"repeated letters in the entry", "Bob", {"boob"}},
        {"accents and width", "ＢÁＤ", {"bad"}},
        {"the other kana", "ヒドイ", {"ひどい"}},
        {"two entries at the same place", "Bad-Word", {"bad", "bad word"}},
        {"the same entry twice", "badbad", {"bad", "bad"}},
        {"an entry of the second list", "evil", {"evil"}},
        {"damaged text", "\xff\xc3", {}},
    };
    for (const auto& [name, content, expected] : cases)
    {
        EXPECT_EQ(strict.MatchingEntries(content), expected) << name;
        EXPECT_EQ(strict.MatchingAnyEntry(content), !expected.empty()) << name;
    }
}

TEST_F(ShitListTest, EachExceptionAllowsOneMatch)
{
    first._entries = {"bad"};
    first._exceptions = {"badge", "^bad\\w+ton"};
    second._exceptions = {"badger"};
    const std::tuple<const char*, const char*, Found> cases[] = {
        {"a word", "Badge", {}},
        {"a regular expression", "Badminton", {}},
        {"one of two matches is allowed", "badge bad", {"bad"}},
        {"two of three matches are allowed, by badge and badger", "badger bad bad", {"bad"}},
    };
    for (const auto& [name, content, expected] : cases)
    {
        EXPECT_EQ(strict.MatchingEntries(content), expected) << name;
        EXPECT_EQ(strict.MatchingAnyEntry(content), !expected.empty()) << name;
    }
    EXPECT_EQ(strict.MatchingEntries("Badge", /*allowExceptions=*/false), Found{"bad"});
}

TEST_F(ShitListTest, FindsCapitalLettersOnTurkishDevices)
{
    const icu::Locale before;
    UErrorCode error = U_ZERO_ERROR;
    first._entries = {"evil"};
    icu::Locale::setDefault("tr", error); // In Turkish, the small letter for I has no dot.
    EXPECT_TRUE(strict.MatchingAnyEntry("EVIL"));
    icu::Locale::setDefault(before, error);
}

TEST_F(ShitListTest, SpacesAndSpecialCharactersCanSeparateWords)
{
    first._entries = {"bad", "bad word"};
    ShitListExplorer gentle;
    gentle._dataList = {&first};
    gentle._keepEntriesSpaces = true;
    EXPECT_EQ(gentle.MatchingEntries("a Bad  word"), (Found{"bad", "bad word"}));

    for (const char* text : {"club added", "b-a-d"})
    {
        EXPECT_TRUE(strict.MatchingAnyEntry(text)) << "Only the letters count: " << text;
        EXPECT_FALSE(gentle.MatchingAnyEntry(text)) << text;
    }
}

TEST_F(ShitListTest, SearchesOneListByItsIdentifier)
{
    first._entries = {"bad"};
    second._entries = {"evil"};
    second._exceptions = {"devil"};
    EXPECT_EQ(strict.MatchingEntriesByIdentifier("second", "evil bad"), Found{"evil"});
    EXPECT_EQ(strict.MatchingEntriesByIdentifier("second", "bad devil"), Found{});
}

TEST_F(ShitListTest, WarnsAboutAnUnknownIdentifier)
{
    first._entries = {"bad"};
    std::string warning;
    const Host::LogListener listener([&](const Host::LogMessage& message) { warning = message.text; });
    EXPECT_EQ(strict.MatchingEntriesByIdentifier("third", "bad"), Found{});
    EXPECT_EQ(warning, "No ShitListData loaded found with third identifier. Ignoring...");
}

}
