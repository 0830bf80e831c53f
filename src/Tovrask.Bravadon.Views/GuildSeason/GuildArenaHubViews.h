#pragma once

#include "Host.Qt/World/WorldObject.h"
#include "Tovrask.Bravadon.Views/Armies/ChampionPanelUiView.h"
#include "Tovrask.Bravadon.Views/Countdowns/CountdownTimerUiView.h"
#include "Tovrask.Bravadon.Views/Guilds/GuildPanels.h"
#include "Tovrask.Bravadon.Views/Rewards/CollectAnimationComponent.h"
#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"
#include "Tovrask.Bravadon.Views/Screens/StateViews.h"

namespace Tovrask::Bravadon::Views
{

class GuildArenaHubStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& OnHeroButtonClicked() { return bigHeroButton->OnClicked; }
    Event<>& OnWeeklySplitLeaderboardClicked() { return weeklySplitPanelButton->OnClicked; }
    Event<>& OnBattleButtonClicked() { return battleButtonEnabled->OnClicked; }

    // Each button opens a tooltip that points to the button.
    ButtonComponent& WeeklySplitTooltipButton() const { return *tooltipButton; }
    ButtonComponent& QualificationTooltipButton() const { return *qualificationTooltipButton; }
    ButtonComponent& MaxChampionsTooltipButton() const { return *maxChampionsTooltipButton; }
    ButtonComponent& LevelTooltipButton() const { return *levelCapTooltipButton; }

    Views::ChampionPanelUiView& ChampionPanel() const { return *championPanelUiView; }
    GuildCrestUiView& Crest() const { return *crestUiView; }
    CountdownTimerUiView& WeekEndCountdown() const { return *weekEndCountdownTimerUiView; }
    CountdownTimerUiView& MoreBattlesCountdown() const { return *moreBattlesCountdownTimerUiView; }

    void SetCharacterLevelText(const std::string& text, int level);
    void SetMaxChampionsText(const std::string& text) { maxAllowedChampionsText->SetText(text); }
    void SetGuildPositionText(const std::string& text) { guildPositionText->SetText(text); }
    void SetWeekNumberText(const std::string& text) { weeksNumberText->SetText(text); }
    void SetDailyTournamentsText(const std::string& text) { dailyBattlesText->SetText(text); }
    void SetBetaTextActive(bool isActive) { guildBetaText->SetActive(isActive); }
    void SetQualificationPanelActive(bool isActive) { qualificationTooltipButton->SetActive(isActive); }
    void ToggleBattleButton(bool canStartTournament);
    void SetGuildCrowns(int crowns); // While crowns are counted up, this only changes the final number.
    void AnimateGettingCrowns(int oldAmount, int newAmount);

protected:
    void OnCreated() override;

private:
    void ShowCrowns(float crowns);

    VIEW_PART(ButtonComponent, tooltipButton)
    VIEW_PART(ButtonComponent, maxChampionsTooltipButton)
    VIEW_PART(ButtonComponent, levelCapTooltipButton)
    VIEW_PART(ButtonComponent, qualificationTooltipButton)
    VIEW_PART(ButtonComponent, weeklySplitPanelButton)
    VIEW_PART(ButtonComponent, battleButtonEnabled)
    VIEW_PART(ButtonComponent, battleButtonDisabled)
    VIEW_PART(ButtonComponent, bigHeroButton)
    VIEW_PART(ChampionPanelUiView, championPanelUiView)
    VIEW_PART(GuildCrestUiView, crestUiView)
    VIEW_PART(CountdownTimerUiView, weekEndCountdownTimerUiView)
    VIEW_PART(CountdownTimerUiView, moreBattlesCountdownTimerUiView)
    VIEW_PART(CollectAnimationComponent, guildPointsCollectAnimationComponent)
    HOST_PART(TextComponent, weeksNumberText)
    HOST_PART(TextComponent, dailyBattlesText)
    HOST_PART(TextComponent, guildPositionText)
    HOST_PART(TextComponent, guildPointsText)
    HOST_PART(TextComponent, maxAllowedChampionsText)
    HOST_PART(TextComponent, cappedLevelText)
    HOST_PART(TextComponent, cappedLevelTextBadge)
    HOST_PART(SceneObject, guildBetaText)
    HOST_PART(Director, battleTextWobbleTimeline)
    HOST_PART(Director, trophiesChangedDirector)
    std::unique_ptr<Tovrask::Timeline::FloatTweenTrack> crownsCount;
};

// The places of the heroes in the background, relative to the player's hero.
class GuildArenaHubStateWorldView : public Tovrask::Bravadon::Views::StateWorldView
{
    Q_OBJECT
    QML_ELEMENT

public:
    QList<Host::WorldObject*> HeroPositions() const { return findChildren<Host::WorldObject*>(); }
};

}
