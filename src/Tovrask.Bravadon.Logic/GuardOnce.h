#pragma once

#include <exception>

namespace Tovrask::Bravadon::Logic
{

void ReportOnce(const std::exception_ptr& error); // Reports the same error only once while the game runs.

// Runs a function that may fail without stopping the caller, for example because it shows only one of many elements. If
// the function throws, reports the error with ReportOnce and returns false.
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
