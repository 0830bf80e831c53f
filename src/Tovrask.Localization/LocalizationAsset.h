#pragma once

#include "Base/Record.h"

namespace Tovrask::Localization
{

// One asset holds all keys; each language has another one, where the text at the same position translates the key.
struct LocalizationAsset : Record
{
    std::vector<std::string> _values;
    RECORD_TYPE

    const std::vector<std::string>& Values() const { return _values; }
};

}
