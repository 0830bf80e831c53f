#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{

struct GameModeValues : Record
{
    std::string GameModeId;
    std::string UnlockableId;
    bool IsRotational = false;
    RECORD_TYPE
};

struct GameModesArray : Record
{
    List<Ref<BackendConfigs::GameModeValues>> GameModeValues;
    RECORD_TYPE
};

}
