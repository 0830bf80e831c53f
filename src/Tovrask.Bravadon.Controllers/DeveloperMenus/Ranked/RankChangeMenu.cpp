#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenu.h"
#include "Tovrask.Bravadon.Controllers/RankedMode/RankedScreens.h"
#include "Tovrask.Bravadon.Data/RankedMode/RankedModeData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankChanges.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankConfigurationHelper.h"

namespace Tovrask::Bravadon::Controllers
{

using enum Data::RankChangeType;

// Adds or removes trophies. The change is shown at once, or later on the home screen.
class RankChangeMenu : public DeveloperMenu
{
public:
    using DeveloperMenu::DeveloperMenu;

    DebugRows Rows() override
    {
        constexpr int MostTrophies = 1000;

        return {
            Slider("TrophiesChangeAmount", trophiesChangeAmount, -MostTrophies, MostTrophies,
                [this](int trophies) { trophiesChangeAmount = trophies; }),
            Button("PushDecayRankChange", [this] { PushRankChange(Decay); }),
            Button("PushTournamentEndRankChange", [this] { PushRankChange(Tournament); }),
            Button("EnqueueDecayRankChange", [this] { EnqueueRankChange(Decay); }),
            Button("EnqueueTournamentEndRankChange", [this] { EnqueueRankChange(Tournament); }),
        };
    }

private:
    void EnqueueRankChange(Data::RankChangeType type) const
    {
        Require(!Player().RankedMode->CurrentRankedSeasonId.empty(), "The player is in no ranked season.");

        const auto& config = Application().Configurations.InitializationConfig;
        const Ref<Data::RankData> rank = Clone(Player().ClassicRank());
        rank->Trophies += trophiesChangeAmount;
        if (config) // The backend defines which rank belongs to these trophies.
            rank->RankId =
                Logic::RankConfigurationHelper::TryGetRankIdFromTrophies(config->RankConfigurations, rank->Trophies)
                    .value_or(rank->RankId);
        Logic::ProcessRankChange(Player(), *rank, type, Catalogs());
    }

    void PushRankChange(Data::RankChangeType type) const
    {
        EnqueueRankChange(type);
        const Ref<Data::RankChangeData>& newChange = Player().RankedMode->RankChangeQueue.back();
        PushStateAbove(NewRankChangeState(Context(), {.RankChangeData = newChange}));
    }

    int trophiesChangeAmount = 0;
};

DEVELOPER_MENU(RankChangeMenu)

}
