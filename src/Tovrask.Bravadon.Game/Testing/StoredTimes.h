#pragma once

#include "Tovrask.Bravadon.Game/Testing/FrameTimes.h"

#include <fstream>
#include <iomanip>

namespace Tovrask::Bravadon::Game
{

// The times that all stages took when they were last stored. A comparison with them shows which stage has become slow.
// The file has a line for each stage, such as "   0.456  Overtime, Camera". The number is the time in milliseconds that
// only one frame in twenty exceeds.
class StoredTimes
{
public:
    explicit StoredTimes(std::string fileName) : fileName(std::move(fileName))
    {
        std::ifstream file(this->fileName);
        double time;
        for (std::string stage; file >> time && std::getline(file >> std::ws, stage);)
            stored[stage] = time;
    }

    bool IsEmpty() const { return stored.empty(); }

    void Store(const std::vector<std::pair<std::string, StageTimes>>& runs) const
    {
        std::ofstream file(fileName);
        for (const auto& [run, times] : runs)
            for (const auto& [stage, time] : times)
                file << std::fixed << std::setprecision(3) << std::setw(8) << time.slow << "  " << run << ", " << stage
                     << '\n';
        if (!file.flush())
            throw IoException("Cannot write " + fileName + ".");
    }

    // Returns a line for each stage that takes more than twice its stored time. The current speed of the machine is
    // taken into account.
    std::string FindSlower(const std::string& run, const StageTimes& times) const
    {
        constexpr double Tolerance = 0.03; // milliseconds

        const auto fixedWork = std::ranges::find(times, FrameTimes::FixedWork, &StageTimes::value_type::first);
        const auto storedWork = stored.find(run + ", " + FrameTimes::FixedWork);
        if (fixedWork == times.end() || storedWork == stored.end())
            return run + " has no stored times.\n";

        std::string slower;
        for (const auto& [stage, time] : times)
        {
            const auto before = stored.find(run + ", " + stage);
            if (before == stored.end())
                continue; // The stage is new.

            const double expected = before->second * fixedWork->second.slow / storedWork->second;
            if (time.slow > 2 * expected + Tolerance)
                slower += Format("{0}, {1}: {2:0.000} ms instead of {3:0.000} ms\n", run, stage, time.slow, expected);
        }
        return slower;
    }

private:
    std::string fileName;
    std::map<std::string, double> stored;
};

}
