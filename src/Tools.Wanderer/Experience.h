#pragma once

#include <deque>
#include <map>
#include <set>
#include <string>
#include <vector>

namespace Wandering
{

enum class Mood
{
    Curious,   // prefers the moves that were tried least, also on other screens
    Ambitious, // prefers the moves that have brought progress
};

// What is known about a move before it is tried.
struct Offer
{
    std::string name; // always the same for a move, such as `tap buttons.start "To battle!"`
    // how promising the move is, from 0 to 1; 1 for the largest button with a text, or for an item that stands out
    double appeal = 0;
    int variety = 1; // After so many tries, the move has probably shown all that it can do.
};

// What the wanderer has learnt: where each move has led from each place, and what it has gained. Places and moves are
// identified by their names.
class Experience
{
public:
    // Returns a weight for each of the `offers`, which are the moves that are possible in this place now.
    std::vector<double> Weigh(const std::string& place, const std::vector<Offer>& offers, Mood mood);

    // An ambitious wanderer goes to `place` first, even if other moves gain more. An empty text removes this aim.
    void HeadFor(const std::string& place) { aim = place; }

    void Learn(const std::string& place, const std::string& move, const std::string& nextPlace, double gain);

private:
    struct Outcome
    {
        int tries = 0;
        int triesInVain = 0; // since the last gain or discovery
        double gain = 0;     // gain of all tries, with a share of the gains of later moves
        std::map<std::string, int> nextPlaces;
    };

    struct Place
    {
        std::map<std::string, Outcome> moves;
        std::set<std::string> offered; // moves that were possible at the last visit
        double worth = 0;
    };

    struct Step
    {
        std::string place;
        std::string move;
    };

    void RememberOffers(const std::string& placeName, const std::vector<Offer>& offers);
    void ShareGain(double gain);
    void ClearTriesInVain();
    void ValuePlaces(const std::string& from, Mood mood);
    double WeightOf(const Place& place, const Offer& offer, Mood mood) const;
    double Worth(const Place& place, const std::string& move, Mood mood) const;
    double Novelty(const Outcome& outcome, const std::string& move) const;

    std::map<std::string, Place> places;
    std::string aim;
    std::map<std::string, Outcome> anywhere; // results in all places, by move; many places share bars and close buttons
    std::set<std::string> appeared;          // moves that became possible with the last move
    std::deque<Step> lastSteps;              // the last steps in one place, since the last gain or discovery
};

}
