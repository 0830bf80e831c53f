#pragma once

#include "Host.Qt/Scrolling/ScrollArea.h"
#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.Bravadon.Data/GuildFortress/GuildFortressViewData.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"
#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"
#include "Tovrask.Timeline/TweenValueTrack.h"

#include <QtQml/QQmlComponent>

namespace Tovrask::Bravadon::Views
{

// One level in the row of fortress levels.
class FortressUpgradeLevelUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isReached MEMBER isReached NOTIFY progressChanged)

public:
    using SceneObject::SceneObject;

    Event<> OnProgressCompleted; // raised when the bar has reached its new value

    void Initialize(const Data::FortressUpgradeLevelViewData& data);
    void UpdateProgress(float fill);
    void UpdateContributionProgress(float fill) { potentialFill->SetFillAmount(fill); }
    void PlayUpdateProgressBar(float newFillPercentage);
    void PlayRewardClaimTimeline() { rewardClaimDirector->PlayFromStart(); }
    Q_INVOKABLE void FireOnContributionPartEndedEvent() { OnProgressCompleted.Raise(); }

Q_SIGNALS:
    void progressChanged();

protected:
    void OnCreated() override;

private:
    HOST_PART(ImageComponent, imageFill)
    HOST_PART(ImageComponent, potentialFill)
    HOST_PART(TextComponent, levelText)
    HOST_PART(Director, progressFillDirector)
    HOST_PART(Director, rewardClaimDirector)
    std::unique_ptr<Tovrask::Timeline::FloatTweenTrack> progressFill;
    std::unique_ptr<Tovrask::Timeline::FloatTweenTrack> contributionFill;
    bool isReached = false;
};

// All levels of the fortress in a row. If a level is reached while the row is visible, an animation celebrates this
// level. For the last level, the animation plays again at each update.
class FortressUpgradeProgressBarUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    Event<float> OnRunesChanged; // raised while runes are counted up, with the number to show

    void Initialize(const std::vector<Data::FortressUpgradeLevelViewData>& levels, int currentFortressLevel);
    void UpdateProgressBar(int currentLevel, float newProgress); // newProgress is the progress towards the next level
    void ScrollToLevel(int fortressLevel);
    void PlayRunesDirector(int startValue, int endValue);
    void UpdateRunesCostText(int currentAmount, int maxAmount);

protected:
    void OnCreated() override;

private:
    // Fills the levels one after the other, from `index` to the level that the guild is working on.
    void FillLevel(int index, int currentLevel, float newProgress);
    void ContinueAfterLevel(int index, int currentLevel, float newProgress);

    HOST_PART(ScrollArea, scroller)
    PART(QQuickItem, scrollerContentParent)
    PART(QQmlComponent, fortressLevelUiView)
    PART(QQmlComponent, onlyLevelUiView) // for a level that costs nothing; has no progress bar
    HOST_PART(TextComponent, runesCostText)
    HOST_PART(Director, runesDirector)
    std::unique_ptr<Tovrask::Timeline::FloatTweenTrack> runesCount;
    std::vector<FortressUpgradeLevelUiView*> instantiatedLevels;
    Subscription levelFilledSubscription; // ends when the level's bar has been filled
    int lastSeenLevel = 0;
};

class GuildFortressUpgradeStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& OnUpgradeButtonClicked() { return upgradeButton->OnClicked; }
    Event<>& OnBackArrowButtonClicked() { return backArrowButton->OnClicked; }

    Views::FortressUpgradeProgressBarUiView& FortressUpgradeProgressBarUiView() const
    {
        return *fortressUpgradeProgressBarUiView;
    }
    void SetupFortressSprite(const AssetReference& sprite) { ShowSprite(*fortressImage, sprite); }

private:
    VIEW_PART(ButtonComponent, upgradeButton)
    VIEW_PART(ButtonComponent, backArrowButton)
    HOST_PART(ImageComponent, fortressImage)
    VIEW_PART(FortressUpgradeProgressBarUiView, fortressUpgradeProgressBarUiView)
};

}
