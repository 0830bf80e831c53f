#include "Tovrask.FixedPoint/ConfigSerializer.h"

#include <rapidjson/prettywriter.h>
#include <rapidjson/reader.h>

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

// Passes numbers on digit by digit.
struct IndentingWriter : rapidjson::PrettyWriter<rapidjson::StringBuffer>
{
    using PrettyWriter::PrettyWriter;

    bool RawNumber(const char* digits, rapidjson::SizeType size, bool)
    {
        return RawValue(digits, size, rapidjson::kNumberType);
    }
};
}

std::string ConfigSerializer::SerializeConfig(const Record& configData)
{
    const std::string compact = WriteRawJson(configData, std::array{ConverterOf<Fix>(), ConverterOf<SingleFix>()});
    rapidjson::StringStream input(compact.c_str());
    rapidjson::StringBuffer indented;
    IndentingWriter writer(indented);
    writer.SetIndent(' ', 2);
    rapidjson::Reader().Parse<rapidjson::kParseNumbersAsStringsFlag>(input, writer);
    return indented.GetString();
}
}
