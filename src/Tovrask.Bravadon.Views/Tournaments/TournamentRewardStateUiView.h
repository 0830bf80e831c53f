#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Timeline/SequenceListTrack.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Figures/Figure.h"
#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"
#include "Tovrask.Bravadon.Views/Tournaments/GuildCrownsTournamentRewardUiView.h"
#include "Tovrask.Timeline/TimelineBookmark.h"

#include <QtQml/QQmlComponent>

#include <deque>

namespace Tovrask::Bravadon::Views
{

class MeltingArtifactUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    void SetIcon(const AssetReference& icon);
    Host::Director& MeltdownDirector() const { return *meltdownDirector; }

private:
    HOST_PART(ImageComponent, artifactIcon)
    HOST_PART(Director, meltdownDirector)
};

// Shows the end of a tournament in parts: the player's place and its reward, the trophies, the extra reward for
// artifacts, the score against a friend, and the crowns for the guild. The button skips the current part, but not the
// first one.
class TournamentRewardStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    static constexpr size_t ArtifactSpotsCount = 8;

    // Raised by the standard animation after the part with the trophies, even if this part is skipped. The animation is
    // then paused until PlayStandardFlowAnimation is called.
    Base::Event<> TrophiesEndReached;
    Base::Event<> OnContinueButton; // raised after the content of the screen has faded out

    Host::SceneObject& HeaderPlace() const { return *headerPlace; }

    void Initialize(const Data::TournamentRewardStateViewData& data);
    void SetPlacementTextVisibility(bool isVisible);
    void SetResultsCurrencyAwarded(int coinsAwarded);
    void SetArtifactCurrencyAwarded(std::optional<int> artifactCurrencyAmount, int rewardTotalAmount);
    void SetRankTrophiesAwarded(int trophies);
    void InstantiateArtifactUiViews(const std::vector<AssetReference>& icons);

    void PlayStandardFlowAnimation() { artifactsMeltdownTimeline->Play(); } // continues from the current time
    void PlaySkipPlacementFlow();
    void PlaySimpleFlowAnimation(); // shows the player's place, without points or trophies
    void PauseMeltdownTimeline() { artifactsMeltdownTimeline->Pause(); }
    void PlayTransitionOutTimeline();

protected:
    void OnCreated() override;

private:
    enum class MeltdownAnimationState
    {
        Start,
        TrophiesReached,
        MeltdownReached,
        End,
    };
    using TweenTrack = std::unique_ptr<Tovrask::Timeline::FloatTweenTrack>;

    void DeclareTimelineParts();
    void InitializeStandings(Data::FriendlyBattleStandingsData standings, bool playerWon);
    void OnBookmarkReached(const Tovrask::Timeline::TimelineBookmark* bookmark);
    void ContinueFrom(const char* bookmark, MeltdownAnimationState state);
    void EndTrophies();
    void PlayNextLatePart();
    void FireContinueButtonEvent();

    HOST_PART(SceneObject, headerPlace)
    HOST_PART(SceneObject, rewardTitle) // shown instead of the header and the placement
    HOST_PART(TextComponent, placementText)
    VIEW_PART(Figure, playerHero)
    HOST_PART(SceneObject, victory) // only shown to a winner
    HOST_PART(SceneObject, victoryDefeatShieldPanel)
    HOST_PART(SceneObject, rewardPanel)
    HOST_PART(TextComponent, coinsAwardedText)
    HOST_PART(SceneObject, trophiesPanel)
    HOST_PART(TextComponent, rankTrophiesAwardedText)
    HOST_PART(SceneObject, standingsPanel)
    HOST_PART(TextComponent, standingsWinsText)
    HOST_PART(TextComponent, standingsLossesText)
    VIEW_PART(GuildCrownsTournamentRewardUiView, guildCrownsTournamentRewardUiView)
    PART(QQuickItem, artifactSpots)
    PART(QQmlComponent, artifactUiViewPrefab) // a MeltingArtifactUiView
    PART(Tovrask::Bravadon::Timeline::TimelineSequenceListComponent, artifactTimelines)
    VIEW_PART(ButtonComponent, continueButton)
    HOST_PART(Director, placementTimeline) // included in the next two timelines
    HOST_PART(Director, artifactsMeltdownTimeline)
    HOST_PART(Director, simpleFlowTimeline)
    HOST_PART(Director, victoryDefeatStandingsTimeline)
    HOST_PART(Director, screenTransitionTimeline)
    PART(Tovrask::Timeline::TimelineBookmarkComponent, artifactMeltdownTimelineBookmark)

    TweenTrack placementCoins;
    TweenTrack artifactCoins;
    TweenTrack trophiesCount;
    TweenTrack standingsCount;
    bool hasArtifactsMeltdown = false;
    bool isLeaving = false;
    MeltdownAnimationState meltdownAnimationState = MeltdownAnimationState::Start;
    std::deque<Host::Director*> lateParts; // timelines that play after the main one
    Host::Director* playingLatePart = nullptr;
    Subscriptions subscriptions;
};

}
