#pragma once

#include "Host.Qt/Scrolling/ScrollArea.h"
#include "Tovrask.Bravadon.Data/RewardTrack/RewardTrackCellData.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Countdowns/CountdownTimerUiView.h"
#include "Tovrask.Bravadon.Views/Rewards/RewardIconUiView.h"
#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"
#include "Tovrask.Timeline/TweenValueTrack.h"

#include <QtQml/QQmlComponent>

namespace Tovrask::Bravadon::Views
{

class RewardTrackCellUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    // A newly claimed reward looks unclaimed until its animation is played.
    void SetData(const Data::RewardTrackCellData& cell);
    void PlayClaimedAnimation(); // Does nothing if the reward already looks claimed.
    void DisableWobbleButton() { wobbleButton->SetActive(false); }

protected:
    void OnCreated() override;

private:
    VIEW_PART(RewardIconUiView, rewardIcon)
    HOST_PART(TextComponent, nameLabel)
    HOST_PART(TextComponent, prestigeTargetLabel)
    HOST_PART(SceneObject, claimedStatePanel)
    VIEW_PART(ButtonComponent, wobbleButton)
    HOST_PART(Director, claimedDirector)
    HOST_PART(Director, prestigeWobbleTimeline)
    HOST_PART(Director, claimedWobbleTimeline)
    Data::RewardIconViewData reward;
    bool looksClaimed = false;
};

// Shows the rewards one above the other. Beside them, a sword lights up as far as the player's points reach.
class RewardTrackStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(double progress MEMBER progress NOTIFY progressChanged)

public:
    Event<>& OnContinueButtonClicked() { return continueButton->OnClicked; }
    Event<> OnIntroAnimationFinished;
    Event<> OnOutroAnimationFinished;

    Views::CountdownTimerUiView& CountdownTimerUiView() const { return *countdownTimerUiView; }
    QQuickItem& TutorialHandTarget() const { return *tutorialHandTarget; }

    void SetRewardTrackItems(std::vector<Data::RewardTrackCellData> items); // in ascending order of points
    void SetProgress(int points) { ShowPoints(static_cast<float>(points)); }

    // These functions are only called after a tournament. At other times, the player just looks at the track, and the
    // navigation bars stay visible.
    void SetAnimationRewardGainedAmount(int start, int end, int rewardAmount);
    void SetAnimationLeaguePointsGainedAmount(int start, int end, int highest);
    void MuteTimerPanelTrack(); // keeps the countdown visible
    void PlayIntroAnimation();
    void PlayOutroAnimation();

public Q_SLOTS: // called by the timelines
    void OnFinishIntroAnimation() { OnIntroAnimationFinished.Raise(); }
    void OnFinishOutroAnimation() { OnOutroAnimationFinished.Raise(); }

Q_SIGNALS:
    void progressChanged();

protected:
    void OnCreated() override;

private:
    void PlaceCells();
    void ShowPoints(float points);
    void PlayClaims(int points);
    void ShowLeaguePoints(float points);

    PART(QQmlComponent, cellPrefab) // a RewardTrackCellUiView
    PART(QQuickItem, cellHolder)
    HOST_PART(ScrollArea, rewardScrollRect)
    HOST_PART(TextComponent, currentPointsLabel)
    VIEW_PART(CountdownTimerUiView, countdownTimerUiView)
    HOST_PART(SceneObject, rewardPanel) // everything that belongs to a tournament's reward
    HOST_PART(TextComponent, prestigeRewardAmountLabel)
    HOST_PART(TextComponent, leagueProgressLabel)
    VIEW_PART(ButtonComponent, continueButton)
    PART(QQuickItem, tutorialHandTarget)
    HOST_PART(Director, introDirector)
    HOST_PART(Director, outroDirector)
    double progress = 0;
    int highestLeaguePoints = 0;
    std::vector<Data::RewardTrackCellData> cellData;
    std::vector<RewardTrackCellUiView*> cells;
    std::unique_ptr<Tovrask::Timeline::FloatTweenTrack> rewardPointIncrease;
    std::unique_ptr<Tovrask::Timeline::FloatTweenTrack> leaguePointIncrease;
};

}
