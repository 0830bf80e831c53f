#include "Base/Format.h"
#include "Base/MainLoop.h"
#include "LocalServer/GameServer.h"
#include "LocalServer/Testing/DirectHttp.h"
#include "Tools/Faults/Fault.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxFactory.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Faults
{

using namespace Base;
using LocalServer::Trouble;
using LocalServer::Testing::DirectHttp;

namespace
{

constexpr double SecondsOfWaiting = 40; // By then a silent server has been given up.
constexpr size_t LongestName = 60;      // of a socket's message

void Empty(std::string& text) { text.clear(); }

const std::pair<const char*, Trouble> Troubles[] = {
    {"refused", {.isAbsent = true}},
    {"never answered", {.delay = TimeSpan::FromHours(1)}},
    {"answered late", {.delay = TimeSpan::FromSeconds(10)}},
    {"answered with nothing", {.changesBody = Empty, .changesFrame = Empty}},
    {"cut off", {.cutsOff = true}},
};

// What the player does meanwhile.
constexpr const char* Waits = "";
constexpr const char* Covers = ", while a message covers the screen";
constexpr const char* Leaves = ", while the player goes back";

class OneTroubledAnswer : public Fault
{
public:
    using Fault::Fault;

    void OnGame(Traveller& traveller) override
    {
        meanwhile = {};
        traveller.Game().Http().onSent = [&](const std::string& name, Trouble& trouble)
        {
            for (const auto& [how, other] : Troubles)
            {
                for (const char* manner : {Waits, Covers, Leaves})
                {
                    if (!moments.Comes(Format("{0} is {1}{2}", name.substr(0, LongestName), how, manner)))
                        continue;
                    trouble = other;
                    isCovered = manner == Covers;
                    if (manner != Waits)
                        meanwhile = MainLoop::After(TimeSpan::FromSeconds(0.2), [&] { DoMeanwhile(traveller); });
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
    void DoMeanwhile(Traveller& traveller)
    {
        PlayedGame& game = traveller.Game();
        if (!isCovered)
            return game.test.ReleaseKey(Qt::Key_Back);

        if (!game.Scene().HasStarted() || !game.Scene().ScreenMachine().PendingTransitions().empty())
            return;
        game.Scene().ScreenMachine().CurrentState()->PushState(
            Tovrask::Bravadon::Controllers::MessageBoxFactory::CreateFriendLimitReachedMessage(game.Scene().Context()));
    }

    bool isCovered = false;
    Timer meanwhile;
};

}

std::unique_ptr<Fault> TroubledAnswer(Moments& moments) { return std::make_unique<OneTroubledAnswer>(moments); }

}
