#include "Tovrask.Bravadon.Controllers/DeveloperMenus/Battles/BoardModifiers.h"

#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/DeveloperMenus/MenuContent.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentModifiersModel.h"

namespace Tovrask::Bravadon::Controllers
{

namespace MenuContent = Logic::MenuContent;

using namespace Data;

Ref<TournamentModifierData> NewLimit(const std::string& id, const std::string& classOriginId, int allowedChampions)
{
    const auto limit = New<ClassOriginLimitData>();
    limit->Id = id;
    limit->ClassOriginId = classOriginId;
    limit->AllowedChampions = allowedChampions;
    return limit;
}

Ref<TournamentModifierData> NewBan(const std::string& id, const std::string& classOriginId)
{
    const auto ban = New<ClassOriginNotAllowedData>();
    ban->Id = id;
    ban->ClassOriginId = classOriginId;
    return ban;
}

Ref<TournamentModifierData> NewArmySize(int numberOfChampions)
{
    const auto size = New<ArmySizeLimitOverrideData>();
    size->Id = MenuContent::ArmySizeOverride;
    size->NumberOfChampions = numberOfChampions;
    return size;
}

Ref<TournamentModifierData> NewBoost(const std::string& id, const std::string& classOriginId, int amount)
{
    const auto boost = New<AddBattleModifierData>();
    boost->Id = id;
    boost->TargetClassOrigin = classOriginId;
    boost->Amount = amount;
    return boost;
}

Ref<TournamentModifierData> NewModifier(const Config::TournamentModifierCatalogEntry& entry,
    const std::string& classOriginId, const ModifierAmounts& amounts)
{
    if (dynamic_cast<const Config::ClassOriginLimitModifierConfig*>(entry.config))
        return NewLimit(entry.id, classOriginId, amounts.AllowedChampions);
    if (dynamic_cast<const Config::ClassOriginNotAllowedModifierConfig*>(entry.config))
        return NewBan(entry.id, classOriginId);
    if (dynamic_cast<const Config::ArmySizeLimitOverrideModifierConfig*>(entry.config))
        return NewArmySize(amounts.ArmySize);
    if (dynamic_cast<const Config::EnableBattleModifierConfig*>(entry.config))
        return NewBoost(entry.id, classOriginId, amounts.Boost);
    throw NotImplementedException("Tournament modifier generator for type " + entry.id + " is not implemented.");
}

std::string DescribeModifier(const TournamentModifierData& modifier)
{
    if (const auto* added = dynamic_cast<const AddBattleModifierData*>(&modifier))
        return Format("[Id: {0} Target Origin: {1} Amount: {2}] ", added->Id, added->TargetClassOrigin, added->Amount);
    if (const auto* limit = dynamic_cast<const ClassOriginLimitData*>(&modifier))
        return Format("[Id: {0} Target Origin: {1} Allowed Champions: {2}]", limit->Id, limit->ClassOriginId,
            limit->AllowedChampions);
    if (const auto* ban = dynamic_cast<const ClassOriginNotAllowedData*>(&modifier))
        return Format("[Id: {0} Target Origin: {1}]", ban->Id, ban->ClassOriginId);
    const auto& size = *As<const ArmySizeLimitOverrideData>(&modifier);
    return Format("[Id: {0} NumberOfChampions: {1}]", size.Id, size.NumberOfChampions);
}

List<Ref<TournamentModifierData>>& GetTournamentModifiers(const PlayerUserData& player)
{
    if (!player.IsInTournament())
        throw InvalidOperationException("The tournament is over.");
    return player.CurrentTournament()->Parameters->Modifiers;
}

void ReloadTournamentModifiers(TournamentStateController& board)
{
    Logic::TournamentStateModel& model = board.Model();
    model.TournamentModifiersModel->ReloadModifiers(model.TournamentConfig->GetTournamentModifiers());
    board.RefreshTournamentModifiers(true);
}

}
