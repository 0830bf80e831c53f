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

// These views are only declared, because their headers change often, and every test that plays the game includes this
// file. A test that uses one of the views must include its header.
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
    Ref<Simulation::ReplayStorage::Replay> replay; // a stored battle that the game starts with
    LocalServer::GameServer* server = nullptr;     // if null, the game starts its own server, as the real program does
    uint64_t seed = 1;
    bool playsPrologue = false; // if false, an unfinished prologue is skipped, and the game begins at home
    QSize windowSize{720, 1280};
    bool draws = false;     // draws each frame that changes something; tests can take pictures even if this is false
    std::string link;       // the link with which the player has opened the game
    bool hasPopups = false; // shows news, requests for a rating, and announcements of new token cycles
};

// The whole game with its real server, played by touch on a stage without a display.
//
// The date moves with the frames and continues in the next run with the same files. Random numbers have a seed. An
// error that the game reports fails the test, unless the test takes the report. If a function waits too long, it throws
// an exception.
class PlayedGame
{
    Reports reports; // The first member, so that it also collects errors while the others are destroyed.

public:
    explicit PlayedGame(const Host::Testing::MemoryFiles& filesOfEarlierRun = {}, const PlayOptions& options = {});
    ~PlayedGame();

    Host::Testing::TestStage test;
    const Host::DiskFiles packed;
    AssetBundles::BundleResources resources;

    MainScene& Scene() const;
    ScreenStack::ScreenMachine& Machine() const;
    Controllers::Context& Context() const; // Context and Player throw while the game starts.
    Data::PlayerUserData& Player() const;
    // No request reaches the server before the first frame, so a test can change the server until then.
    LocalServer::GameServer& Server() const;
    LocalServer::Testing::DirectHttp& Http() const;

    std::string TakeReport() { return reports.Take(); } // such as "IoException: no paper"; empty if there is no report
    // takes all reports that contain this text; returns how many
    int TakeReports(std::string_view part) { return reports.Take(part); }
    // ignores all reports that contain this text
    void AllowReports(std::string part) { reports.Allow(std::move(part)); }

    template<class T>
    T* Find() const // null if there is no such object at the moment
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

    bool Shows(std::string_view text) const; // Returns true if a label on the screen has exactly this text.

    // Runs one frame. The date moves by all these seconds, but timers and timelines by at most Host::LongestFrame.
    void Step(double seconds);
    void Pass(double seconds, double frameSeconds = 0.1);
    void PassTime(TimeSpan time); // Moves the date without a frame.

    bool IsReady() const; // No screen is opening or closing, and touch is not locked.
    void WaitUntil(const std::function<bool()>& isDone, std::string_view what = "a condition");
    void WaitUntilReady();
    void WaitUntilAtRest(); // also waits until all timelines that do not loop have ended, but only for some seconds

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

    std::string Screen(); // Waits until the game has started and its top screen is ready. Returns the screen's id.
    void WaitForScreen(std::string_view id);

    // These functions wait until the screen is ready and a finger can reach the button. `test.Tap` does not check this.
    void Tap(const std::string& text);
    void Tap(const QQuickItem& item);
    void Tap(const QObject& view, const char* part); // for example: Tap(settings, "closeButton")
    // returns a point of the item that a finger can reach; waits until a costly button at this point accepts taps
    QPoint WaitForPoint(const QQuickItem& item);
    void PressBack();
    void Type(const QString& text); // replaces the text in the input field of the top screen

    void StartTournament(); // goes from the home screen to the board of the first battle
    void StartBattle();     // starts the battle whose board is shown
    void TapBattle();       // taps the battle button as soon as it is active

    // Opens the screen and closes all others.
    void Present(std::shared_ptr<ScreenStack::IStateBase> (*newScreen)(Controllers::Context&));
    // opens the screen over the others
    void Push(std::shared_ptr<ScreenStack::IStateBase> (*newScreen)(Controllers::Context&));

    // The files on the device. To simulate that the game was killed, start the next game with a copy of them.
    Host::Testing::MemoryFiles& Files() const;

    bool WantsToQuit() const; // The player has chosen to quit. The game still runs until Close.

    // Ends the game as closing its window does. Returns the files that it leaves on the device.
    Host::Testing::MemoryFiles Close();

    static void PassTime(Host::Testing::MemoryFiles& files, TimeSpan time); // moves the date between two runs

private:
    struct Run;

    std::vector<Host::ISceneObject*> ActiveObjects() const;
    void TapAt(QPoint point);
    QPoint FindOneOf(const std::function<std::vector<const QQuickItem*>()>& findItems, const std::string& name);

    std::unique_ptr<Run> run;
};

}
