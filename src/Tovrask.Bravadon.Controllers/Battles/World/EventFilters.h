#pragma once

#include "Tovrask.Bravadon.Simulation/Ecs.h"

namespace Tovrask::Bravadon::Controllers
{

// Events of several types. They are visited one type after the other.
template<class... Events>
class EventFilters
{
public:
    explicit EventFilters(Simulation::World& world) : filters(world.GetFilter<Events>()...) {}

    template<class Visit>
    void ForEach(const Visit& visit) const
    {
        const auto visitAll = [&](const auto& eventsOfOneType)
        {
            for (const auto& event : eventsOfOneType)
                visit(event);
        };
        std::apply([&](const auto&... filter) { (visitAll(filter), ...); }, filters);
    }

private:
    std::tuple<Simulation::Filter<Events>...> filters;
};

}
