#pragma once

#include "Host.Qt/Scrolling/ScrollArea.h"
#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Data/Quests/QuestData.h"
#include "Tovrask.Bravadon.Views/BattlePass/BattlePassProgressUiView.h"
#include "Tovrask.Bravadon.Views/Rewards/CollectAnimationComponent.h"
#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"

#include <QtQml/QQmlComponent>

namespace Tovrask::Bravadon::Views
{

struct QuestCellViewData
{
    Data::QuestCellData Data;
    AssetReference Icon;
};

class QuestCellUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& OnClaimButtonClicked() { return claimButton->OnClicked; }
    Event<>& OnInfoButtonClicked() { return infoButton->OnClicked; }

    Host::SceneObject& InfoButton() const { return *infoButton; }
    Host::SceneObject& RewardHolder() const { return *rewardHolder; }

    void Init(const QuestCellViewData& quest);
    void PlayEntrance(double delaySeconds); // After a moment, a quest that is not claimed yet gleams once.
    // A claimed quest shrinks and moves to the end of the list. A repeatable quest starts again.
    void PlayCollectAnimation();

public Q_SLOTS: // called by its timeline
    void OnShrunk();

protected:
    void OnCreated() override;

private:
    HOST_PART(ImageComponent, icon)
    HOST_PART(TextComponent, descriptionText)
    HOST_PART(ImageComponent, progressFill)
    HOST_PART(TextComponent, progressText)
    HOST_PART(SceneObject, rewardHolder)
    HOST_PART(TextComponent, rewardText)
    VIEW_PART(ButtonComponent, claimButton)
    VIEW_PART(ButtonComponent, infoButton)
    HOST_PART(SceneObject, claimableLook)
    HOST_PART(SceneObject, collectedLook)
    HOST_PART(Director, enterTimeline)
    HOST_PART(Director, gleamTimeline)
    HOST_PART(Director, shrinkTimeline)
    HOST_PART(Director, resetTimeline)
    bool wasCollected = false;
};

class QuestStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<int> OnClaimButtonClicked; // the index of the quest in the list given to FillInQuests
    Event<int> OnInfoButtonClicked;
    Event<> OnProgressBarAnimationFinished; // raised when all collected points have reached the bar

    BattlePassProgressBarButtonUiView& BattlePassButton() const { return *battlePassButton; }
    BattlePassCatchUpBannerUiView& CatchUpBanner() const { return *catchUpBanner; }
    Views::CountdownTimerUiView& CountdownTimerUiView() const { return *countdownTimerUiView; }
    const std::vector<QuestCellUiView*>& Cells() const { return cells; }

    void FillInQuests(const std::vector<QuestCellViewData>& quests);
    void PlayCollectAnimation(const Host::SceneObject& from, int battlePoints);
    void PlayCollectLeftoverRewards(int battlePoints) { PlayCollectAnimation(*this, battlePoints); }

protected:
    void OnCreated() override;

private:
    PART(QQmlComponent, cellPrefab) // a QuestCellUiView
    PART(QQuickItem, contentHolder)
    HOST_PART(ScrollArea, scrollView)
    HOST_PART(SceneObject, emptyNotice)
    VIEW_PART(BattlePassProgressBarButtonUiView, battlePassButton)
    VIEW_PART(BattlePassCatchUpBannerUiView, catchUpBanner)
    VIEW_PART(CountdownTimerUiView, countdownTimerUiView)
    VIEW_PART(CollectAnimationComponent, collectAnimation)
    std::vector<QuestCellUiView*> cells;
    int flyingPoints = 0;
};

class QuestRewardsClaimStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& OnClaimButtonPressed() { return claimButton->OnClicked; }

    void SetUp(bool isWeeklyReset, int rewardAmount);

private:
    VIEW_PART(ButtonComponent, claimButton)
    HOST_PART(SceneObject, dailyDescription)
    HOST_PART(SceneObject, weeklyDescription)
    HOST_PART(TextComponent, amountText)
};

}
