#pragma once

#include "Tovrask.Bravadon.Controllers/BattlePass/BattlePassPurchaseControllers.h"
#include "Tovrask.Bravadon.Controllers/Rewards/RewardSequence.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"

namespace Tovrask::Bravadon::Controllers
{

class RewardPictures;

// Cards of champions and heroes are face down until they are claimed.
Data::RewardIconViewData DescribeBattlePassReward(
    const Data::BattlePassRewardData& reward, const RewardPictures& pictures, bool isPremium = false);

struct BattlePassChestPopupStateArgs
{
    const Config::ChestCatalogEntry* ChestCatalogEntry = nullptr;
    std::string InfoText;
    int ClickedTier = 0;
    bool IsPremiumReward = false;
    BattlePassUnlockTierPopupStateArgs NextTier;
    std::function<void()> BuyPremium;
};

// Shows the contents of a chest that the player cannot claim yet, and what would unlock it.
class BattlePassChestPopupStateController : public StateController<Views::BattlePassChestPopupStateUiView>
{
public:
    BattlePassChestPopupStateController(Controllers::Context& context, BattlePassChestPopupStateArgs args);

protected:
    void OnCreate() override;

private:
    void SetupUnlockButton();

    const BattlePassChestPopupStateArgs args;
};

struct BattlePassUnclaimedRewardsPopupStateArgs
{
    std::vector<Ref<Data::BattlePassRewardData>> UnclaimedRewards;
    std::optional<Presents> ExpiredPresents; // the rewards of an expired pass, which are already granted
    std::function<void()> RefreshCellsData;  // called after the rewards were shown; null for an expired pass
};

// Shows all unclaimed rewards at once: after the premium pass was bought, and when a season is over.
class BattlePassUnclaimedRewardsPopupStateController
    : public StateController<Views::BattlePassUnclaimedRewardsPopupStateUiView>
{
public:
    BattlePassUnclaimedRewardsPopupStateController(
        Controllers::Context& context, BattlePassUnclaimedRewardsPopupStateArgs args);

    const BattlePassUnclaimedRewardsPopupStateArgs Args;

protected:
    void OnCreate() override;
    void OnBackButtonPressed() override;

private:
    void HandleClaimRewards();
};

}
