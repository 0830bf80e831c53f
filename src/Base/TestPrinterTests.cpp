#include "Base/TestPrinter.h"

#include <gtest/gtest.h>

using namespace Base;

// This would fail if a new version of GoogleTest no longer used the class UniversalPrinter.
TEST(TestPrinter, ShowsValuesAsText)
{
    EXPECT_EQ(testing::PrintToString(DateTime(2024, 1, 2, DateTimeKind::Utc)), "2024-01-02T00:00:00Z");
    EXPECT_EQ(testing::PrintToString(DayOfWeek::Monday), "Monday");
    EXPECT_EQ(testing::PrintToString(DateTimeKind::Local), "Local") << "This enumeration has no table.";
    EXPECT_EQ(testing::PrintToString(static_cast<DateTimeKind>(7)), "7");
}
