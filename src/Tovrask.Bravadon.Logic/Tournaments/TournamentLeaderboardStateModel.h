#pragma once

#include "Tovrask.Bravadon.Logic/Tournaments/TournamentAndLeagueHeaderModel.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentConfig.h"

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;

// What the screen shows around the list of a tournament's players.
class TournamentLeaderboardStateModel
{
public:
    TournamentLeaderboardStateModel(
        const ApplicationContext& application, const Data::PlayerUserData& player, bool isPopup);

    const std::unique_ptr<Logic::TournamentConfig> TournamentConfig;
    const Logic::TournamentAndLeagueHeaderModel TournamentAndLeagueHeaderModel;
    const bool IsPopup;
    const bool AllowForfeit;
    const bool ShouldHideForfeitButton; // The first tournament cannot be forfeited.
    const bool CanShowInfoButton;

    static bool IsOnline();
    bool IsSocialAvailable() const;

private:
    const ApplicationContext& application;
};

}
