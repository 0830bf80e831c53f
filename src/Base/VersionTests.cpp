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

    EXPECT_EQ(Version::FromText("1.05.3").ToText(), "1.5.3");
    for (const char* wrong : {"", "2", "1.2.3.4.5", "1..2", "1.2.", "1.-2", "1.2a", " 1.2", "1.99999999999"})
        EXPECT_THROW(Version::FromText(wrong), FormatException) << wrong;
}

}
