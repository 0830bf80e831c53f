#pragma once

namespace Tovrask::Native::BuildConfig
{

inline bool IsDevelopment = false; // true if a developer runs the game; set before the game starts
constexpr bool IsProduction = false;

}
