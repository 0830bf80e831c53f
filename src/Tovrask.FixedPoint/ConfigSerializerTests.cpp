#include "Tovrask.FixedPoint/ConfigSerializer.h"

#include "Base/Format.h"
#include "Tovrask.FixedPoint/Fix.h"

#include <gtest/gtest.h>

namespace Tovrask::FixedPoint
{

struct Numbers : Record
{
    Fix Wide;
    SingleFix Narrow;
    RECORD_TYPE
};
RECORD(Numbers, Record, FIELD(Wide), FIELD(Narrow))

TEST(ConfigSerializer, WritesRawNumbersAndReadsThemBack)
{
    Numbers numbers;
    numbers.Wide = Fix::Ratio(3, 2);
    numbers.Narrow = -SingleFix::Ratio(3, 2);

    // These are the bits: 1.5 is 6442450944 / 2^32, and -1.5 is -98304 / 2^16.
    const std::string text = ConfigSerializer::SerializeConfig(numbers);
    EXPECT_EQ(text, "{\n  \"Wide\": 6442450944,\n  \"Narrow\": -98304\n}");
    EXPECT_TRUE(AreEqual(ConfigSerializer::DeserializeConfig<Numbers>(text).Get(), &numbers));
    EXPECT_THROW(ConfigSerializer::DeserializeConfig<Numbers>(R"({"Wide": 1.5})"), FormatException)
        << "Only whole numbers are bits.";
}

TEST(FixTextTest, OnlyToStringUsesThePlayersDecimalPoint)
{
    const Culture before = Culture::Current();
    Culture::SetCurrent({.decimalPoint = ","});
    EXPECT_EQ(Fix::Ratio(3, 2).ToString(), "1,5");
    EXPECT_EQ(Format("{0}", Fix::Ratio(3, 2)), "1.5");
    Culture::SetCurrent(before);
}

}
