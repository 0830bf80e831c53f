#include "Base/RepositoryFiles.h"
#include "Host.Qt/Testing/FakeWebView.h"
#include "Host/Files.h"
#include "LocalServer/GameServer.h"
#include "Programs/Options.h"
#include "Tools.Content/AuthoredGame.h"
#include "Tools.Faults/Mutator.h"
#include "Tools.Wanderer/CrashWatch.h"
#include "Tools.Wanderer/RepeatableRun.h"
#include "Tools.Wanderer/Wanderer.h"
#include "Tools.Wanderer/World.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenu.h"
#include "Tovrask.Bravadon.Controllers/News/NewsScreens.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Friends/FriendsInvitesHandler.h"
#include "Tovrask.Bravadon.Logic/PlayerRepository.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"
#include "Tovrask.Bravadon.Logic/Startup/StartupLoading.h"
#include "Tovrask.Bravadon.SessionRecorder/SessionPlayerComponent.h"
#include "Tovrask.Bravadon.SessionRecorder/SessionRecorderComponent.h"
#include "Tovrask.Bravadon.Simulation.Balancing/ReplayPlayer.h"
#include "Tovrask.Bravadon.Simulation.Balancing/StoredBattleFile.h"

#include <QtCore/QCommandLineParser>
#include <QtGui/QGuiApplication>

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <filesystem>
#include <fstream>
#include <regex>

void RegisterQmlTypes();

