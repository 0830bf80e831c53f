#include "Base/Unicode.h"

#include <gtest/gtest.h>

namespace Base
{

TEST(Unicode, SplitsTextsIntoCharacters)
{
    EXPECT_EQ(CharactersOf("aß€😀"), U"aß€😀");

    // Each damaged part is replaced by the character U+FFFD.
    EXPECT_EQ(CharactersOf("\xc3"), U"\xfffd") << "an incomplete character at the end";
    EXPECT_EQ(CharactersOf("\xe2\x82z"), U"\xfffdz") << "an incomplete character before another one";
    EXPECT_EQ(CharactersOf("\x80\xffz"), U"\xfffd\xfffdz") << "bytes that cannot begin a character";
}

TEST(Unicode, ChangesTheCaseOfAsciiLettersOnly)
{
    EXPECT_EQ(ToLowerCase("SHINY Äß 1"), "shiny Äß 1");
    EXPECT_EQ(ToUpperCase("shiny äß 1"), "SHINY äß 1");
}

}
