#pragma once

#include "Host.Qt/Timelines/Director.h"
#include "Tovrask.Bravadon.Data/Battles/BattleViewData.h"
#include "Tovrask.Bravadon.Views/Battles/BattleOverBannerUiView.h"
#include "Tovrask.Bravadon.Views/Battles/EndOfRoundStatsUiView.h"
#include "Tovrask.Bravadon.Views/Chests/DailyChestUiView.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Countdowns/CountdownTimerUiView.h"
#include "Tovrask.Bravadon.Views/Figures/Figure.h"
#include "Tovrask.Bravadon.Views/Home/HeroDetailsUiView.h"
#include "Tovrask.Bravadon.Views/Onboarding/StageRewardsUiView.h"
#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"

namespace Tovrask::Bravadon::Views
{

// The screen after a battle. First it shows a banner with the result, then the damage or the rewards.
class BattleOverStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& OnAdvanceButtonClicked() { return advanceButton->OnClicked; }
    Base::Event<> OnBattleResultTimelineFinished;
    Base::Event<>& OnMoreStatsButtonClicked() { return moreStatsButton->OnClicked; }

    // The game mode's banner and panels are placed here.
    Host::SceneObject& BannerPlace() const { return *shieldTransformParent; }
    Host::SceneObject& PlayerPanelPlace() const { return *playerInfoPanelTransform; }
    Host::SceneObject& EnemyPanelPlace() const { return *enemyInfoPanelTransform; }
    void SetBanner(BattleOverBannerUiView& banner) { shieldUiView = &banner; }

    // For an empty id, no hero is shown.
    void SetHeroes(const std::string& playerHeroId, const std::string& enemyHeroId);
    void ShowDecorativeBackground(); // shown instead of the heroes
    // The change is animated together with the result.
    void AnimateHealthChange(HeroDetailsUiView& loser, const Data::HeroData& hero);

    StageRewardsUiView& StageRewards() const { return *stageRewards; }
    Views::DailyChestUiView& DailyChestUiView() const { return *dailyChestUiView; }
    Views::CountdownTimerUiView& CountdownTimerUiView() const { return *countdownTimerUiView; }
    void ShowSimulationVerificationHash(const std::string& text) { simulationVerificationHashText->SetText(text); }

    void ShowBattleResult(Data::BattleResult battleResult);
    void SkipBattleResult(); // Jumps to the end of the result's animation.
    void ShowDamageDetails(const Data::BattleOverViewData& data);
    std::string BriefStatistics() const { return damageDetails->BriefStatistics(); }

protected:
    void OnCreated() override;
    void OnDisabled() override;

private:
    Host::Director& GetBattleResultDirector(Data::BattleResult battleResult) const;

    HOST_PART(Director, playerWonDirector)
    HOST_PART(Director, playerLostDirector)
    HOST_PART(Director, playerDrawDirector)
    HOST_PART(SceneObject, shieldTransformParent)
    HOST_PART(SceneObject, playerInfoPanelTransform)
    HOST_PART(SceneObject, enemyInfoPanelTransform)
    HOST_PART(SceneObject, heroesHolder)
    HOST_PART(SceneObject, decorativeBackground)
    VIEW_PART(CountdownTimerUiView, countdownTimerUiView)
    HOST_PART(TextComponent, simulationVerificationHashText)
    VIEW_PART(Figure, playerHero)
    VIEW_PART(Figure, enemyHero)
    VIEW_PART(EndOfRoundStatsUiView, damageDetails)
    VIEW_PART(StageRewardsUiView, stageRewards)
    VIEW_PART(DailyChestUiView, dailyChestUiView)
    VIEW_PART(ButtonComponent, moreStatsButton)
    VIEW_PART(ButtonComponent, advanceButton)

    BattleOverBannerUiView* shieldUiView = nullptr;
    HeroDetailsUiView* loserStats = nullptr;  // null if no health change is shown
    Host::Director* resultTimeline = nullptr; // null unless the result is playing
    Subscription endSubscription;
};

}
