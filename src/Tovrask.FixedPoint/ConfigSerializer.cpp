#include "Tovrask.FixedPoint/ConfigSerializer.h"

#include "Base/JsonText.h"
#include "Tovrask.FixedPoint/Fix.h"

namespace Tovrask::FixedPoint
{

namespace
{

template<class Number>
RawConverter ConverterOf()
{
    return {Details::TypeOf<Number>::value,
        [](const void* number) -> int64_t { return static_cast<const Number*>(number)->Raw; }};
}

}

std::string ConfigSerializer::SerializeConfig(const Record& configData)
{
    return IndentJson(WriteRawJson(configData, std::array{ConverterOf<Fix>(), ConverterOf<SingleFix>()}));
}

}
