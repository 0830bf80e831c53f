#include "Tools.Wanderer/Experience.h"

#include <algorithm>
#include <cmath>
#include <iterator>
#include <ranges>

namespace Wandering
{

namespace
{

constexpr int Foresight = 8;        // number of moves planned ahead
constexpr double Patience = 0.6;    // Each further move before a gain reduces the worth of the gain to this share.
constexpr double LeastShare = 0.1;  // the least worth of any move, as a share of the best move's worth
constexpr int Hopes = 4;            // The appeal of a move only counts for its first Hopes * variety tries.
constexpr double Surprise = 0.8;    // like LeastShare, but for new moves, such as the buttons of a selected card
constexpr double Sharpness = 3;     // A move of twice the worth is 2^Sharpness times as likely.
constexpr double BoredShare = 0.3;  // If the variety of a move is 1, each try in vain reduces its weight to this share.
constexpr double CreditShare = 0.5; // Each move gets this share of the credit that the next move gets for a gain.
constexpr size_t KeptSteps = 4;
constexpr double WorthOfAim = 10000; // Even if the aim is many moves away, it is worth more than a tournament.

}

std::vector<double> Experience::Weigh(const std::string& placeName, const std::vector<Offer>& offers, Mood mood)
{
    RememberOffers(placeName, offers);
    ValuePlaces(placeName, mood);

    const Place& place = places[placeName];
    const auto boredomOf = [&](const Offer& offer)
    { return 1.0 * place.moves.at(offer.name).triesInVain / offer.variety; };
    double leastBoredom = INFINITY;
    for (const Offer& offer : offers)
        leastBoredom = std::min(leastBoredom, boredomOf(offer));

    // With each try in vain, the weight of a move becomes smaller. Only the differences in boredom count, because
    // otherwise all weights could become 0.
    std::vector<double> weights;
    for (const Offer& offer : offers)
        weights.push_back(WeightOf(place, offer, mood) * std::pow(BoredShare, boredomOf(offer) - leastBoredom));
    return weights;
}

// Remembers the possible moves, and which of them the last move has made possible.
void Experience::RememberOffers(const std::string& placeName, const std::vector<Offer>& offers)
{
    Place& place = places[placeName];
    std::set<std::string> offered;
    for (const Offer& offer : offers)
    {
        offered.insert(offer.name);
        place.moves.try_emplace(offer.name);
        anywhere.try_emplace(offer.name);
    }

    appeared.clear();
    const bool wasLastMoveHere = !lastSteps.empty() && lastSteps.back().place == placeName;
    if (wasLastMoveHere) // A move in another place does not explain what is new here.
        std::ranges::set_difference(offered, place.offered, std::inserter(appeared, appeared.end()));
    place.offered = std::move(offered);
}

void Experience::Learn(const std::string& place, const std::string& move, const std::string& nextPlace, double gain)
{
    Outcome& outcome = places[place].moves[move];
    ++outcome.tries;
    ++outcome.triesInVain; // The next success sets this number back to 0, see below.
    ++outcome.nextPlaces[nextPlace];
    ++anywhere[move].tries;
    anywhere[move].gain += gain;

    // A gain is only shared with earlier steps in the same place. Steps in other places profit from the worth of this
    // place.
    if (!lastSteps.empty() && lastSteps.back().place != place)
        lastSteps.clear();
    lastSteps.push_back({place, move});
    if (lastSteps.size() > KeptSteps)
        lastSteps.pop_front();

    const bool isDiscovery = places.try_emplace(nextPlace).second;
    if (gain > 0 || isDiscovery)
    {
        ShareGain(gain);
        ClearTriesInVain();
    }
}

// Gives the last steps credit for a gain: all of it to the last step, and less to each step before.
void Experience::ShareGain(double gain)
{
    double credit = gain;
    for (const Step& step : lastSteps | std::views::reverse)
    {
        places[step.place].moves[step.move].gain += credit;
        credit *= CreditShare;
    }
    lastSteps.clear();
}

void Experience::ClearTriesInVain()
{
    for (auto& [placeName, place] : places)
    {
        for (auto& [moveName, outcome] : place.moves)
            outcome.triesInVain = 0;
    }
}

// Gives each place the worth of its best move. The worth of a move depends on the places to which it leads, so each
// round of the calculation looks one move further ahead. The aim of an ambitious wanderer is worth more.
void Experience::ValuePlaces(const std::string& from, Mood mood)
{
    for (auto& [name, place] : places)
        place.worth = mood == Mood::Ambitious && name == aim && name != from ? WorthOfAim : 0;
    for (int round = 0; round < Foresight; ++round)
    {
        for (auto& [name, place] : places)
        {
            for (const std::string& move : place.offered)
                place.worth = std::max(place.worth, Worth(place, move, mood));
        }
    }
}

double Experience::WeightOf(const Place& place, const Offer& offer, Mood mood) const
{
    const Outcome& outcome = place.moves.at(offer.name);
    double share = std::max(LeastShare, place.worth > 0 ? Worth(place, offer.name, mood) / place.worth : 0);
    if (appeared.contains(offer.name))
        share = std::max(share, Surprise);
    if (mood == Mood::Ambitious && outcome.tries < Hopes * offer.variety)
        share = std::max(share, offer.appeal);
    return std::pow(share, Sharpness);
}

double Experience::Worth(const Place& place, const std::string& move, Mood mood) const
{
    const Outcome& outcome = place.moves.at(move);
    double ahead = 0;
    for (const auto& [name, count] : outcome.nextPlaces)
    {
        if (const Place& next = places.at(name); &next != &place)
            ahead += Patience * next.worth * count / outcome.tries;
    }
    if (mood == Mood::Curious)
        return std::max(Novelty(outcome, move), ahead);

    // The average gain of this move in all places counts like the gain of one more try.
    const Outcome& usual = anywhere.at(move);
    return (outcome.gain + usual.gain / std::max(1, usual.tries)) / (outcome.tries + 1) + ahead;
}

double Experience::Novelty(const Outcome& outcome, const std::string& move) const
{
    return 1 / ((1 + outcome.tries) * std::sqrt(1 + anywhere.at(move).tries));
}

}
