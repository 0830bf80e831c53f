#pragma once

#include "Base/ReportOnce.h"

namespace Tovrask::Bravadon::Logic
{

// Runs a function whose failure must not stop the caller, for example a function that shows one of many elements. If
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
