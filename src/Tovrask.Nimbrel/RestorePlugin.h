#pragma once

#include "Tovrask.Nimbrel/Plugin.h"

namespace Tovrask::Nimbrel
{

// Knows the id under which the player's progress is found again after a new installation.
class RestorePlugin : public Plugin
{
public:
    std::string RestoreId() const { return Call<std::string>("getRestoreId"); } // Empty for none.
};

}
