#pragma once

#include "Base/Time.h"

namespace Tovrask::Bravadon::Logic
{

// What is measured outside of the first screen, for its analytics.

struct LocalizationLoadMetricsData
{
    TimeSpan TotalLoadTime;
    TimeSpan FontAtlasGenerationTime; // Zero: letters are drawn when they are needed.
    TimeSpan SelectedLanguageTranslationsLoadTime;
};

// The templates that are compiled ahead, and the time so far.
struct ShaderWarmingMetricsData
{
    int ShaderVariantsWarmingCount = 0;
    TimeSpan WarmingTime;
};

}
