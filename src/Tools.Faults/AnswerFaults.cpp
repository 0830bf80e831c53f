#include "Base/Format.h"
#include "Base/MainLoop.h"
#include "LocalServer/GameServer.h"
#include "LocalServer/Testing/DirectHttp.h"
#include "Tools.Faults/Fault.h"

namespace Faults
{

using namespace Base;
using LocalServer::Trouble;
using LocalServer::Testing::DirectHttp;

namespace
{

constexpr double SecondsOfWaiting = 40; // After this time, a request to a silent server has timed out.
constexpr size_t LongestName = 60;
constexpr TimeSpan SoonAfter = TimeSpan::FromSeconds(0.2);

void Empty(std::string& text) { text.clear(); }

const std::pair<const char*, Trouble> Troubles[] = {
    {"refused", {.isAbsent = true}},
    {"never answered", {.delay = TimeSpan::FromHours(1)}},
    {"answered late", {.delay = TimeSpan::FromSeconds(10)}},
    {"answered with nothing", {.changesBody = Empty, .changesFrame = Empty}},
    {"cut off", {.cutsOff = true}},
};

enum Action // what else happens, shortly after the request or message
{
    Waits,
    IsCovered,
    GoesBack,
};

const std::pair<const char*, Action> Actions[] = {
    {"", Waits},
    {", while a message covers the screen", IsCovered},
    {", while the player goes back", GoesBack},
};

class OneTroubledAnswer : public Fault
{
public:
    using Fault::Fault;

    void OnGame(Traveller& traveller) override
    {
        next = {}; // The timer may still belong to the previous run of the game.
        traveller.Game().Http().onSent = [this, &traveller](const std::string& name, Trouble& trouble)
        {
            // Each combination of a trouble and an action counts as one moment. At most one of them is chosen.
            const std::string shortName = name.substr(0, LongestName);
            for (const auto& [troubleText, newTrouble] : Troubles)
            {
                for (const auto& [actionText, action] : Actions)
                {
                    if (moments.ShouldHappen(Format("{0} is {1}{2}", shortName, troubleText, actionText)))
                    {
                        trouble = newTrouble;
                        ScheduleAction(action, traveller);
                    }
                }
            }
        };
    }

    void OnScreen(Traveller& traveller) override
    {
        if (std::exchange(isCovered, false))
            traveller.Pass(SecondsOfWaiting);
    }

    bool Excuses(const std::string& report) const override
    {
        const char* const expected[] = {
            "ApiRequestException", "MatchmakingException", "TimeoutException", "JsonException"};
        return std::ranges::any_of(expected, [&](const char* part) { return report.find(part) != report.npos; });
    }

private:
    void ScheduleAction(Action action, Traveller& traveller)
    {
        isCovered = action == IsCovered;
        if (action == IsCovered)
            next = MainLoop::After(SoonAfter, [&traveller] { traveller.Cover(); });
        else if (action == GoesBack)
            next = MainLoop::After(SoonAfter, [&game = traveller.Game()] { game.test.ReleaseKey(Qt::Key_Back); });
    }

    bool isCovered = false;
    Timer next;
};

}

std::unique_ptr<Fault> TroubledAnswer(Moments& moments) { return std::make_unique<OneTroubledAnswer>(moments); }

}
