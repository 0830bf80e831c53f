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

// The points at which a screen of a friendly tournament waits for the friend. A wait that is broken off throws a
// SocialDisconnectException or a SocialTournamentEndedException; after the first kind it can be begun again.
class SocialTournamentModel : public TaskOwner
{
public:
    // Null unless the player's current tournament is one against a friend.
    static std::unique_ptr<SocialTournamentModel> TryCreate(
        const ApplicationContext& application, const Ref<Data::PlayerUserData>& player);

    SocialTournamentModel(const ApplicationContext& application, Ref<Data::PlayerUserData> player);
    ~SocialTournamentModel() { EndTasks(); }

    // Each until its wait has begun.
    bool ShouldSynchronizeArmies = true;
    bool ShouldSynchronizeRound = true;
    bool ShouldSynchronizeTournamentEnd = true;

    SocialTournamentHandler& GetTournamentHandler() const { return *handler; }
    SocialTournamentState State() const { return handler->State(); }
    bool IsConnected() const;
    int GetSimulationRandomSeed() const;

    // A battle may draw a curse that the player has unlocked. So that both draw the same, there is only this one.
    std::vector<const Config::ArtifactsCatalogEntry*> GetSharedCurse() const;

    // As soon as the last battle is over: whoever then closes the game has won or lost all the same.
    void ReportIfDecided() const;

    Task<> SynchronizeRoundEnd();                                       // until the next armies may be placed
    Task<> SynchronizeArmiesPlacement(Ref<Data::ArmyData> playerArmy);  // Stores the friend's in the tournament.
    Task<Data::FriendlyBattleStandingsData> SynchronizeTournamentEnd(); // Never fails.

private:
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
