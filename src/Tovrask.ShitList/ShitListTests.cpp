#include "Host/Log.h"
#include "Tovrask.ShitList/ShitListExplorer.h"

#include <gtest/gtest.h>
#include <unicode/locid.h>

namespace Tovrask::ShitList
{

struct ShitListTest : testing::Test
{
    ShitListData first, second;
    ShitListExplorer strict;

    ShitListTest()
    {
        first._identifier = "first";
        first._entries = {"bad", "boob", "bad word", "ひどい"};
        first._exceptions = {"badge", "^bad\\w+minton"};
        second._identifier = "second";
        second._entries = {"evil"};
        second._exceptions = {"badger", "devil"};
        strict._dataList = {&first, &second};
        strict._ignoreSpecialCharacters = strict._checkLeetSpeak = true;
    }
};

TEST_F(ShitListTest, FindsDisguisedWordsAndLeavesHonestOnesAlone)
{
    using Found = std::vector<std::string>;
    const std::tuple<const char*, const char*, Found> cases[] = {
        {"nothing", "Good name", {}},
        {"digits and dots", "B.4-D", {"bad"}},
        {"repeated letters", "baaadd", {"bad"}},
        {"accents and width", "ＢÁＤ", {"bad"}},
        {"the other kana", "ヒドイ", {"ひどい"}},
        {"entries are collapsed too", "Bob", {"boob"}},
        {"across words", "Bad-Word", {"bad", "bad word"}},
        {"twice", "badbad", {"bad", "bad"}},
        {"an exception", "Badge", {}},
        {"an exception allows only one of two matches", "badge bad", {"bad"}},
        {"an exception of a later list also works", "badger bad bad", {"bad"}},
        {"every list is searched", "evil", {"evil"}},
        {"damaged text", "\xff\xc3", {}},
    };
    for (const auto& [name, content, expected] : cases)
    {
        EXPECT_EQ(strict.MatchingEntries(content), expected) << name;
        EXPECT_EQ(strict.MatchingAnyEntry(content), !expected.empty()) << name;
    }
    EXPECT_EQ(strict.MatchingEntries("badge", false), Found{"bad"});
}

TEST_F(ShitListTest, FindsTheSameOnDevicesOfAnyLanguage)
{
    const icu::Locale before;
    UErrorCode error = U_ZERO_ERROR;
    icu::Locale::setDefault("tr", error); // In Turkish, the small letter for I has no dot.
    EXPECT_TRUE(strict.MatchingAnyEntry("EVIL"));
    icu::Locale::setDefault(before, error);
}

TEST_F(ShitListTest, SentencesCanKeepTheirSpaces)
{
    ShitListExplorer gentle;
    gentle._dataList = {&first};
    gentle._keepEntriesSpaces = true;
    EXPECT_TRUE(gentle.MatchingAnyEntry("a Bad  word"));
    EXPECT_FALSE(gentle.MatchingAnyEntry("a club and a ball"));
    EXPECT_FALSE(gentle.MatchingAnyEntry("b-a-d"));
}

TEST_F(ShitListTest, OneListCanBeAskedForByName)
{
    EXPECT_EQ(strict.MatchingEntriesByIdentifier("second", "bad devil evil"), std::vector<std::string>{"evil"});

    std::string warning;
    const Host::LogListener listener([&](const Host::LogMessage& message) { warning = message.text; });
    EXPECT_TRUE(strict.MatchingEntriesByIdentifier("third", "bad").empty());
    EXPECT_EQ(warning, "No ShitListData loaded found with third identifier. Ignoring...");
}

}
