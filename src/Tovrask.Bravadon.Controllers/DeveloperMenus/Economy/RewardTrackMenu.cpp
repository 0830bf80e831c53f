#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenu.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/Economy/Balances.h"
#include "Tovrask.Bravadon.Controllers/RewardTrack/RewardTrackScreens.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/DeveloperMenus/MenuContent.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"

namespace Tovrask::Bravadon::Controllers
{

namespace MenuContent = Logic::MenuContent;

// Shows the day's reward track, as after a tournament.
class RewardTrackMenu : public DeveloperMenu
{
public:
    using DeveloperMenu::DeveloperMenu;

    DebugRows Rows() override
    {
        constexpr int Maximum = 100;

        const auto& points = Need(Catalogs().CurrenciesCatalog->GetEntry(MenuContent::RewardTrackPoints));
        return {
            Toggle("GenerateRewardTrackOnEnter", generateRewardTrackOnEnter),
            Button("PresentRewardTrack", [this] { PresentRewardTrack(); }),
            Slider("RewardAmount", rewardAmount, 0, Maximum, [this](int amount) { rewardAmount = amount; }),
            Slider("CurrentTotalPoints", Logic::GetCurrencyBalance(Player(), points.id), 0, Maximum,
                [this, &points](int balance) { SetBalance(Context().User, points, balance); }),
        };
    }

private:
    // Starts a new tournament, because the screen finishes the current one. A tournament in progress is only paused.
    void PresentRewardTrack() const
    {
        Application().Tournament.Handler.CreateAndSetTournament(
            /*opponents=*/{}, New<Data::TournamentParametersData>(MenuContent::Tournament, MenuContent::Arena));
        PresentState(NewRewardTrackState(
            Context(), {.RewardAmount = rewardAmount, .GenerateRewardTrackOnEnter = generateRewardTrackOnEnter}));
    }

    static inline bool generateRewardTrackOnEnter = false;
    int rewardAmount = 0;
};

DEVELOPER_MENU(RewardTrackMenu)

}
