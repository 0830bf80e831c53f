#include "Tovrask.Bravadon.Data/Tournaments/TournamentModifierData.h"

#include "Base/Format.h"

namespace Tovrask::Bravadon::Data
{

RECORD(AddBattleModifierData, TournamentModifierData,
    FIELD(TargetClassOrigin),
    FIELD(Amount))

RECORD(ArmySizeLimitOverrideData, TournamentModifierData,
    FIELD(NumberOfChampions))

RECORD(ClassOriginLimitData, TournamentModifierData,
    FIELD(ClassOriginId),
    FIELD(AllowedChampions))

RECORD(ClassOriginNotAllowedData, TournamentModifierData,
    FIELD(ClassOriginId))

using TournamentModifiers =
    Classes<AddBattleModifierData, ArmySizeLimitOverrideData, ClassOriginLimitData, ClassOriginNotAllowedData>;
RECORD_FAMILY(TournamentModifierData, Record, TournamentModifiers,
    FIELD(Id))

std::string AddBattleModifierData::ToString() const
{
    return Format("Id: {0}, classOrigin: {1}, amount: {2}", Id, TargetClassOrigin, Amount);
}

std::string ArmySizeLimitOverrideData::ToString() const
{
    return Format("Id: {0}, amount: {1}", Id, NumberOfChampions);
}

std::string ClassOriginLimitData::ToString() const
{
    return Format("Id: {0}, classOrigin: {1}, amount: {2}", Id, ClassOriginId, AllowedChampions);
}

std::string ClassOriginNotAllowedData::ToString() const
{
    return Format("Id: {0}, classOrigin: {1}", Id, ClassOriginId);
}

std::vector<ClassOriginLimit> GetClassOriginLimits(const List<Ref<TournamentModifierData>>& modifiers)
{
    std::vector<ClassOriginLimit> limits;
    for (const auto& modifier : modifiers)
    {
        if (const auto* limited = dynamic_cast<const ClassOriginLimitData*>(modifier.Get()))
            limits.push_back({.ClassOriginId = limited->ClassOriginId, .AllowedChampions = limited->AllowedChampions});
        else if (const auto* forbidden = dynamic_cast<const ClassOriginNotAllowedData*>(modifier.Get()))
            limits.push_back({.ClassOriginId = forbidden->ClassOriginId, .AllowedChampions = 0});
    }
    return limits;
}

}
