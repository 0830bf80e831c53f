#include "Base/Gzip.h"

#include "Base/Errors.h"

#include <gtest/gtest.h>

namespace Base
{

TEST(Gzip, GivesBackWhatWasPacked)
{
    std::string large;
    for (int i = 0; i < 100'000; i++)
        large += std::to_string(i);

    for (const std::string& content : {std::string("{}"), std::string("\0\x1f\x8b", 3), large})
    {
        const std::string packed = Gzip(content);
        EXPECT_TRUE(IsGzip(packed));
        EXPECT_EQ(Gunzip(packed), content);
    }
    EXPECT_EQ(Gzip(""), "");
    EXPECT_EQ(Gunzip(""), "");
}

TEST(Gzip, StopsWhereATextGetsTooLong)
{
    const std::string packed = Gzip(std::string(1'000'000, 'a'));
    EXPECT_EQ(Gunzip(packed, 1'000'000).size(), 1'000'000u);
    EXPECT_THROW(Gunzip(packed, 999'999), FormatException);
}

TEST(Gzip, RefusesWhatIsDamagedOrCutOff)
{
    std::string damaged = Gzip(std::string(1000, 'a') + "bcd");
    EXPECT_THROW(Gunzip(damaged.substr(0, damaged.size() - 1)), FormatException);
    EXPECT_THROW(Gunzip(damaged.substr(0, 2)), FormatException);
    damaged[damaged.size() / 2] ^= 0x55;
    EXPECT_THROW(Gunzip(damaged), FormatException);
    EXPECT_THROW(Gunzip("{}"), FormatException);
}

}
