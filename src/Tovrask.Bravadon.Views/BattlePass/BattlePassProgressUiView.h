#pragma once

#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassViewData.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Countdowns/CountdownTimerUiView.h"
#include "Tovrask.Timeline/TweenValueTrack.h"

namespace Tovrask::Bravadon::Views
{

// A shield with the number of a tier. The last tier repeats, so it shows the infinity symbol.
class BattlePassMilestoneIconUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    void SetTier(int tier, bool isInfinite);

private:
    HOST_PART(TextComponent, milestoneNumberText)
    HOST_PART(SceneObject, infinitySymbol)
};

// The battle points on the way to the next tier.
class QuestProgressBarUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<> OnProgressBarAnimationFinished;

    Host::SceneObject& BattlePointsImage() const { return *battlePointsImage; }

    void UpdateView(const Data::BattlePassProgressViewData& progress);
    void PlayProgressBarUpdateAnimation(int gain); // adds the gain to the shown points until the bar is full
    void PlayWobbleTimeline() { wobbleTimeline->PlayFromStart(); }

public Q_SLOTS: // called by the timeline
    void FireProgressBarAnimationFinished() { OnProgressBarAnimationFinished.Raise(); }

protected:
    void OnCreated() override;

private:
    void UpdateProgressBar(float points);

    HOST_PART(ImageComponent, progressBarFill)
    HOST_PART(TextComponent, progressText)
    VIEW_PART(BattlePassMilestoneIconUiView, nextTier)
    HOST_PART(SceneObject, battlePointsImage)
    HOST_PART(Director, fillTimeline)
    HOST_PART(Director, wobbleTimeline)
    int requirement = 1;
    float shownPoints = 0;
    std::unique_ptr<Tovrask::Timeline::FloatTweenTrack> progressBarTrack;
};

// A button that opens the battle pass. It shows the progress, or asks the player to claim rewards.
class BattlePassProgressBarButtonUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& OnClicked() { return battlePassButton->OnClicked; }

    Views::QuestProgressBarUiView& QuestProgressBarUiView() const { return *questProgressBarUiView; }

    void Show(const Data::BattlePassProgressViewData& progress); // Hides the button if there is no battle pass.
    // Shows the bar even if there are rewards to claim, so that points can fly into it.
    void ShowProgressBar() { SetClaimLook(false); }

private:
    void SetClaimLook(bool hasRewardsToClaim);

    VIEW_PART(ButtonComponent, battlePassButton)
    VIEW_PART(QuestProgressBarUiView, questProgressBarUiView)
    HOST_PART(SceneObject, premiumLook)
    HOST_PART(SceneObject, claimLook)
};

class BattlePassCatchUpBannerUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& OnInfoButtonClicked() { return infoButton->OnClicked; }
    Event<>& OnActivateButtonClicked() { return activateButton->OnClicked; }

    Views::CountdownTimerUiView& CountdownTimerUiView() const { return *countdownUiView; }
    void SetBannerText(const std::string& text) { bannerText->SetText(text); }

private:
    HOST_PART(TextComponent, bannerText)
    VIEW_PART(CountdownTimerUiView, countdownUiView)
    VIEW_PART(ButtonComponent, infoButton)
    VIEW_PART(ButtonComponent, activateButton)
};

}
