#pragma once

#include "Tovrask.Nimbrel/Plugin.h"

namespace Tovrask::Nimbrel
{

// Uploads analytics events.
class BigQueryPlugin : public Plugin
{
public:
    void AddEvent(std::string_view json) { Call("addBqEvent", std::vector<uint8_t>(json.begin(), json.end())); }
};

}
