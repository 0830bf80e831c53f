#include "Programs/OneFault/TryMoments.h"

#include "Base/Format.h"
#include "Tools.Faults/Trip.h"
#include "Tools.Wanderer/CrashWatch.h"

#include <QtCore/QCoreApplication>
#include <QtCore/QProcess>

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <mutex>
#include <optional>
#include <thread>

namespace
{

using Base::Format;
using Faults::Kind;
using Faults::Way;

// Marks of the lines that a process with `--share` prints. The program that started the process reads these lines.
constexpr std::string_view TryMark = "> ";
constexpr std::string_view FindingMark = "! ";
constexpr std::string_view EndMark = "= ";

constexpr int StepPastAllMoments = 1 << 20; // for a process that tries only one moment

std::string CommandFor(const Kind& kind, const Way& way, int moment)
{
    const std::string command = Format("scripts/one-fault --kind {0} --way {1}", kind.name, way.name);
    // Moment 0 means that the way through the game failed even without a fault.
    return moment > 0 ? Format("{0} --moment {1}", command, moment) : command;
}

// Collects the results of all processes that try the same way through the game, and prints the progress from time to
// time.
class Progress
{
public:
    Progress(std::string name, int step) : name(std::move(name)), step(step) {}

    void CountTry(int moments)
    {
        const std::lock_guard lock(mutex);
        ++tried;
        if (Clock::now() < nextPrintTime)
            return;

        const int momentsToTry = (moments + step - 1) / step; // every step-th moment, rounded up
        Print(Format("{0}: {1} of {2}, failures={3}", name, tried, momentsToTry, findings));
        nextPrintTime = Clock::now() + PrintInterval;
    }

    void Report(const std::string& finding)
    {
        const std::lock_guard lock(mutex);
        ++findings;
        Print(finding);
    }

    // Prints the result and returns the number of findings.
    int End(bool mustHaveTried)
    {
        // If the route itself has failed, there is a finding although no moment was tried.
        if (mustHaveTried && tried == 0 && findings == 0)
            Report("FAILURE: There is no such moment.");
        Print(Format("{0}: moments={1} failures={2}", name, tried, findings));
        return findings;
    }

private:
    using Clock = std::chrono::steady_clock;
    static constexpr std::chrono::seconds PrintInterval{30};

    static void Print(const std::string& line) { std::puts(line.c_str()); }

    const std::string name;
    const int step;
    std::mutex mutex;
    int tried = 0;
    int findings = 0;
    Clock::time_point nextPrintTime = Clock::now() + PrintInterval;
};

// Tries a part of the moments, in one process after the other. If the fault at a moment ends a process, the next
// process continues after that moment.
struct Share
{
    const Kind& kind;
    const Way& way;
    int first; // the number of the first moment to try
    int step;
    Progress& progress;

    void Run()
    {
        std::optional<int> moment = first;
        while (moment)
            moment = TryInNewProcess(*moment);
    }

private:
    // What a process has printed so far.
    struct Output
    {
        int moment = 0;         // number of the last moment that the process has tried; 0 before the first one
        std::string momentName; // such as "3 of 17: the store answers late"
        std::string otherLines; // such as the description of a crash
        bool hasEnded = false;  // The process has tried all its moments.
    };

    // Tries the moments from `firstMoment` on. If a fault ends the process, returns the moment for the next process.
    std::optional<int> TryInNewProcess(int firstMoment)
    {
        constexpr size_t LongestReason = 4000;
        QProcess process;
        StartProcess(process, firstMoment);
        const Output output = ReadOutput(process);
        if (output.hasEnded)
            return std::nullopt;

        Report(output, "The game has ended unexpectedly. " + output.otherLines.substr(0, LongestReason));
        // If the process has ended before its first moment, the route itself fails. A new process would fail, too.
        return output.moment > 0 ? std::optional(output.moment + step) : std::nullopt;
    }

    void StartProcess(QProcess& process, int firstMoment) const
    {
        process.setProcessChannelMode(QProcess::ForwardedErrorChannel);
        process.start(QCoreApplication::applicationFilePath(),
            {"--kind", kind.name, "--way", QString::fromStdString(way.name), "--share",
                QString("%1,%2").arg(firstMoment).arg(step)},
            QIODevice::ReadOnly);
        if (!process.waitForStarted())
            throw Base::IoException("Cannot start another process.");
    }

    // Returns when the process has ended.
    Output ReadOutput(QProcess& process)
    {
        constexpr int NoTimeout = -1;
        Output output;
        while (process.canReadLine() || process.waitForReadyRead(NoTimeout))
        {
            while (process.canReadLine())
                HandleLine(process.readLine().chopped(1).toStdString(), output); // without the line break
        }
        process.waitForFinished(NoTimeout);
        return output;
    }

