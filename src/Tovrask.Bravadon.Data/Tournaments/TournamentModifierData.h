#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{

struct TournamentModifierData : Record
{
    std::string Id;
    RECORD_TYPE

    TournamentModifierData() = default;
    explicit TournamentModifierData(std::string id) : Id(std::move(id)) {}

    virtual std::string ToString() const = 0; // For analytics events.
};

// Adds a battle modifier to the champions of a class or origin.
struct AddBattleModifierData : TournamentModifierData
{
    std::string TargetClassOrigin;
    int Amount = 0;
    RECORD_TYPE

    AddBattleModifierData() = default;
    AddBattleModifierData(std::string id, std::string targetClassOrigin, int amount)
        : TournamentModifierData(std::move(id)), TargetClassOrigin(std::move(targetClassOrigin)), Amount(amount)
    {
    }

    std::string ToString() const override;
};

struct ArmySizeLimitOverrideData : TournamentModifierData
{
    int NumberOfChampions = 0;
    RECORD_TYPE

    ArmySizeLimitOverrideData() = default;
    explicit ArmySizeLimitOverrideData(int numberOfChampions, std::string id = "ArmySizeOverride")
        : TournamentModifierData(std::move(id)), NumberOfChampions(numberOfChampions)
    {
    }

    std::string ToString() const override;
};

struct ClassOriginLimitData : TournamentModifierData
{
    std::string ClassOriginId;
    int AllowedChampions = 0;
    RECORD_TYPE

    ClassOriginLimitData() = default;
    ClassOriginLimitData(std::string id, std::string classOriginId, int allowedChampions)
        : TournamentModifierData(std::move(id)),
          ClassOriginId(std::move(classOriginId)),
          AllowedChampions(allowedChampions)
    {
    }

    std::string ToString() const override;
};

struct ClassOriginNotAllowedData : TournamentModifierData
{
    std::string ClassOriginId;
    RECORD_TYPE

    ClassOriginNotAllowedData() = default;
    ClassOriginNotAllowedData(std::string id, std::string classOriginId)
        : TournamentModifierData(std::move(id)), ClassOriginId(std::move(classOriginId))
    {
    }

    std::string ToString() const override;
};

// How many champions of a class or origin may fight.
struct ClassOriginLimit
{
    std::string ClassOriginId;
    int AllowedChampions = 0;
};
std::vector<ClassOriginLimit> GetClassOriginLimits(const List<Ref<TournamentModifierData>>& modifiers);

}
