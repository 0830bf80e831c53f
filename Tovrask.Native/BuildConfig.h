#pragma once

namespace Tovrask::Native::BuildConfig
{

constexpr bool IsDevelopment = false;
constexpr bool IsProduction = false;
constexpr bool IsRelease = true;

}
