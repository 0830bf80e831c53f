#include "Tovrask.Bravadon.Views/Tournaments/TournamentRewardStateUiView.h"

#include "Base/Format.h"
#include "Host.Qt/Bundles/LoadView.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

constexpr const char* TrophiesBookmarkName = "Trophies";
constexpr const char* TrophiesEndBookmarkName = "TrophiesEnd";
constexpr const char* ArtifactMeltdownBookmarkName = "ArtifactMeltdown";
constexpr const char* ArtifactMeltdownEndBookmarkName = "ArtifactMeltdownEnd";

constexpr const char* BookmarkTrackName = "BookmarkTrack";
constexpr const char* VictoryTrackName = "VictoryTrack";
constexpr const char* DefeatTrackName = "DefeatTrack";
constexpr const char* StandingsWinTrackName = "StandingsWin";
constexpr const char* StandingsLoseTrackName = "StandingsLose";
constexpr const char* StandingsTextTrackName = "StandingsTextTweenTrack";

// Lets the timeline change the number on the label step by step. `format` does not apply to negative numbers.
auto BindCount(Host::Director& timeline, const char* track, Host::TextComponent& label, const char* format)
{
    return Tovrask::Timeline::GetTweenTrack<float>(timeline, track,
        [&label, format](float value)
        {
            const int count = ToInt32(RoundEven(value));
            label.SetText(Format(count < 0 ? "{0}" : format, count));
        });
}

}

void MeltingArtifactUiView::SetIcon(const AssetReference& icon) { ShowSprite(*artifactIcon, icon); }

void TournamentRewardStateUiView::OnCreated()
{
    BaseStateUiView::OnCreated();
    DeclareTimelineParts();
    placementCoins =
        BindCount(*artifactsMeltdownTimeline, "CoinsAwardedPlacementTweenTrack", *coinsAwardedText, "+{0}");
    artifactCoins = BindCount(*artifactsMeltdownTimeline, "CoinsAwardedArtifactsTweenTrack", *coinsAwardedText, "+{0}");
    trophiesCount =
        BindCount(*artifactsMeltdownTimeline, "TrophiesAwardedPlacementTweenTrack", *rankTrophiesAwardedText, "+{0}");

    subscriptions.push_back(
        continueButton->OnClicked.Subscribe(this, &TournamentRewardStateUiView::FireContinueButtonEvent));
    subscriptions.push_back(artifactMeltdownTimelineBookmark->OnReachBookmark.Subscribe(
        this, &TournamentRewardStateUiView::OnBookmarkReached));
    // Only one of these two timelines plays. The late parts follow it.
    subscriptions.push_back(
        artifactsMeltdownTimeline->OnStopped.Subscribe(this, &TournamentRewardStateUiView::PlayNextLatePart));
    subscriptions.push_back(
        simpleFlowTimeline->OnStopped.Subscribe(this, &TournamentRewardStateUiView::PlayNextLatePart));
    subscriptions.push_back(screenTransitionTimeline->OnStopped.Subscribe([this] { OnContinueButton.Raise(); }));
}

// The build refuses a template whose timelines lack one of these parts.
void TournamentRewardStateUiView::DeclareTimelineParts()
{
    Host::Expectations& meltdown = artifactsMeltdownTimeline->MustHave();
    meltdown.Track(BookmarkTrackName, TrophiesBookmarkName);
    meltdown.Track(BookmarkTrackName, TrophiesEndBookmarkName);
    meltdown.Track(BookmarkTrackName, ArtifactMeltdownBookmarkName);
    meltdown.Track(BookmarkTrackName, ArtifactMeltdownEndBookmarkName);

    placementTimeline->MustHave().Track(VictoryTrackName);
    placementTimeline->MustHave().Track(DefeatTrackName);

    Host::Expectations& standings = victoryDefeatStandingsTimeline->MustHave();
    standings.Track(StandingsWinTrackName);
    standings.Track(StandingsLoseTrackName);
    standings.Track(StandingsTextTrackName);

    screenTransitionTimeline->MustHave().End();
}

void TournamentRewardStateUiView::Initialize(const Data::TournamentRewardStateViewData& data)
{
    placementText->SetText(data.PlacementText);
    playerHero->SetCharacter(QString::fromStdString(data.HeroId));
    victory->SetActive(data.PlayerWon);
    placementTimeline->MuteTrack(data.PlayerWon ? DefeatTrackName : VictoryTrackName);
    victoryDefeatShieldPanel->SetActive(data.IsDuel);
    // Usually, the button cannot skip the first part. In a duel, this state lets the button skip the first part, too.
    if (data.IsDuel)
        meltdownAnimationState = MeltdownAnimationState::MeltdownReached;
    if (data.Standings)
        InitializeStandings(*data.Standings, data.PlayerWon);
    if (data.TournamentCrowns)
    {
        guildCrownsTournamentRewardUiView->SetActive(true);
        guildCrownsTournamentRewardUiView->Initialize(*data.TournamentCrowns);
        lateParts.push_back(&guildCrownsTournamentRewardUiView->RewardTimeline());
    }
    // Shows the late parts as they are before their animations.
    for (Host::Director* part : lateParts)
        part->StopAndReset();
}

void TournamentRewardStateUiView::SetPlacementTextVisibility(bool isVisible)
{
    placementText->SetActive(isVisible);
    rewardTitle->SetActive(!isVisible);
}

void TournamentRewardStateUiView::SetResultsCurrencyAwarded(int coinsAwarded)
{
    rewardPanel->SetActive(true);
    const float coins = static_cast<float>(coinsAwarded);
    placementCoins->FinalValue = coins;
    // Later, the same text counts up the coins for artifacts. Without artifacts, the number stays the same.
    artifactCoins->StartValue = coins;
    artifactCoins->FinalValue = coins;
}

