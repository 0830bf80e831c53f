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

    const std::string text = ConfigSerializer::SerializeConfig(numbers);
    EXPECT_EQ(text, "{\n  \"Wide\": 6442450944,\n  \"Narrow\": -98304\n}");
    EXPECT_TRUE(AreEqual(ConfigSerializer::DeserializeConfig<Numbers>(text).Get(), &numbers));
    EXPECT_THROW(ConfigSerializer::DeserializeConfig<Numbers>(R"({"Wide": 1.5})"), FormatException);
}

TEST(FixText, HasThePlayersDecimalPointButNotInDocuments)
{
    const Culture before = Culture::Current();
    Culture::SetCurrent({.decimalPoint = ","});
    EXPECT_EQ(Fix::Ratio(3, 2).ToString(), "1,5");
    EXPECT_EQ(Format("{0}", Fix::Ratio(3, 2)), "1.5");
    Culture::SetCurrent(before);
}

}
