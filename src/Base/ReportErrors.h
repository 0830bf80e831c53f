#pragma once

#include "Base/Task.h"

namespace Base
{

// Returns the task's result. If the task fails, the error is reported, and the result is `otherwise`:
//   const bool isSent = co_await ReportErrors(Send(message), false);
// `otherwise` may be left out: the result is then T{}, or nothing for a Task<void>.
// Only a cancelled task throws.
template<class T, class... Otherwise>
Task<T> ReportErrors(Task<T> task, Otherwise... otherwise)
{
    try
    {
        co_return co_await std::move(task);
    }
    catch (const CanceledException&)
    {
        throw;
    }
    catch (...)
    {
        Report(std::current_exception());
    }
    if constexpr (!std::is_void_v<T>)
        co_return T{std::move(otherwise)...};
}

}
