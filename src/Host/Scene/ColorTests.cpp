#include "Host/Scene/Color.h"

#include "Base/Errors.h"

#include <gtest/gtest.h>

namespace Host
{

TEST(Color, IsReadAndWrittenAsHexadecimalDigits)
{
    EXPECT_EQ(Color::FromText("#ff0000"), (Color{1, 0, 0, 1}));
    EXPECT_EQ(Color::FromText("#12AB34CD").ToText(), "#12AB34CD");
    EXPECT_EQ((Color{2, -1, 0.5f, 0}).ToRgbText(), "FF0080") << "Components are limited to the range from 0 to 1.";

    for (const char* text : {"", "#", "ff0000", "#ff000", "#ff0000f", "#gg0000", "#-f0000", "#ff0000ff0"})
        EXPECT_THROW(Color::FromText(text), Base::FormatException) << text;
}

}
