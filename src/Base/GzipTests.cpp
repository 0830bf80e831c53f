#include "Base/Gzip.h"

#include "Base/Errors.h"

#include <gtest/gtest.h>

namespace Base
{

TEST(Gzip, UnpackingReturnsTheOriginalText)
{
    std::string large; // more than Gzip packs or unpacks in one piece
    for (int i = 0; i < 100'000; i++)
        large += std::to_string(i);

    const std::pair<const char*, std::string> cases[] = {
        {"a short text", "{}"},
        {"bytes that are no text", std::string("\0\x1f\x8b", 3)},
        {"a large text", large},
    };
    for (const auto& [name, content] : cases)
    {
        const std::string packed = Gzip(content);
        EXPECT_TRUE(IsGzip(packed)) << name;
        EXPECT_EQ(Gunzip(packed), content) << name;
    }
}

TEST(Gzip, AnEmptyTextStaysEmpty)
{
    EXPECT_EQ(Gzip(""), "");
    EXPECT_EQ(Gunzip(""), "");
}

TEST(Gzip, RejectsATextThatIsTooLong)
{
    constexpr size_t Size = 1'000'000;
    const std::string packed = Gzip(std::string(Size, 'a'));
    EXPECT_EQ(Gunzip(packed, /*longest=*/Size).size(), Size);
    EXPECT_THROW(Gunzip(packed, /*longest=*/Size - 1), FormatException);
}

TEST(Gzip, RejectsADamagedOrIncompleteText)
{
    const std::string packed = Gzip(std::string(1000, 'a') + "bcd");
    EXPECT_THROW(Gunzip(packed.substr(0, packed.size() - 1)), FormatException) << "The last byte is missing.";
    EXPECT_THROW(Gunzip(packed.substr(0, 2)), FormatException) << "Nearly everything is missing.";
    EXPECT_THROW(Gunzip("{}"), FormatException) << "This text is not packed.";

    std::string damaged = packed;
    damaged[damaged.size() / 2] ^= 0x55;
    EXPECT_THROW(Gunzip(damaged), FormatException) << "A byte in the middle has changed.";
}

}
