#include "Tovrask.Bravadon.Logic/Leagues/LeagueProgressionAdjuster.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeagueIntermediateMilestonesList.h"

#include <cmath>

namespace Tovrask::Bravadon::Logic
{

namespace
{

// Returns a value from 0 to 1. The league must have a range of points.
float GetLeagueNormalizedProgression(const Data::LeagueData& league, int prestigePoints)
{
    const int length = league.LeagueEndPrestigePoints - league.LeagueStartPrestigePoints;
    const auto covered = static_cast<float>(prestigePoints - league.LeagueStartPrestigePoints);
    return std::clamp(covered / static_cast<float>(length), 0.0f, 1.0f);
}

// Gives the player as many points as the same progress needs in the league's new range.
void RescalePrestigePoints(Data::PlayerUserData& player, const std::string& prestigeId, int newStart, int newEnd)
{
    const float progress = GetLeagueNormalizedProgression(*player.League, GetCurrencyBalance(player, prestigeId));
    // Full progress gives the first point beyond the league, so that the player can enter the next league.
    const auto length = static_cast<float>(newEnd - newStart + 1);
    const int points = ToInt32(std::floor(static_cast<float>(newStart) + progress * length));
    // The total that was ever won must not decrease. The backend treats a save with a smaller total as older.
    const int everWon = std::max(points, player.Currencies.At(prestigeId)->CumulativeCredit);
    player.Currencies[prestigeId] =
        New<Data::CurrencyValueData>(points, /*cumulativeCredit=*/everWon, /*cumulativeDebit=*/everWon - points);
}

}

void AdjustLeaguesProgression(Data::PlayerUserData& player, const ApplicationContext& application)
{
    const LeagueIntermediateMilestonesList milestones(application.Configurations);
    const std::string& prestigeId = Need(application.Catalogs.CurrenciesCatalog->prestigePointsEntry).id;
    Data::LeagueData& league = *player.League;

    const auto [start, end] = milestones.GetLeaguePrestigeRange(league.ActiveLeagueId);
    const bool hasMoved = start != league.LeagueStartPrestigePoints || end != league.LeagueEndPrestigePoints;
    // Without a former range, there is no progress that could be kept.
    const bool hadRange = league.LeagueEndPrestigePoints > league.LeagueStartPrestigePoints;
    if (hasMoved && hadRange)
        RescalePrestigePoints(player, prestigeId, start, end);
    league.LeagueStartPrestigePoints = start;
    league.LeagueEndPrestigePoints = end;

    // The limit is the first point beyond the last league.
    application.Banker.SetCurrencyLimit(prestigeId, milestones.GetMaxPrestigePointsAmount() + 1);
}

}
