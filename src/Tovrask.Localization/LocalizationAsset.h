#pragma once

#include "Base/Record.h"

namespace Tovrask::Localization
{

// One asset contains all keys. Each language has its own asset, in which the text for a key has the same position as
// the key.
struct LocalizationAsset : Record
{
    std::vector<std::string> _values;
    RECORD_TYPE

    const std::vector<std::string>& Values() const { return _values; }
};

}
