#pragma once

#include "Base/RawJson.h"

// Configurations as indented JSON with raw numbers: 1.5 is 6442450944 as a Fix and 98304 as a SingleFix.
namespace Tovrask::FixedPoint::ConfigSerializer
{

std::string SerializeConfig(const Record& configData);

template<std::derived_from<Record> T>
Ref<T> DeserializeConfig(std::string_view jsonConfigData)
{
    const Ref<T> config = New<T>();
    ReadRawJsonInto(*config, jsonConfigData);
    return config;
}

}
