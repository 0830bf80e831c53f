#pragma once

#include "Base/Event.h"
#include "Base/Time.h"
#include "Tools.Wanderer/Career.h"
#include "Tools.Wanderer/Chance.h"
#include "Tools.Wanderer/Experience.h"
#include "Tools.Wanderer/Inspector.h"

#include <QtCore/QPoint>
#include <QtCore/QSize>

#include <deque>
#include <memory>

namespace Host::Testing
{
class MemoryFiles;
}

namespace Tovrask::Bravadon::Game
{
class PlayedGame;
}

namespace Wandering
{

size_t UsedHeap(); // in bytes

struct WanderOptions
{
    uint64_t seed = 1;
    QSize windowSize{720, 1280};
    bool makesTrouble = true; // disturbs the game, for example with a second finger or a full disk
    std::string language = "en";
    bool playsPrologue = false;
    int prestige = 0;   // prestige at the beginning; 0 leaves it as it is
    std::string player; // name of a prepared saved player, such as Everything; empty for a new player
    int firstDay = 0;   // The game starts so many days after the usual date.
    bool draws = false; // draws every frame, 60 per second
};

// Plays the whole game by itself and reports what goes wrong. The wanderer needs almost no knowledge of single screens.
// It finds the possible moves on the stage and learns where they lead. The same options give the same run.
class Wanderer
{
public:
    explicit Wanderer(const WanderOptions& options);
    ~Wanderer();

    void Walk(int steps);         // Plays a tournament, then explores the screens, and so on.
    void LiveDay();               // plays a tournament or an event, explores some menus, and lets the night pass
    void Tour(int stepsOfScreen); // Opens each screen that GoTo can open, and explores the game from there.
    void Visit(
        const std::string& name, const std::function<void()>& open, int stepsOfScreen = 0); // `open` opens the screen.

    Base::Event<std::string> OnFailure; // raised only once for each failure
    // Raised with the id of each new screen: soon after the screen opens, and again when it has come to rest.
    Base::Event<std::string> OnFirstVisit;
    // Raised with the description of each step.
    Base::Event<std::string> OnStep;
    Base::Event<> OnFrameEnded;

    Tovrask::Bravadon::Game::PlayedGame& Game() const { return *game; } // a new object after each restart
    int Steps() const { return steps; }
    int Tournaments() const { return career.tournaments; }
    // memory that was in use between the last two runs of the game
    size_t HeapBetweenGames() const { return heapBetweenGames; }
    size_t MeasureMemory() const; // memory of what the wanderer has learnt
    const std::deque<std::string>& LastSteps() const { return lastSteps; }
    const std::set<std::string>& Failures() const { return failures; }
    bool HasReached(const std::string& screen) const { return reachedScreens.contains(screen); }
    std::vector<std::string> AllScreens() const; // all screens of the catalog that have a view

private:
    enum class Ending
    {
        Closed,
        Killed, // The game cannot save anything before it ends.
    };

    struct Beginning
    {
        std::string place;
        int lastStep;
    };

    void TakePreparedPlayer();
    void Step(Mood mood);
    void Act(Mood mood);
    void LeaveDeadEnd(const std::string& reason);
    void BuyVault();
    void TapButton(const std::string& id);
    void MakeMove(Mood mood);
    void LearnFrom(const std::string& place, const std::string& move);
    void UseOtherHand();
    void RestOtherHand();
    void LiftOtherHand();
    void RunGame(double seconds);
    void FollowScreen(double seconds);
    bool Settle();
    void Inspect();
    void CheckReports();
    double FollowCareer();
    std::string FindNeglectedBeginning() const;
    void CheckLoadedSave();

    Base::TimeSpan AnyPause();
    void MakeTrouble();
    void WaitInBackground(Base::TimeSpan pause);
    void EndTrouble();
    void Start(const Host::Testing::MemoryFiles& files);
    void RememberAchievements(Ending ending);
    void Restart(Ending ending, Base::TimeSpan pause = {});

    const Tovrask::Bravadon::Data::PlayerUserData* TryGetPlayer() const; // Null while the game starts.
    bool HasSavedPlayer() const;
    std::string Screen() const;
    std::string Place() const;
    std::string PendingTransitions() const;
    void Note(const std::string& step);
    void Fail(const std::string& failure);

    const WanderOptions options;
    Chance chance;
    Experience experience;
    Inspector inspector;
    Career career;
    std::unique_ptr<Tovrask::Bravadon::Game::PlayedGame> game;

    size_t heapBetweenGames = 0;
    bool hasPreparedPlayer = false;
    int steps = 0;
    int stepsWithoutChange = 0;
    std::map<std::string, Beginning> beginnings; // where and when each kind of tournament last began
    std::string aim;                             // the place where a tournament can begin; empty once one has begun
    int lastAdvance = 0;                         // the step in which a tournament began, went on or ended
    Achievements saved; // If the player has less than this after a start, the save was not loaded.
    const Tovrask::Bravadon::Data::PlayerUserData* ownPlayer = nullptr; // null until the player is loaded in this run
    int troubleEnd = 0;                                                 // the step in which the trouble ends
    int restEnd = 0;                                                    // the step in which the other hand is lifted
    QPoint restPoint;
    // Until this step, errors about a full disk are expected. Some are reported only after the trouble has ended.
    int diskExcusedUntil = 0;
    int serverExcusedUntil = 0;

    std::deque<std::string> lastSteps;
    std::set<std::string> failures;
    std::map<std::string, double> reachedScreens; // the seconds for which each screen was shown
    std::set<std::string> restedScreens;
};

}
