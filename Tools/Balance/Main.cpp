#include "Base/Hash.h"
#include "Tools/Content/AuthoredGame.h"
#include "Tovrask.Bravadon.Simulation.Balancing/BattleReport.h"
#include "Tovrask.Bravadon.Simulation.Balancing/MixedBattles.h"
#include "Tovrask.Bravadon.Simulation.Balancing/ReplayPlayer.h"
#include "Tovrask.Bravadon.Simulation.Balancing/WinRates.h"

#include <QtCore/QCommandLineParser>
#include <QtCore/QCoreApplication>

#include <cstdio>
#include <thread>

namespace
{
using namespace Tovrask::Bravadon::Simulation;

WinRates PlayMixedBattles(int first, int count, int threadCount)
{
    const AllSpecifications& specifications = Content::AuthoredSpecifications();
    std::vector<WinRates> parts(threadCount);
    {
        std::vector<std::jthread> threads;
        for (int i = 0; i < threadCount; ++i)
            threads.emplace_back(
                [&, i]
                {
                    const int from = count * i / threadCount;
                    parts[i].PlayMixedBattles(specifications, first + from, count * (i + 1) / threadCount - from);
                });
    }
    WinRates all;
    for (const WinRates& part : parts)
        all.Add(part);
    return all;
}

// One line for each battle. Two builds or machines that calculate the same print the same.
void PrintHashes(int first, int count)
{
    const AllSpecifications& specifications = Content::AuthoredSpecifications();
    for (int number = first; number < first + count; ++number)
    {
        ReplayPlayer player(MakeMixedBattle(specifications, number), specifications, {.VerifyFrames = true});
        player.PlayBattleSimulation(WinRates::LongestBattleInSeconds);
        const std::string frames = Base::Need(player.BattleSimulation.StateVerifier->CurrentSession()).ToString();
        std::printf("battle %d: %d ticks, %s\n", number, player.TickCount(), Base::Sha256(frames).c_str());
    }
}

void ShowBattle(int number)
{
    const AllSpecifications& specifications = Content::AuthoredSpecifications();
    ReplayPlayer player(MakeMixedBattle(specifications, number), specifications);
    const Base::Finally describe([&] { std::fputs(DescribeBattle(player.BattleSimulation).c_str(), stdout); });
    player.PlayBattleSimulation(WinRates::LongestBattleInSeconds);
}
}

int main(int argumentCount, char** arguments)
try
{
    QCoreApplication application(argumentCount, arguments);
    QCommandLineParser parser;
    parser.setApplicationDescription("Plays battles between random armies of the game's content and tells how often "
                                     "those with each champion, hero, artifact and synergy win.");
    parser.addHelpOption();
    parser.addOptions({
        {"battles", "How many battles are played.", "count", "1000"},
        {"first", "The number of the first one: other numbers give other armies.", "number", "0"},
        {"threads", "How many are played at the same time.", "count", "4"},
        {"hashes", "Only print a hash of all frames of each battle."},
        {"show", "Only play the battle with this number and tell who did what.", "number"},
    });
    parser.process(application);
    if (parser.isSet("show"))
    {
        ShowBattle(parser.value("show").toInt());
        return 0;
    }

    if (parser.isSet("hashes"))
    {
        PrintHashes(parser.value("first").toInt(), parser.value("battles").toInt());
        return 0;
    }

    const WinRates rates = PlayMixedBattles(
        parser.value("first").toInt(), parser.value("battles").toInt(), std::max(parser.value("threads").toInt(), 1));
    std::fputs(rates.ToText().c_str(), stdout);
    return rates.Problems().empty() ? 0 : 1;
}
catch (const std::exception& error)
{
    std::fprintf(stderr, "%s\n", Base::Describe(error).c_str());
    return 1;
}
