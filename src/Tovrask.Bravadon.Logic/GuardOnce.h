#pragma once

#include <exception>

namespace Tovrask::Bravadon::Logic
{

void ReportOnce(const std::exception_ptr& error); // The same error only once in a run of the game.

// For one element of what is built or shown again and again: a faulty one costs that element and one report. False when
// the function threw.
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
