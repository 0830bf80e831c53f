#include "Tovrask.Bravadon.Views/Tournaments/TournamentLeaderboardStateUiView.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

constexpr const char* SearchingTrackName = "LeaderboardSearchingSequenceListTrack";
constexpr const char* SearchingClipName = "LeaderboardSearchingSequenceListClip";

}

void TournamentLeaderboardStateUiView::OnCreated()
{
    BaseStateUiView::OnCreated();
    // The build refuses a template whose timelines lack these parts.
    roundResultDirector->MustHave().End();
    roundResultSearchingDirector->MustHave().End();
    roundResultSearchingDirector->MustHave().Track(SearchingTrackName, SearchingClipName);
    roundResultSearchingDirector->MustHave().Signal(*this, "StartSearchingOpponentSignal");
    continueButton->OnClicked.Add(this, &TournamentLeaderboardStateUiView::FireContinueButtonClickedEvent);
}

void TournamentLeaderboardStateUiView::Initialize(bool isPopUp)
{
    closeButton->SetActive(isPopUp);
    cancelTournamentButton->SetActive(isPopUp);
    continueButton->SetActive(!isPopUp);
}

void TournamentLeaderboardStateUiView::SetCancelTournamentButtonDisabled(bool isDisabled)
{
    canBeLeft = !isDisabled;
    Q_EMIT canBeLeftChanged();
}

void TournamentLeaderboardStateUiView::StartRoundResultAnimation(bool showSearching)
{
    if (showSearching)
    {
        roundResult = roundResultSearchingDirector;
        // The search for an opponent cannot be skipped.
        skipTime = Need(roundResult->GetClip<Host::Clip>(SearchingTrackName, SearchingClipName)).start;
    }
    else
    {
        roundResult = roundResultDirector;
        skipTime = roundResult->Duration();
    }
    endSubscription = roundResult->OnStopped.Subscribe([this] { scrollableLeaderboardUiView->EnableScrolling(true); });
    roundResult->PlayFromStart();
}

void TournamentLeaderboardStateUiView::JumpToSearchingAnimation()
{
    Need(roundResult).PauseAt(skipTime);
    roundResult->Play();
}

// While the animation plays, a tap only skips it up to the search for an opponent, or to its end.
void TournamentLeaderboardStateUiView::FireContinueButtonClickedEvent()
{
    if (!roundResult || !roundResult->IsPlaying())
        OnContinueButtonClicked.Raise();
    else if (roundResult->Time() < skipTime)
        roundResult->SetTime(skipTime);
}

}
