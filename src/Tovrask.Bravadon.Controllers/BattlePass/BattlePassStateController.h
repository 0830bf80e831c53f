#pragma once

#include "Tovrask.Bravadon.Controllers/BattlePass/BattlePassRewardControllers.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassStateModel.h"
#include "Tovrask.Bravadon.Views/BattlePass/BattlePassStateUiView.h"

namespace Tovrask::Bravadon::Controllers
{

class BattlePassStateController : public StateController<Views::BattlePassStateUiView>
{
public:
    BattlePassStateController(Controllers::Context& context, Data::BattlePassEnterState enterState);

    const Data::BattlePassEnterState EnterState;
    Event<> OnNextTierBought;
    Event<Data::ClaimRewardData> OnRewardClaimed;

    const Logic::BattlePassStateModel& Model() const { return model.value(); }
    std::optional<Data::NavigationalSettings> NavigationalSettings() override { return {{.HideNavigationBar = true}}; }
    std::optional<Data::CurrencyStatusSettings> CurrencyStatusSettings() override;

protected:
    void OnCreate() override;
    void OnBringToFront() override;
    void OnBackButtonPressed() override;

private:
    void Refresh(bool playsUnlockAnimation = false);
    std::optional<Data::BattlePassCellData> GetCellData(int milestone, bool isPremium);

    void TryClaimReward(int milestone, bool isPremium);
    void ReportClaim(const Data::ClaimRewardData& claim, const Presents& presents);
    void ExplainRefusal(const Data::ClaimRewardData& claim);
    void PresentRewards(const Presents& presents);
    void PlayClaim(const Data::ClaimRewardData& claim, const Data::CurrencyData& goods);
    void PlayUnlockOfOtherReward(const Data::ClaimRewardData& claim);

    BattlePassUnlockTierPopupStateArgs GetNextTierOffer();
    void TryBuyNextTier();
    void OpenPremiumPopup();
    void PlayPremiumUnlock();
    void PushUnclaimedRewardsPopup();

    std::optional<Logic::BattlePassStateModel> model;
    std::optional<BattlePassCatchUpBannerController> catchUpBanner;
};

}
