#pragma once

#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Logic/Challenges/SocialTournamentHandler.h"

namespace Tovrask::Bravadon::Config
{
struct ArtifactsCatalogEntry;
}

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
struct TournamentData;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;
class SocialContext;

// Lets the screens of a friendly tournament wait for the friend. If a wait is interrupted, it throws a
// SocialDisconnectException or a SocialTournamentEndedException. After a SocialDisconnectException, the wait can be
// started again.
class SocialTournamentModel : public TaskOwner
{
public:
    // Returns null if no tournament against a friend is running.
    static std::unique_ptr<SocialTournamentModel> TryCreate(
        const ApplicationContext& application, const Ref<Data::PlayerUserData>& player);

    SocialTournamentModel(const ApplicationContext& application, Ref<Data::PlayerUserData> player);
    ~SocialTournamentModel() { EndTasks(); }

    // Each flag is true until the wait for its step has begun.
    bool ShouldSynchronizeArmies = true;
    bool ShouldSynchronizeRound = true;
    bool ShouldSynchronizeTournamentEnd = true;

    SocialTournamentHandler& GetTournamentHandler() const { return *handler; }
    SocialTournamentState State() const { return handler->State(); }
    bool IsConnected() const;
    int GetSimulationRandomSeed() const;

    // Returns a list with the only curse that counts as unlocked in this round, so that the battle adds the same curse
    // on both devices. The list is empty if the game has no curses.
    std::vector<const Config::ArtifactsCatalogEntry*> GetSharedCurses() const;

    // If the tournament is decided, reports the last result at once. So the result counts even if the player closes the
    // game now.
    void ReportIfDecided() const;

    Task<> SynchronizeRoundEnd();                                       // Ends when the next armies may be placed.
    Task<> SynchronizeArmiesPlacement(Ref<Data::ArmyData> playerArmy);  // Stores the friend's army in the tournament.
    Task<Data::FriendlyBattleStandingsData> SynchronizeTournamentEnd(); // Never fails.

private:
    void ReportFinishedStep() const;
    void SendArmy(const Ref<Data::ArmyData>& army) const;
    Task<bool> WaitForTournamentEnd();
    Data::FriendlyBattleStandingsData GetFinalStandings() const;
    void RequireState(std::initializer_list<SocialTournamentState> expected) const;
    Subscriptions BindFailure(const std::function<void()>& fail) const;
    [[noreturn]] void ThrowInterruption(std::string_view what) const;
    void SetOpponentArmy(const Ref<Data::ArmyData>& army);

    const ApplicationContext& application;
    SocialContext& social;
    const Ref<Data::PlayerUserData> player;
    const Ref<Data::TournamentData> tournament;
    const std::shared_ptr<SocialTournamentHandler> handler;
};

}
