#include "Tovrask.Bravadon.Controllers/DeveloperMenus/Battles/BoardModifiers.h"

#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentModifiersModel.h"

namespace Tovrask::Bravadon::Controllers
{

using namespace Data;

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
    board.RefreshTournamentModifiers(/*initialVisibility=*/true);
}

}
