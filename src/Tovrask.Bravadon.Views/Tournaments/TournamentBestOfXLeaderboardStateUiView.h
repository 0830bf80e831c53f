#pragma once

#include "Host.Qt/Timelines/Director.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentBestOfXLeaderboardViewData.h"
#include "Tovrask.Bravadon.Views/Avatars/PlayerAvatarBaseUiView.h"
#include "Tovrask.Bravadon.Views/Countdowns/ButtonWithTimeoutUiView.h"
#include "Tovrask.Bravadon.Views/Screens/ClosableStateUiView.h"

#include <QtQml/QQmlComponent>

namespace Tovrask::Bravadon::Views
{

// A round of a duel, with a mark for each side.
class LeaderboardStandingsRoundUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isPlayed MEMBER isPlayed NOTIFY changed)
    Q_PROPERTY(bool playerWon MEMBER playerWon NOTIFY changed)
    Q_PROPERTY(bool isCurrent MEMBER isCurrent NOTIFY changed)

public:
    using SceneObject::SceneObject;

    void Initialize(int roundNumber, std::optional<bool> hasPlayerWon, bool isCurrentRound);
    Host::Director& IntroActiveRoundTimelineDirector() const { return *introActiveRoundTimelineDirector; }

Q_SIGNALS:
    void changed();

private:
    HOST_PART(TextComponent, roundNumberText)
    HOST_PART(Director, introActiveRoundTimelineDirector)
    bool isPlayed = false;
    bool playerWon = false;
    bool isCurrent = false;
};

class TournamentBestOfXLeaderboardStateUiView : public Tovrask::Bravadon::Views::ClosableStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& OnForfeitButtonClicked() { return forfeitButton->OnClicked; }
    Views::ButtonWithTimeoutUiView& ButtonWithTimeoutUiView() const { return *buttonWithTimeoutUiView; }
    CountdownTimerUiView& Timer() const { return *timer; }

    void Initialize(const Data::TournamentBestOfXLeaderboardViewData& data);
    void StartIntroAnimation() { introTimelineDirector->PlayFromStart(); }
    std::string Score() const { return scoreText->Text(); }

protected:
    void OnCreated() override;

private:
    void AddRounds(const Data::TournamentBestOfXLeaderboardViewData& data);

    VIEW_PART(PlayerAvatarNameUiView, playerAvatarNameUiView)
    VIEW_PART(PlayerAvatarNameUiView, opponentAvatarNameUiView)
    HOST_PART(TextComponent, titleText)
    HOST_PART(TextComponent, scoreText)
    PART(QQuickItem, roundsPanel)
    PART(QQmlComponent, roundUiView) // a LeaderboardStandingsRoundUiView
    VIEW_PART(ButtonWithTimeoutUiView, buttonWithTimeoutUiView)
    VIEW_PART(ButtonComponent, forfeitButton)
    VIEW_PART(CountdownTimerUiView, timer)
    HOST_PART(Director, introTimelineDirector)
};

}
