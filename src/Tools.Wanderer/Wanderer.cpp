#include "Tools.Wanderer/Wanderer.h"

#include "Base/Format.h"
#include "Host.Qt/Text/DeviceCulture.h"
#include "LocalServer/GameServer.h"
#include "LocalServer/Testing/DirectHttp.h"
#include "LocalServer/Testing/ServerControls.h"
#include "Tools.Wanderer/Moves.h"
#include "Tools.Wanderer/Visits.h"
#include "Tools.Wanderer/World.h"
#include "Tovrask.Bravadon.Config/Catalogs/ScreenStatesCatalog.h"
#include "Tovrask.Bravadon.Controllers/Navigation/Destinations.h"
#include "Tovrask.Bravadon.Controllers/Startup/StartupStateController.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/Vault/VaultData.h"
#include "Tovrask.Bravadon.Game/Testing/Reached.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Leagues/ReachedPrestige.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.ScreenStack/IStateBase.h"
#include "Tovrask.ScreenStack/ScreenMachineTransition.h"

#include <QtQuick/QQuickWindow>
#include <malloc.h>

namespace Wandering
{

using namespace Base;
using namespace Tovrask;
using namespace Tovrask::Bravadon;

namespace
{

constexpr double FrameSeconds = 0.1;
constexpr double DrawnFrameSeconds = 1.0 / 60;
constexpr double MoveSeconds = 0.4;        // game time after each move; longer if the screen does not change
constexpr double LongestMoveSeconds = 2;   // the longest time after a move, if the screen does not change
constexpr double GlimpseSeconds = 0.6;     // A new screen is reported after this time, because it may soon close again.
constexpr double RestSeconds = 2;          // After this time, a new screen has shown everything.
constexpr double LongestLockSeconds = 180; // enough for several requests to time out

constexpr int StepsOfAmbition = 500;    // If no tournament is finished by then, the wanderer tries something else.
constexpr int StepsOfCuriosity = 150;   // steps of exploration; in Walk, each new screen restarts the count
constexpr int StepsOfEvent = 2500;      // maximum steps in one day for an event, which may have several tournaments
constexpr int StepsOfDay = 8000;        // If no tournament is finished by then, the player is stuck.
constexpr int StepsOfDeadEnd = 1000;    // steps on one screen; high, because a required drag may take many tries
constexpr int StepsOfStandstill = 2500; // steps on any screens without progress in a tournament
constexpr int StepsBetweenTroubles = 60;
constexpr int StepsBetweenVaults = 5;     // on average; only steps on the home screen count
constexpr int StepsBetweenDetours = 3;    // on average, while the reward of a round is still to come
constexpr int FramesBetweenBackKeys = 40; // on average, while the wanderer waits for a screen
constexpr int StepsOfTrouble = 25;
constexpr int StepsBetweenHands = 4; // In one of so many steps, on average, the other hand does something, too.
constexpr int LongestRest = 10;      // for how many steps the other finger may rest on the screen without moving
constexpr int OtherFinger = 1;
constexpr int StepsOfExcuse = 100;
constexpr int UntilTroubleEnds = INT32_MAX; // The last step of the excuse is set when the trouble ends.
constexpr size_t KeptSteps = 15;

// What can disturb the game. TakePause and the kinds before it happen at once, the others last for some steps.
enum class Disturbance
{
    KillGame,
    CloseGame,
    TakePause,
    FillDisk,
    LoseNetwork,
    DisturbServer,
    ChangeServer,
};

constexpr Disturbance Disturbances[] = {
    Disturbance::KillGame, Disturbance::CloseGame, Disturbance::TakePause, Disturbance::FillDisk,
    Disturbance::LoseNetwork, Disturbance::DisturbServer, Disturbance::ChangeServer,
    Disturbance::ChangeServer, // twice as likely as the others
};
// A temporary player gets only the first six, because the server never gets this player's game.
constexpr size_t DisturbancesWithoutSave = 6;

const std::pair<const char*, LocalServer::Trouble> ServerTroubles[] = {
    {"is slow", {.delay = TimeSpan::FromSeconds(6)}},
    {"never answers", {.delay = TimeSpan::FromHours(1)}},
    {"cannot be reached", {.isAbsent = true}},
    {"cuts its answers off", {.cutsOff = true}},
    {"damages its answers", {.damagesBody = true}},
    {"fails", {.status = 500}},
    {"refuses", {.status = 403}},
};

std::vector<const QQuickItem*> ViewsBelow(const ScreenStack::ScreenMachine& machine)
{
    std::vector<const QQuickItem*> views;
    const auto add = [&](ScreenStack::IStateView* view)
    {
        if (view)
            views.push_back(&dynamic_cast<const QQuickItem&>(view->Transform()));
    };
    for (const auto& screen : machine.Stack().States())
    {
        if (screen.get() == machine.CurrentState())
            continue;
        add(screen->BaseUiView());
        add(screen->BaseWorldView());
    }
    return views;
}

}

size_t UsedHeap()
{
    const struct mallinfo2 heap = mallinfo2();
    return heap.uordblks + heap.hblkhd;
}

Wanderer::Wanderer(const WanderOptions& options) : options(options), chance(options.seed)
{
    Host::Testing::MemoryFiles files;
    Game::PlayedGame::PassTime(files, TimeSpan::FromDays(options.firstDay));
    Host::PreferenceStore(files, "PlayerPrefs").Set("LocalizationManager.OverriddenLanguage", options.language);
    QLocale::setDefault(QLocale(options.language.c_str())); // On a device, the locale is set, too.
    Culture::SetCurrent(Host::DeviceCulture());
    Start(files);
    if (options.prestige == 0)
        return;

    As<Controllers::StartupStateController>(game->Machine().CurrentState())
        ->OnPlayerLoaded.Add([prestige = options.prestige](Controllers::Context& context)
            { Logic::ReachPrestige(context.Application, context.User, prestige); });
}

Wanderer::~Wanderer() = default;

void Wanderer::Walk(int count)
{
    const int end = steps + count;
    while (steps < end)
    {
        const int tournamentsBefore = career.tournaments;
        for (int i = 0; i < StepsOfAmbition && steps < end && career.tournaments == tournamentsBefore; ++i)
            Step(Mood::Ambitious);

        // Explores the other screens until many steps in a row have found no new screen.
        int stepsLeft = StepsOfCuriosity;
        while (stepsLeft > 0 && steps < end)
        {
            const size_t screensBefore = reachedScreens.size();
            Step(Mood::Curious);
            const bool isScreenNew = reachedScreens.size() > screensBefore;
            if (isScreenNew)
                stepsLeft = StepsOfCuriosity;
            --stepsLeft;
        }
    }
}

void Wanderer::LiveDay()
{
    const auto hasFinishedTournament = [this, before = career.tournaments] { return career.tournaments > before; };
    aim = FindNeglectedBeginning();
    for (int i = 0; i < StepsOfDay; ++i)
    {
        const bool staysInEvent = career.isInEvent && i < StepsOfEvent; // An event may have several tournaments.
        if (hasFinishedTournament() && !staysInEvent)
            break;
        if (i == StepsOfAmbition)
            aim.clear(); // The tournament that the player headed for may be closed today.
        Step(Mood::Ambitious);
    }
    aim.clear();
    if (!hasFinishedTournament())
        Fail("Dead end: the player has finished no tournament in a whole day.");

    for (int i = 0; i < StepsOfCuriosity; ++i)
        Step(Mood::Curious);
    Restart(Ending::Closed, TimeSpan::FromDays(1));
}

void Wanderer::Tour(int stepsOfScreen)
{
    for (const std::string& screen : FindDestinations(*game))
        Visit(
            screen, [&] { OpenDestination(*game, screen); }, stepsOfScreen); // The last visit may have replaced `game`.
}

void Wanderer::Visit(const std::string& name, const std::function<void()>& open, int stepsOfScreen)
{
    if (!Settle())
        return Fail("Dead end: touch stays locked in " + Place());
    Note("go to " + name);
    open();
    if (game->IsReady())
        return; // Nothing has opened, because the game is never ready while a screen opens.

    for (int i = 0; i < stepsOfScreen; ++i)
        Step(Mood::Curious);
    Settle(); // If `stepsOfScreen` is 0, the screen is still opening.
    RunGame(MoveSeconds);
}

// Copies the experience and returns by how many bytes the heap grows.
size_t Wanderer::MeasureMemory() const
{
    const size_t before = UsedHeap();
    const Experience copy = experience;
    return UsedHeap() - before;
}

std::vector<std::string> Wanderer::AllScreens() const
{
    const auto catalog =
        game->resources.LoadAsset<Config::ScreenStatesCatalog>(AssetReference("catalogs/ScreenStates"));
    std::vector<std::string> ids;
    for (const Config::ScreenStateCatalogEntry* screen : catalog->entries)
    {
        const bool hasView = screen->uiView.RuntimeKeyIsValid() || screen->worldView.RuntimeKeyIsValid();
        if (hasView) // For an entry without a view, another screen opens.
            ids.push_back(screen->id);
    }
    return ids;
}

// ---- A step ----

void Wanderer::TakePreparedPlayer()
{
    hasPreparedPlayer = true;
    Note("load the prepared player " + options.player);
    Game::LoadPreparedPlayer(*game, options.player);
}

void Wanderer::Step(Mood mood)
{
    ++steps;
    if (steps == troubleEnd)
        EndTrouble();
    if (steps == restEnd)
        LiftOtherHand();
    if (options.makesTrouble && chance.OneIn(StepsBetweenTroubles))
        MakeTrouble();

    const bool isLocked = !Settle();
    const bool needsPreparedPlayer = !options.player.empty() && !hasPreparedPlayer;
    if (needsPreparedPlayer && !isLocked && TryGetPlayer())
        return TakePreparedPlayer();

    if (isLocked)
    {
        CheckReports();
        LeaveDeadEnd(Format("touch stays locked in {0}.{1}", Place(), PendingTransitions()));
    }
    else
    {
        Act(mood);
        CheckReports();
        if (stepsWithoutChange == StepsOfDeadEnd)
            LeaveDeadEnd(Format("no move leads out of {0}.", Place()));
    }
    if (steps - lastAdvance == StepsOfStandstill)
        Fail("Dead end: the screens change, but the player makes no progress.");
}

// Does what a player can do while the screen accepts touches.
void Wanderer::Act(Mood mood)
{
    Inspect();
    // Before the player gets the reward of a round, the wanderer sometimes visits other screens. The game must not lose
    // the reward.
    const bool takesDetour = career.isOwed && chance.OneIn(StepsBetweenDetours);
    MakeMove(takesDetour ? Mood::Curious : mood);
    if (Screen() == "HomeState" && career.tournaments > 0 && chance.OneIn(StepsBetweenVaults))
        BuyVault();
}

void Wanderer::LeaveDeadEnd(const std::string& reason)
{
    Fail("Dead end: " + reason);
    stepsWithoutChange = 0;
    Restart(Ending::Killed);
}

// The vault fills slowly, so this function adds gems before it buys the content.
void Wanderer::BuyVault()
{
    constexpr int Gems = 150;
    Note("fill the vault and buy it");
    Controllers::Context& context = game->Context();
    context.Application.OnboardingContext.UnlockVaultEntryPoint();
    context.User.CurrentPlayer()->Vault->StoredVaultInterest->PremiumCurrency = Gems;
    Controllers::GoTo(context, game->Machine(), {"VaultState"});
    for (const char* button : {".standard", ".buy", ".buy"}) // The last button is in the store.
    {
        if (!Settle())
            return;
        TapButton(button);
        RunGame(MoveSeconds);
    }
}

// Taps the first button with this id. If there is none, does nothing.
void Wanderer::TapButton(const std::string& id)
{
    game->test.LayOut();
    const std::vector<Move> moves = FindMoves(game->test, chance);
    const auto isTap = [&](const Move& move)
    { return move.name.starts_with("tap") && move.name.find(id) != move.name.npos; };
    const auto tap = std::ranges::find_if(moves, isTap);
    if (tap == moves.end())
        return;

    const Move::Way& makeMove = tap->ways.front();
    makeMove(std::bind_front(&Wanderer::RunGame, this));
}

void Wanderer::MakeMove(Mood mood)
{
    game->test.LayOut();
    const std::string place = Place();
    const bool isInTournament = career.stage >= 0;
    experience.HeadFor(isInTournament ? "" : aim); // The aim is a place where a tournament can begin.
    const std::vector<Move> moves = FindMoves(game->test, chance);
    const Move& move = moves[chance.Weighted(experience.Weigh(place, {moves.begin(), moves.end()}, mood))];

    Note(Screen() + ": " + move.name); // noted before the move can crash the game
    bool usesOtherHand = options.makesTrouble && chance.OneIn(StepsBetweenHands);
    const std::string details = chance.OneOf(move.ways)(
        [&](double seconds)
        {
            if (std::exchange(usesOtherHand, false)) // only in the first pause of the move
                UseOtherHand();
            RunGame(seconds);
        });
    lastSteps.back() += " " + details;
    // If nothing changes, the game gets more and more time for a move whose effect comes late.
    RunGame(std::min(LongestMoveSeconds, MoveSeconds + FrameSeconds * (stepsWithoutChange / 2)));
    if (game->WantsToQuit())
        Restart(Ending::Closed);
    Settle();
    LearnFrom(place, move.name);
}

// Remembers what the last move in this place has gained, and where it has led.
void Wanderer::LearnFrom(const std::string& place, const std::string& move)
{
    const int stageBefore = career.stage;
    const double gain = FollowCareer();
    if (career.stage != stageBefore)
        lastAdvance = steps;
    const bool isInNewTournament = stageBefore < 0 && career.stage >= 0;
    if (isInNewTournament && gain > 0) // After a tournament was given up, the next tournament brings no gain.
    {
        beginnings[career.kind] = {place, steps};
        aim.clear();
    }
    experience.Learn(place, move, Place(), gain);
    const bool hasChanged = gain > 0 || Place() != place;
    stepsWithoutChange = hasChanged ? 0 : stepsWithoutChange + 1;
}

// Uses the other hand while the first one makes a move.
void Wanderer::UseOtherHand()
{
    game->test.LayOut();
    std::vector<Move> moves = FindMoves(game->test, chance, OtherFinger);
    std::erase_if(moves, [](const Move& move) { return move.name == "wait" || move.name.starts_with("type"); });
    const Move& move = chance.OneOf(moves);
    switch (chance.Below(5)) // In three of five cases, the other hand makes the move.
    {
    case 0:
        Note("the system cancels all touches");
        return game->test.TakeTouchAway();
    case 1:
        return RestOtherHand();
    default:
        LiftOtherHand();
        Note("the other hand: " + move.name);
        const std::string details = chance.OneOf(move.ways)(std::bind_front(&Wanderer::RunGame, this));
        lastSteps.back() += " " + details + "; the first hand"; // MakeMove adds what the first hand does.
    }
}

// Leaves the other finger at one point of the screen for some steps.
void Wanderer::RestOtherHand()
{
    const QSize window = game->test.stage.Window().size();
    LiftOtherHand();
    restPoint = {chance.Below(window.width()), chance.Below(window.height())};
    restEnd = steps + 1 + chance.Below(LongestRest);
    Note(Format("the other hand rests at {0},{1}", restPoint.x(), restPoint.y()));
    game->test.Press(restPoint, OtherFinger);
}

void Wanderer::LiftOtherHand()
{
    restEnd = 0;
    game->test.Release(restPoint, OtherFinger);
}

// Runs the game for so many seconds. Stops early if another screen opens.
void Wanderer::RunGame(double seconds)
{
    if (seconds <= 0)
        return;

    const double frame = std::min(seconds, options.draws ? DrawnFrameSeconds : FrameSeconds);
    const long frames = std::lround(seconds / frame);
    const std::string screen = Screen();
    for (long i = 0; i < frames && Screen() == screen; ++i)
    {
        game->Step(frame);
        if (options.draws)
            game->test.Draw();
        FollowScreen(frame);
        OnFrameEnded.Raise();
    }
}

void Wanderer::FollowScreen(double seconds)
{
    double& secondsShown = reachedScreens[Screen()];
    const bool wasGlimpsed = secondsShown >= GlimpseSeconds;
    secondsShown += seconds;
    if (!wasGlimpsed && secondsShown >= GlimpseSeconds)
        OnFirstVisit.Raise(Screen());
}

// Waits until a player can act. Returns false if that takes too long.
bool Wanderer::Settle()
{
    for (double waited = 0; !game->IsReady(); waited += FrameSeconds)
    {
        if (waited > LongestLockSeconds)
            return false;
        if (chance.OneIn(FramesBetweenBackKeys)) // Players may press the back key at any time.
            game->test.ReleaseKey(Qt::Key_Back);
        RunGame(FrameSeconds);
    }
    const bool isScreenNew = restedScreens.insert(Screen()).second;
    if (!isScreenNew)
        return true;

    // FollowScreen reports a new screen soon after it has opened. Here, it is reported again when it shows everything.
    const std::string screen = Screen();
    RunGame(RestSeconds);
    if (Screen() == screen)
        OnFirstVisit.Raise(screen);
    return Settle(); // Meanwhile, another screen may have opened.
}

void Wanderer::Inspect()
{
    const auto look = [this]
    {
        game->test.LayOut();
        for (const std::string& fault : inspector.FindFaults(game->test.stage.Root(), ViewsBelow(game->Machine())))
            Fail(Screen() + ": " + fault);
    };
    look();
    // Only benchmarks draw every frame. They ignore faults, so they need no second look.
    if (inspector.HasSuspicions() && !options.draws)
    {
        RunGame(RestSeconds / 2);
        if (Settle())
            look();
    }
}

void Wanderer::CheckReports()
{
    // The expected reports are taken first, because all others are failures.
    if (steps < diskExcusedUntil)
        game->TakeReports("No space left on device");
    if (steps < serverExcusedUntil)
    {
        for (const char* error : {"ApiRequestException", "TimeoutException", "JsonException"})
            game->TakeReports(error);
    }
    game->TakeReports("Could not generate artifacts!"); // expected if an army already owns almost all artifacts

    for (std::string report = game->TakeReport(); !report.empty(); report = game->TakeReport())
        Fail("An error was reported: " + report);
}

double Wanderer::FollowCareer()
{
    const Data::PlayerUserData* player = TryGetPlayer();
    if (!player)
        return 0;

    for (const auto& [id, currency] : player->Currencies)
    {
        if (currency->Balance < 0)
            Fail("The balance of " + id + " is below zero.");
    }
    const double gain = career.Follow(*player);
    if (player->IsTemporary || player == ownPlayer)
        return gain;

    const bool isFirstPlayer = !ownPlayer;
    ownPlayer = player;
    if (isFirstPlayer)
        CheckLoadedSave();
    else
        saved.clear(); // The player's game was replaced by a backup, which may be older.
    return 0;
}

std::string Wanderer::FindNeglectedBeginning() const
{
    const auto first = std::ranges::min_element(beginnings, {}, [](const auto& one) { return one.second.lastStep; });
    return first == beginnings.end() ? "" : first->second.place;
}

void Wanderer::CheckLoadedSave()
{
    // If a file is damaged, the game renames it and uses a copy, but reports no error. This is a failure here, because
    // no move of the wanderer may damage a file.
    for (const auto& [path, content] : game->Files().files)
    {
        if (path.ends_with(".damaged"))
            Fail("The save was not loaded: the game has renamed it to " + path + ".");
    }

    Achievements loaded = AchievementsOf(game->Player());
    const auto loss = std::ranges::find_if(saved, [&](const auto& one) { return loaded[one.first] < one.second; });
    if (loss == saved.end())
        return;

    Fail(Format(
        "The save was not loaded: {0} has fallen from {1} to {2}.", loss->first, loss->second, loaded[loss->first]));
    saved.clear(); // Otherwise, the next start could report the same loss again.
}

// ---- Trouble ----

// Returns some minutes, hours or days.
TimeSpan Wanderer::AnyPause()
{
    if (chance.OneIn(3))
        return TimeSpan::FromDays(1 + chance.Below(10));
    const int mostMinutes = chance.OneIn(2) ? 10 : 600;
    return TimeSpan::FromMinutes(1 + chance.Below(mostMinutes));
}

void Wanderer::MakeTrouble()
{
    const TimeSpan pause = AnyPause();
    const size_t choices = HasSavedPlayer() ? std::size(Disturbances) : DisturbancesWithoutSave;
    switch (Disturbances[chance.Below(choices)])
    {
    case Disturbance::KillGame:
        return Restart(Ending::Killed, pause);
    case Disturbance::CloseGame:
        return Restart(Ending::Closed, pause);
    case Disturbance::TakePause:
        return WaitInBackground(pause);
    case Disturbance::FillDisk:
        Note("the disk is full");
        game->Files().isFull = true;
        diskExcusedUntil = UntilTroubleEnds;
        break;
    case Disturbance::LoseNetwork:
        Note("the device has no network");
        game->Http().reachability = Host::Reachability::None;
        serverExcusedUntil = UntilTroubleEnds;
        break;
    case Disturbance::ChangeServer:
        Note(LetSomethingHappen(game->Server(), game->Player(), chance));
        serverExcusedUntil = UntilTroubleEnds;
        break;
    case Disturbance::DisturbServer:
        const auto& [name, trouble] = chance.OneOf(ServerTroubles);
        Note(std::string("the server ") + name);
        game->Server().trouble = trouble;
        serverExcusedUntil = UntilTroubleEnds;
    }
    troubleEnd = steps + StepsOfTrouble;
    if (chance.OneIn(4))
        Restart(Ending::Killed); // Trouble does the most harm while the game starts.
}

void Wanderer::WaitInBackground(TimeSpan pause)
{
    Note(Format("the game waits in the background for {0:F1} hours", pause.TotalHours()));
    Guard([this] { game->test.platform.events.SetFocus(false); });
    Guard([this] { game->test.platform.events.SetPaused(true); });
    game->PassTime(pause);
    Guard([this] { game->test.platform.events.SetPaused(false); });
    Guard([this] { game->test.platform.events.SetFocus(true); });
}

void Wanderer::EndTrouble()
{
    Note("disk, network and server work again");
    game->Files().isFull = false;
    game->Http().reachability = Host::Reachability::LocalNetwork;
    game->Server().trouble = {};
    LocalServer::Testing::EndMaintenance(game->Server());
    // Some errors are reported only after the trouble has ended. So they are excused for some more steps.
    diskExcusedUntil = std::min(diskExcusedUntil, steps + StepsOfExcuse);
    serverExcusedUntil = std::min(serverExcusedUntil, steps + StepsOfExcuse);
}

void Wanderer::Start(const Host::Testing::MemoryFiles& files)
{
    const Game::PlayOptions play{
        .seed = options.seed,
        .playsPrologue = options.playsPrologue,
        .windowSize = options.windowSize,
        .hasPopups = true,
    };
    game = std::make_unique<Game::PlayedGame>(files, play);
    game->test.platform.events.SetFocus(true);
    ownPlayer = nullptr;
}

// Remembers what the next run of the game must load. If the disk was full, the game may not have saved anything.
void Wanderer::RememberAchievements(Ending ending)
{
    if (!HasSavedPlayer() || steps < diskExcusedUntil)
        return;

    if (ending == Ending::Closed)
        saved = AchievementsOf(game->Player());
    else // A killed game may not have saved its last finished tournament.
        saved[FinishedTournaments] = std::max<int64_t>(saved[FinishedTournaments], career.tournaments - 1);
}

// Closes or kills the game and starts it again. Trouble with disk, network and server continues in the next run.
void Wanderer::Restart(Ending ending, TimeSpan pause)
{
    const bool isKilled = ending == Ending::Killed;
    LiftOtherHand();
    Note(Format("the game is {0} and starts {1:F1} hours later", isKilled ? "killed" : "closed", pause.TotalHours()));
    const LocalServer::Trouble trouble = game->Server().trouble;
    const Host::Reachability reachability = game->Http().reachability;
    RememberAchievements(ending);
    Host::Testing::MemoryFiles files = game->Files();
    Guard([this] { game->Close(); }); // If the game is killed, everything that it writes here is lost.
    if (!isKilled)
        files = game->Files();
    CheckReports();
    game.reset();
    heapBetweenGames = UsedHeap();

    Game::PlayedGame::PassTime(files, pause);
    Start(files);
    game->Server().trouble = trouble;
    game->Http().reachability = reachability;
}

// ---- Where the wanderer is ----

const Data::PlayerUserData* Wanderer::TryGetPlayer() const
{
    return game->Scene().HasStarted() ? &game->Player() : nullptr;
}

bool Wanderer::HasSavedPlayer() const { return TryGetPlayer() && !TryGetPlayer()->IsTemporary; }

std::string Wanderer::Screen() const { return Need(game->Machine().CurrentState()).Id(); }

// The screen below is part of the place, because the same question may mean something else above another screen.
std::string Wanderer::Place() const
{
    const auto& screens = game->Machine().Stack().States();
    return screens.size() < 2 ? Screen() : Screen() + " above " + screens[screens.size() - 2]->Id();
}

std::string Wanderer::PendingTransitions() const
{
    std::string text;
    for (const auto& transition : game->Machine().PendingTransitions())
        text += "\nPending: " + transition->Description() + " " + transition->GetStatus();
    return text;
}

void Wanderer::Note(const std::string& step)
{
    lastSteps.push_back(Format("{0} {1}", steps, step));
    if (lastSteps.size() > KeptSteps)
        lastSteps.pop_front();
    OnStep.Raise(lastSteps.back());
}

void Wanderer::Fail(const std::string& failure)
{
    if (failures.insert(failure).second)
        OnFailure.Raise(failure);
}

}
