#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Logic/Battles/DetailedDamageStateModel.h"
#include "Tovrask.Bravadon.Views/Battles/DetailedDamageStateUiView.h"

#include <set>

namespace Tovrask::Bravadon::Controllers
{

// Shows what each champion and hero did in the last battle.
class DetailedDamageStateController : public StateController<Views::DetailedDamageStateUiView>
{
public:
    DetailedDamageStateController(bool isPreviousBattle, Controllers::Context& context);

    Event<> OnClose; // raised by the close button

    const Logic::DetailedDamageStateModel& Model() const { return model; }

protected:
    void OnCreate() override;

private:
    void ShowRoundStats();
    void FillTeam(Views::BattleStatsTeamUiView& view, const Logic::TeamBattleStats& team, Data::DetailedDamageTab tab);
    void SwitchToTab(Data::DetailedDamageTab tab);
    void ShowTab(Data::DetailedDamageTab tab);

    const bool isPreviousBattle; // If true, the summary is open from the start.
    Logic::DetailedDamageStateModel model;
    std::set<Data::DetailedDamageTab> filledTabs; // Tabs are filled when they are first shown, because this is slow.
};

}
