#pragma once

#include "Host.Qt/Scrolling/ScrollList.h"
#include "Tovrask.Bravadon.Views/BattlePass/BattlePassMilestoneUiView.h"
#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"

#include <QtQml/QQmlComponent>

namespace Tovrask::Bravadon::Views
{

// Shows the tiers one above the other, with the first at the bottom. A row above the last tier says that this tier
// repeats.
class BattlePassStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView, private Host::ScrollList::IDataSource
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& OnBuyBattlePassButtonClicked() { return buyBattlePassButton->OnClicked; }
    Event<>& OnShowBattlePassBoughtButtonClicked() { return showBattlePassBoughtButton->OnClicked; }
    Event<>& OnBuyNextTierButtonClicked() { return buyNextTierButton->OnClicked; }
    Event<>& OnBackButtonClicked() { return backButton->OnClicked; }
    Event<int, bool> OnClaimReward; // the milestone, and true for its premium reward

    Views::BattlePassCatchUpBannerUiView& BattlePassCatchUpBannerUiView() const
    {
        return *battlePassCatchUpBannerUiView;
    }
    CountdownTimerUiView& TopExpirationTimer() const { return *topExpirationTimer; }
    BattlePassCellUiView* FindCell(int milestone, bool isPremium) const; // null while the cell is out of view

    void UpdateUiView(const Data::BattlePassProgressViewData& progress);
    void SetNextTierButtonPrice(const std::string& price) { nextTierButtonPriceText->SetText(price); }
    void SetMilestoneData(std::vector<Data::BattlePassMilestoneCellData> data); // in ascending order of tiers
    void ScrollToMilestone(int milestone, double seconds, std::function<void()> onArrived = {});

    void PlayFlyingText(const std::string& text);
    void PlayPurchaseWobbleTimeline() { purchaseButtonWobbleTimeline->PlayFromStart(); }
    void PlayUnlockTierWobbleTimeline() { unlockTierButtonWobbleTimeline->PlayFromStart(); }
    void PlayWobbleProgressBarTimeline() { progressBarPanelUiView->PlayWobbleTimeline(); }

private:
    int GetNumberOfCells() const override { return static_cast<int>(milestones.size()) + 1; }
    double GetCellViewSize(int dataIndex) const override;
    Host::SceneObject& GetCellView(Host::ScrollList& list, int dataIndex) override;
    bool IsAtLastTier() const;
    std::vector<BattlePassMilestoneUiView*> VisibleRows() const;
    void ShowRow(BattlePassMilestoneUiView& row, int milestone);

    HOST_PART(ScrollList, scroller)
    PART(QQmlComponent, milestonePrefab) // a BattlePassMilestoneUiView
    PART(QQmlComponent, bonusTextPrefab) // a BattlePassBonusTextCellUiView
    VIEW_PART(QuestProgressBarUiView, progressBarPanelUiView)
    VIEW_PART(ButtonComponent, buyBattlePassButton)
    VIEW_PART(ButtonComponent, showBattlePassBoughtButton)
    VIEW_PART(ButtonComponent, buyNextTierButton)
    HOST_PART(TextComponent, nextTierButtonPriceText)
    VIEW_PART(ButtonComponent, backButton)
    VIEW_PART(BattlePassCatchUpBannerUiView, battlePassCatchUpBannerUiView)
    VIEW_PART(CountdownTimerUiView, topExpirationTimer)
    HOST_PART(TextComponent, notEnoughProgressText)
    HOST_PART(Director, flyingTextTimeline)
    HOST_PART(Director, purchaseButtonWobbleTimeline)
    HOST_PART(Director, unlockTierButtonWobbleTimeline)
    std::vector<Data::BattlePassMilestoneCellData> milestones;
};

}
