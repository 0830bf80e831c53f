#pragma once

#include "Base/Time.h"

namespace Tovrask::Bravadon::Logic
{

// Values that are measured outside of the first screen, for its analytics events.

struct LocalizationLoadMetricsData
{
    TimeSpan TotalLoadTime;
    TimeSpan FontAtlasGenerationTime; // always zero, because letters are drawn when they are needed
    TimeSpan SelectedLanguageTranslationsLoadTime;
};

// The number of templates that are compiled in advance, and the time that this has taken so far.
struct ShaderWarmingMetricsData
{
    int ShaderVariantsWarmingCount = 0;
    TimeSpan WarmingTime;
};

}