    void HandleLine(const std::string& line, Output& output)
    {
        if (line.starts_with(TryMark))
        {
            output.momentName = line.substr(TryMark.size());
            int moments = 0;
            std::sscanf(output.momentName.c_str(), "%d of %d", &output.moment, &moments);
            progress.CountTry(moments);
        }
        else if (line.starts_with(FindingMark))
            Report(output, line.substr(FindingMark.size()));
        else if (line.starts_with(EndMark))
            output.hasEnded = true;
        else
            output.otherLines += line + "\n";
    }

    void Report(const Output& output, std::string finding)
    {
        // The process prints each finding on one line, with '\r' instead of its line breaks.
        std::ranges::replace(finding, '\r', '\n');
        const std::string place =
            output.moment > 0 ? "at " + output.momentName : "of the route itself, without a fault";
        progress.Report(Format("FAILURE {0}\n  {1}\n  {2}\n", place, finding, CommandFor(kind, way, output.moment)));
    }
};

void List(const Kind& kind, const Way& way)
{
    const Faults::Trips trips(kind, way);
    int number = 0;
    for (const std::string& moment : trips.AllMoments())
        std::printf("%s %s %d: %s\n", kind.name, way.name.c_str(), ++number, moment.c_str());
}

// Returns the number of the first moment to try. With `--every`, only some moments of each way are tried. The ways
// begin at different moments, because some ways have only one moment. Otherwise, either all of these short ways would
// be tried, or none.
int FirstMoment(const Kind& kind, const Way& way, const MomentOptions& options)
{
    const auto indexOfWay = static_cast<int>(&way - Faults::AllWays().data());
    return 1 + kind.step * ((options.first - 1 + indexOfWay) % options.every);
}

// Tries the moments of one route in several processes at the same time. Returns the number of findings.
int TryWay(const Kind& kind, const Way& way, const MomentOptions& options)
{
    const int step = kind.step * options.every;
    Progress progress(Format("{0} {1}", kind.name, way.name), step);
    std::vector<Share> shares;
    if (options.moment > 0)
        shares.push_back({
            .kind = kind,
            .way = way,
            .first = options.moment,
            .step = StepPastAllMoments,
            .progress = progress,
        });
    else
    {
        const int first = FirstMoment(kind, way, options);
        for (int job = 0; job < options.jobs; ++job)
            shares.push_back({
                .kind = kind,
                .way = way,
                .first = first + job * step,
                .step = options.jobs * step,
                .progress = progress,
            });
    }

    std::vector<std::thread> threads;
    for (Share& share : shares)
        threads.emplace_back(&Share::Run, &share);
    for (std::thread& thread : threads)
        thread.join();

    // With `--every`, a way may have no moment to try.
    const bool mustHaveTried = options.moment > 0 || options.every == 1;
    return progress.End(mustHaveTried);
}

void CheckNames(const MomentOptions& options)
{
    if (!options.way.empty() &&
        std::ranges::find(Faults::AllWays(), options.way, &Way::name) == Faults::AllWays().end())
        throw Base::ArgumentException(
            Format("There is no route {0}. All routes are in src/Tools.Faults/Ways.cpp.", options.way));
    if (!options.kind.empty() &&
        std::ranges::find(Faults::AllKinds(), options.kind, &Kind::name) == Faults::AllKinds().end())
        throw Base::ArgumentException(Format("There is no kind {0}. --help lists all kinds.", options.kind));
}

bool IsWanted(const Kind& kind, const Way& way, const MomentOptions& options)
{
    if (!options.kind.empty() && options.kind != kind.name)
        return false;
    // Faults that can do no harm on a route are left out, unless --way names this route.
    return options.way.empty() ? kind.IsWorth(way) : options.way == way.name;
}

}

int TryMoments(const MomentOptions& options)
{
    CheckNames(options);

    int findings = 0;
    for (const Kind& kind : Faults::AllKinds())
    {
        for (const Way& way : Faults::AllWays())
        {
            if (!IsWanted(kind, way, options))
                continue;

            if (options.lists)
                List(kind, way);
            else
                findings += TryWay(kind, way, options);
        }
    }
    return findings;
}

void TryShare(const MomentOptions& options, int first, int step)
{
    // TryMoments has checked both names before it started this process.
    const Kind& kind = *std::ranges::find(Faults::AllKinds(), options.kind, &Kind::name);
    const Way& way = *std::ranges::find(Faults::AllWays(), options.way, &Way::name);
    Wandering::PostponeFreezeAlarm();
    const Faults::Trips trips(kind, way); // first plays the route without a fault, which takes some time
    const std::vector<std::string>& moments = trips.AllMoments();
    for (int moment = first; moment <= std::ssize(moments); moment += step)
    {
        Wandering::PostponeFreezeAlarm();
        // PrepareRepeatableRun makes the output write each line at once, so this line is not lost if the game crashes.
        std::printf("%s%d of %zu: %s\n", TryMark.data(), moment, moments.size(), moments[moment - 1].c_str());
        for (std::string finding : trips.Try(moment))
        {
            std::ranges::replace(finding, '\n', '\r'); // A finding must stay on one line.
            std::printf("%s%s\n", FindingMark.data(), finding.c_str());
        }
    }
    std::printf("%s\n", EndMark.data());
}
