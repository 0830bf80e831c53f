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
    Curious,   // heads for what was tried least, also through other screens
    Ambitious, // heads for what brought the player on
};

// What can be told of a move without trying it.
struct Offer
{
    std::string name;  // the same whenever it is offered: `tap buttons.start "To battle"`
    double appeal = 0; // 1 for the largest button with a text and for the odd one of its kind: mostly the way on
    int variety = 1;   // After so many tries it has probably shown what it does.
};

// What the wanderer has learnt: where each move has led from each place, and what it gained. Places and moves are
// names.
class Experience
{
public:
    // How much each of the moves that the place offers now is worth trying.
    std::vector<double> Weigh(const std::string& place, const std::vector<Offer>& offers, Mood mood);

    // The ambitious go there first, whatever they could gain elsewhere. Empty for nowhere.
    void HeadFor(const std::string& place) { aim = place; }

    void Learn(const std::string& place, const std::string& move, const std::string& nextPlace, double gain);

private:
    struct Outcome
    {
        int tries = 0;
        int triesInVain = 0; // since the last gain or discovery
        double gain = 0;     // of all tries, with a share of what the moves after them gained
        std::map<std::string, int> nextPlaces;
    };

    struct Place
    {
        std::map<std::string, Outcome> moves;
        std::set<std::string> offered; // at the last visit
        double worth = 0;
    };

    struct Step
    {
        std::string place;
        std::string move;
    };

    void ValuePlaces(const std::string& from, Mood mood);
    double WeightOf(const Place& place, const Offer& offer, Mood mood) const;
    double Worth(const Place& place, const std::string& move, Mood mood) const;
    double Novelty(const Outcome& outcome, const std::string& move) const;

    std::map<std::string, Place> places;
    std::string aim;
    std::map<std::string, Outcome> anywhere; // by move: bars and close buttons are the same in many places
    std::set<std::string> appeared;          // moves that the last one has made possible
    std::deque<Step> lastSteps;              // in this place
};

}
