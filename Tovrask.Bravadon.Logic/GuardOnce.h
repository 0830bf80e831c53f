#pragma once

#include <exception>

namespace Tovrask::Bravadon::Logic
{

void ReportOnce(const std::exception_ptr& error); // The same error only once in a run of the game.

// For one element of something that is built again and again from the backend's tables: a faulty row costs that
// element and one report. False when the function threw.
template<class Function>
bool GuardOnce(Function&& function)
{
    try
    {
        function();
        return true;
    }
    catch (...)
    {
        ReportOnce(std::current_exception());
        return false;
    }
}

}
