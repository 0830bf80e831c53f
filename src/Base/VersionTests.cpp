#include "Base/Version.h"

#include "Base/Errors.h"

#include <gtest/gtest.h>

namespace Base
{

TEST(Version, ComparesNumberByNumber)
{
    const char* ascending[] = {
        "0.9", "1.1.10", "1.1.20", "1.5.9", "1.5.10", "1.05.11", "2.0", "2.0.0", "2.0.0.0", "10.0"};
    for (size_t i = 1; i < std::size(ascending); i++)
        EXPECT_LT(Version::FromText(ascending[i - 1]), Version::FromText(ascending[i])) << ascending[i];
}

TEST(Version, ReadsTwoToFourNumbers)
{
    EXPECT_EQ(Version::FromText("1.5").ToText(), "1.5");
    EXPECT_EQ(Version::FromText("1.2.3.4").ToText(), "1.2.3.4");
    EXPECT_EQ(Version::FromText("1.05.3").ToText(), "1.5.3") << "Leading zeros do not count.";

    const std::pair<const char*, const char*> wrongTexts[] = {
        {"", "no number"},
        {"2", "too few numbers"},
        {"1.2.3.4.5", "too many numbers"},
        {"1..2", "an empty number"},
        {"1.2.", "an empty number at the end"},
        {"1.-2", "a negative number"},
        {"1.2a", "a letter"},
        {" 1.2", "a space"},
        {"1.99999999999", "a number that is too large"},
    };
    for (const auto& [text, fault] : wrongTexts)
        EXPECT_THROW(Version::FromText(text), FormatException) << fault;
}

}
