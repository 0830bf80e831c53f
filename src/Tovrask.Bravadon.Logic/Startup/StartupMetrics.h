#pragma once

#include "Base/Time.h"

namespace Tovrask::Bravadon::Logic
{

// Values for the first screen's analytics events. These values are measured outside of this screen.

struct LocalizationLoadMetricsData
{
    TimeSpan TotalLoadTime;
    TimeSpan FontAtlasGenerationTime; // always zero, because letters are drawn when they are needed
    TimeSpan SelectedLanguageTranslationsLoadTime;
};

// The number of templates that have been compiled in advance so far, and the time that this has taken.
struct ShaderWarmingMetricsData
{
    int ShaderVariantsWarmingCount = 0;
    TimeSpan WarmingTime;
};

}
