#include "Tovrask.Bravadon.Simulation/Verification/VerificationHash.h"

namespace Tovrask::Bravadon::Simulation
{

namespace
{

// Removes the next character from the text and returns it. If a character is incomplete, only its first byte is used.
uint32_t NextCharacter(std::string_view& text)
{
    const auto first = static_cast<unsigned char>(text.front());
    size_t length = 4;
    if (first < 0xC0)
        length = 1;
    else if (first < 0xE0)
        length = 2;
    else if (first < 0xF0)
        length = 3;
    if (length == 1 || length > text.size())
    {
        text.remove_prefix(1);
        return first;
    }

    uint32_t character = first & (0x7F >> length);
    for (size_t i = 1; i < length; ++i)
        character = character << 6 | (text[i] & 0x3F);
    text.remove_prefix(length);
    return character;
}

}

// Unlike std::hash, this function returns the same hash on every platform. Stored sessions contain this hash, so its
// calculation must not change.
int32_t HashOf(std::string_view text)
{
    constexpr uint32_t Start = 352654597;
    constexpr uint32_t FactorOfOddPlaces = 1566083941;
    uint32_t hashes[] = {Start, Start}; // for the UTF-16 units at even and at odd places
    uint32_t place = 0;
    const auto add = [&](uint32_t unit)
    {
        uint32_t& hash = hashes[place++ % 2];
        hash = (hash * 33) ^ unit;
    };
    while (!text.empty())
    {
        const uint32_t character = NextCharacter(text);
        if (character < 0x10000)
        {
            add(character);
            continue;
        }
        // In UTF-16, such a character has two units.
        add(0xD7C0 + (character >> 10));
        add(0xDC00 | (character & 0x3FF));
    }
    return static_cast<int32_t>(hashes[0] + hashes[1] * FactorOfOddPlaces);
}

int32_t DataComponent::GetVerificationHash() const { return HashWith(0, ComponentId, EntityId); }

}
