#include "Tools/BadInput/Moments.h"

#include "Base/Format.h"
#include "Tools/Faults/Trip.h"

#include <QtCore/QCoreApplication>

#include <algorithm>
#include <atomic>
#include <cstdio>
#include <mutex>
#include <thread>

namespace
{

using Base::Format;
using Faults::Kind;
using Faults::Way;

// How a share talks to the program that started it. Everything else is for the reader.
constexpr std::string_view TryMark = "> ";
constexpr std::string_view FindingMark = "! ";
constexpr std::string_view EndMark = "= ";

std::mutex printing;

void Print(const std::string& line)
{
    const std::lock_guard lock(printing);
    std::puts(line.c_str());
}

std::string CommandFor(const Kind& kind, const Way& way, int moment)
{
    return Format("./bad-input --kind {0} --way {1} --moment {2}", kind.name, way.name, moment);
}

// One process after the other: each goes on behind the moment that has ended the one before.
struct Share
{
    const Kind& kind;
    const Way& way;
    int first;
    int step;
    int tried = 0;
    int findings = 0;

    void Run()
    {
        while (first > 0)
            RunProcess();
    }

private:
    void RunProcess()
    {
        const std::string command = Format("'{0}' --kind {1} --way {2} --share {3},{4}",
            QCoreApplication::applicationFilePath().toStdString(), kind.name, way.name, first, step);
        FILE* const output = popen(command.c_str(), "r");
        if (!output)
            throw Base::IoException("No process can be started.");

        int moment = 0;
        std::string what;
        std::string last;
        bool hasEnded = false;
        for (char buffer[1 << 16]; std::fgets(buffer, sizeof buffer, output);)
        {
            const std::string line(buffer, std::string_view(buffer).find_last_not_of('\n') + 1);
            if (line.starts_with(TryMark))
            {
                moment = std::atoi(line.c_str() + TryMark.size());
                what = line.substr(TryMark.size());
                ++tried;
            }
            else if (line.starts_with(FindingMark))
                Report(moment, what, line.substr(FindingMark.size()));
            else if (line.starts_with(EndMark))
                hasEnded = true;
            else
                last += line + "\n";
        }
        pclose(output);
        if (!hasEnded)
            Report(moment, what, "The game has ended. " + last.substr(0, 4000));
        first = hasEnded || moment == 0 ? 0 : moment + step;
    }

    void Report(int moment, const std::string& what, std::string finding)
    {
        ++findings;
        std::ranges::replace(finding, '\r', '\n');
        Print(Format("FAILURE at {0}\n  {1}\n  {2}\n", what, finding, CommandFor(kind, way, moment)));
    }
};

}

bool IsMomentKind(const std::string& name)
{
    return std::ranges::any_of(Faults::AllKinds(), [&](const Kind& kind) { return kind.name == name; });
}

std::string DescribeMomentKinds()
{
    std::string names;
    for (const Kind& kind : Faults::AllKinds())
        names += (names.empty() ? "" : ", ") + std::string(kind.name);
    return names;
}

int TryMoments(const MomentOptions& options)
{
    int findings = 0;
    for (const Kind& kind : Faults::AllKinds())
    {
        if (!options.kind.empty() && options.kind != kind.name)
            continue;
        for (const Way& way : Faults::AllWays())
        {
            if (options.way.empty() ? !kind.IsWorth(way) : options.way != way.name)
                continue;

            std::vector<Share> shares;
            if (options.moment > 0)
                shares.push_back({kind, way, options.moment, 1 << 20});
            const int step = options.every > 0 ? options.every : kind.step;
            for (int job = 0; job < options.jobs && options.moment == 0; ++job)
                shares.push_back({kind, way, 1 + job * step, options.jobs * step});
            std::vector<std::thread> threads;
            for (Share& share : shares)
                threads.emplace_back(&Share::Run, &share);
            for (std::thread& thread : threads)
                thread.join();

            int tried = 0;
            int found = 0;
            for (const Share& share : shares)
            {
                tried += share.tried;
                found += share.findings;
            }
            Print(Format("{0} {1}: moments={2} failures={3}", kind.name, way.name, tried, found));
            findings += found;
        }
    }
    return findings;
}

int TryShare(const MomentOptions& options, int first, int step)
{
    const Kind& kind = *std::ranges::find(Faults::AllKinds(), options.kind, &Kind::name);
    const Way& way = *std::ranges::find(Faults::AllWays(), options.way, &Way::name);
    Faults::Trips trips(kind, way);
    const std::vector<std::string>& moments = trips.AllMoments();
    for (int moment = first; moment <= std::ssize(moments); moment += step)
    {
        std::printf("%s%d of %zu: %s\n", TryMark.data(), moment, moments.size(), moments[moment - 1].c_str());
        for (std::string finding : trips.Try(moment))
        {
            std::ranges::replace(finding, '\n', '\r'); // It stays one line.
            std::printf("%s%s\n", FindingMark.data(), finding.c_str());
        }
    }
    std::printf("%s\n", EndMark.data());
    return 0;
}
