/*
 * Declares the changes that a tournament can make to its rules. The tournament's parameters keep
 * them in one list of references to the common base, so different kinds can be mixed and each has
 * an Id.
 */
#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Storage
{

struct TournamentModifierDocument : Record
{
    std::string Id;
    RECORD_TYPE
};

struct AddBattleModifierDocument : TournamentModifierDocument
{
    std::string TargetClassOrigin;
    int Amount = 0;
    RECORD_TYPE
};

struct ArmySizeLimitOverrideDocument : TournamentModifierDocument
{
    int NumberOfChampions = 0;
    RECORD_TYPE
};

struct ClassOriginLimitDocument : TournamentModifierDocument
{
    std::string ClassOriginId;
    int AllowedChampions = 0;
    RECORD_TYPE
};

struct ClassOriginNotAllowedDocument : TournamentModifierDocument
{
    std::string ClassOriginId;
    RECORD_TYPE
};

}
