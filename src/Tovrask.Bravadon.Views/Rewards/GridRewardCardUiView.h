#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Rewards/RewardCardBase.h"

namespace Tovrask::Bravadon::Config
{
struct RaritiesViewConfig;
}

namespace Tovrask::Bravadon::Views
{

// A card of the reward grid: it flies in face down, flips, and flies away.
class GridRewardCardUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QColor cardColor MEMBER cardColor NOTIFY lookChanged)
    Q_PROPERTY(QColor glowColor MEMBER glowColor NOTIFY lookChanged)
    Q_PROPERTY(QPointF origin MEMBER origin NOTIFY lookChanged) // where the flight starts, relative to the card's place

public:
    Event<>& OnClicked() { return overlayButton->OnClicked; }
    Event<> OnWillReveal;
    Event<> OnRevealed;

    void Init(const Data::IRewardViewData& reward, const Config::RaritiesViewConfig& rarity);
    void PlayAppearAnimation(QPointF from, double delaySeconds);
    void RevealCardWithDelay(double seconds); // Only the first call has an effect.
    void FastForward();                       // jumps to the end of the flip
    void PlayFlyAway(double delaySeconds) { flyAwayTimeline->PlayFromStartWithDelay(delaySeconds); }

    bool WasIntroAlreadyPlayed() const { return step >= Step::AboutToFlip; }
    bool WasAlreadyRevealed() const { return step == Step::Revealed; }

public Q_SLOTS: // called by the flip timeline
    void OnFlipSignal();
    void OnRevealedSignal();

Q_SIGNALS:
    void lookChanged();

protected:
    void OnCreated() override;

private:
    enum class Step
    {
        Hidden,
        FaceDown,
        AboutToFlip,
        Flipping,
        Revealed,
    };

    VIEW_PART(RewardCardBase, rewardCard)
    VIEW_PART(ButtonComponent, overlayButton)
    HOST_PART(SceneObject, legendaryEffects)
    HOST_PART(SceneObject, mythicEffects)
    HOST_PART(Director, appearTimeline)
    HOST_PART(Director, flipTimeline)
    HOST_PART(Director, flyAwayTimeline)
    QColor cardColor = Qt::gray;
    QColor glowColor = Qt::white;
    QPointF origin;
    AssetReference flipSound;
    Step step = Step::Hidden;
};

}
