#pragma once

#include <exception>

namespace Tovrask::Bravadon::Logic
{

void ReportOnce(const std::exception_ptr& error); // Reports the same error only once while the game runs.

// Runs the function for one element of something that is built or shown repeatedly. If it throws, only this element is
// missing, and the error is reported once. Then the result is false.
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
