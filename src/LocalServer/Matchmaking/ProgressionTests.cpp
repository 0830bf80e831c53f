#include "LocalServer/Testing/TournamentGameTest.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/Matchmaking/MatchmakingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassGenerator.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterUpgrader.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/DeveloperMenus/ProgressionSimulator.h"
#include "Tovrask.Bravadon.Logic/Startup/StartupLoading.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRules.h"

#include <gtest/gtest.h>

#include <cmath>
#include <iostream>

namespace
{

using namespace Base;
using namespace Tovrask::Bravadon;
using namespace Tovrask::Bravadon::Logic;

// A player who plays every day and never pays, against the opponents that the server finds.
class FreePlayerTest : public LocalServer::Testing::TournamentGameTest
{
protected:
    FreePlayerTest() { TryActivateNewBattlePass(*player, application, application.Banker); }

    // If the player owns most artifacts at their highest tier, too few may be left to offer. This error is expected.
    ~FreePlayerTest() override { std::erase(reports, "InvalidOperationException: Could not generate artifacts!"); }

    void PlayOn(int days)
    {
        SessionSimulatorParams parameters;
        parameters.NumberOfSessions = days;
        ProgressionSimulator(user, application, parameters).Run();
        SpendSensibly();
    }

    struct Fortune
    {
        int battles = 0;
        int wins = 0;
        std::string places;

        double ShareOfWins() const { return static_cast<double>(wins) / battles; }
    };

    Fortune PlayTournaments(int count)
    {
        Fortune fortune;
        for (int played = 0; played < count; ++played)
        {
            // Without these statistics, the opponents do not adapt to the results.
            player->Matchmaking->MatchmakingTournamentStatistics.Clear();
            Search("classic");
            PlayToTheEnd();
            const Data::TournamentData& tournament = *player->CurrentTournament();
            fortune.battles += static_cast<int>(tournament.Battles.size());
            fortune.wins += GetBattleResults(tournament).NumberOfWins;
            fortune.places += std::to_string(GetTournamentEndPlayerPlacement(tournament));
            Leave();
        }
        return fortune;
    }

private:
    // ProgressionSimulator upgrades a few champions as far as possible. This function takes back these upgrades, and
    // spends the gold and the cards evenly on the whole team.
    void SpendSensibly()
    {
        constexpr size_t Substitutes = 2;

        const auto refund = [this](const Config::CurrencyCatalogEntry& currency)
        {
            Data::CurrencyValueData& value = *player->Currencies.At(currency.id);
            value.SetBalance(value.CumulativeCredit);
            return value.Balance;
        };
        refund(*application.Catalogs.CurrenciesCatalog->softCurrency);
        std::vector<std::pair<int, const Config::ChampionCatalogEntry*>> team; // champions with their numbers of cards
        for (const auto* champion : application.Catalogs.ChampionsCatalog->entries)
        {
            if (IsChampionUnlocked(*player, champion->id))
                team.emplace_back(refund(*champion->upgradeCurrency), champion);
        }
        std::ranges::stable_sort(team, std::greater(), [](const auto& member) { return member.first; });
        for (size_t i = 0; i < team.size(); ++i)
            SetChampionLevel(*player, team[i].second->id,
                i < static_cast<size_t>(GetUnlockedArmySize(*player, application)) + Substitutes ? 1 : 0);

        ChampionUpgrader upgrader(player, application);
        const auto tryUpgradeLowest = [&]
        {
            std::ranges::stable_sort(
                team, {}, [&](const auto& member) { return GetChampionLevel(*player, member.second->id); });
            return std::ranges::any_of(team,
                [&](const auto& member) {
                    return IsChampionObtained(*player, member.second->id) &&
                           upgrader.TryUpgradeCharacter(*member.second);
                });
        };
        while (tryUpgradeLowest())
            ;
    }
};

// If this fails after a change of prices, rewards or opponents, the game has become too hard or too easy at some point.
// scripts/balance --month shows when.
TEST_F(FreePlayerTest, WinsAboutHalfOfTheBattlesInTheFirstThreeMonths)
{
    constexpr int Tournaments = 8;
    std::vector<double> shares;
    for (const int days : {12, 23, 55}) // so the tournaments take place after 12, 35 and 90 days
    {
        PlayOn(days);
        const Fortune fortune = PlayTournaments(Tournaments);
        shares.push_back(fortune.ShareOfWins());
        EXPECT_GT(shares.back(), 0.25) << days << " more days, places " << fortune.places; // allows for a bad week
        EXPECT_LT(shares.back(), 0.95) << days << " more days, places " << fortune.places;
    }
    const double average = (shares[0] + shares[1] + shares[2]) / 3;
    EXPECT_GT(average, 0.4);
    EXPECT_LT(average, 0.7);
}

}
