#include "Base/Guid.h"

#include "Base/Format.h"
#include "Base/Random.h"

namespace Base
{

std::string NewGuid()
{
    const auto fourDigits = [] { return Random::Range(0, 0x10000); };
    // The first digits of the third and the fourth group mark the GUID as random: 4 is its version, 8 its variant.
    const auto fourDigitsFrom = [](int32_t lowest) { return Random::Range(lowest, lowest + 0x1000); };
    return Format("{0:x4}{1:x4}-{2:x4}-{3:x4}-{4:x4}-{5:x4}{6:x4}{7:x4}", fourDigits(), fourDigits(), fourDigits(),
        fourDigitsFrom(0x4000), fourDigitsFrom(0x8000), fourDigits(), fourDigits(), fourDigits());
}

}
