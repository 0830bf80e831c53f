#pragma once

#include "Host.Qt/Testing/TestStage.h"
#include "Host.Qt/Text/TextComponent.h"
#include "Host/DiskFiles.h"
#include "Tovrask.AssetBundles/BundleResources.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Game/MainScene.h"
#include "Tovrask.Bravadon.Game/Testing/Reports.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"

namespace LocalServer
{
class GameServer;
}

namespace LocalServer::Testing
{
class DirectHttp;
}

// Whoever looks into one of these includes it. They change often, and every played test reads this file.
namespace Tovrask::Bravadon::Views
{
class BattleStateUiView;
class HomeStateUiView;
class TournamentStateUiView;
}

namespace Tovrask::Bravadon::Game
{

struct PlayOptions
{
    Ref<Simulation::ReplayStorage::Replay> replay; // a stored battle to begin with
    LocalServer::GameServer* server = nullptr;     // Null: as in the program, the game brings one along on its disk.
    uint64_t seed = 1;
    bool playsPrologue = false; // Else a player who has not finished it begins at home, as if it had been played.
    QSize windowSize{720, 1280};
    bool draws = false;     // every frame. A picture of the stage can be taken without that.
    std::string link;       // that the player has followed into the game
    bool hasPopups = false; // The server has news and asks for ratings; token cycles are announced.
};

// The whole game with its real server, played with real fingers on a stage without a display.
//
// Its date moves with its frames, and goes on in the next run on the same files. Chance is seeded. An error that the
// game reports fails the test, unless the test takes it. Whatever waits throws when it waits in vain.
class PlayedGame
{
    Reports reports; // First: it also hears how the others end.

public:
    explicit PlayedGame(const Host::Testing::MemoryFiles& filesOfEarlierRun = {}, const PlayOptions& options = {});
    ~PlayedGame();

    Host::Testing::TestStage test;
    const Host::DiskFiles packed;
    AssetBundles::BundleResources resources;

    MainScene& Scene() const;
    ScreenStack::ScreenMachine& Machine() const;
    Controllers::Context& Context() const; // Throws while the game starts. So does Player.
    Data::PlayerUserData& Player() const;
    LocalServer::GameServer& Server() const; // It hears the first request in the first frame.
    LocalServer::Testing::DirectHttp& Http() const;

    std::string TakeReport() { return reports.Take(); }                   // "IoException: no paper"; empty without any
    int TakeReports(std::string_view part) { return reports.Take(part); } // all that contain this; answers how many
    void AllowReports(std::string part) { reports.Allow(std::move(part)); } // all that contain this, in the whole run

    template<class T>
    T* Find() const // Null while it is not there.
    {
        const std::vector<T*> all = FindAll<T>();
        return all.empty() ? nullptr : all.front();
    }

    template<class T>
    std::vector<T*> FindAll() const
    {
        std::vector<T*> all;
        for (Host::ISceneObject* object : ActiveObjects())
        {
            if (T* found = dynamic_cast<T*>(object))
                all.push_back(found);
        }
        return all;
    }

    void Step(double seconds); // one frame
    void Pass(double seconds, double frameSeconds = 0.1);
    void PassTime(TimeSpan time); // Moves the date without a frame.

    bool IsReady() const; // No screen comes or goes, and touch is not locked.
    void WaitUntil(const std::function<bool()>& isDone, std::string_view what = "a condition");
    void WaitUntilReady();
    void WaitUntilAtRest(); // Also until all timelines that have an end have reached it, or some seconds have passed.

    // Runs the game until there is such a view and the screen is ready.
    template<class T>
    T& WaitFor()
    {
        WaitUntil([this] { return IsReady() && Find<T>(); }, NameOf(typeid(T)));
        return *Find<T>();
    }

    template<class T>
    void WaitUntilGone()
    {
        WaitUntil([this] { return IsReady() && !Find<T>(); }, "the end of " + NameOf(typeid(T)));
    }

    Views::HomeStateUiView& WaitForHome();
    Views::TournamentStateUiView& WaitForBoard();
    Views::BattleStateUiView& WaitForBattle();

    std::string Screen(); // The id of the one on top, when it is ready and the game has started.
    void WaitForScreen(std::string_view id);

    // All wait until the screen is ready and a finger can reach the button. `test.Tap` taps blindly.
    void Tap(const std::string& text);
    void Tap(const QQuickItem& item);
    void Tap(const QObject& view, const char* part); // Tap(settings, "closeButton")
    QPoint WaitForPoint(const QQuickItem& item);     // where a finger reaches it, after a look at its price
    void PressBack();
    void Type(const QString& text); // in place of what the input field of the top screen holds

    void StartTournament(); // From home to the board of its first battle.
    void StartBattle();     // whose board is shown
    void TapBattle();       // as soon as it works

    // Leaves whatever is shown.
    void Present(std::shared_ptr<ScreenStack::IStateBase> (*newScreen)(Controllers::Context&));
    void Push(std::shared_ptr<ScreenStack::IStateBase> (*newScreen)(Controllers::Context&)); // over what is shown

    // What the device stores. Whoever goes on from a copy of it has killed the game.
    Host::Testing::MemoryFiles& Files() const;

    bool WantsToQuit() const; // The player has chosen to leave. The game runs on until Close.

    // Ends the game as closing its window does, and answers what it leaves on the device.
    Host::Testing::MemoryFiles Close();

    static void PassTime(Host::Testing::MemoryFiles& files, TimeSpan time); // between two runs

private:
    struct Run;

    std::vector<Host::ISceneObject*> ActiveObjects() const;
    void TapAt(QPoint point);
    QPoint FindOneOf(const std::function<std::vector<const QQuickItem*>()>& findItems, const std::string& name);

    std::unique_ptr<Run> run;
};

}
