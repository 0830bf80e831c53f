#include "Tovrask.Bravadon.Views/Battles/RoundDamageWorldView.h"

#include "Base/Format.h"
#include "Host.Qt/Bundles/LoadView.h"
#include "Host.Qt/Scene/Stage.h"
#include "Host.Qt/World/Camera.h"
#include "Host/Platform.h"
#include "Tovrask.Audio/AudioManager.h"
#include "Tovrask.Bravadon.Views/Battles/BattleNumberUiView.h"
#include "Tovrask.Bravadon.Views/Effects/ChampionFxData.h"
#include "Tovrask.Bravadon.Views/Effects/FxComponent.h"
#include "Tovrask.Bravadon.Views/Effects/HeroFxData.h"
#include "Tovrask.Timeline/Transform.h"
#include "Tovrask.Timers/Timer.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

constexpr const char* DamageTweenTrackName = "DamageTweenTrack";
constexpr const char* RoundDamageTrackName = "RoundDamageSequence";
constexpr const char* WorldCameraTrackName = "WorldCameraTrack";
constexpr float CelebrationSeconds = 2; // in real time, whatever the battle's speed

// Plays every effect that the figure has for this event, without regard to priority and probability. A broken effect
// must not stop the sequence.
void ForcePlay(const std::shared_ptr<FxData>& fxData)
{
    Guard(
        [&]
        {
            const std::vector<FxComponent*> all = fxData->EffectReceiver()->FxPlayer().GetFxComponent(*fxData);
            for (FxComponent* fx : all)
                fx->Play(fxData);
        });
}

template<class HeroFxData>
void ForcePlay(HeroWorldView* hero)
{
    if (!hero)
        return;
    const auto fxData = std::make_shared<HeroFxData>();
    fxData->Hero = hero;
    ForcePlay(fxData);
}

void TurnTo(ChampionWorldViewBase& champion, Host::Vector3 point)
{
    const Host::Vector3 direction = point - champion.Position();
    champion.SetForward({direction.x, 0, direction.z});
}

// Returns the point on which the hero stands, or the origin of the world if there is no hero.
Host::Vector3 FootOf(const HeroWorldView* hero)
{
    if (!hero)
        return {};

    const QQuickItem& rig = hero->RigPosition(); // The hero stands in the middle of this item.
    return Host::WorldObject::PointOf(rig, {rig.width() / 2, rig.height() / 2});
}

QVector3D GetAngles(bool isTurnedAround) { return {0, isTurnedAround ? 180.f : 0.f, 0}; }

// Returns the point on the stage where the camera shows this point of the world, in units of the stage.
Host::Vector3 ToStagePoint(const Host::Camera& camera, Host::Vector3 point)
{
    const Host::Stage& stage = Host::Stage::Current();
    const QPointF seen = stage.Screen().PointIn(stage.Root(), camera.WorldToScreen(point).point);
    return {static_cast<float>(seen.x()), static_cast<float>(seen.y()), 0};
}

}

void RoundDamageWorldView::OnCreated()
{
    SceneObject::OnCreated();
    damageOrb->SetActive(false);
    roundDamageTimeline->MustHave().Track(RoundDamageTrackName);
    finalDamageTimeline->MustHave().Track(WorldCameraTrackName);
    championsHeroTimeline->MustHave().Signal(*this, "OnShowDamageOrbSignal");
    championsHeroTimeline->MustHave().Signal(*this, "OnPlayAttackAnimationSignal");
    finalDamageTimeline->MustHave().Signal(*this, "OnRoundDamageHit");

    // The last step does not change the damage.
    for (Host::Director* step : {championsHeroTimeline, roundDamageTimeline, boostDamageTimeline, defendDamageTimeline})
        step->MustHave().Signal(*this, "OnAccumulateDamageSignal");
    // This signal starts the next step.
    for (Host::Director* step :
        {championsHeroTimeline, roundDamageTimeline, boostDamageTimeline, defendDamageTimeline, finalDamageTimeline})
        step->MustHave().Signal(*this, "OnContinueHeroDamageSignal");

    floatTweenTrack = Tovrask::Timeline::GetTweenTrack<float>(
        *tweenDamageValueDirector, DamageTweenTrackName, [this](float value) { UpdateDamageValue(value); });
}

void RoundDamageWorldView::OnDisabled()
{
    if (simplifiedEnd)
        simplifiedEnd->Destroy();
}

void RoundDamageWorldView::PlaySequence(const RoundDamageViewData& viewData)
{
    if (viewData.SkipHeroDamage)
        return PlaySimplifiedSequence(viewData);

    roundDamageViewData = viewData;
    PrepareScene();
    StopWinners();

    previousDamage = 0;
    currentDamage = 0;
    UpdateDamageValue(0);

    state = HeroDamageViewSequenceState::HeroAndChampions;
    UpdateSequenceState(); // starts the first step
}

