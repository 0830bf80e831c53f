#pragma once

namespace Tovrask::Native::BuildConfig
{

inline bool IsDevelopment = false; // Set before the game starts if a developer runs it.
constexpr bool IsProduction = false;

}
