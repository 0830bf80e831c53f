/*
 * Plays numbered battles between generated armies and reports on them, or simulates months of play
 * through Balancing::PlayMonths. main picks one mode in a fixed order: a single described battle,
 * the two simulated players, a hash for each battle, and otherwise the win rates. The win rates
 * and the hashes both spread their battles with ShareBattles, where threads share the
 * specifications but write to separate results, which are read after the threads have ended. The
 * exit code is 1 if battles had problems or broke off, or if an exception arrived in main.
 */
#include "Base/Format.h"
#include "Base/Hash.h"
#include "Programs/Balance/Month.h"
#include "Programs/Options.h"
#include "Tools.Content/AuthoredGame.h"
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

// HashBattle puts this in front of a failure, and PrintHashes searches for it to find failures. No
// other result of HashBattle may start with it.
const std::string BrokeOff = "broke off: ";

// Calls `play` once in each thread. All threads get about the same number of battles.
void ShareBattles(
    int first, int count, int threadCount, const std::function<void(int thread, int first, int count)>& play)
{
    std::vector<std::jthread> threads; // The destructor waits until all threads have ended.
    for (int i = 0; i < threadCount; ++i)
    {
        // The end of one share is the start of the next, so no battle is lost or played twice. For
        // example, 10 battles in 4 threads begin at 0, 2, 5 and 7, which gives shares of 2, 3, 2
        // and 3. With fewer battles than threads, some shares are empty.
        const int begin = count * i / threadCount;
        const int end = count * (i + 1) / threadCount;
        // An exception that leaves `play` would end the whole program, because it is in a thread
        // of its own.
        threads.emplace_back(play, i, first + begin, end - begin);
    }
}

// Each thread fills its own WinRates, so no lock is needed. The parts are added up after
// ShareBattles has returned.
WinRates PlayMixedBattles(int first, int count, int threadCount)
{
    const AllSpecifications& specifications = Content::AuthoredSpecifications();
    std::vector<WinRates> parts(threadCount);
    ShareBattles(first, count, threadCount,
        [&](int thread, int firstOfThread, int countOfThread)
        { parts[thread].PlayMixedBattles(specifications, firstOfThread, countOfThread); });
    WinRates all;
    for (const WinRates& part : parts)
        all.Add(part);
    return all;
}

// The result tells how the battle ended, its number of ticks and a hash of its frames. An
// exception becomes text here, so one broken battle does not stop the others.
std::string HashBattle(const AllSpecifications& specifications, int number)
try
{
    ReplayPlayer player(MakeMixedBattle(specifications, number), specifications, {.VerifyFrames = true});
    std::string end = "ends";
    try
    {
        player.PlayBattleSimulation(WinRates::LongestBattleInSeconds);
    }
    catch (const BattleTimeoutException&)
    {
        // A battle that reaches the time limit is no failure. Its frames up to then are still
        // hashed and can be compared.
        end = "goes on";
    }
    const std::string frames = Base::Need(player.BattleSimulation.StateVerifier->CurrentSession()).ToString();
    return Base::Format("{0} after {1} ticks, {2}", end, player.TickCount(), Base::Sha256(frames));
}
catch (const std::exception& error)
{
    return BrokeOff + Base::Describe(error);
}

// Prints one line for each battle. Two builds or machines that calculate battles in the same way print the same lines.
// Returns false if a battle broke off.
bool PrintHashes(int first, int count, int threadCount)
{
    const AllSpecifications& specifications = Content::AuthoredSpecifications();
    // Threads write to different elements and nothing is printed until they have ended. So the
    // lines come in the order of the battles, whatever the number of threads.
    std::vector<std::string> results(count);
    ShareBattles(first, count, threadCount,
        [&](int /*thread*/, int firstOfThread, int countOfThread)
        {
            for (int number = firstOfThread; number < firstOfThread + countOfThread; ++number)
                results[number - first] = HashBattle(specifications, number);
        });
    for (int i = 0; i < count; ++i)
        std::printf("battle %d %s\n", first + i, results[i].c_str());
    return std::ranges::none_of(results, [](const std::string& result) { return result.starts_with(BrokeOff); });
}

void PrintMonths(const char* player, Balancing::Attention attention, int days, int first, int count)
{
    std::printf("==== The %s player ====\n%s\n", player, Balancing::PlayMonths(attention, days, first, count).c_str());
    // The first player's results appear before the long simulation of the second player begins,
    // even if the output goes to a file or pipe.
    std::fflush(stdout);
}

void ShowBattle(int number)
{
    const AllSpecifications& specifications = Content::AuthoredSpecifications();
    // The player must be declared before `describe`, which reads it when the function is left.
    // Local objects are destroyed in reverse order.
    ReplayPlayer player(MakeMixedBattle(specifications, number), specifications);
    // The battle is described even if PlayBattleSimulation throws, for example because the battle takes too long.
    const Base::Finally describe([&] { std::fputs(DescribeBattle(player.BattleSimulation).c_str(), stdout); });
    player.PlayBattleSimulation(WinRates::LongestBattleInSeconds);
}

}

int main(int argumentCount, char** arguments)
try
{
    QCoreApplication application(argumentCount, arguments);
    QCommandLineParser parser;
    parser.setApplicationDescription("Plays battles between random armies and prints how often armies with each "
                                     "champion, hero, artifact and synergy win.");
    parser.addHelpOption();
    parser.addOptions({
        {"battles", "How many battles are played.", "count", "1000"},
        {"first", "The number of the first battle. Other numbers give other armies.", "number", "0"},
        {"threads", "How many battles are played at the same time.", "count", "4"},
        {"hashes", "Only print a hash of all frames of each battle."},
        {"show", "Only play the battle with this number and print what each champion did.", "number"},
        {"month", "Only play thirty days with four tournaments each, for an attentive and for a careless player, and "
                  "print the results."},
        {"months", "How many months are played. The results are averages.", "count", "3"},
        {"days", "How many days a month has.", "count", "30"},
    });
    ProcessOptions(parser, application);
    if (parser.isSet("show"))
    {
        ShowBattle(ReadNumber(parser, "show"));
        return 0;
    }

    const int first = ReadNumber(parser, "first");
    if (parser.isSet("month"))
    {
        // Zero and negative numbers become 1, because the diary divides by the number of months
        // and needs at least one day.
        const int days = std::max(ReadNumber(parser, "days"), 1);
        const int months = std::max(ReadNumber(parser, "months"), 1);
        // Both players get the same seeds, starting with the number of the first battle.
        PrintMonths("attentive", Balancing::Attention::Attentive, days, first, months);
        PrintMonths("careless", Balancing::Attention::Careless, days, first, months);
        return 0;
    }

    const int count = ReadNumber(parser, "battles");
    // Without a thread, ShareBattles would play nothing.
    const int threadCount = std::max(ReadNumber(parser, "threads"), 1);
    if (parser.isSet("hashes"))
        return PrintHashes(first, count, threadCount) ? 0 : 1;

    const WinRates rates = PlayMixedBattles(first, count, threadCount);
    std::fputs(rates.ToText().c_str(), stdout);
    // The rates are printed even if there were problems. Only the exit code tells a script about
    // them.
    return rates.Problems().empty() ? 0 : 1;
}
catch (const std::exception& error)
{
    std::fprintf(stderr, "%s\n", Base::Describe(error).c_str());
    return 1;
}
