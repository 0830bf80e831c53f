#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{

struct TournamentModifierData : Record
{
    std::string Id;
    RECORD_TYPE

    virtual std::string ToString() const = 0; // For logs.
};

// Adds a battle modifier to the champions of a class or origin.
struct AddBattleModifierData : TournamentModifierData
{
    std::string TargetClassOrigin;
    int Amount = 0;
    RECORD_TYPE

    std::string ToString() const override;
};

struct ArmySizeLimitOverrideData : TournamentModifierData
{
    int NumberOfChampions = 0;
    RECORD_TYPE

    std::string ToString() const override;
};

struct ClassOriginLimitData : TournamentModifierData
{
    std::string ClassOriginId;
    int AllowedChampions = 0;
    RECORD_TYPE

    std::string ToString() const override;
};

struct ClassOriginNotAllowedData : TournamentModifierData
{
    std::string ClassOriginId;
    RECORD_TYPE

    std::string ToString() const override;
};

}
