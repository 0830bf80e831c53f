#include "Tovrask.Bravadon.Simulation/Verification/VerificationHash.h"

namespace Tovrask::Bravadon::Simulation
{

namespace
{

// Removes the next character from the text and returns it. If a character is incomplete, only its first byte is used.
uint32_t NextCharacter(std::string_view& text)
{
    const auto first = static_cast<unsigned char>(text.front());
    const size_t length = first < 0xC0 ? 1 : first < 0xE0 ? 2 : first < 0xF0 ? 3 : 4;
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

int32_t HashOf(std::string_view text)
{
    uint32_t hashes[] = {352654597, 352654597}; // for the UTF-16 units at even and at odd places
    int place = 0;
    const auto add = [&](uint32_t unit) { hashes[place] = (hashes[place] * 33) ^ unit, place ^= 1; };
    while (!text.empty())
    {
        const uint32_t character = NextCharacter(text);
        if (character < 0x10000)
        {
            add(character);
            continue;
        }
        add(0xD7C0 + (character >> 10));
        add(0xDC00 | (character & 0x3FF));
    }
    return static_cast<int32_t>(hashes[0] + hashes[1] * 1566083941);
}

int32_t DataComponent::GetVerificationHash() const { return HashWith(0, ComponentId, EntityId); }

}
