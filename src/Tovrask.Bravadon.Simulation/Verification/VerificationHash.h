#pragma once

#include "Tovrask.Bravadon.Simulation/Ecs.h"
#include "Tovrask.Bravadon.Simulation/Forward.h"

// Hashes for comparing two runs of a battle. All calculations use 32 bits and wrap around.
namespace Tovrask::Bravadon::Simulation
{

constexpr int32_t Fold(int32_t hash, int32_t value)
{
    return static_cast<int32_t>((static_cast<uint32_t>(hash) * 397) ^ static_cast<uint32_t>(value));
}

constexpr int32_t HashOf(int32_t value) { return value; }
constexpr int32_t HashOf(int64_t value) { return static_cast<int32_t>(value ^ (value >> 32)); }
constexpr int32_t HashOf(Fix value) { return HashOf(value.Raw); }
constexpr int32_t HashOf(FixVec2 value) { return Fold(HashOf(value.X), HashOf(value.Y)); }
int32_t HashOf(std::string_view text); // calculated from the text's UTF-16 units
inline int32_t HashOf(const DataComponent& component) { return component.ComponentId; }
int32_t HashOf(const BoardTile& tile);

template<class T>
    requires std::same_as<T, bool> || std::is_enum_v<T>
constexpr int32_t HashOf(T value)
{
    return static_cast<int32_t>(value);
}

// Adds values to an existing hash, in their order: HashWith(DataComponent::GetVerificationHash(), Health, Tile).
// If a value is a component, only its ComponentId counts. Null pointers and empty texts are left out.
template<class... Values>
int32_t HashWith(int32_t hash, const Values&... values)
{
    const auto fold = [&hash]<class T>(const T& value)
    {
        if constexpr (std::is_pointer_v<T>)
        {
            if (value)
                hash = Fold(hash, HashOf(*value));
        }
        else if constexpr (std::same_as<T, std::string>)
        {
            if (!value.empty())
                hash = Fold(hash, HashOf(std::string_view(value)));
        }
        else
        {
            hash = Fold(hash, HashOf(value));
        }
    };
    (fold(values), ...);
    return hash;
}

}
