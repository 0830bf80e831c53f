#include "Programs/Options.h"
#include "Tools.Content/AuthoredGame.h"
#include "Tools.Content/TextFiles.h"
#include "Tovrask.Bravadon.Config/States/StartupStateConfig.h"
#include "Tovrask.Bravadon.Logic/Battles/SimulationModel.h"
#include "Tovrask.Bravadon.Logic/Battles/SimulationModelFactory.h"
#include "Tovrask.Bravadon.Logic/Mappers/ReplayMapper.h"
#include "Tovrask.Bravadon.Simulation.AllSpecification/SpecificationFiles.h"
#include "Tovrask.Bravadon.Simulation.Balancing/BattleReport.h"
#include "Tovrask.Bravadon.Simulation.Balancing/GameModeSpecificationProvider.h"
#include "Tovrask.Bravadon.Simulation.Balancing/ReplayPlayer.h"
#include "Tovrask.Bravadon.Simulation.Balancing/StoredBattleFile.h"
#include "Tovrask.Bravadon.Simulation/Data/BattleParams.h"
#include "Tovrask.Bravadon.Simulation/Data/GameModeSpecification.h"

#include <QtCore/QCommandLineParser>
#include <QtCore/QCoreApplication>

#include <algorithm>
#include <cstdio>

namespace
{

using namespace Base;
using namespace Tovrask::Bravadon;
using namespace Tovrask::Bravadon::Simulation;

void CompareFrames(const std::string& frames, const std::string& otherFrames)
{
    if (frames == otherFrames)
    {
        std::puts("\nEvery frame is the same.");
        return;
    }
    const auto difference = std::mismatch(frames.begin(), frames.end(), otherFrames.begin(), otherFrames.end()).first;
    std::printf("\nFrame %td is the first that differs.\n", std::count(frames.begin(), difference, '\n') + 1);
}

// Sets up the battle exactly as the game does. Otherwise it could go differently from the battle that players saw.
std::unique_ptr<Logic::SimulationModel> SetUpAsInGame(
    const ReplayStorage::Replay& replay, const GameModeSpecification& gameMode)
{
    const Config::StartupStateConfig& game = Content::AuthoredGame();
    return Logic::CreateSimulationModel({
        .Catalogs = game.catalogIndex,
        .BattleSpecification = game.battleSpecificationConfig,
        .GameModeSpecification = &gameMode,
        .Seed = replay.SimulationInfo->RandomSeed,
        .TeamA = Logic::ToArmyData(*replay.TeamA),
        .TeamB = Logic::ToArmyData(*replay.TeamB),
        .TicksPerSeconds = replay.SimulationInfo->TicksPerSeconds,
        .ArenaId = replay.BoardId,
        .VerifyFrames = true,
    });
}

// Returns the program's exit code.
int FightAndReport(BattleSimulation& battle, const std::function<void()>& fight, const QCommandLineParser& options)
{
    std::string problem;
    try
    {
        fight();
    }
    catch (const std::exception& error)
    {
        problem = Describe(error); // printed at the end, after the results up to this moment
    }
    std::fputs(DescribeBattle(battle).c_str(), stdout);
    const std::string frames = Need(battle.StateVerifier->CurrentSession()).ToString();
    if (options.isSet("compare"))
        CompareFrames(frames, Content::ReadFile(options.value("compare").toStdString()));
    if (options.isSet("frames"))
        Content::WriteIfChanged(options.value("frames").toStdString(), frames);
    if (problem.empty())
        return 0;

    std::fprintf(stderr, "\nThe battle stopped: %s\n", problem.c_str());
    return 1;
}

int PlayAsInGame(const ReplayStorage::Replay& replay, const AllSpecifications& specifications, int seconds,
    const QCommandLineParser& options)
{
    const auto gameMode =
        ApplyGameModeSpecificationOverrides(*specifications.GetGameModeSpecificationById(replay.GameModeSystemId),
            replay.GameModeSpecificationOverride.Get());
    const auto model = SetUpAsInGame(replay, *gameMode);
    return FightAndReport(
        model->Battle(), [&] { Logic::PlayToEnd(*model, seconds); }, options);
}

int Play(const QCommandLineParser& options)
{
    std::optional<SpecificationFiles> files;
    if (options.isSet("specifications"))
        files.emplace(options.value("specifications").toStdString());
    const AllSpecifications& specifications = files ? files->Specifications() : Content::AuthoredSpecifications();
    const int seconds = options.isSet("seconds") ? ReadNumber(options, "seconds")
                                                 : Logic::LongestBattleInSeconds(*specifications.BattleSpecification);
    const std::string path = options.positionalArguments().first().toStdString();
    const auto replay = ReadStoredBattle(path, specifications, Heroes::Optional);
    // The game can only play battles with its own content and with a hero on each side.
    const bool canPlayAsInGame = !files && replay->TeamA->Hero && replay->TeamB->Hero;
    if (canPlayAsInGame)
        return PlayAsInGame(*replay, specifications, seconds, options);

    ReplayPlayer player(replay, specifications, {.VerifyFrames = true});
    return FightAndReport(
        player.BattleSimulation, [&] { player.PlayBattleSimulation(seconds); }, options);
}

}

int main(int argumentCount, char** arguments)
try
{
    QCoreApplication application(argumentCount, arguments);
    QCommandLineParser parser;
    parser.setApplicationDescription(
        "Plays a stored battle without a window and prints its winner, length, survivors and damage.");
    parser.addHelpOption();
    parser.addPositionalArgument("replay", "The stored battle.");
    parser.addOptions({
        {"frames", "Write the hash of every frame to <file>, one per line.", "file"},
        {"compare", "Print the first frame whose hash differs from a <file> written with --frames.", "file"},
        {"seconds", "Stop the battle after <count> seconds. The default is the time after which players see a draw.",
            "count"},
        {"specifications", "Read the battle data from <folder> instead of the game's content.", "folder"},
    });
    parser.process(application);
    if (parser.positionalArguments().size() != 1)
        parser.showHelp(2);

    return Play(parser);
}
catch (const StoredBattleException& error)
{
    std::fprintf(stderr, "%s\n", error.Message().c_str());
    return 1;
}
catch (const std::exception& error)
{
    std::fprintf(stderr, "%s\n", Base::Describe(error).c_str());
    return 1;
}
