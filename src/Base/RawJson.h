#pragma once

#include "Base/Record.h"

// JSON in which a fixed-point number is written as the whole number that stores its bits.
namespace Base
{

struct RawConverter
{
    const ValueType& type;
    int64_t (*getRaw)(const void* number);
};

std::string WriteRawJson(const Record& record, std::span<const RawConverter> converters);
void ReadRawJsonInto(Record& record, std::string_view text);

}
