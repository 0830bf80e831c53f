#pragma once

#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"

namespace Tovrask::Bravadon::Controllers
{

// Returns data that a menu keeps until the game ends, even after its screen has closed. The first call for a class
// creates the class's only object.
template<class T>
T& LastingState(Context& context)
{
    // The object ends with the game. Another game in the same process, such as in a test, gets a new object.
    static std::weak_ptr<T> current;
    if (const auto existing = current.lock())
        return *existing;

    const auto created = std::make_shared<T>();
    context.Make<std::shared_ptr<T>>(created); // keeps the object as long as the context exists
    current = created;
    return *created;
}

}
