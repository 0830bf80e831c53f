#pragma once

namespace Tovrask::Bravadon::Logic
{

// Weeks count from 0, and for players from 1.
constexpr int WeekNumber(int weekIndex) { return weekIndex + 1; }

}
