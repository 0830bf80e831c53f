#include "Host/Curve.h"

#include "Base/Errors.h"

#include <gtest/gtest.h>

namespace Host
{

TEST(Curve, ReadsAndWritesItsPointsAsText)
{
    const Curve arch = Curve::FromText("0 0, 0.5 1,1 -0.5");
    EXPECT_EQ(arch.At(0.5f), 1);
    EXPECT_EQ(arch.At(1), -0.5f);
    EXPECT_EQ(Curve::FromText(arch.ToText()), arch);
    for (const char* wrong : {"", "1", "0 0,", "0 0 1 1", "0 x", "0 0; 1 1"})
        EXPECT_THROW(Curve::FromText(wrong), Base::FormatException) << wrong;
}

}
