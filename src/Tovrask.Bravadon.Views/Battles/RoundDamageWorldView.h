#pragma once

#include "Host.Qt/World/WorldObject.h"
#include "Host/TimeScale.h"
#include "Tovrask.Bravadon.Timeline/SequenceListTrack.h"
#include "Tovrask.Bravadon.Views/Battles/RoundDamageUnitWorldView.h"
#include "Tovrask.Bravadon.Views/Battles/RoundDamageViewData.h"
#include "Tovrask.Bravadon.Views/Screens/StateViews.h"
#include "Tovrask.Timeline/TweenValueTrack.h"

#include <functional>

class QQmlComponent;

namespace Tovrask::Timers
{
class Timer;
}

namespace Tovrask::Bravadon::Views
{

// The sequence after a battle. The damage of the winners gathers in an orb, is multiplied by the round, and strikes the
// losing hero. Each step is a timeline. Its signals trigger what happens in the step, and then the next step.
class RoundDamageWorldView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(float minScale MEMBER minScale)
    Q_PROPERTY(float maxScale MEMBER maxScale)
    Q_PROPERTY(float scalePerDamage MEMBER scalePerDamage)
    Q_PROPERTY(QString victoryApplauseAudio MEMBER victoryApplauseAudio)

public:
    using SceneObject::SceneObject;

    Base::Event<> OnComplete;

    void PlaySequence(const RoundDamageViewData& viewData);
    void PlaySimplifiedSequence(const RoundDamageViewData& viewData); // The winners only celebrate.

    // The timelines call these functions.
    Q_INVOKABLE void OnShowDamageOrbSignal() { damageOrb->SetActive(true); }
    Q_INVOKABLE void OnAccumulateDamageSignal(); // Updates the size and the number of the orb.
    Q_INVOKABLE void OnPlayAttackAnimationSignal();
    Q_INVOKABLE void OnRoundDamageHit();
    Q_INVOKABLE void OnContinueHeroDamageSignal() { UpdateSequenceState(); }

protected:
    void OnCreated() override;
    void OnDisabled() override;

private:
    enum class HeroDamageViewSequenceState
    {
        HeroAndChampions,
        Round,
        BoostDamage,
        ShowDefense,
        FinalDamage,
        Completed
    };

    void UpdateSequenceState();
    void PlayNextStep();
    void PlayHeroAndChampionsDamage();
    void PlayRoundDamage();
    void PlayBoostDamage();
    void PlayDefense();
    void PlayFinalDamage();

    void PrepareScene();
    void AddDamageNumber(Host::Vector3 start, int damage);
    void PlaceHeroLocators();
    void StopWinners() const;
    void Celebrate(Host::Vector3 watchedPoint) const; // The winning champions turn to this point.
    void Applaud() const;
    void UpdateDamageValue(float value);

    PART(QQmlComponent, orbDamageFxPrefab)     // a RoundDamageUnitWorldView
    HOST_PART(WorldObject, damageOrb)          // hidden until OnShowDamageOrbSignal
    HOST_PART(WorldObject, damageOrbTransform) // the part of damageOrb that grows
    HOST_PART(TextComponent, damageText)
    HOST_PART(TextComponent, finalDamageText)
    VIEW_PART(RoundDamageUnitWorldView, boostDamageView)
    HOST_PART(WorldObject, defeatedHeroLocator)
    HOST_PART(WorldObject, winnerHeroLocator)
    HOST_PART(WorldObject, defenseFxTransform) // turned towards the winner
    float minScale = 1;
    float maxScale = 1;
    float scalePerDamage = 0;
    QString victoryApplauseAudio;
    HOST_PART(Director, tweenDamageValueDirector) // animates the damage number
    HOST_PART(Director, championsHeroTimeline)
    PART(Tovrask::Bravadon::Timeline::TimelineSequenceListComponent,
        championsHeroSequenceList) // the flights that championsHeroTimeline plays
    HOST_PART(Director, roundDamageTimeline)
    HOST_PART(Director, boostDamageTimeline)
    HOST_PART(Director, defendDamageTimeline)
    HOST_PART(Director, finalDamageTimeline)

    RoundDamageViewData roundDamageViewData;
    HeroDamageViewSequenceState state = HeroDamageViewSequenceState::HeroAndChampions;
    int previousDamage = 0; // the damage that the orb already shows
    int currentDamage = 0;
    std::unique_ptr<Tovrask::Timeline::FloatTweenTrack> floatTweenTrack;
    std::shared_ptr<Timers::Timer> simplifiedEnd;
    Host::TimeScaleOverride realTime; // keeps the celebration in real time after a battle with a higher speed
};

class BattleStateWorldView : public Tovrask::Bravadon::Views::StateWorldView
{
    Q_OBJECT
    QML_ELEMENT

public:
    void PlayRoundDamageSequence(const RoundDamageViewData& roundDamageViewData, std::function<void()> onComplete);

protected:
    void OnEnabled() override;
    void OnDisabled() override { completeSubscription.End(); }

private:
    VIEW_PART(RoundDamageWorldView, roundDamageWorldView)
    std::function<void()> onCompleteRoundDamage; // called once
    Subscription completeSubscription;
};

}
