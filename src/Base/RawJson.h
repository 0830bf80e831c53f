#pragma once

#include "Base/Record.h"

// JSON in which a fixed-point number stands bit by bit, as the whole number that it is made of.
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
