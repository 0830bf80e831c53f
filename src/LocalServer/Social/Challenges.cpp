#include "LocalServer/Social/Challenges.h"

#include "LocalServer/ServerTables.h"
#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Battles/BattleCatalogs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Challenges/FriendlyChallengeCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmyRules.h"
#include "Tovrask.Bravadon.Logic/Battles/SimulationModel.h"
#include "Tovrask.Bravadon.Logic/Battles/SimulationModelFactory.h"
#include "Tovrask.Bravadon.Logic/Challenges/FriendlyChallengeModels.h"
#include "Tovrask.Bravadon.Logic/Challenges/SocialTournamentHandler.h"
#include "Tovrask.Bravadon.Logic/Mappers/SchemaMapper.h"

namespace LocalServer
{

using namespace Base;
using namespace Tovrask::Bravadon;
using namespace Wire;
using enum MessageTypes;

namespace
{

constexpr int MostRounds = 99;
constexpr int MostChampions = 20;
constexpr auto TimeToAccept = TimeSpan::FromSeconds(1); // time until an invented friend accepts
constexpr auto Grace = TimeSpan::FromSeconds(30);       // extra time after a time limit
constexpr auto LongestBattle = TimeSpan::FromMinutes(2);

SocialBattleResult Opposite(SocialBattleResult result)
{
    using enum SocialBattleResult;
    if (result == Victory)
        return Defeat;
    return result == Defeat ? Victory : Draw;
}

bool EndsChallenge(MessageTypes type)
{
    return type == ChallengeRequestCancel || type == ChallengeRequestDeny || type == TournamentForfeit;
}

bool IsAllowed(const SocialTournamentParams& rules, const Config::Catalogs& catalogs)
{
    const int rounds = rules.NumberOfRounds;
    // With an even number of rounds, both players could win half of them.
    const bool hasRounds = rounds >= 1 && rounds <= MostRounds && rounds % 2 == 1;
    const bool hasChampions = rules.NumberOfChampions >= 1 && rules.NumberOfChampions <= MostChampions;
    return hasRounds && hasChampions && catalogs.FriendlyChallengeCatalog->GetEntry(rules.FriendlyChallengeId);
}

// Simulates the same battle as the devices and returns the result for the challenger.
SocialBattleResult Fight(
    GameServer& server, const SocialTournamentParams& rules, const ArmySchema& challenger, const ArmySchema& challenged)
{
    const Config::Catalogs& catalogs = server.Catalogs();
    const auto enter = [&](const ArmySchema& army)
    {
        const auto entering = Logic::FromSchema<Data::ArmyData>(&army);
        entering->AddHeroArtifacts(catalogs);
        return entering;
    };
    const Config::ArenaCatalogEntry& arena = Logic::GetSharedArena(rules, catalogs);
    const Simulation::BattleSpecification& battleRules = server.Feature<ServerTables>().BattleSpecification;
    const auto battle = Logic::CreateSimulationModel({
        .Catalogs = &catalogs,
        .BattleSpecification = &battleRules,
        .GameModeSpecification = Need(catalogs.GameplayModesCatalog->defaultGameplayMode).gameModeSpecificationConfig,
        .Seed = Logic::GetSharedSeed(rules),
        .TeamA = enter(challenger),
        .TeamB = Logic::MirrorFormation(*enter(challenged), arena.BoardSpecification()),
        .ArenaId = arena.id,
    });
    const auto* winner = Logic::PlayToEnd(*battle, Logic::LongestBattleInSeconds(battleRules));
    if (!winner)
        return SocialBattleResult::Draw;
    return winner == battle->PlayerTeam ? SocialBattleResult::Victory : SocialBattleResult::Defeat;
}

}

void Challenges::Side::SetResult(SocialBattleResult newResult)
{
    using enum SocialBattleResult;
    // Judge may replace the result that a player has sent. The old result then no longer counts.
    if (result == Victory)
        --wins;
    if (result == Defeat)
        --losses;
    result = newResult;
    if (result == Victory)
        ++wins;
    if (result == Defeat)
        ++losses;
}

Challenges::Challenges(GameServer& server)
    : server(server), people(server.Feature<People>()), friendships(server.Feature<Friendships>())
{
    subscriptions.push_back(people.On(ChallengeRequest)
                                .Subscribe([this](const Speech& speech)
                                    { Challenge(speech.speaker, speech.other, speech.message->TournamentParams); }));
    Listen(ChallengeRequestAccept, std::bind_front(&Challenges::Accept, this));
    Listen(ChallengeRequestDeny,
        [this](Room& room, const Speech& speech) { Cancel(room, speech.speaker, ChallengeDenyNotif); });
    Listen(ChallengeRequestCancel,
        [this](Room& room, const Speech& speech) { Cancel(room, speech.speaker, ChallengeRequestCancelNotif); });
    Listen(TournamentForfeit,
        [this](Room& room, const Speech& speech) { Withdraw(room, speech.speaker, ChallengeRequestCancelNotif); });
    Listen(TournamentRandomizePoolDone, std::bind_front(&Challenges::Report, this));
    Listen(TournamentPlacementDone, std::bind_front(&Challenges::Report, this));
    Listen(TournamentRoundDone, std::bind_front(&Challenges::Report, this));
    subscriptions.push_back(people.OnWent.Subscribe(this, &Challenges::WaitFor));
    subscriptions.push_back(people.OnCame.Subscribe(this, &Challenges::WelcomeBack));
}

// Calls the function for each message of this type, if the sender and the other player are in the same room.
void Challenges::Listen(MessageTypes type, std::function<void(Room&, const Speech&)> handle)
{
    subscriptions.push_back(people.On(type).Subscribe(
        [this, type, handle = std::move(handle)](const Speech& speech)
        {
            Room* room = RoomOf(speech.speaker);
            if (room && room->Against(speech.speaker).socialId == speech.other)
                handle(*room, speech);
            else if (!EndsChallenge(type)) // Ending a challenge that is already over is no error.
                people.Refuse(speech.speaker, ErrorMessageType::TournamentNotFound, TournamentErrorNotif);
        }));
}

void Challenges::Challenge(const std::string& challenger, const std::string& other, Ref<SocialTournamentParams> rules)
{
    if (Room* room = RoomOf(challenger))
    {
        if (room->step == Step::Asked && room->sides[0].socialId == other)
            return Begin(*room, Step::Draft); // Both players have challenged each other.

        Withdraw(*room, challenger, ChallengeRequestCancelNotif); // The new challenge replaces the old one.
    }
    if (const std::optional<ErrorMessageType> obstacle = FindObstacle(challenger, other, rules))
        return people.Refuse(challenger, *obstacle, TournamentErrorNotif);

    OpenRoom(challenger, other, rules);
    SocialMessage request(ChallengeRequestNotif, challenger, other);
    request.TournamentParams = rules;
    people.Tell(other, request);
}

void Challenges::OpenRoom(
    const std::string& challenger, const std::string& other, const Ref<SocialTournamentParams>& rules)
{
    rules->Timestamp = Now(); // Both devices use this time as the random seed of the tournament.
    rules->ArmyDraftTimerInMiliseconds = static_cast<int64_t>(DraftTime.TotalMilliseconds());
    rules->RoundPlacementTimerDuration = static_cast<int64_t>(PlacementTime.TotalMilliseconds());
    Room& room = rooms.emplace_back(Room{.sides = {Side{challenger}, Side{other}}, .rules = rules});
    if (people.TryGetInvented(other)) // The server accepts for invented friends.
        room.timer = MainLoop::After(TimeToAccept, [this, &room] { Begin(room, Step::Draft); });
}

std::optional<ErrorMessageType> Challenges::FindObstacle(
    const std::string& challenger, const std::string& other, const Ref<SocialTournamentParams>& rules)
{
    if (RoomOf(challenger)) // Withdraw does not close a tournament that is decided.
        return ErrorMessageType::TournamentOpponentOccupied;
    if (!rules || !IsAllowed(*rules, server.Catalogs()))
        return ErrorMessageType::TournamentConfigMissing;
    const bool isPresent = people.TryGetInvented(other) || people.IsConnected(other);
    if (!isPresent || !friendships.AreFriends(challenger, other))
        return ErrorMessageType::TournamentInvalidOpponent;
    if (RoomOf(other))
        return ErrorMessageType::TournamentOpponentOccupied;
    return std::nullopt;
}

Challenges::Room* Challenges::RoomOf(const std::string& socialId)
{
    const auto found = std::ranges::find_if(rooms, [&](Room& room) { return room.Of(socialId).socialId == socialId; });
    return found == rooms.end() ? nullptr : &*found;
}

// True if this player has reported the deciding battle. From then on, leaving does not count as a defeat, although the
// friend's report may still be missing.
bool Challenges::HasFinished(const Room& room, const Side& side)
{
    return room.step == Step::Battle && side.isReady &&
           std::max(side.wins, side.losses) >= Logic::WinsNeeded(*room.rules);
}

// Withdrawing from a tournament that is not yet decided counts as a defeat.
void Challenges::Withdraw(Room& room, const std::string& socialId, MessageTypes news)
{
    if (!HasFinished(room, room.Of(socialId)))
        Abandon(room, socialId, room.step == Step::Asked ? news : TournamentOpponentForfeitNotif);
}

void Challenges::Accept(Room& room, const Speech& speech)
{
    const bool isChallenged = room.sides[1].socialId == speech.speaker; // The challenger comes first.
    if (room.step == Step::Asked && isChallenged)
        Begin(room, Step::Draft);
}

// A player who cancels while still drafting gets no defeat. In all other cases, cancelling has the same effect as
// withdrawing.
void Challenges::Cancel(Room& room, const std::string& socialId, MessageTypes news)
{
    if (room.step != Step::Draft || room.Of(socialId).isReady)
        return Withdraw(room, socialId, news);

    TellOutcome(room.Against(socialId).socialId, SocialMessage(TournamentOpponentForfeitNotif, socialId));
    Close(room);
}

Challenges::Step Challenges::StepEndedBy(MessageTypes report)
{
    if (report == TournamentRandomizePoolDone)
        return Step::Draft;
    return report == TournamentPlacementDone ? Step::Placement : Step::Battle;
}

void Challenges::Report(Room& room, const Speech& speech)
{
    const SocialMessage& report = *speech.message;
    Side& side = room.Of(speech.speaker);
    if (room.step != StepEndedBy(*report.Type) || side.isReady)
        return; // The report comes too late, or for the second time.

    if (room.step == Step::Placement)
    {
        if (!report.Formation || !Logic::IsFairArmy(*report.Formation, *room.rules, server.Catalogs()))
            return Exclude(room, speech.speaker, ErrorMessageType::TournamentFormationMissing);
        side.army = report.Formation;
    }
    if (room.step == Step::Battle)
    {
        if (!report.BattleResult)
            return Exclude(room, speech.speaker, ErrorMessageType::TournamentResultMissing);
        side.SetResult(*report.BattleResult);
    }
    side.isReady = true;
    if (room.Against(speech.speaker).isReady)
        EndStep(room);
}

void Challenges::EndStep(Room& room)
{
    const auto& [challenger, challenged] = room.sides;
    // After a battle between two real players, both devices have sent a result. If the results contradict each other,
    // the server decides.
    if (challenger.result && challenged.result && *challenger.result != Opposite(*challenged.result))
        Judge(room);

    if (HasFinished(room, challenger) || HasFinished(room, challenged))
        Finish(room);
    else
        Begin(room, room.step == Step::Placement ? Step::Battle : Step::Placement);
}

void Challenges::Begin(Room& room, Step step)
{
    room.step = step;
    for (Side& side : room.sides)
    {
        const InventedPlayer* invented = people.TryGetInvented(side.socialId);
        side.isReady = invented != nullptr; // The server plays for invented players, so they are always ready.
        side.result.reset();
        if (invented && step == Step::Draft)
            side.invented.emplace(server, *invented, *room.rules);
        if (invented && step == Step::Battle)
            side.army = side.invented->PlaceArmy();
    }

    for (const Side& side : room.sides)
        Announce(room, side.socialId);
    StartTimer(room);
}

// Ends the tournament if a player takes too long for the current step.
void Challenges::StartTimer(Room& room)
{
    const auto giveUp = [this, &room] { GiveUpOnTheLate(room); };
    const auto endPlacement = [this, &room, giveUp]
    {
        // This message makes the devices send their armies.
        for (const Side& side : room.sides)
            Tell(room, side.socialId, TournamentPlacementDoneNotif);
        room.timer = MainLoop::After(Grace, giveUp);
    };
    if (room.step == Step::Draft)
        room.timer = MainLoop::After(DraftTime + Grace, giveUp);
    else if (room.step == Step::Placement)
        room.timer = MainLoop::After(PlacementTime, endPlacement);
    else
        room.timer = MainLoop::After(LongestBattle, giveUp);
}

// Sends the current step of the room to a player.
void Challenges::Announce(Room& room, const std::string& socialId) const
{
    if (room.step == Step::Draft)
    {
        Tell(room, socialId, TournamentStartNotif);
        Tell(room, socialId, TournamentStartRandomizePoolNotif);
    }
    else if (room.step == Step::Placement)
        Tell(room, socialId, TournamentStartRoundPlacementNotif);
    else
        Tell(room, socialId, TournamentStartRoundBattleNotif, room.Against(socialId).army);
}

void Challenges::Tell(
    const Room& room, const std::string& socialId, MessageTypes type, Ref<ArmySchema> opponentArmy) const
{
    SocialMessage message(type, room.sides[0].socialId, room.sides[1].socialId);
    message.TournamentParams = room.rules;
    message.OpponentFormation = std::move(opponentArmy);
    people.Tell(socialId, message);
}

// If a player loses the connection, a challenge ends at once, but a tournament waits for ReturnTime. A player who has
// reported the deciding battle does not have to come back.
void Challenges::WaitFor(const std::string& socialId)
{
    Room* const room = RoomOf(socialId);
    if (room && room->step == Step::Asked)
        Abandon(*room, socialId, ChallengeRequestCancelNotif);
    else if (room && !HasFinished(*room, room->Of(socialId)))
        room->Of(socialId).absence =
            MainLoop::After(ReturnTime, [=, this] { Abandon(*room, socialId, TournamentOpponentDisconnectedNotif); });
}

void Challenges::WelcomeBack(const std::string& socialId)
{
    if (const auto missed = missedOutcomes.extract(socialId))
        people.Tell(socialId, missed.mapped());
    Room* const room = RoomOf(socialId);
    if (!room)
        return;

    room->Of(socialId).absence = {}; // Stops the timer that would end the tournament.
    if (!room->Of(socialId).isReady) // Otherwise, the player waits for the next step.
        Announce(*room, socialId);
}

void Challenges::TellOutcome(const std::string& socialId, const SocialMessage& message)
{
    if (people.IsConnected(socialId))
        people.Tell(socialId, message);
    else if (people.TryGetAccount(socialId)) // Invented players need no messages.
        missedOutcomes[socialId] = message;
}

// Updates the standings first, because the devices request them as soon as they are told that the tournament has ended.
void Challenges::Finish(Room& room)
{
    for (const Side& side : room.sides)
        CountResult(room, side.socialId, room.Against(side.socialId).socialId, side.wins > side.losses);
    for (const Side& side : room.sides)
        TellOutcome(side.socialId, SocialMessage(TournamentEndNotif, room.sides[0].socialId, room.sides[1].socialId));
    Close(room);
}

// Ends the tournament because this player leaves, and informs the other player.
void Challenges::Abandon(Room& room, const std::string& socialId, MessageTypes news)
{
    const Side& stays = room.Against(socialId);
    if (room.step != Step::Asked)
    {
        // The player who stays wins, unless this player has already reported a defeat in the deciding battle.
        const bool hasReportedDefeat = HasFinished(room, stays) && stays.losses > stays.wins;
        CountResult(room, socialId, stays.socialId, /*hasWon=*/hasReportedDefeat);
        CountResult(room, stays.socialId, socialId, /*hasWon=*/!hasReportedDefeat);
    }
    TellOutcome(stays.socialId, SocialMessage(news, socialId));
    Close(room);
}

// Both devices simulate the same battle. If their results differ, one device is broken or cheats, so the server
// simulates the battle itself.
void Challenges::Judge(Room& room)
{
    const SocialBattleResult result = Fight(server, *room.rules, *room.sides[0].army, *room.sides[1].army);
    room.sides[0].SetResult(result);
    room.sides[1].SetResult(Opposite(result));
}

void Challenges::Exclude(Room& room, const std::string& socialId, ErrorMessageType reason)
{
    people.Refuse(socialId, reason, TournamentErrorNotif);
    Abandon(room, socialId, TournamentOpponentDisconnectedNotif);
}

// Ends a tournament without a winner, because neither player has sent a report in time.
void Challenges::Annul(const Room& room)
{
    for (const Side& side : room.sides)
        people.Refuse(side.socialId, ErrorMessageType::TournamentResultMissing, TournamentErrorNotif);
    Close(room);
}

void Challenges::GiveUpOnTheLate(Room& room)
{
    if (!room.sides[0].isReady && !room.sides[1].isReady)
        return Annul(room);

    const Side& late = room.sides[0].isReady ? room.sides[1] : room.sides[0];
    Exclude(room, late.socialId, ErrorMessageType::TournamentNotFound);
}

// Adds the result of a tournament to the statistics of a real player.
void Challenges::CountResult(const Room& room, const std::string& player, const std::string& other, bool hasWon)
{
    const Account* account = people.TryGetAccount(player);
    if (!account)
        return;

    auto& statisticsByChallenge = account->User->SocialData->FriendlyTournamentStatistics;
    FriendlyTournamentStatistics& statistics = GetOrCreate(statisticsByChallenge[room.rules->FriendlyChallengeId]);
    FriendlyTournamentStandings& standings = GetOrCreate(statistics.StandingsPerFriend[other]);
    if (hasWon)
        ++standings.WinCount;
    else
        ++standings.DefeatCount;
    standings.LastFriendlyTournamentDate = Now();
    people.Save();
}

void Challenges::Close(const Room& room)
{
    rooms.remove_if([&](const Room& open) { return &open == &room; });
}

}
