#include "Tovrask.Bravadon.Views/Tournaments/TournamentHeaderUiView.h"

#include "Tovrask.Bravadon.Data/Tournaments/TournamentPlayerViewData.h"

namespace Tovrask::Bravadon::Views
{

void TournamentHeaderUiView::OnCreated()
{
    SceneObject::OnCreated();
    rightActionButton->OnClicked.Add(
        [this]
        {
            if (hasStandings)
                OnLeaderboardsButtonClicked.Raise();
            else
                OnForfeitButtonClicked.Raise();
        });
}

void TournamentHeaderUiView::SetOpponentData(const Data::TournamentPlayerViewData& opponent)
{
    opponentPanel->SetActive(true);
    opponentPanel->HeroButton().SetActive(opponent.HeroViewData.has_value());
    opponentPanel->UpdateTournamentPlayerView(opponent);
}

void TournamentHeaderUiView::OnlyShowOpponentName(const std::string& nameWithFlag)
{
    SetOpponentData({.NameWithFlag = nameWithFlag});
}

void TournamentHeaderUiView::ShowOnlyTimer(bool isOnly)
{
    hasOnlyTimer = isOnly;
    Q_EMIT hasOnlyTimerChanged();
}

void TournamentHeaderUiView::SetRankedDecorationSprites(const Config::RankViewConfig* rank)
{
    if (rankedBorders)
        rankedBorders->SetRankedDecorationSprites(rank);
}

void TournamentHeaderUiView::SetOverlayOrder(int order)
{
    overlays.clear(); // first puts both parts back into their places
    overlays.emplace_back(*timer, order);
    overlays.emplace_back(*rightActionButton, order);
}

}
