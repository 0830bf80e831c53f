#include "Tovrask.Bravadon.Views/Tournaments/TournamentBestOfXLeaderboardStateUiView.h"

#include "Base/Format.h"
#include "Host.Qt/Bundles/LoadView.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

constexpr const char* CurrentRoundTrackName = "CurrentRoundTrack";

}

void LeaderboardStandingsRoundUiView::Initialize(int roundNumber, std::optional<bool> hasPlayerWon, bool isCurrentRound)
{
    roundNumberText->SetText(Localizer::Instance().GetText("tournament_round_number", roundNumber));
    isPlayed = hasPlayerWon.has_value();
    playerWon = hasPlayerWon.value_or(false);
    isCurrent = isCurrentRound;
    Q_EMIT changed();
}

void TournamentBestOfXLeaderboardStateUiView::OnCreated()
{
    BaseStateUiView::OnCreated();
    introTimelineDirector->MustHave().Track(CurrentRoundTrackName);
}

void TournamentBestOfXLeaderboardStateUiView::Initialize(const Data::TournamentBestOfXLeaderboardViewData& data)
{
    playerAvatarNameUiView->Initialize(data.PlayerAvatarName);
    opponentAvatarNameUiView->Initialize(data.OpponentAvatarName);
    titleText->SetText(Localizer::Instance().GetText(
        data.NumberOfRounds == 1 ? "tournament.best_of.one" : "tournament.best_of", data.NumberOfRounds));
    const auto wins = std::ranges::count(data.PlayerWonRounds, true);
    const auto losses = std::ranges::count(data.PlayerWonRounds, false);
    scoreText->SetText(Format("{0}:{1}", wins, losses));
    AddRounds(data);

    // The player can open this screen from the board. After a battle, it appears by itself and closes after a
    // countdown.
    buttonWithTimeoutUiView->SetActive(!data.IsManuallyAccessed);
    closeButton->SetActive(data.IsManuallyAccessed);
    forfeitButton->SetActive(data.IsManuallyAccessed);
    timer->SetActive(data.IsManuallyAccessed);
}

void TournamentBestOfXLeaderboardStateUiView::AddRounds(const Data::TournamentBestOfXLeaderboardViewData& data)
{
    for (int number = 1; number <= data.NumberOfRounds; number++)
    {
        auto& round = Host::LoadView<LeaderboardStandingsRoundUiView>(*roundUiView, *roundsPanel);
        const bool isCurrent = number == data.NumberOfCurrentRound;
        std::optional<bool> hasPlayerWon; // null if the round is not over
        if (number <= std::ssize(data.PlayerWonRounds))
            hasPlayerWon = data.PlayerWonRounds[number - 1];
        round.Initialize(number, hasPlayerWon, isCurrent);
        if (isCurrent)
            introTimelineDirector->SetBinding(CurrentRoundTrackName, &round.IntroActiveRoundTimelineDirector());
    }
}

}
