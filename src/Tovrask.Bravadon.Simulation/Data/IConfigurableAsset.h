#pragma once

#include "Base/Record.h"
#include "Tovrask.Bravadon.Simulation/Forward.h"

#include <string>
#include <vector>

namespace Tovrask::Bravadon::Simulation
{

// What authors describe and battles only read. Whoever loads these objects owns them; they refer to each other by plain
// pointer, and an absent object is a null pointer.
struct IConfigurableAsset : Record
{
    std::string Guid;

    // What an author leaves out is absent, whatever the constructor says.
    static constexpr bool missingIsZero = true;

    RECORD_TYPE
};

// Both null, or assets with the same Guid.
inline bool IsEqual(const IConfigurableAsset* config1, const IConfigurableAsset* config2)
{
    return config1 == config2 || (config1 && config2 && config1->Guid == config2->Guid);
}

// A class of a family, with the number by which battles recognise it.
template<class Family, auto OwnKind>
struct OfKind : Family
{
    static constexpr auto ownKind = OwnKind;

    OfKind() { this->kind = OwnKind; }
};

// Whether an object is of this class; an absent one is of none.
template<class Family, class Kind>
bool IsKind(const Family* object, Kind kind)
{
    return object && object->Kind() == kind;
}

// The object as what it is, or null.
template<class T, class Family>
    requires requires { T::ownKind; }
const T* TryAs(const Family* object)
{
    return IsKind(object, T::ownKind) ? static_cast<const T*>(object) : nullptr;
}

}
