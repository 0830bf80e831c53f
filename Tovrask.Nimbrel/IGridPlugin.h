#pragma once

#include "Base/Event.h"

#include <string>

namespace Tovrask::Nimbrel
{

// The configuration document that the backend sends.
class IGridPlugin
{
public:
    virtual ~IGridPlugin() = default;

    Event<std::string> OnFreshDataDownload; // the new document

    virtual std::string LoadGridData() = 0; // the one that is there now; empty for none
};

}
