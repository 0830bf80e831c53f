#pragma once

#include "Tovrask.Nimbrel/Plugin.h"

namespace Tovrask::Nimbrel
{

// The configuration document that the backend sends.
class GridPlugin : public Plugin
{
public:
    GridPlugin() { OnMessage("_OnFreshGridDataDownload", OnFreshDataDownload); }

    Event<std::string> OnFreshDataDownload; // the new document

    std::string LoadGridData() const { return Call<std::string>("loadGridData"); } // the current document, or empty
};

}