void TournamentRewardStateUiView::SetArtifactCurrencyAwarded(
    std::optional<int> artifactCurrencyAmount, int rewardTotalAmount)
{
    rewardPanel->SetActive(rewardTotalAmount > 0);
    artifactCoins->FinalValue = static_cast<float>(rewardTotalAmount);
    hasArtifactsMeltdown = artifactCurrencyAmount.value_or(0) > 0;
}

void TournamentRewardStateUiView::SetRankTrophiesAwarded(int trophies)
{
    trophiesPanel->SetActive(true);
    trophiesCount->FinalValue = static_cast<float>(trophies);
}

void TournamentRewardStateUiView::InstantiateArtifactUiViews(const std::vector<AssetReference>& icons)
{
    for (const AssetReference& icon : icons)
    {
        auto& artifact = Host::LoadView<MeltingArtifactUiView>(*artifactUiViewPrefab, *artifactSpots);
        artifact.SetIcon(icon);
        artifactTimelines->Directors.emplace_back(&artifact.MeltdownDirector());
    }
}

void TournamentRewardStateUiView::PlaySkipPlacementFlow()
{
    ContinueFrom(TrophiesEndBookmarkName, MeltdownAnimationState::MeltdownReached);
}

void TournamentRewardStateUiView::PlaySimpleFlowAnimation()
{
    meltdownAnimationState = MeltdownAnimationState::End;
    simpleFlowTimeline->PlayFromStart();
}

void TournamentRewardStateUiView::PlayTransitionOutTimeline()
{
    if (!std::exchange(isLeaving, true))
        screenTransitionTimeline->PlayFromStart();
}

void TournamentRewardStateUiView::InitializeStandings(Data::FriendlyBattleStandingsData standings, bool playerWon)
{
    standingsPanel->SetActive(true);
    standingsWinsText->SetText(std::to_string(standings.Wins));
    standingsLossesText->SetText(std::to_string(standings.Losses));

    // The standings include this duel. The animation begins with the number from before the duel.
    const int newCount = playerWon ? standings.Wins : standings.Losses;
    Host::TextComponent& changedText = playerWon ? *standingsWinsText : *standingsLossesText;
    standingsCount = BindCount(*victoryDefeatStandingsTimeline, StandingsTextTrackName, changedText, "{0}");
    standingsCount->StartValue = static_cast<float>(std::max(newCount - 1, 0));
    standingsCount->FinalValue = static_cast<float>(newCount);
    victoryDefeatStandingsTimeline->MuteTrack(playerWon ? StandingsLoseTrackName : StandingsWinTrackName);
    lateParts.push_back(victoryDefeatStandingsTimeline);
}

// The timeline pauses at each bookmark. This function then plays the next part, or skips it if it has no content. The
// bookmarks are reached in the order of these conditions.
void TournamentRewardStateUiView::OnBookmarkReached(const Tovrask::Timeline::TimelineBookmark* bookmark)
{
    using enum MeltdownAnimationState;
    if (bookmark->name == TrophiesBookmarkName)
    {
        if (trophiesPanel->IsActive())
            ContinueFrom(TrophiesBookmarkName, TrophiesReached);
        else
            EndTrophies();
    }
    else if (bookmark->name == TrophiesEndBookmarkName)
    {
        EndTrophies();
    }
    else if (bookmark->name == ArtifactMeltdownBookmarkName)
    {
        if (hasArtifactsMeltdown)
            ContinueFrom(ArtifactMeltdownBookmarkName, MeltdownReached);
        else
            ContinueFrom(ArtifactMeltdownEndBookmarkName, End);
    }
    else if (bookmark->name == ArtifactMeltdownEndBookmarkName)
    {
        ContinueFrom(ArtifactMeltdownEndBookmarkName, End);
    }
}

void TournamentRewardStateUiView::ContinueFrom(const char* bookmark, MeltdownAnimationState state)
{
    meltdownAnimationState = state;
    artifactMeltdownTimelineBookmark->Play(bookmark);
}

void TournamentRewardStateUiView::EndTrophies()
{
    meltdownAnimationState = MeltdownAnimationState::MeltdownReached;
    artifactsMeltdownTimeline->PauseAt(
        Need(Tovrask::Timeline::GetBookmark(*artifactsMeltdownTimeline, TrophiesEndBookmarkName)).start);
    TrophiesEndReached.Raise(); // The timeline stays paused until PlayStandardFlowAnimation is called.
}

void TournamentRewardStateUiView::PlayNextLatePart()
{
    const bool isClosing = !IsActiveInHierarchy(); // A timeline also stops when its screen closes.
    if (lateParts.empty() || isClosing)
        return;

    playingLatePart = lateParts.front();
    lateParts.pop_front();
    playingLatePart->PlayFromStart();
}

// Called when the player taps the continue button. Skips the current part or starts the next one. After the last part,
// the screen is left.
void TournamentRewardStateUiView::FireContinueButtonEvent()
{
    using enum MeltdownAnimationState;
    if (isLeaving || meltdownAnimationState == Start)
        return; // The first part cannot be skipped.
    if (meltdownAnimationState == TrophiesReached)
        return EndTrophies();
    if (meltdownAnimationState == MeltdownReached)
        return ContinueFrom(ArtifactMeltdownEndBookmarkName, End);
    if (playingLatePart && playingLatePart->IsPlaying())
        return playingLatePart->SetTime(playingLatePart->Duration());
    if (!lateParts.empty())
        return PlayNextLatePart();
    PlayTransitionOutTimeline();
}

}
