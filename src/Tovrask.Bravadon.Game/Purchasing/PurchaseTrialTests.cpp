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

class APurchase : public testing::TestWithParam<PurchaseTrial>
{
};

TEST_P(APurchase, GivesItsGoodsExactlyOnce)
{
    for (const std::string& finding : GetParam().Play())
        ADD_FAILURE() << finding;
}

INSTANTIATE_TEST_SUITE_P(Of, APurchase, testing::ValuesIn(Trials), testing::PrintToStringParamName());

}

}
