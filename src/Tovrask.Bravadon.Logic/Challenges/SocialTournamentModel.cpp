#include "Tovrask.Bravadon.Logic/Challenges/SocialTournamentModel.h"

#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/Challenges/FriendlyChallengeModels.h"
#include "Tovrask.Bravadon.Logic/Challenges/SocialChallengeHandler.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Friends/SocialFriendsProvider.h"
#include "Tovrask.Bravadon.Logic/Mappers/SchemaMapper.h"
#include "Tovrask.Bravadon.Logic/RandomPicks.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/ISocialMessageHandler.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"
#include "Tovrask.Bravadon.Logic/Social/SocialUserDataProvider.h"
#include "Tovrask.Bravadon.Networking/Schema/BravadonSnapshotSchema.h"
#include "Tovrask.Bravadon.Simulation/Data/ArtifactSpecification.h"

namespace Tovrask::Bravadon::Logic
{

using Networking::ArmySchema;
using enum SocialTournamentState;

namespace
{

// The player waits at most this long for the end of the friend's battle. The server counts the player's result even if
// the player stops waiting.
constexpr TimeSpan LongestWaitForEnd = TimeSpan::FromSeconds(30);

}

std::unique_ptr<SocialTournamentModel> SocialTournamentModel::TryCreate(
    const ApplicationContext& application, const Ref<Data::PlayerUserData>& player)
{
    const bool isActive = player->CurrentTournament()->Parameters->IsSocial && application.Social &&
                          application.Social->Challenges.HasActiveTournament();
    return isActive ? std::make_unique<SocialTournamentModel>(application, player) : nullptr;
}

SocialTournamentModel::SocialTournamentModel(const ApplicationContext& application, Ref<Data::PlayerUserData> player)
    : application(application),
      social(Need(application.Social)),
      player(std::move(player)),
      tournament(this->player->CurrentTournament()),
      handler(social.Challenges.GetActiveTournament())
{
}

bool SocialTournamentModel::IsConnected() const { return social.MessageHandler.IsConnected(); }

int SocialTournamentModel::GetSimulationRandomSeed() const
{
    return GetSharedSeed(*handler->GetChallengeData()->TournamentParams);
}

std::vector<const Config::ArtifactsCatalogEntry*> SocialTournamentModel::GetSharedCurses() const
{
    std::vector<const Config::ArtifactsCatalogEntry*> curses = application.Catalogs.ArtifactsCatalog->GetAllEntries();
    std::erase_if(curses, [](const Config::ArtifactsCatalogEntry* entry)
        { return !Simulation::IsKind(entry->Specification().ArtifactType, Simulation::ArtifactKind::Curse); });
    if (curses.empty())
        return {};

    // The seed is the same on both devices and changes with each round.
    FixedPoint::Random random(GetSimulationRandomSeed() + tournament->NumberOfCurrentRound);
    return TakeRandomElements(curses, /*numberOfElements=*/1, random);
}

Task<> SocialTournamentModel::SynchronizeRoundEnd()
{
    ShouldSynchronizeRound = false;
    if (State() == Placement) // The next armies can already be placed.
        co_return;

    RequireState({ChampionPoolRandomization, WaitingForPlacementStart, Battle});
    if (!IsConnected())
        ThrowInterruption("Round end");

    const TaskSource<bool> hasBegun;
    const Subscriptions failures = BindFailure([hasBegun] { hasBegun.SetResult(false); });
    const Subscription start = handler->OnStartFormationPlacement([hasBegun](int) { hasBegun.SetResult(true); });
    ReportFinishedStep();
    if (!co_await hasBegun.GetTask())
        ThrowInterruption("Round end");
}

void SocialTournamentModel::ReportFinishedStep() const
{
    if (!tournament->Battles.empty())
        return handler->FinishBattle(tournament->Battles.back()->Result);

    // Before the first battle, the player selects champions. In the state WaitingForPlacementStart, the end of this
    // selection is already reported.
    if (State() != WaitingForPlacementStart)
        handler->FinishChampionPoolSelection();
}

Task<> SocialTournamentModel::SynchronizeArmiesPlacement(Ref<Data::ArmyData> playerArmy)
{
    ShouldSynchronizeArmies = false;
    RequireState({Placement, WaitingForBattleStart, Battle});
    // The round may have begun during a reconnection. In this case, OnRoundStart passes the friend's army at once.
    const bool hasRoundBegun = State() == Battle;
    if (!hasRoundBegun && !IsConnected())
        ThrowInterruption("Round start");

    const TaskSource<Ref<ArmySchema>> arrival;
    const Subscription start = handler->OnRoundStart([arrival](Ref<ArmySchema> army) { arrival.SetResult(army); });
    const Subscriptions failures = BindFailure([arrival] { arrival.SetResult(nullptr); });
    if (!hasRoundBegun)
        SendArmy(playerArmy);
    const Ref<ArmySchema> schema = co_await arrival.GetTask();
    if (!schema)
        ThrowInterruption("Round start");

    // CustomArmyCollection is null if developers fight with their own armies. These armies need not follow the rules.
    const bool mustFollowRules = tournament->Parameters->CustomArmyCollection != nullptr;
    if (mustFollowRules && !IsFairArmy(*schema, *handler->GetChallengeData()->TournamentParams, application.Catalogs))
        throw SocialTournamentInvalidStateException("The friend's army breaks the rules of the challenge.");

    SetOpponentArmy(FromSchema<Data::ArmyData>(schema.Get()));
}

void SocialTournamentModel::SendArmy(const Ref<Data::ArmyData>& army) const
{
    const Ref<Data::ArmyData> sent = Clone(army);
    sent->ClearHeroArtifacts(); // The other device adds the hero's artifacts.
    handler->FinishArmyPlacement(ToSchema<ArmySchema>(sent.Get()));
}

void SocialTournamentModel::ReportIfDecided() const
{
    if (player->IsEliminated() || !tournament->CurrentOpponent)
        handler->FinishBattle(tournament->Battles.back()->Result);
}

Task<Data::FriendlyBattleStandingsData> SocialTournamentModel::SynchronizeTournamentEnd()
{
    ShouldSynchronizeTournamentEnd = false;
    const bool isEndAnnounced = co_await WaitForTournamentEnd();
    if (!isEndAnnounced && IsConnected()) // When the end is announced, the standings are already up to date.
        co_await social.SocialUser.TryFetch();
    co_return GetFinalStandings();
}

// Returns false if the wait is interrupted or takes too long.
Task<bool> SocialTournamentModel::WaitForTournamentEnd()
{
    const TaskSource<bool> hasEnded;
    const auto giveUp = [hasEnded] { hasEnded.SetResult(false); };
    // BindFailure also calls giveUp at the end of the tournament. Only the first result counts, so `end` must be
    // created first.
    const Subscription end = handler->OnTournamentEnd([hasEnded](const auto&) { hasEnded.SetResult(true); });
    const Subscriptions failures = BindFailure(giveUp);
    // If the server starts another round instead, it does not announce the end now.
    const Subscription nextRound = handler->OnStartFormationPlacement([giveUp](int) { giveUp(); });
    const Timer timeout = MainLoop::After(LongestWaitForEnd, giveUp);
    if (!IsConnected())
        giveUp();
    co_return co_await hasEnded.GetTask();
}

Data::FriendlyBattleStandingsData SocialTournamentModel::GetFinalStandings() const
{
    const auto standings = social.Friends.GetBattleStandings(
        handler->GetOpponentSocialId(), handler->GetChallengeData()->TournamentParams->FriendlyChallengeId);
    Data::FriendlyBattleStandingsData result{.Wins = standings->WinCount, .Losses = standings->DefeatCount};
    // The state stays Battle until the server announces the end. Until then, the standings lack this tournament.
    if (State() != Battle)
        return result;

    if (player->IsEliminated())
        result.Losses++;
    else
        result.Wins++;
    return result;
}

void SocialTournamentModel::RequireState(std::initializer_list<SocialTournamentState> expected) const
{
    if (std::ranges::count(expected, State()) == 0)
        throw SocialTournamentInvalidStateException(
            Format("Tournament is not on a expected state! {0}", NameOfValue(State())));
}

Subscriptions SocialTournamentModel::BindFailure(const std::function<void()>& fail) const
{
    Subscriptions failures;
    failures.push_back(handler->OnOpponentForfeit(fail));
    failures.push_back(handler->OnOpponentDisconnection(fail));
    failures.push_back(handler->OnTournamentError(fail));
    failures.push_back(handler->OnTournamentEnd([fail](const auto&) { fail(); }));
    failures.push_back(handler->OnDisconnection.Subscribe(fail));
    return failures;
}

// Chooses the exception by the state of the tournament. The connection does not show the reason, because it may already
// be restored.
void SocialTournamentModel::ThrowInterruption(std::string_view what) const
{
    if (!handler->IsOver())
        throw SocialDisconnectException(Format("{0} sync was interrupted by a disconnection!", what));

    throw SocialTournamentEndedException(Format("{0} sync was interrupted!", what));
}

void SocialTournamentModel::SetOpponentArmy(const Ref<Data::ArmyData>& army)
{
    List<Ref<Data::BattleData>>& battles = tournament->CurrentOpponent->Battles;
    // The health of the friend's hero carries over to the next round, even if the friend has changed the hero.
    army->Hero->HealthRatio = battles.back()->Army->Hero->HealthRatio;

    const int round = tournament->NumberOfCurrentRound;
    if (battles.back()->NumberOfCurrentRound != round)
        battles.Add(New<Data::BattleData>());
    battles.back()->NumberOfCurrentRound = round;
    battles.back()->Army = army;
    // The friend's device does not send the maximum health.
    SetAllHeroMaxHealths(*player, *application.Catalogs.HeroesCatalog);
}

}
