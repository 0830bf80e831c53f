#include "Tovrask.Bravadon.Controllers/Battles/BattleNumberController.h"

#include "Tovrask.Bravadon.Logic/Tournaments/TournamentConfig.h"
#include "Tovrask.Bravadon.Views/Battles/BattleNumberUiView.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Controllers
{

std::string BattleNumberController::GetBattleNumberText(int battleNumber, const Logic::TournamentConfig& config)
{
    const Localizer& localizer = Localizer::Instance();
    return config.IsSingleBattle() ? localizer.GetText("bottom_button.battle")
                                   : localizer.GetText("tournament_round_number", battleNumber);
}

void BattleNumberController::SetBattleNumber(int battleNumber, const Logic::TournamentConfig& config)
{
    view.SetBattleNumber(GetBattleNumberText(battleNumber, config));
}

}
