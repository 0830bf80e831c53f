#include "Base/Format.h"
#include "Tools.Faults/Fault.h"
#include "Tools.Wanderer/Chance.h"
#include "Tools.Wanderer/Moves.h"

#include <set>

namespace Faults
{

using Base::Format;

namespace
{

constexpr int MostTaps = 4;
constexpr double SecondsAfterTap = 0.5;
constexpr int DetoursOfPlace = 20000; // four taps with about twelve choices each: 12 * 12 * 12 * 12

class OneDetour : public Fault
{
public:
    using Fault::Fault;

    void OnScreen(Traveller& traveller) override
    {
        const std::string place = traveller.Place();
        // Detours are only tried where they could lose a battle or a reward.
        const bool hasNothingToLose = place == "HomeState" || place == "MatchmakingState";
        if (moments.HasHappened() || hasNothingToLose)
            return;
        const bool isFirstVisit = visitedPlaces.insert(place).second;
        if (!isFirstVisit)
            return;

        for (int number = 1; number <= DetoursOfPlace; ++number)
        {
            if (moments.ShouldHappen(Format("detour {0} from {1}", number, place)))
                return TakeDetour(traveller, number);
        }
    }

    bool MayEarn() const override { return true; }
    std::string Story() const override { return "\nThe detour:" + story; }

private:
    // Each number stands for another series of taps, and the lowest numbers stand for a single tap. For each tap, the
    // number is divided by the number of possible taps, and the remainder chooses one of them.
    void TakeDetour(Traveller& traveller, int number)
    {
        Wandering::Chance chance(/*seed=*/1); // always the same seed, so that a number stands for the same taps
        for (int taps = 0; taps < MostTaps && number > 0; ++taps)
        {
            traveller.WaitForScreen();
            traveller.Game().test.LayOut();
            std::vector<Wandering::Move> moves = FindMoves(traveller.Game().test, chance);
            std::erase_if(moves,
                [](const auto& move) { return !move.name.starts_with("tap") && !move.name.starts_with("press"); });
            const auto choices = static_cast<int>(moves.size()); // never 0, because the back key can always be pressed
            const Wandering::Move& move = moves[(number - 1) % choices];
            number = (number - 1) / choices;
            story += "\n    " + traveller.Place() + ": " + move.name;
            // Things that are alike, such as the cells of a list, share one move. The first of them is enough.
            const Wandering::Move::Way& makeMove = move.ways.front();
            makeMove([&](double seconds) { traveller.PassSeconds(seconds); });
            traveller.PassSeconds(SecondsAfterTap);
        }
    }

    std::set<std::string> visitedPlaces;
    std::string story;
};

}

std::unique_ptr<Fault> Detour(Moments& moments) { return std::make_unique<OneDetour>(moments); }

}
