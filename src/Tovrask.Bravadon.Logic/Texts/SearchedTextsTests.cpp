#include "Tovrask.Bravadon.Logic/Texts/SearchedTexts.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Logic
{

TEST(SearchedTexts, AreFoundInAnyCaseOfAnyAlphabet)
{
    for (const auto& [name, search] : {std::pair("Élodie", "élo"), {"Иван", "ИВАН"}, {"ÖZGE", "özge"},
             {"Die Österreicher", "österreich"}, {"IRON", "iron"}, {"アメリカ合衆国", "あめりか"}, {"Ann", ""}})
        EXPECT_TRUE(ContainsInAnyCase(name, search)) << name;
    EXPECT_FALSE(ContainsInAnyCase("Élodie", "elodie2"));
}

}
