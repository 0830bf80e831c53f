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

enum Meanwhile // what else happens, shortly after the request or message
{
    Waits,
    IsCovered,
    GoesBack,
};

const std::pair<const char*, Meanwhile> Manners[] = {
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
        next = {};
        traveller.Game().Http().onSent = [&](const std::string& name, Trouble& trouble)
        {
            for (const auto& [how, other] : Troubles)
            {
                for (const auto& [manner, meanwhile] : Manners)
                {
                    if (moments.Comes(Format("{0} is {1}{2}", name.substr(0, LongestName), how, manner)))
                    {
                        trouble = other;
                        Begin(meanwhile, traveller);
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
    void Begin(Meanwhile meanwhile, Traveller& traveller)
    {
        PlayedGame& game = traveller.Game();
        isCovered = meanwhile == IsCovered;
        if (meanwhile == IsCovered)
            next = MainLoop::After(SoonAfter, [&] { traveller.Cover(); });
        else if (meanwhile == GoesBack)
            next = MainLoop::After(SoonAfter, [&] { game.test.ReleaseKey(Qt::Key_Back); });
    }

    bool isCovered = false;
    Timer next;
};

}

std::unique_ptr<Fault> TroubledAnswer(Moments& moments) { return std::make_unique<OneTroubledAnswer>(moments); }

}
