#include "Tovrask.Bravadon.Views/Tournaments/TournamentLeaderboardStateUiView.h"

namespace Tovrask::Bravadon::Views
{

void TournamentLeaderboardStateUiView::OnCreated()
{
    BaseStateUiView::OnCreated();
    continueButton->OnClicked.Add(this, &TournamentLeaderboardStateUiView::FireContinueButtonClickedEvent);
}

void TournamentLeaderboardStateUiView::Initialize(bool isPopUp)
{
    closeButton->SetActive(isPopUp);
    cancelTournamentButton->SetActive(isPopUp);
    continueButton->SetActive(!isPopUp);
}

void TournamentLeaderboardStateUiView::FireContinueButtonClickedEvent()
{
    if (roundResultDirector->IsPlaying())
        roundResultDirector->SetTime(roundResultDirector->Duration());
    else
        OnContinueButtonClicked.Raise();
}

}
