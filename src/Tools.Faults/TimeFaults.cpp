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

// Returns the time until each period ends, and until the future dates in the player's data. The keys are names for
// messages. If several dates have the same name, only one of them is returned.
std::map<std::string, TimeSpan> FindBorders(const Traveller& traveller)
{
    std::map<std::string, TimeSpan> borders = {
        {"the day", UntilNextDay()},
        {"the week", UntilNextWeek()},
        {"the season", UntilNextSeason()},
        {"the guild's week", UntilNextGuildWeek()},
        {"the guild's season", UntilNextGuildSeason()},
    };
    const std::string player = WriteJson(
        &traveller.Player(), {.memberNames = true, .pathOfAsset = [](const Record&) { return std::string(); }});
    static const std::regex date(R"-("(\w+)":"(\d{4}-\d\d-\d\dT[^"]*)")-");
    for (std::sregex_iterator match(player.begin(), player.end(), date), end; match != end; ++match)
    {
        const TimeSpan left = DateTime::FromText((*match)[2].str()) - DateTime::UtcNow();
        if (left > TimeSpan())
            borders.emplace((*match)[1], left);
    }
    return borders;
}

enum Meanwhile // the state of the game while the time passes
{
    Open,
    InBackground,
    Closed,
};

const std::pair<const char*, Meanwhile> Manners[] = {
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
        if (moments.HasHappened() || !places.insert(place).second)
            return;

        for (const auto& [border, left] : FindBorders(traveller))
        {
            for (const auto& [name, meanwhile] : Manners)
            {
                if (moments.ShouldHappen(Format("{0} ends {1} {2}", border, name, place)))
                    return PassBorder(traveller, left, meanwhile);
            }
        }
    }

    bool MayEarn() const override { return true; }
    bool MayLose(const Traveller&) const override { return losesTournament; }

private:
    void PassBorder(Traveller& traveller, TimeSpan left, Meanwhile meanwhile)
    {
        PlayedGame& game = traveller.Game();
        if (meanwhile == Closed)
        {
            const TimeSpan timeClosed = left + TimeSpan::FromSeconds(SecondsAround);
            // A ranked tournament is given up if its season ends while the game is closed.
            losesTournament = timeClosed >= UntilNextSeason() && traveller.Player().IsInTournament() &&
                              traveller.Player().CurrentTournament()->Parameters->TournamentTypeId == RankedTournament;
            MemoryFiles disk = game.Files();
            PlayedGame::PassTime(disk, timeClosed);
            return traveller.Kill(disk);
        }
        if (meanwhile == InBackground)
            game.test.platform.events.SetPaused(true);
        game.PassTime(left - TimeSpan::FromSeconds(SecondsAround));
        if (meanwhile == InBackground)
            game.test.platform.events.SetPaused(false);
        traveller.Pass(2 * SecondsAround); // The game runs while the period ends.
    }

    std::set<std::string> places;
    bool losesTournament = false;
};

}

std::unique_ptr<Fault> PassingTime(Moments& moments) { return std::make_unique<OnePassingTime>(moments); }

}
