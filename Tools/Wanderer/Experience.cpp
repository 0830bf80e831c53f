#include "Tools/Wanderer/Experience.h"

#include <algorithm>
#include <cmath>

namespace Wandering
{

namespace
{

constexpr int Foresight = 8;        // moves
constexpr double Patience = 0.6;    // What comes one move later is worth this share.
constexpr double LeastShare = 0.1;  // that any move has of the best one's worth
constexpr double ProvenShare = 0.7; // the same for one that has gained something before: it may open the way
constexpr int Hopes = 12;           // tries, after which the looks of a move no longer count
constexpr double Sharpness = 3;     // A move of twice the worth is this power of two more likely.
constexpr double Boredom = 0.3;     // Each try in vain leaves this share of a move's weight.
constexpr double Caution = 0.001;   // what is left of the weight of a move that has done harm

}

std::vector<double> Experience::Weigh(const std::string& placeName, const std::vector<Offer>& offers, Mood mood)
{
    Place& place = places[placeName];
    const auto boredomOf = [&](const Offer& offer)
    { return 1.0 * place.moves[offer.name].triesInVain / offer.variety; };
    double leastBoredom = INFINITY;
    place.offered.clear();
    for (const Offer& offer : offers)
    {
        place.offered.push_back(offer.name);
        anywhere.try_emplace(offer.name);
        leastBoredom = std::min(leastBoredom, boredomOf(offer));
    }
    ValuePlaces(mood);

    std::vector<double> weights;
    for (const Offer& offer : offers)
        weights.push_back(WeightOf(place, offer, mood) * std::pow(Boredom, boredomOf(offer) - leastBoredom));
    return weights;
}

void Experience::Learn(const std::string& place, const std::string& move, const std::string& nextPlace, double gain)
{
    Outcome& outcome = places[place].moves[move];
    ++outcome.tries;
    ++outcome.triesInVain;
    ++outcome.nextPlaces[nextPlace];
    outcome.gain += gain;
    ++anywhere[move].tries;
    anywhere[move].gain += gain;

    const bool isDiscovery = places.try_emplace(nextPlace).second;
    if (gain <= 0 && !isDiscovery)
        return;

    for (auto& [name, known] : places)
    {
        for (auto& [itsMove, itsOutcome] : known.moves)
            itsOutcome.triesInVain = 0;
    }
}

// A place is worth what its best move is.
void Experience::ValuePlaces(Mood mood)
{
    for (auto& [name, place] : places)
        place.worth = 0;
    for (int depth = 0; depth < Foresight; ++depth)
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
    const double share = std::max(LeastShare, place.worth > 0 ? Worth(place, offer.name, mood) / place.worth : 0);
    if (mood == Mood::Curious)
        return std::pow(share, Sharpness);

    const double hope = outcome.gain > 0 ? ProvenShare : outcome.tries < Hopes * offer.variety ? offer.appeal : 0;
    const double weight = std::pow(std::max({share, hope, Novelty(outcome, offer.name) / 3}), Sharpness);
    return outcome.gain < 0 ? Caution * weight : weight;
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

    // What the move did elsewhere counts as one try.
    const Outcome& usual = anywhere.at(move);
    return (outcome.gain + usual.gain / std::max(1, usual.tries)) / (outcome.tries + 1) + ahead;
}

double Experience::Novelty(const Outcome& outcome, const std::string& move) const
{
    return 1 / ((1 + outcome.tries) * std::sqrt(1 + anywhere.at(move).tries));
}

}
