#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenu.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenuStateController.h"
#include "Tovrask.Bravadon.Controllers/Matchmaking/MatchmakingScreens.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentConfig.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Controllers
{

// Opens matchmaking with the hint that the developer has chosen.
class HintsMenu : public StateDeveloperMenu<DeveloperMenuStateController>
{
public:
    using StateDeveloperMenu::StateDeveloperMenu;

    void OnSubmenuOpen() override { currentHintIndex = 1; }

    DebugRows Rows() override
    {
        return {
            Button("CycleHint", [this] { CycleHint(); }),
            Button("PresentMatchmaking", [this] { PresentMatchmaking(); }),
            Text("CurrentHintKey", HintKey(currentHintIndex)),
        };
    }

private:
    static std::string HintKey(int number) { return "power_meter.hint" + std::to_string(number); }

    void CycleHint()
    {
        const bool isLast = !Localizer::Instance().HasText(HintKey(currentHintIndex + 1));
        currentHintIndex = isLast ? 1 : currentHintIndex + 1;
    }

    void PresentMatchmaking() const
    {
        auto parameters = New<Data::TournamentParametersData>(Player().SelectedTournamentTypeId,
            Application().Tournament.ConfigurationProvider.GetCurrentConfig()->GetDefaultArenaId());
        PresentState(NewMatchmakingState(Context(), std::move(parameters), HintKey(currentHintIndex)));
    }

    int currentHintIndex = 1;
};

DEVELOPER_MENU(HintsMenu)

}
