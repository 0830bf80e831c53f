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
        actionTimer = {}; // The timer may still belong to the previous run of the game.
        traveller.Game().Http().onSent = [this, &traveller](const std::string& requestName, Trouble& trouble)
        { TroubleRequest(requestName, trouble, traveller); };
    }

    void OnScreen(Traveller& traveller) override
    {
        if (std::exchange(isCovered, false)) // The message must still be open when the request times out.
            traveller.PassSeconds(SecondsOfWaiting);
    }

    bool Excuses(const std::string& report) const override
    {
        // The game reports one of these errors if an answer is missing or damaged.
        const char* const expectedErrors[] = {
            "ApiRequestException", "MatchmakingException", "TimeoutException", "JsonException"};
        return std::ranges::any_of(expectedErrors, [&](const char* name) { return report.find(name) != report.npos; });
    }

private:
    // Each combination of a trouble and an action counts as one moment. At most one of them is chosen.
    void TroubleRequest(const std::string& requestName, Trouble& trouble, Traveller& traveller)
    {
        const std::string shortName = requestName.substr(0, LongestName);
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
    }

    void ScheduleAction(Action action, Traveller& traveller)
    {
        switch (action)
        {
        case Waits:
            break;
        case IsCovered:
            isCovered = true;
            actionTimer = MainLoop::After(SoonAfter, [&traveller] { traveller.Cover(); });
            break;
        case GoesBack:
            actionTimer =
                MainLoop::After(SoonAfter, [&game = traveller.Game()] { game.test.ReleaseKey(Qt::Key_Back); });
            break;
        }
    }

    bool isCovered = false;
    Timer actionTimer;
};

}

std::unique_ptr<Fault> TroubledAnswer(Moments& moments) { return std::make_unique<OneTroubledAnswer>(moments); }

}
