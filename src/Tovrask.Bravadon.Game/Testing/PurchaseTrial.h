#pragma once

#include <string>
#include <vector>

namespace Tovrask::Bravadon::Game
{

// Buys a product with money. The goods must arrive exactly once, whatever happens meanwhile.
struct PurchaseTrial
{
    enum class Place
    {
        Home,
        Tournament,
        FullDisk,  // The disk is full for half a minute after the payment.
        OtherGame, // The server offers another saved game, and the player accepts it after the purchase.
    };

    enum class Answer // when the store reports the payment
    {
        AtOnce,
        Twice,
        Late,      // some seconds later
        NextStart, // only in the next run of the game
    };

    std::string product;
    Place place = Place::Home;
    Answer answer = Answer::AtOnce;

    static std::vector<PurchaseTrial> All(); // each product in each place with each answer, some hundreds in total

    // Plays the trial. Then continues from each moment after the payment at which the game may have been killed.
    // Returns what went wrong. Takes some seconds.
    std::vector<std::string> Play() const;

    std::string Name() const;
};

}
