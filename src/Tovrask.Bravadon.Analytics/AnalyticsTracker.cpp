#include "Tovrask.Bravadon.Analytics/AnalyticsTracker.h"

#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"

namespace Tovrask::Bravadon::Analytics
{

void AnalyticsContext::ReportOnce(const std::source_location& place) noexcept
{
    const std::exception_ptr error = std::current_exception();
    // Adding the place to the set may fail, too. This must not stop the game.
    Guard(
        [&]
        {
            if (placesReported.emplace(place.file_name(), place.line()).second)
                Report(error);
        });
}

const Data::PlayerUserData& AnalyticsTracker::Player() const { return *Context().User.CurrentPlayer(); }

}
