#pragma once

#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"

namespace Tovrask::Bravadon::Controllers
{

// Returns data that a menu keeps until the game ends, even after its screen has closed. The first call for a class
// creates the class's only object.
template<class T>
T& LastingState(Context& context)
{
    static std::weak_ptr<T> current;
    if (const auto kept = current.lock())
        return *kept;

    const auto made = std::make_shared<T>();
    context.Make<std::shared_ptr<T>>(made); // keeps the object as long as the context exists
    current = made;
    return *made;
}

}
