#include "Base/Unicode.h"

#include <gtest/gtest.h>

namespace Base
{

TEST(Unicode, SplitsTextsIntoCharacters)
{
    EXPECT_EQ(CharactersOf("aß€😀"), U"aß€😀");
    EXPECT_EQ(CharactersOf("\xc3"), U"\xfffd") << "cut off";
    EXPECT_EQ(CharactersOf("\xe2\x82z"), U"\xfffdz") << "cut off before another character";
    EXPECT_EQ(CharactersOf("\x80\xffz"), U"\xfffd\xfffdz") << "no first bytes";
}

TEST(Unicode, ChangesTheCaseOfLatinLettersOnly)
{
    EXPECT_EQ(ToLowerCase("SHINY Äß 1"), "shiny Äß 1");
    EXPECT_EQ(ToUpperCase("shiny Äß 1"), "SHINY Äß 1");
}

}
