#include "Tovrask.Bravadon.Game/Testing/PurchaseTrial.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Game
{

void PrintTo(const PurchaseTrial& trial, std::ostream* out) { *out << trial.Name(); }

namespace
{

// Each kind of goods, each Place and each Answer is in at least one of these trials. `scripts/one-fault --kind
// products` buys each product with each Answer.
using enum PurchaseTrial::Place;
using enum PurchaseTrial::Answer;
const std::string Products = "com.fennickworks.glimmerfall.";
const PurchaseTrial Trials[] = {
    {Products + "gems.pack_005", FullDisk, AtOnce},
    {Products + "gems.pack_001", OtherGame, Twice},
    {Products + "special_offers.pack_001", Tournament, Late},
    {Products + "battle_pass.pass_005", OtherGame, AtOnce},
    {Products + "battle_pass.pass_010", FullDisk, Late},
    {Products + "vault.standard_005", OtherGame, Late},
    {Products + "vault.premium_015", Home, Twice},
    {Products + "vault.standard_005", Tournament, NextStart},
};

// The parameter names a product, a place where the player buys it, and the time of the store's answer.
class APurchase : public testing::TestWithParam<PurchaseTrial>
{
};

TEST_P(APurchase, GivesItsGoodsExactlyOnce)
{
    const PurchaseTrial& trial = GetParam();
    // Buys the product, and continues from each moment at which the game may have been killed.
    const std::vector<std::string> mistakes = trial.Play();
    for (const std::string& mistake : mistakes)
        ADD_FAILURE() << mistake;
}

INSTANTIATE_TEST_SUITE_P(Of, APurchase, testing::ValuesIn(Trials), testing::PrintToStringParamName());

}

}
