#pragma once

namespace Tovrask::Native::BuildConfig
{

inline bool IsDevelopment = false; // A developer's run sets it before the game starts.
constexpr bool IsProduction = false;

}
