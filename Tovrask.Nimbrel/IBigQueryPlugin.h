#pragma once

#include <string>

namespace Tovrask::Nimbrel
{

// Uploads analytics events.
class IBigQueryPlugin
{
public:
    virtual ~IBigQueryPlugin() = default;

    virtual void AddEvent(const std::string& data) = 0; // JSON, sent as it is
};

}
