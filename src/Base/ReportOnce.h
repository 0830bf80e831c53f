#pragma once

#include "Base/Errors.h"

namespace Base
{

void ReportOnce(const std::exception_ptr& error); // Each reporter receives the same error only once.

}
