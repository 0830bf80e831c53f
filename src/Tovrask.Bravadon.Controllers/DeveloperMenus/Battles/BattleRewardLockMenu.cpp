#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenu.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentStateController.h"
#include "Tovrask.Bravadon.Data/Battles/BattleRewardData.h"

namespace Tovrask::Bravadon::Controllers
{

// Chooses the artifacts of the next battle reward.
class BattleRewardLockMenu : public StateDeveloperMenu<TournamentStateController>
{
public:
    using StateDeveloperMenu::StateDeveloperMenu;

    DebugRows Rows() override
    {
        using Data::LockedRewardData;
        constexpr auto Artifact = Data::BattleRewardType::Artifact;

        const auto isLocked = [](const Config::ArtifactsCatalogEntry& artifact)
        {
            return std::ranges::any_of(LockedRewardData::Rewards, [&](const LockedRewardData& reward)
                { return reward.RewardType == Artifact && reward.RewardId == artifact.id; });
        };
        return Join({Button("ClearAll", [] { LockedRewardData::Rewards.clear(); })},
            EntryToggles(Catalogs().ArtifactsCatalog->entries, isLocked,
                [](const Config::ArtifactsCatalogEntry& artifact)
                {
                    // An artifact that is tapped twice appears twice in the reward. "ClearAll" removes the artifacts.
                    LockedRewardData::Rewards.push_back(
                        {.RewardId = artifact.id, .RewardType = Artifact, .RewardCount = 1});
                }));
    }
};

DEVELOPER_MENU(BattleRewardLockMenu)

}
