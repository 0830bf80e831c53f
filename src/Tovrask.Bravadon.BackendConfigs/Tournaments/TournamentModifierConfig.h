#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{

struct TournamentModifierConfig : Record
{
    std::string Id;
    std::string TargetOrigin; // only in older data
    int Amount = 0;
    std::string ClassOriginId;
    int AllowedChampions = 0;
    RECORD_TYPE

    // After an event has used a modifier, the next few events of the same kind draw no modifier with this CooldownId.
    std::string CooldownId() const { return Id + ClassOriginId + TargetOrigin; }
};

}
