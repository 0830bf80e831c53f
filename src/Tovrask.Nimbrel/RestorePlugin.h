#pragma once

#include "Tovrask.Nimbrel/Plugin.h"

namespace Tovrask::Nimbrel
{

// Returns the id with which the player's progress can be restored after a new installation.
class RestorePlugin : public Plugin
{
public:
    std::string RestoreId() const { return Call<std::string>("getRestoreId"); } // empty if there is no such id
};

}
