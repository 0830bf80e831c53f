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

// Returns a list with one curse, because the battle draws its random curse from a list.
std::vector<const Config::ArtifactsCatalogEntry*> SocialTournamentModel::GetSharedCurse() const
{
    std::vector<const Config::ArtifactsCatalogEntry*> curses = application.Catalogs.ArtifactsCatalog->GetAllEntries();
    std::erase_if(curses, [](const Config::ArtifactsCatalogEntry* entry)
        { return !Simulation::IsKind(entry->Specification().ArtifactType, Simulation::ArtifactKind::Curse); });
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
    // Reports what the player has finished: the last battle or, before the first round, the selection of champions.
    if (!tournament->Battles.empty())
        handler->FinishBattle(tournament->Battles.back()->Result);
    else if (State() != WaitingForPlacementStart)
        handler->FinishChampionPoolSelection();
    if (!co_await hasBegun.GetTask())
        ThrowInterruption("Round end");
}

Task<> SocialTournamentModel::SynchronizeArmiesPlacement(Ref<Data::ArmyData> playerArmy)
{
    ShouldSynchronizeArmies = false;
    RequireState({Placement, WaitingForBattleStart, Battle});
    if (State() != Battle && !IsConnected())
        ThrowInterruption("Round start");

    // If the round has begun during a reconnection, OnRoundStart passes the army at once.
    const TaskSource<Ref<ArmySchema>> arrival;
    const Subscription start = handler->OnRoundStart([arrival](Ref<ArmySchema> army) { arrival.SetResult(army); });
    const Subscriptions failures = BindFailure([arrival] { arrival.SetResult(nullptr); });
    if (State() != Battle)
    {
        const Ref<Data::ArmyData> sent = Clone(playerArmy);
        sent->ClearHeroArtifacts(); // The other device adds the hero's artifacts.
        handler->FinishArmyPlacement(ToSchema<ArmySchema>(sent.Get()));
    }
    const Ref<ArmySchema> schema = co_await arrival.GetTask();
    if (!schema)
        ThrowInterruption("Round start");

    // CustomArmyCollection is null if developers fight with their own armies. These armies need not follow the rules.
    const bool mustFollowRules = tournament->Parameters->CustomArmyCollection != nullptr;
    if (mustFollowRules && !IsFairArmy(*schema, *handler->GetChallengeData()->TournamentParams, application.Catalogs))
        throw SocialTournamentInvalidStateException("The friend's army breaks the rules of the challenge.");

    SetOpponentArmy(FromSchema<Data::ArmyData>(schema.Get()));
}

void SocialTournamentModel::ReportIfDecided() const
{
    if (player->IsEliminated() || !tournament->CurrentOpponent)
        handler->FinishBattle(tournament->Battles.back()->Result);
}

Task<Data::FriendlyBattleStandingsData> SocialTournamentModel::SynchronizeTournamentEnd()
{
    ShouldSynchronizeTournamentEnd = false;
    const TaskSource<bool> hasEnded;
    const auto giveUp = [hasEnded] { hasEnded.SetResult(false); };
    // BindFailure also calls giveUp at the end of the tournament. Only the first result counts, so `end` must be
    // created first.
    const Subscription end = handler->OnTournamentEnd([hasEnded](const auto&) { hasEnded.SetResult(true); });
    const Subscriptions failures = BindFailure(giveUp);
    const Subscription nextRound = handler->OnStartFormationPlacement([giveUp](int) { giveUp(); });
    if (!IsConnected())
        giveUp();
    const Timer timeout = MainLoop::After(LongestWaitForEnd, giveUp);
    const bool isEndAnnounced = co_await hasEnded.GetTask();
    if (!isEndAnnounced && IsConnected()) // When the end is announced, the standings are already up to date.
        co_await social.SocialUser.TryFetch();

    const auto standings = social.Friends.GetBattleStandings(
        handler->GetOpponentSocialId(), handler->GetChallengeData()->TournamentParams->FriendlyChallengeId);
    Data::FriendlyBattleStandingsData result{.Wins = standings->WinCount, .Losses = standings->DefeatCount};
    // The state stays Battle until the server announces the end. Until then, the standings lack this tournament.
    const bool isCounted = State() != Battle;
    if (!isCounted && player->IsEliminated())
        result.Losses++;
    else if (!isCounted)
        result.Wins++;
    co_return result;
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

// The health of the friend's hero carries over to the next round, even if the friend has changed the hero.
void SocialTournamentModel::SetOpponentArmy(const Ref<Data::ArmyData>& army)
{
    Data::TournamentOpponentData& opponent = *tournament->CurrentOpponent;
    army->Hero->HealthRatio = opponent.Battles.back()->Army->Hero->HealthRatio;
    if (opponent.Battles.back()->NumberOfCurrentRound != tournament->NumberOfCurrentRound)
        opponent.Battles.Add(New<Data::BattleData>());
    opponent.Battles.back()->NumberOfCurrentRound = tournament->NumberOfCurrentRound;
    opponent.Battles.back()->Army = army;
    SetAllHeroMaxHealths(*player, *application.Catalogs.HeroesCatalog);
}

}
