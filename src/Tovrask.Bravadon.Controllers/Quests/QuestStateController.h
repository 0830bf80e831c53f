#pragma once

#include "Tovrask.Bravadon.Controllers/BattlePass/BattlePassCatchUpControllers.h"
#include "Tovrask.Bravadon.Controllers/Navigation/ITabNavigation.h"
#include "Tovrask.Bravadon.Logic/Quests/QuestStateModel.h"
#include "Tovrask.Bravadon.Views/Quests/QuestStateUiView.h"

namespace Tovrask::Bravadon::Controllers
{

class QuestStateController : public StateController<Views::QuestStateUiView>, public ITabNavigation
{
public:
    QuestStateController(Controllers::Context& context, Logic::QuestsState list);

    const Logic::QuestsState QuestsStateToOpen;
    Logic::QuestStateModel Model;

    TabFamily GetNavigationType() const override { return TabFamily::Quests; }
    std::string CustomNavigationId() const override;
    std::optional<Data::NavigationalSettings> NavigationalSettings() override;
    std::optional<Data::CurrencyStatusSettings> CurrencyStatusSettings() override { return Data::UsualCurrencyBar(); }

protected:
    void OnCreate() override;
    void OnBringToFront() override;
    void OnIdle() override;

private:
    Entries MakeSchedule();
    void ShowQuests();
    Views::QuestCellViewData GetViewData(const Ref<Data::GameTaskData>& quest);
    AssetReference GetIcon(const Data::GameTaskData& quest);
    void RefreshBattlePass();
    void RefreshQuests();
    void UpdateAfterReset();
    void OfferLeftoverRewards();
    void HandleQuestClaimed(int index);
    void HandleInfoButtonClicked(int index);

    std::optional<BattlePassCatchUpBannerController> catchUpBanner;
    std::optional<DateTime> shownResetTime;
    bool wereLeftoversOffered = false;
};

class QuestRewardsClaimStateController : public StateController<Views::QuestRewardsClaimStateUiView>
{
public:
    // When the player has collected the rewards and the screen has closed, onRewardsCollected is called with the number
    // of battle points.
    QuestRewardsClaimStateController(Controllers::Context& context, std::function<void(int)> onRewardsCollected);

    Logic::QuestRewardsClaimStateModel Model;

protected:
    void OnCreate() override;

private:
    void HandleClaimButtonClicked();

    const std::function<void(int)> onRewardsCollected;
};

}