void RoundDamageWorldView::PrepareScene()
{
    damageOrb->SetPosition(roundDamageViewData.DamageOrbPosition);
    damageOrbTransform->SetWorldScale(minScale);
    defeatedHeroLocator->SetLocalAngles(GetAngles(/*isTurnedAround=*/roundDamageViewData.PlayAsTeamB));
    defenseFxTransform->SetLocalAngles(GetAngles(/*isTurnedAround=*/roundDamageViewData.DefeatedHero.IsPlayer));
    // The timeline moves the camera's parent. The position of the camera itself belongs to the arena's timelines.
    auto* const cameraParent = dynamic_cast<Host::SceneObject*>(Need(roundDamageViewData.WorldCamera).Parent());
    finalDamageTimeline->SetBinding(WorldCameraTrackName, cameraParent);
}

void RoundDamageWorldView::PlaySimplifiedSequence(const RoundDamageViewData& viewData)
{
    roundDamageViewData = viewData;
    StopWinners();
    Applaud();
    Celebrate(FootOf(viewData.WinnerHero.View));
    // The battle may have had a higher speed. This override ends when the screen of the battle destroys this view.
    realTime = Host::Platform::Current().frames.Scale().Override(/*scale=*/1);
    simplifiedEnd = Timers::Timer::Create(CelebrationSeconds);
    simplifiedEnd->AddListener([this] { OnComplete.Raise(); });
    simplifiedEnd->Start();
}

// ---- Steps of the sequence ----

void RoundDamageWorldView::UpdateSequenceState()
{
    PlaceHeroLocators(); // The timelines of the steps use these positions.
    if (state == HeroDamageViewSequenceState::Completed)
        return OnComplete.Raise();

    try
    {
        PlayNextStep();
    }
    catch (...)
    {
        Report(std::current_exception());
        UpdateSequenceState(); // A step that cannot be shown is left out.
    }
}

// Each step plays a timeline, and the last signal of this timeline starts the next step. `state` is changed before the
// timeline is played. So if a step throws, the next step follows.
void RoundDamageWorldView::PlayNextStep()
{
    using enum HeroDamageViewSequenceState;
    switch (state)
    {
    case HeroAndChampions:
        state = Round;
        return PlayHeroAndChampionsDamage();
    case Round:
        state = BoostDamage;
        return PlayRoundDamage();
    case BoostDamage:
        state = ShowDefense;
        if (roundDamageViewData.BoostDamageAmount != 0)
            return PlayBoostDamage();
        [[fallthrough]]; // Without a boost, this step is left out.
    case ShowDefense:
        state = FinalDamage;
        if (roundDamageViewData.BoostDefenseAmount != 0)
            return PlayDefense();
        [[fallthrough]]; // Without a defense, this step is left out.
    case FinalDamage:
        state = Completed;
        return PlayFinalDamage();
    case Completed:
        return; // UpdateSequenceState has already ended the sequence.
    }
}

void RoundDamageWorldView::PlayHeroAndChampionsDamage()
{
    championsHeroSequenceList->Directors.clear();
    for (const ChampionRoundDamageViewData& champion : roundDamageViewData.WinnerChampions)
    {
        currentDamage += champion.DamageAmount;
        if (champion.View)
            AddDamageNumber(Host::WorldObject::PointOf(champion.View->HeadTransform()), champion.DamageAmount);
    }
    const HeroRoundDamageViewData& hero = roundDamageViewData.WinnerHero;
    currentDamage += hero.DamageAmount;
    if (hero.View)
        AddDamageNumber(FootOf(hero.View), hero.DamageAmount);
    championsHeroTimeline->PlayFromStart();
}

// Adds a number that flies from this point to the orb when championsHeroTimeline plays.
void RoundDamageWorldView::AddDamageNumber(Host::Vector3 start, int damage)
{
    auto& number = Host::LoadView<RoundDamageUnitWorldView>(*orbDamageFxPrefab, *this);
    Host::Director& flight = number.GetSequence(start, damageOrbTransform->Position(), std::to_string(damage));
    championsHeroSequenceList->Directors.push_back(&flight);
}

void RoundDamageWorldView::PlayRoundDamage()
{
    const int roundNumber = roundDamageViewData.RoundNumberDamage.RoundNumber;
    BattleNumberUiView* const badge = roundDamageViewData.RoundNumberDamage.BattleNumberUiView;
    RoundDamageUnitWorldView* const multiplier = badge ? badge->RoundDamageUnitView() : nullptr;
    currentDamage *= roundNumber;
    if (multiplier)
    {
        // The multiplier flies on the screen and not in the world, so both points are in units of the stage.
        const QVector3D start = Tovrask::Timeline::Transform::Of(badge)->Position(Tovrask::Timeline::Transform::World);
        const Host::Vector3 end = ToStagePoint(*roundDamageViewData.WorldCamera, damageOrbTransform->Position());
        Host::Director& flight = multiplier->GetSequence({start.x(), start.y(), 0}, end, Format("X{0}", roundNumber));
        roundDamageTimeline->SetBinding(RoundDamageTrackName, &flight);
    }
    roundDamageTimeline->PlayFromStart();
}

