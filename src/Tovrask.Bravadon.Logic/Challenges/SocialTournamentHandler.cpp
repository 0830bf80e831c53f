#include "Tovrask.Bravadon.Logic/Challenges/SocialTournamentHandler.h"

#include "Tovrask.Bravadon.Logic/Friends/SocialFriendsProvider.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/ISocialMessageHandler.h"
#include "Tovrask.Bravadon.Logic/Social/SocialUserDataProvider.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Networking;
using enum SocialTournamentState;

namespace
{

SocialBattleResult ToSocialResult(Data::BattleResult battleResult)
{
    switch (battleResult)
    {
    case Data::BattleResult::Lost:
        return SocialBattleResult::Defeat;
    case Data::BattleResult::Draw:
        return SocialBattleResult::Draw;
    case Data::BattleResult::Won:
        return SocialBattleResult::Victory;
    }
    throw ArgumentOutOfRangeException("battleResult");
}

}

ENUM(SocialTournamentState,
    VALUE(Pending),
    VALUE(ChampionPoolRandomization),
    VALUE(WaitingForPlacementStart),
    VALUE(Placement),
    VALUE(WaitingForBattleStart),
    VALUE(Battle),
    VALUE(Ended),
    VALUE(OpponentForfeit),
    VALUE(OpponentDisconnect),
    VALUE(Error))

SocialTournamentHandler::SocialTournamentHandler(ISocialMessageHandler& messageHandler,
    Ref<SocialChallengeData> challengeData, SocialUserDataProvider& socialUser, const SocialFriendsProvider& friends,
    ArmyCheck isSoundArmy)
    : messageHandler(messageHandler),
      challengeData(std::move(challengeData)),
      socialUser(socialUser),
      friends(friends),
      isSoundArmy(std::move(isSoundArmy)),
      userSocialId(socialUser.GetUserSocialId())
{
    const auto on = [&](MessageTypes type, auto handler)
    { subscriptions.push_back(messageHandler.On(type).Subscribe(handler)); };
    on(MessageTypes::TournamentStartRandomizePoolNotif, [this] { StartChampionPoolSelection(); });
    on(MessageTypes::TournamentStartRoundPlacementNotif, [this] { Enter(Placement); });
    on(MessageTypes::TournamentPlacementDoneNotif, [this] { OnEndFormationPlacement.Raise(); });
    on(MessageTypes::TournamentStartRoundBattleNotif,
        [this](const Ref<SocialMessage>& message) { StartRound(message); });
    on(MessageTypes::TournamentEndNotif, [this] { Spawn(End()); });
    on(MessageTypes::TournamentOpponentForfeitNotif, [this] { Enter(OpponentForfeit); });
    on(MessageTypes::TournamentOpponentDisconnectedNotif, [this] { Enter(OpponentDisconnect); });
    on(MessageTypes::TournamentErrorNotif,
        [this]
        {
            if (!IsOver()) // After the end, the error only means that the server has refused a repeated report.
                Enter(Error);
        });
    subscriptions.push_back(messageHandler.OnConnectionLost.Subscribe([this] { OnDisconnection.Raise(); }));
    subscriptions.push_back(messageHandler.OnConnect.Subscribe(this, &SocialTournamentHandler::RepeatReport));
}

Subscription SocialTournamentHandler::OnStartFormationPlacement(std::function<void(int)> handler)
{
    return OnState(Placement, [=, this] { handler(GetPlacementTimer()); });
}

Subscription SocialTournamentHandler::OnRoundStart(std::function<void(Ref<ArmySchema>)> handler)
{
    return OnState(Battle, [=, this] { handler(opponentFormation); });
}

Subscription SocialTournamentHandler::OnTournamentEnd(std::function<void(Ref<FriendlyTournamentStandings>)> handler)
{
    return OnState(Ended, [=, this] { handler(GetStandings()); });
}

Subscription SocialTournamentHandler::OnOpponentForfeit(std::function<void()> handler)
{
    return OnState(OpponentForfeit, std::move(handler));
}

