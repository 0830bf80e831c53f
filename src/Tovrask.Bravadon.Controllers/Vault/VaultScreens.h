#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/State.h"

namespace Tovrask::Bravadon::Controllers
{

struct VaultStateArgs
{
    std::string SourceStateId; // where the player came from
};

State NewVaultState(Context& context, VaultStateArgs args = {});

}
