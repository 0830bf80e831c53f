#include "Base/Format.h"
#include "Base/Json.h"
#include "LocalServer/Testing/ServerControls.h"
#include "Tools.Faults/Fault.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"

#include <regex>
#include <set>

namespace Faults
{

using namespace Base;
using namespace LocalServer::Testing;

namespace
{

constexpr double SecondsAround = 2; // how long the game runs before and after the end of a period
constexpr const char* RankedTournament = "classicRanked";

// Returns the time until each period ends, such as the current day, and until the future dates in the player's data.
// The keys are names for messages. If several dates have the same name, only one of them is returned.
std::map<std::string, TimeSpan> FindTimesLeft(const Traveller& traveller)
{
    std::map<std::string, TimeSpan> timesLeft = {
        {"the day", UntilNextDay()},
        {"the week", UntilNextWeek()},
        {"the season", UntilNextSeason()},
        {"the guild's week", UntilNextGuildWeek()},
        {"the guild's season", UntilNextGuildSeason()},
    };
    const std::string playerJson = WriteJson(
        &traveller.Player(), {.memberNames = true, .pathOfAsset = [](const Record&) { return std::string(); }});
    static const std::regex date(R"-("(\w+)":"(\d{4}-\d\d-\d\dT[^"]*)")-");
    for (std::sregex_iterator match(playerJson.begin(), playerJson.end(), date), end; match != end; ++match)
    {
        const TimeSpan timeLeft = DateTime::FromText((*match)[2].str()) - DateTime::UtcNow();
        const bool isInFuture = timeLeft > TimeSpan();
        if (isInFuture)
            timesLeft.emplace((*match)[1], timeLeft);
    }
    return timesLeft;
}

enum GameState // state of the game at the end of a period
{
    Open,
    InBackground,
    Closed,
};

const std::pair<const char*, GameState> GameStates[] = {
    {"on", Open},
    {"while the game is in the background on", InBackground},
    {"while the game is closed after", Closed},
};

class OnePassingTime : public Fault
{
public:
    using Fault::Fault;

    void OnScreen(Traveller& traveller) override
    {
        const std::string place = traveller.Place();
        if (moments.HasHappened())
            return;
        const bool isFirstVisit = visitedPlaces.insert(place).second;
        if (!isFirstVisit)
            return;

        for (const auto& [period, timeLeft] : FindTimesLeft(traveller))
        {
            for (const auto& [textOfState, gameState] : GameStates)
            {
                if (moments.ShouldHappen(Format("{0} ends {1} {2}", period, textOfState, place)))
                    return PassEndOfPeriod(traveller, timeLeft, gameState);
            }
        }
    }

    bool MayEarn() const override { return true; }
    bool MayLose(const Traveller&) const override { return losesTournament; }

private:
    void PassEndOfPeriod(Traveller& traveller, TimeSpan timeLeft, GameState gameState)
    {
        if (gameState == Closed)
            return PassEndWhileClosed(traveller, timeLeft);

        PlayedGame& game = traveller.Game();
        if (gameState == InBackground)
            game.test.platform.events.SetPaused(true);
        game.PassTime(timeLeft - TimeSpan::FromSeconds(SecondsAround));
        if (gameState == InBackground)
            game.test.platform.events.SetPaused(false);
        traveller.PassSeconds(2 * SecondsAround); // The game runs while the period ends.
    }

    void PassEndWhileClosed(Traveller& traveller, TimeSpan timeLeft)
    {
        const TimeSpan timeClosed = timeLeft + TimeSpan::FromSeconds(SecondsAround);
        // A ranked tournament is given up if its season ends while the game is closed.
        losesTournament = timeClosed >= UntilNextSeason() && traveller.Player().IsInTournament() &&
                          traveller.Player().CurrentTournament()->Parameters->TournamentTypeId == RankedTournament;
        MemoryFiles disk = traveller.Game().Files();
        PlayedGame::PassTime(disk, timeClosed);
        traveller.Kill(disk); // The game starts again after this time.
    }

    std::set<std::string> visitedPlaces;
    bool losesTournament = false;
};

}

std::unique_ptr<Fault> PassingTime(Moments& moments) { return std::make_unique<OnePassingTime>(moments); }

}
