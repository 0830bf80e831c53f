#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{

struct TournamentModifierConfig : Record
{
    std::string Id;
    std::string TargetOrigin; // Of older data.
    int Amount = 0;
    std::string ClassOriginId;
    int AllowedChampions = 0;
    RECORD_TYPE

    // What rests after an event has used it.
    std::string CooldownId() const { return Id + ClassOriginId + TargetOrigin; }
};

}