void RoundDamageWorldView::PlayBoostDamage()
{
    const int boost = roundDamageViewData.BoostDamageAmount;
    currentDamage += boost;
    HeroWorldView* hero = roundDamageViewData.WinnerHero.View;
    ForcePlay<HeroAttackFxData>(hero);
    // Prepares the flight, which boostDamageTimeline plays.
    boostDamageView->GetSequence(FootOf(hero), damageOrbTransform->Position(), std::to_string(boost));
    boostDamageTimeline->PlayFromStart();
}

void RoundDamageWorldView::PlayDefense()
{
    currentDamage += roundDamageViewData.BoostDefenseAmount;
    defendDamageTimeline->PlayFromStart();
}

void RoundDamageWorldView::PlayFinalDamage()
{
    finalDamageText->SetText(currentDamage < 1 ? "" : Format("-{0}", currentDamage));
    Celebrate(defeatedHeroLocator->Position());
    ForcePlay<HeroVictoryFxData>(roundDamageViewData.WinnerHero.View);
    const HeroRoundDamageViewData& defeated = roundDamageViewData.DefeatedHero;
    if (defeated.Died)
        ForcePlay<HeroDeathFxData>(defeated.View);
    else
        ForcePlay<HeroTakenDamageFxData>(defeated.View);
    finalDamageTimeline->PlayFromStart();
}

// ---- Signals ----

void RoundDamageWorldView::OnAccumulateDamageSignal()
{
    floatTweenTrack->StartValue = static_cast<float>(previousDamage);
    floatTweenTrack->FinalValue = static_cast<float>(currentDamage);
    previousDamage = currentDamage;
    damageOrbTransform->SetWorldScale(
        std::clamp(scalePerDamage * static_cast<float>(currentDamage), minScale, maxScale));
    tweenDamageValueDirector->PlayFromStart();
}

void RoundDamageWorldView::OnPlayAttackAnimationSignal()
{
    for (const ChampionRoundDamageViewData& champion : roundDamageViewData.WinnerChampions)
    {
        if (!champion.View)
            continue;
        TurnTo(*champion.View, damageOrb->Position());
        const auto fxData = std::make_shared<ChampionAttackFxData>();
        fxData->Instigator = champion.View;
        ForcePlay(fxData);
    }
    ForcePlay<HeroAttackFxData>(roundDamageViewData.WinnerHero.View);
}

void RoundDamageWorldView::OnRoundDamageHit() { Applaud(); }

// ---- Heroes and champions ----

void RoundDamageWorldView::PlaceHeroLocators()
{
    defeatedHeroLocator->SetPosition(FootOf(roundDamageViewData.DefeatedHero.View));
    winnerHeroLocator->SetPosition(FootOf(roundDamageViewData.WinnerHero.View));
}

void RoundDamageWorldView::StopWinners() const
{
    for (const ChampionRoundDamageViewData& champion : roundDamageViewData.WinnerChampions)
    {
        if (champion.View) // A broken effect must not stop the sequence.
            Guard([&] { champion.View->FxPlayer().StopAllFx(); });
    }
}

void RoundDamageWorldView::Celebrate(Host::Vector3 watchedPoint) const
{
    for (const ChampionRoundDamageViewData& champion : roundDamageViewData.WinnerChampions)
    {
        if (!champion.View)
            continue;

        TurnTo(*champion.View, watchedPoint);
        const auto fxData = std::make_shared<ChampionVictoryFxData>();
        fxData->Champion = champion.View;
        ForcePlay(fxData);
    }
}

void RoundDamageWorldView::Applaud() const
{
    if (roundDamageViewData.WinnerHero.IsPlayer)
        Audio::AudioManager::PlayOneShot(AssetReference(victoryApplauseAudio.toStdString()));
}

void RoundDamageWorldView::UpdateDamageValue(float value)
{
    damageText->SetActive(value > 0);
    damageText->SetText(std::to_string(static_cast<int>(RoundEven(value))));
}

// ---- BattleStateWorldView ----

void BattleStateWorldView::PlayRoundDamageSequence(
    const RoundDamageViewData& roundDamageViewData, std::function<void()> onComplete)
{
    onCompleteRoundDamage = std::move(onComplete);
    roundDamageWorldView->PlaySequence(roundDamageViewData);
}

void BattleStateWorldView::OnEnabled()
{
    completeSubscription = roundDamageWorldView->OnComplete.Subscribe(
        [this]
        {
            const auto onComplete = std::exchange(onCompleteRoundDamage, nullptr); // must be called only once
            if (onComplete)
                onComplete();
        });
}

}
