#pragma once

#include <algorithm>
#include <memory>
#include <utility>
#include <vector>

namespace Tovrask::Bravadon::Simulation
{

// Calls its handlers at once, in the order in which they were added, over the list as it was when the raise began.
// A handler that throws stops the raise. Any thread may own a battle, so this is no Base::Event.
// Battle systems Listen, others add themselves:
//
//     signals.OnSimulationStateChanged.Add(this, &SimulationStateVerifier::OnSimulationStateChanged);
template<class... Arguments>
class Signal
{
public:
    template<class Object, class Owner>
    void Add(Object* object, void (Owner::*method)(Arguments...))
    {
        Handlers changed = handlers ? *handlers : Handlers();
        changed.push_back(MakeHandler<Owner>(object, method));
        handlers = std::make_shared<const Handlers>(std::move(changed));
    }

    // The last one of this object and method; nothing happens when there is none.
    template<class Object, class Owner>
    void Remove(Object* object, void (Owner::*method)(Arguments...))
    {
        if (!handlers)
            return;

        Handlers changed = *handlers;
        const auto found = std::find(changed.rbegin(), changed.rend(), MakeHandler<Owner>(object, method));
        if (found == changed.rend())
            return;

        changed.erase(std::next(found).base());
        handlers = std::make_shared<const Handlers>(std::move(changed));
    }

    void Raise(Arguments... arguments) const
    {
        const std::shared_ptr<const Handlers> current = handlers;
        if (!current)
            return;

        for (const Handler& handler : *current)
            handler.call(handler, arguments...);
    }

private:
    struct Unknown;
    struct Handler
    {
        void* object;
        void (Unknown::*method)();
        void (*call)(const Handler&, Arguments...);

        bool operator==(const Handler& other) const { return object == other.object && method == other.method; }
    };
    using Handlers = std::vector<Handler>;

    template<class Owner>
    static Handler MakeHandler(Owner* object, void (Owner::*method)(Arguments...))
    {
        const auto call = [](const Handler& handler, Arguments... arguments)
        {
            (static_cast<Owner*>(handler.object)->*reinterpret_cast<void (Owner::*)(Arguments...)>(handler.method))(
                arguments...);
        };
        return {object, reinterpret_cast<void (Unknown::*)()>(method), call};
    }

    std::shared_ptr<const Handlers> handlers;
};

}
