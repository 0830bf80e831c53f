#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{
struct TournamentData;
struct TournamentOpponentData;
struct TournamentParametersData;
}

namespace Tovrask::Bravadon::Logic
{
class TournamentConfigurationProvider;
class UserContext;

// Owns the life of the player's tournaments. One that begins during another pauses it; the newest is the current one.
class TournamentHandler
{
public:
    TournamentHandler(const UserContext& user, const TournamentConfigurationProvider& configurationProvider)
        : user(user), configurationProvider(configurationProvider)
    {
    }

    void CreateAndSetTournament(
        List<Ref<Data::TournamentOpponentData>> opponents, Ref<Data::TournamentParametersData> parameters);
    void FinishTournament(const Ref<Data::TournamentData>& tournament); // The one before becomes current again.

private:
    const UserContext& user;
    const TournamentConfigurationProvider& configurationProvider;
};
}
