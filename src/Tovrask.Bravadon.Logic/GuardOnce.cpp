#include "Tovrask.Bravadon.Logic/GuardOnce.h"

#include "Base/Errors.h"

#include <set>

namespace Tovrask::Bravadon::Logic
{

void ReportOnce(const std::exception_ptr& error)
{
    static std::set<std::string> reported;
    if (reported.insert(Base::Describe(error)).second)
        Base::Report(error);
}

}
