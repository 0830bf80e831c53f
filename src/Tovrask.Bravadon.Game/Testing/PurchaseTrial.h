#pragma once

#include <string>
#include <vector>

namespace Tovrask::Bravadon::Game
{

// A product is bought with money. The goods must come exactly once, whatever happens meanwhile.
struct PurchaseTrial
{
    enum class Place
    {
        Home,
        Tournament,
        FullDisk,  // Since the payment, for half a minute.
        OtherGame, // The backend offers one, and the player accepts it after the purchase.
    };

    enum class Answer // of the store, that the player has paid
    {
        AtOnce,
        Twice,
        Late,      // The player does something else by then.
        NextStart, // never in this run
    };

    std::string product;
    Place place = Place::Home;
    Answer answer = Answer::AtOnce;

    static std::vector<PurchaseTrial> All(); // Each product in each place with each answer: some hundreds.

    // Plays it, and then goes on from each moment at which the game may have been killed since the payment. Answers
    // what went wrong. Slow: some seconds.
    std::vector<std::string> Play() const;

    std::string Name() const;
};

}
