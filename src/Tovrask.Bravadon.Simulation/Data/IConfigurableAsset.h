#pragma once

#include "Base/Record.h"
#include "Tovrask.Bravadon.Simulation/Forward.h"

#include <string>
#include <vector>

namespace Tovrask::Bravadon::Simulation
{

// The base of all objects that authors describe and battles only read. The code that loads these objects owns them.
// They refer to each other by plain pointers, which are null if there is no object.
struct IConfigurableAsset : Record
{
    std::string Guid;

    // A member that an author leaves out is null or zero, even if the constructor sets another value.
    static constexpr bool missingIsZero = true;

    RECORD_TYPE
};

// True if both are null, or if both have the same Guid.
inline bool IsEqual(const IConfigurableAsset* config1, const IConfigurableAsset* config2)
{
    return config1 == config2 || (config1 && config2 && config1->Guid == config2->Guid);
}

// A base for the classes of a family. It sets the kind by which battles recognize the class.
template<class Family, auto OwnKind>
struct OfKind : Family
{
    static constexpr auto ownKind = OwnKind;

    OfKind() { this->kind = OwnKind; }
};

// Returns whether the object is of this kind. False for null.
template<class Family, class Kind>
bool IsKind(const Family* object, Kind kind)
{
    return object && object->Kind() == kind;
}

// Returns the object as a T, or null if it is of another kind.
template<class T, class Family>
    requires requires { T::ownKind; }
const T* TryAs(const Family* object)
{
    return IsKind(object, T::ownKind) ? static_cast<const T*>(object) : nullptr;
}

}