Subscription SocialTournamentHandler::OnOpponentDisconnection(std::function<void()> handler)
{
    return OnState(OpponentDisconnect, std::move(handler));
}

Subscription SocialTournamentHandler::OnTournamentError(std::function<void()> handler)
{
    return OnState(Error, std::move(handler));
}

const std::string& SocialTournamentHandler::GetOpponentSocialId() const
{
    return challengeData->OpponentSocialId != userSocialId
               ? challengeData->OpponentSocialId
               : challengeData->InitiatorSocialId;
}

Ref<SocialUserData> SocialTournamentHandler::GetOpponentData() const
{
    return friends.GetFriendProfile(GetOpponentSocialId());
}

void SocialTournamentHandler::FinishChampionPoolSelection()
{
    state = WaitingForPlacementStart;
    ReportStep(ToOpponent(MessageTypes::TournamentRandomizePoolDone));
}

void SocialTournamentHandler::FinishArmyPlacement(Ref<ArmySchema> army)
{
    SocialMessage message = ToOpponent(MessageTypes::TournamentPlacementDone);
    message.Formation = std::move(army);
    state = WaitingForBattleStart;
    ReportStep(message);
}

void SocialTournamentHandler::FinishBattle(Data::BattleResult battleResult)
{
    SocialMessage message = ToOpponent(MessageTypes::TournamentRoundDone);
    message.BattleResult = ToSocialResult(battleResult);
    ReportStep(message);
}

// Sends nothing after the end of the tournament. Otherwise, the server would treat the message as an answer to the
// friend's next challenge.
void SocialTournamentHandler::ForfeitTournament()
{
    if (IsOver() || !messageHandler.IsConnected()) // Without a connection, the server ends the tournament itself.
        return;

    messageHandler.SendMessage(ToOpponent(MessageTypes::TournamentForfeit));
    state = Ended;
}

void SocialTournamentHandler::Dispose()
{
    subscriptions.clear();
    EndTasks();
}

Ref<FriendlyTournamentStandings> SocialTournamentHandler::GetStandings() const
{
    return friends.GetBattleStandings(GetOpponentSocialId(), challengeData->TournamentParams->FriendlyChallengeId);
}

int SocialTournamentHandler::GetPlacementTimer() const
{
    return static_cast<int>(challengeData->TournamentParams->ArmyDraftTimerInMiliseconds);
}

SocialMessage SocialTournamentHandler::ToOpponent(MessageTypes type) const
{
    return SocialMessage(type, userSocialId, GetOpponentSocialId());
}

void SocialTournamentHandler::ReportStep(SocialMessage report)
{
    lastReport = std::move(report); // RepeatReport sends the report again after a lost connection.
    if (messageHandler.IsConnected())
        messageHandler.SendMessage(*lastReport);
}

// The last report may have been lost with the connection. The server ignores a report that it already has.
void SocialTournamentHandler::RepeatReport()
{
    if (lastReport && !IsOver())
        messageHandler.SendMessage(*lastReport);
}

Subscription SocialTournamentHandler::OnState(SocialTournamentState awaited, std::function<void()> handler)
{
    const bool isAnnounced = state == awaited && !isFetchingStandings; // The end is announced after the fetch.
    if (!isAnnounced)
        return announcements[awaited].Subscribe(std::move(handler));

    handler();
    return {}; // Later events do not call the handler.
}

void SocialTournamentHandler::Enter(SocialTournamentState next)
{
    state = next;
    isFetchingStandings = false;
    announcements[next].Raise();
}

void SocialTournamentHandler::StartRound(const Ref<SocialMessage>& message)
{
    if (!message->OpponentFormation || !isSoundArmy(*message->OpponentFormation))
    {
        // Without an army that can be placed on the board, there can be no battle.
        ForfeitTournament();
        return Enter(Error);
    }

    opponentFormation = message->OpponentFormation;
    Enter(Battle);
}

// If the server does not answer, the standings do not include this tournament.
Task<> SocialTournamentHandler::End()
{
    state = Ended;
    isFetchingStandings = true;
    co_await socialUser.TryFetch();
    Enter(Ended);
}

}
