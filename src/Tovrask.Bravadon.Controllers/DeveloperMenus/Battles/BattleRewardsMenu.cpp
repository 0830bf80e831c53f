#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenu.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentStateController.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentStateModel.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

class BattleRewardsMenu : public StateDeveloperMenu<TournamentStateController>
{
public:
    using StateDeveloperMenu::StateDeveloperMenu;

    DebugRows Rows() override
    {
        return {
            Text("RewardInfo", "Get round reward gives award for PREVIOUS round!"),
            Button("GetReward",
                [this]
                {
                    StateController().Model().HasRewardsToGive = true; // The rewards appear when the board is visible.
                    ScreenMachine().PopToRoot();
                }),
            Slider("Set Round to: ", Player().IsInTournament() ? Player().CurrentTournament()->NumberOfCurrentRound : 1,
                2, 30, // Each reward is for the previous round, so there is none in round 1.
                [this](int round)
                {
                    if (Player().IsInTournament())
                        Player().CurrentTournament()->NumberOfCurrentRound = round;
                }),
        };
    }
};

DEVELOPER_MENU(BattleRewardsMenu)

}
