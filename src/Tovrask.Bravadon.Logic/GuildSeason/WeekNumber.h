#pragma once

namespace Tovrask::Bravadon::Logic
{

// Week indices start at 0, but players see week numbers, which start at 1.
constexpr int WeekNumber(int weekIndex) { return weekIndex + 1; }

}
