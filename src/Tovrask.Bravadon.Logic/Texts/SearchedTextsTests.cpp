#include "Tovrask.Bravadon.Logic/Texts/SearchedTexts.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Logic
{

TEST(SearchedTexts, AreFoundInAnyCaseOfAnyAlphabet)
{
    const std::tuple<const char*, const char*, const char*> cases[] = {
        {"a letter with an accent", "Élodie", "élo"},
        {"Cyrillic", "Иван", "ИВАН"},
        {"the text in capital letters", "ÖZGE", "özge"},
        {"a part in the middle", "Die Österreicher", "österreich"},
        {"an I, whose small letter is different in Turkish", "IRON", "iron"},
        {"katakana, searched in hiragana", "アメリカ合衆国", "あめりか"},
        {"nothing is searched", "Ann", ""},
    };
    for (const auto& [name, text, part] : cases)
        EXPECT_TRUE(ContainsInAnyCase(text, part)) << name;

    EXPECT_FALSE(ContainsInAnyCase("Élodie", "Élodie2")) << "The text does not contain the 2.";
}

}
