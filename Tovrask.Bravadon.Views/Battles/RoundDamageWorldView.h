#pragma once

#include "Host.Qt/World/WorldObject.h"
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

struct FxData;

// After the last blow: the winners' damage gathers in an orb, the round multiplies it, and it strikes the losing hero.
// Each step is a timeline; its signals say when something happens and when the next step follows.
class RoundDamageWorldView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQmlComponent* orbDamageFxPrefab MEMBER orbDamageFxPrefab REQUIRED) // a RoundDamageUnitWorldView
    Q_PROPERTY(Host::WorldObject* damageOrb MEMBER damageOrb REQUIRED)             // shown from the first signal on
    Q_PROPERTY(Host::WorldObject* damageOrbTransform MEMBER damageOrbTransform REQUIRED) // grows in it
    Q_PROPERTY(Host::TextComponent* damageText MEMBER damageText REQUIRED)
    Q_PROPERTY(Host::TextComponent* finalDamageText MEMBER finalDamageText REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::RoundDamageUnitWorldView* boostDamageView MEMBER boostDamageView REQUIRED)
    Q_PROPERTY(Host::WorldObject* defeatedHeroLocator MEMBER defeatedHeroLocator REQUIRED)
    Q_PROPERTY(Host::WorldObject* winnerHeroLocator MEMBER winnerHeroLocator REQUIRED)
    Q_PROPERTY(Host::WorldObject* defenseFxTransform MEMBER defenseFxTransform REQUIRED) // turns to whoever strikes
    Q_PROPERTY(float minScale MEMBER minScale)
    Q_PROPERTY(float maxScale MEMBER maxScale)
    Q_PROPERTY(float scalePerDamage MEMBER scalePerDamage)
    Q_PROPERTY(QString victoryApplauseAudio MEMBER victoryApplauseAudio)
    Q_PROPERTY(Host::Director* tweenDamageValueDirector MEMBER tweenDamageValueDirector REQUIRED) // counts up
    Q_PROPERTY(Host::Director* championsHeroTimeline MEMBER championsHeroTimeline REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Timeline::TimelineSequenceListComponent* championsHeroSequenceList MEMBER
            championsHeroSequenceList REQUIRED) // the flights that the timeline before plays
    Q_PROPERTY(Host::Director* roundDamageTimeline MEMBER roundDamageTimeline REQUIRED)
    Q_PROPERTY(Host::Director* boostDamageTimeline MEMBER boostDamageTimeline REQUIRED)
    Q_PROPERTY(Host::Director* defendDamageTimeline MEMBER defendDamageTimeline REQUIRED)
    Q_PROPERTY(Host::Director* finalDamageTimeline MEMBER finalDamageTimeline REQUIRED)

public:
    using SceneObject::SceneObject;

    Base::Event<> OnComplete;

    void PlaySequence(const RoundDamageViewData& viewData);
    void PlaySimplifiedSequence(const RoundDamageViewData& viewData); // The winners only celebrate.

    // The timelines call them.
    Q_INVOKABLE void OnShowDamageOrbSignal() { damageOrb->SetActive(true); }
    Q_INVOKABLE void OnAccumulateDamageSignal(); // The orb grows and counts.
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

    HeroDamageViewSequenceState AfterRound() const;
    HeroDamageViewSequenceState AfterBoost() const;
    void AddFlight(Host::Vector3 start, int damage);
    void PlaceHeroLocators();
    void StopWinners() const;
    void Celebrate(Host::Vector3 spectacle) const; // The winning champions turn to it.
    void Applaud() const;
    void UpdateDamageValue(float value);

    QQmlComponent* orbDamageFxPrefab = nullptr;
    Host::WorldObject* damageOrb = nullptr;
    Host::WorldObject* damageOrbTransform = nullptr;
    Host::TextComponent* damageText = nullptr;
    Host::TextComponent* finalDamageText = nullptr;
    RoundDamageUnitWorldView* boostDamageView = nullptr;
    Host::WorldObject* defeatedHeroLocator = nullptr;
    Host::WorldObject* winnerHeroLocator = nullptr;
    Host::WorldObject* defenseFxTransform = nullptr;
    float minScale = 1;
    float maxScale = 1;
    float scalePerDamage = 0;
    QString victoryApplauseAudio;
    Host::Director* tweenDamageValueDirector = nullptr;
    Host::Director* championsHeroTimeline = nullptr;
    Timeline::TimelineSequenceListComponent* championsHeroSequenceList = nullptr;
    Host::Director* roundDamageTimeline = nullptr;
    Host::Director* boostDamageTimeline = nullptr;
    Host::Director* defendDamageTimeline = nullptr;
    Host::Director* finalDamageTimeline = nullptr;

    RoundDamageViewData roundDamageViewData;
    HeroDamageViewSequenceState state = HeroDamageViewSequenceState::HeroAndChampions;
    int previousDamage = 0; // that the orb has counted to
    int currentDamage = 0;
    std::unique_ptr<Tovrask::Timeline::FloatTweenTrack> floatTweenTrack;
    std::shared_ptr<Timers::Timer> simplifiedEnd;
};

class BattleStateWorldView : public Tovrask::Bravadon::Views::StateWorldView
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(
        Tovrask::Bravadon::Views::RoundDamageWorldView* roundDamageWorldView MEMBER roundDamageWorldView REQUIRED)

public:
    void PlayRoundDamageSequence(const RoundDamageViewData& roundDamageViewData, std::function<void()> onComplete);

protected:
    void OnEnabled() override;
    void OnDisabled() override { completed.End(); }

private:
    RoundDamageWorldView* roundDamageWorldView = nullptr;
    std::function<void()> onCompleteRoundDamage; // Once.
    Subscription completed;
};

}