namespace
{

using namespace Base;
using namespace Tovrask;
using namespace Tovrask::Bravadon;
using Faults::Mutator;
using Wandering::PostponeFreezeAlarm;
using Wandering::Wanderer;

constexpr const char* LastInputs = "build/bad-input/"; // one file for each kind, with the last input before a crash
constexpr int InputsPerGame = 40; // After this many inputs, a new game starts, because the old game keeps damaged data.
constexpr size_t LongestError = 200;
constexpr size_t LongestChange = 300;
constexpr int StepsBeforeInput = 5;
constexpr int StepsAfterSave = 3;
constexpr int LongestReplayInSeconds = 60;
constexpr float SessionSpeed = 10;
constexpr int FramesOfSession = 20;     // more than enough at this speed
constexpr int MostFramesToAnswer = 100; // of 0.1 seconds

const std::vector<std::string> PageMessages = {"tkReady true", R"(OpenUrl {"value":"/news/pages/daily-deals"})",
    R"(OpenUrl {"value":"https://example.com/"})", R"(showPage "assassins")", R"(OpenStore {"value":"DailyDeals"})",
    R"(ClaimReward {"value":"welcome_gift"})", R"(ShowSpecialOffer {"value":"StarterOffer"})",
    R"(OpenSpecialOffer {"value":"StarterOffer"})", R"(onError "")",
    R"(sendEvent {"page":"assassins","k":"tap","p1":1,"p2":"a"})", "ShowSeasonRewards {}"};

const std::vector<std::string> Links = {"https://example.com/invite?rid=inviter&sid=ABC",
    "bravadon://invite?sid=%41%42&rid=inviter#rid=other", "https://example.com/?rid=&sid="};

const std::string Session =
    R"({"g":[{"s":{"pX":0.5,"pY":0.1,"t":"00:00:01"},"e":{"pX":0.5,"pY":0.1,"t":"00:00:01.1"}},)"
    R"({"s":{"pX":0.2,"pY":0.5,"t":"00:00:02"},"e":{"pX":0.8,"pY":0.5,"t":"00:00:02.5"}}],)"
    R"("sW":720,"sH":1280,"sOW":0,"sOH":0})";

Controllers::Context& ContextOf(const Wanderer& wanderer) { return wanderer.Game().Context(); }

bool IsStarting(const Wanderer& wanderer)
{
    const auto state = wanderer.Game().Machine().CurrentState();
    return !state || state->Id().ends_with("StartupState");
}

// ---- The current input ----

struct
{
    std::string path;
    std::string command; // repeats this game
    std::string change;  // how the input differs from a valid one
} lastInput;

std::string DescribeChange(const std::string& valid, const std::string& damaged)
{
    constexpr size_t EqualBytesShown = 40; // bytes that are shown before the change
    const size_t firstDifference = std::ranges::mismatch(valid, damaged).in1 - valid.begin();
    const size_t start = firstDifference - std::min(firstDifference, EqualBytesShown);
    return "from byte " + std::to_string(start) + " on,\n  " + valid.substr(start, LongestChange) + "\nbecame\n  " +
           damaged.substr(start, LongestChange);
}

void WriteLastInput(const std::string& valid, const std::string& damaged)
{
    std::ofstream(lastInput.path, std::ios::binary) << damaged;
    lastInput.change = DescribeChange(valid, damaged);
}

// ---- What is done with an input ----

void PlaySave(Wanderer& wanderer, const std::string& save)
{
    Controllers::Context& context = ContextOf(wanderer);
    context.User.SetCurrentPlayer(
        Logic::LoadRecordedPlayer(save, context.Application, context.ManagerFactory, context.NativeFactory));
    Controllers::ContinueAsCurrentPlayer(context, wanderer.Game().Machine());
    wanderer.Walk(StepsAfterSave);
}

void PlayReplay(Wanderer&, const std::string&)
{
    const Simulation::AllSpecifications& specifications = Content::AuthoredSpecifications();
    // Battles are read from files. WriteLastInput has already written the input to this file.
    Simulation::ReplayPlayer player(
        Simulation::ReadStoredBattle(lastInput.path, specifications, Simulation::Heroes::Optional), specifications);
    player.PlayBattleSimulation(LongestReplayInSeconds);
}

void PlaySession(Wanderer& wanderer, const std::string& text)
{
    constexpr const char* SessionId = "bad";
    wanderer.Game().Files().files[SessionRecorder::GetSessionPath(SessionId, "Session")] = text;
    SessionRecorder::SessionPlayerComponent player;
    player.Play(SessionRecorder::SessionRecorderComponent::LoadSessionData(SessionId), SessionSpeed);
    // The recorded touches are repeated during the next frames.
    for (int frame = 0; frame < FramesOfSession; ++frame)
        wanderer.Game().Step(0.1);
}

void SendFromPage(Wanderer& wanderer, const std::string& message)
{
    // Several screens show news, such as ExpandedNewsState.
    const bool isNewsOpen = wanderer.Game().Machine().CurrentState()->Id().ends_with("NewsState");
    if (!isNewsOpen)
        wanderer.Game().Present(Controllers::NewNewsState);
    wanderer.Game().Step(0.1);
    // While the screen is still opening, there is no page, and the message is not sent.
    if (auto* page = dynamic_cast<Host::Testing::FakeWebView*>(wanderer.Game().Find<Host::WebViewComponent>()))
        page->Send(message);
    wanderer.Walk(1);
}

void FollowLink(Wanderer& wanderer, const std::string& link)
{
    auto& invites = Need(ContextOf(wanderer).Application.Social).Invites;
    const bool isNewUser = wanderer.Steps() % 2 == 0; // in every second step
    const Task<bool> answer = invites.AcknowledgeLinkReceipt(link, isNewUser);
    for (int frame = 0; frame < MostFramesToAnswer && !answer.IsComplete(); ++frame)
        wanderer.Game().Step(0.1);
}

// ---- Where inputs come from ----

struct Kind
{
    const char* name;
    std::vector<std::string> (*samples)(Wanderer&) = nullptr;
    void (*use)(Wanderer& wanderer, const std::string& input);
    // Instead of samples, some kinds have this hook of the server. It damages some of the data that the server sends.
    std::function<void(std::string&)> LocalServer::Trouble::*hook = nullptr;
};

// Returns the player's save, and the same save with the version number of an old game.
std::vector<std::string> Saves(Wanderer& wanderer)
{
    const std::string save = ContextOf(wanderer).Application.Players.GetLiteral().value_or("{}");
    return {save, std::regex_replace(save, std::regex(R"-("lAppV":"[^"]*")-"), R"("lAppV":"1.1.50")")};
}

void Play(Wanderer& wanderer, const std::string&) { wanderer.Walk(1); }

// Often lets other players act, so that web socket frames with their messages arrive.
void PlayWithOthers(Wanderer& wanderer, const std::string&)
{
    Wandering::Chance chance(wanderer.Steps()); // A repeated run makes the same choice in the same step.
    if (!IsStarting(wanderer))                  // There is no player while the game starts.
        Wandering::LetSomethingHappen(wanderer.Game().Server(), wanderer.Game().Player(), chance);
    wanderer.Walk(1);
}

const Kind Kinds[] = {
    {"saves", Saves, PlaySave},
    {"replays", [](Wanderer&) { return std::vector{ReadFile("docs/battle.json")}; }, PlayReplay},
    {"sessions", [](Wanderer&) { return std::vector{Session}; }, PlaySession},
    {.name = "answers", .use = Play, .hook = &LocalServer::Trouble::changesBody},
    {.name = "frames", .use = PlayWithOthers, .hook = &LocalServer::Trouble::changesFrame},
    {"pages", [](Wanderer&) { return PageMessages; }, SendFromPage},
    {"links", [](Wanderer&) { return Links; }, FollowLink},
};

// ---- The program ----

struct Errors
{
    int count = 0;
    std::string firstChange;
};

struct Trial
{
    int inputs = 0;
    std::map<std::string, Errors> errors; // by message, without the values in it
    std::vector<std::string> faults;

    void AddError(const std::string& error)
    {
        Errors& alike = errors[error];
        if (alike.count == 0)
            alike.firstChange = lastInput.change;
        ++alike.count;
    }
};

std::string WithoutValues(const std::string& error)
{
    static const std::regex values(R"('[^']*'|[\d.]+| --->.*|\n.*)");
    return std::regex_replace(error, values, "#").substr(0, LongestError);
}

void TellLastInput(const std::string& failure)
{
    if (!lastInput.path.empty())
        std::printf("FAILURE: The last input is in %s. This command starts the same game: %s\nThe change: %s\n",
            lastInput.path.c_str(), lastInput.command.c_str(), lastInput.change.c_str());
    std::puts(failure.c_str());
}

// Returns a damaged copy of the text, which becomes the current input.
std::string MakeInput(const std::string& valid, Mutator& mutator, Trial& trial)
{
    std::string damaged = mutator.Mutate(valid);
    WriteLastInput(valid, damaged); // Developers need the input if the game crashes.
    ++trial.inputs;
    return damaged;
}

void ResetLastInput(const std::string& kind, uint64_t seed)
{
    lastInput.path = LastInputs + kind + ".txt";
    lastInput.command = "scripts/bad-input --kind " + kind + " --seed " + std::to_string(seed);
    lastInput.change.clear();
}

// The game must continue or report an error. The wanderer also finds other failures, such as a negative balance. They
// are ignored, because damaged data can cause them.
void RecordFailures(Wanderer& wanderer, Trial& trial)
{
    wanderer.OnFailure.Add(
        [&trial](const std::string& failure)
        {
            if (failure.starts_with("Dead end"))
                trial.faults.push_back(failure);
            else if (failure.starts_with("An error"))
                trial.AddError(WithoutValues(failure));
        });
}

std::unique_ptr<Wanderer> StartGame(const Kind& kind, Mutator& mutator, Trial& trial, uint64_t seed)
{
    PostponeFreezeAlarm();
    ResetLastInput(kind.name, seed);
    auto wanderer = std::make_unique<Wanderer>(
        Wandering::WanderOptions{.seed = seed, .makesTrouble = false, .player = "Everything"});
    RecordFailures(*wanderer, trial);
    if (kind.hook)
        wanderer->Game().Server().trouble.*kind.hook = [&mutator, &trial](std::string& text)
        {
            if (!text.empty() && mutator.chance.OneIn(4))
                text = MakeInput(text, mutator, trial);
        };
    // If the kind has a hook, data is already damaged during these steps. So even the start of the game may fail.
    while (wanderer->Steps() < StepsBeforeInput)
        wanderer->Walk(1);
    return wanderer;
}

// Returns a damaged sample. Kinds without samples damage the data of the server, so their input is empty.
std::string MakeNextInput(Wanderer& wanderer, const std::vector<std::string>& samples, Mutator& mutator, Trial& trial)
{
    if (samples.empty())
        return {};

    while (IsStarting(wanderer)) // If the wanderer has left the game, the game is starting again.
        wanderer.Walk(1);
    return MakeInput(mutator.chance.OneOf(samples), mutator, trial);
}

// Gives the game damaged inputs of one kind until the time is over.
Trial TryKind(const Kind& kind, uint64_t seed, double seconds)
{
    using Clock = std::chrono::steady_clock;
    const Clock::time_point end = Clock::now() + std::chrono::milliseconds(std::llround(seconds * 1000));
    Mutator mutator(seed); // gets another seed with each game
    Trial trial;
    std::unique_ptr<Wanderer> wanderer;
    std::vector<std::string> samples;
    for (int count = 0; Clock::now() < end; ++count)
    {
        if (count % InputsPerGame == 0)
        {
            const uint64_t seedOfGame = seed + count;
            wanderer.reset(); // Two games cannot exist at the same time.
            mutator = Mutator(seedOfGame);
            wanderer = StartGame(kind, mutator, trial, seedOfGame);
            if (kind.samples)
                samples = kind.samples(*wanderer);
        }
        PostponeFreezeAlarm();
        const std::string input = MakeNextInput(*wanderer, samples, mutator, trial);
        // The game may refuse a damaged input with an exception. This counts as an error, not as a failure.
        try
        {
            kind.use(*wanderer, input);
        }
        catch (const std::exception& error)
        {
            trial.AddError(WithoutValues(Describe(error)));
        }
    }
    return trial;
}

// Repeats an input that crashed the game.
void TryAgain(const std::string& name, const std::string& input)
{
    const auto kind = std::ranges::find(Kinds, name, &Kind::name);
    if (kind == std::end(Kinds) || !kind->samples)
        throw ArgumentException("--input needs --kind, and works with all kinds except answers and frames.");

    constexpr uint64_t Seed = 1;
    Mutator mutator(Seed);
    Trial trial;
    const auto wanderer = StartGame(*kind, mutator, trial, Seed);
    WriteLastInput(/*valid=*/{}, input); // PlayReplay reads its input from this file.
    kind->use(*wanderer, input);
}

void PrintTrial(const Kind& kind, const Trial& trial, bool showsErrors)
{
    if (showsErrors)
    {
        for (const auto& [error, errors] : trial.errors)
            std::printf("%6d  %s\nThe first time, %s\n\n", errors.count, error.c_str(), errors.firstChange.c_str());
    }
    for (const std::string& fault : trial.faults)
        std::printf("FAILURE: %s\n", fault.c_str());
    std::printf(
        "%s: inputs=%d errors=%zu failures=%zu\n", kind.name, trial.inputs, trial.errors.size(), trial.faults.size());
}

int Run(const QCommandLineParser& options)
{
    std::filesystem::create_directories(LastInputs);
    const std::string wanted = options.value("kind").toStdString();
    if (!wanted.empty() && std::ranges::find(Kinds, wanted, &Kind::name) == std::end(Kinds))
        throw ArgumentException("There is no kind " + wanted + ". --help lists all kinds.");
    if (options.isSet("input"))
    {
        TryAgain(wanted, ReadFile(options.value("input").toStdString()));
        return 0;
    }

    bool hasFailed = false;
    for (const Kind& kind : Kinds)
    {
        if (!wanted.empty() && wanted != kind.name)
            continue;

        std::printf("%s ...\n", kind.name);
        const Trial trial = TryKind(kind, ReadNumber(options, "seed"), ReadNumber(options, "seconds"));
        PrintTrial(kind, trial, /*showsErrors=*/options.isSet("errors"));
        hasFailed = hasFailed || !trial.faults.empty();
    }
    return hasFailed ? 1 : 0;
}

}

int main(int argumentCount, char** arguments)
{
    Wandering::PrepareRepeatableRun();
    QGuiApplication application(argumentCount, arguments);
    RegisterQmlTypes();
    Wandering::WatchForCrashes(TellLastInput);
    QCommandLineParser parser;
    parser.setApplicationDescription("Gives the game damaged saves, replays, recorded sessions, server answers, socket "
                                     "frames, page messages and links. The game must continue or report an error.");
    parser.addHelpOption();
    parser.addOptions({
        {"kind", "Tries only one kind: saves, replays, sessions, answers, frames, pages or links.", "kind"},
        {"seconds", "The time for each kind, in seconds.", "count", "300"},
        {"seed", "Another number gives other inputs.", "N", "1"},
        {"input", "Repeats only this input, such as build/bad-input/saves.txt.", "file"},
        {"errors", "Prints each error and the change that caused it first."},
    });
    try
    {
        ProcessOptions(parser, application);
        return Run(parser);
    }
    catch (const std::exception& error)
    {
        std::puts(Describe(error).c_str());
        return 1;
    }
}
