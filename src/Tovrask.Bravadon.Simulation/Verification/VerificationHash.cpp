#include "Tovrask.Bravadon.Simulation/Verification/VerificationHash.h"

namespace Tovrask::Bravadon::Simulation
{

namespace
{

// Returns the number of bytes of a UTF-8 character.
size_t CharacterLength(unsigned char firstByte)
{
    if (firstByte < 0xC0) // ASCII, or a single byte of a damaged character
        return 1;
    if (firstByte < 0xE0)
        return 2;
    return firstByte < 0xF0 ? 3 : 4;
}

// Removes the next UTF-8 character from the text and returns its code point. If the text ends within the character,
// only the first byte is removed and returned.
uint32_t TakeCharacter(std::string_view& text)
{
    const auto firstByte = static_cast<unsigned char>(text.front());
    const size_t length = CharacterLength(firstByte);
    if (length == 1 || length > text.size())
    {
        text.remove_prefix(1);
        return firstByte;
    }

    uint32_t character = firstByte & (0x7F >> length); // The highest bits of the first byte contain only the length.
    for (size_t i = 1; i < length; ++i)
        character = character << 6 | (text[i] & 0x3F); // Each further byte adds 6 bits.
    text.remove_prefix(length);
    return character;
}

}

// Unlike std::hash, this function returns the same hash on every platform. Stored sessions contain this hash, so its
// calculation must not change.
int32_t HashOf(std::string_view text)
{
    constexpr uint32_t Start = 352654597;
    constexpr uint32_t OddHashFactor = 1566083941;
    uint32_t hashes[] = {Start, Start}; // for the UTF-16 units at even and at odd positions
    uint32_t position = 0;
    const auto addUnit = [&](uint32_t unit)
    {
        uint32_t& hash = hashes[position % 2];
        hash = (hash * 33) ^ unit;
        ++position;
    };
    while (!text.empty())
    {
        const uint32_t character = TakeCharacter(text);
        if (character < 0x10000)
        {
            addUnit(character);
            continue;
        }
        // In UTF-16, characters from 0x10000 have two units with 10 bits each.
        addUnit(0xD800 + ((character - 0x10000) >> 10));
        addUnit(0xDC00 + (character & 0x3FF));
    }
    return static_cast<int32_t>(hashes[0] + hashes[1] * OddHashFactor);
}

int32_t DataComponent::GetVerificationHash() const { return HashWith(0, ComponentId, EntityId); }

}
