#include "Base/Guid.h"

#include "Base/Format.h"
#include "Base/Random.h"

namespace Base
{

std::string NewGuid()
{
    const auto digits = [](int32_t from) { return Random::Range(from, from + 0x1000); };
    const auto any = [] { return Random::Range(0, 0x10000); };
    return Format("{0:x4}{1:x4}-{2:x4}-{3:x4}-{4:x4}-{5:x4}{6:x4}{7:x4}", any(), any(), any(), digits(0x4000),
        digits(0x8000), any(), any(), any());
}

}
