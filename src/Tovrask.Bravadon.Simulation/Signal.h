#pragma once

#include <algorithm>
#include <memory>
#include <utility>
#include <vector>

namespace Tovrask::Bravadon::Simulation
{

// Calls its handlers immediately, in the order in which they were added. If handlers are added or removed while Raise
// runs, this takes effect in the next call of Raise. If a handler throws, the remaining handlers are not called, unlike
// in Base::Event.
// Battle systems call Listen. Other objects add themselves:
//
//     signals.OnSimulationStateChanged.Add(this, &SimulationStateVerifier::OnSimulationStateChanged);
template<class... Arguments>
class Signal
{
public:
    template<class Object, class Owner>
    void Add(Object* object, void (Owner::*method)(Arguments...))
    {
        Handlers newHandlers = handlers ? *handlers : Handlers(); // a copy, because Raise may be using the current list
        newHandlers.push_back(MakeHandler<Owner>(object, method));
        handlers = std::make_shared<const Handlers>(std::move(newHandlers));
    }

    // Removes the last handler with this object and method. If there is none, nothing happens.
    template<class Object, class Owner>
    void Remove(Object* object, void (Owner::*method)(Arguments...))
    {
        if (!handlers)
            return;

        Handlers newHandlers = *handlers; // a copy, because Raise may be using the current list
        const auto found = std::find(newHandlers.rbegin(), newHandlers.rend(), MakeHandler<Owner>(object, method));
        if (found == newHandlers.rend())
            return;

        newHandlers.erase(std::next(found).base()); // converts the reverse iterator
        handlers = std::make_shared<const Handlers>(std::move(newHandlers));
    }

    void Raise(Arguments... arguments) const
    {
        const std::shared_ptr<const Handlers> current = handlers; // A handler may replace the list with Add or Remove.
        if (!current)
            return;

        for (const Handler& handler : *current)
            handler.call(handler, arguments...);
    }

private:
    struct Unknown;
    // Unlike a std::function, a handler can be compared, so that Remove can find it.
    struct Handler
    {
        void* object;
        void (Unknown::*method)();
        void (*call)(const Handler&, Arguments...);

        bool operator==(const Handler& other) const { return object == other.object && method == other.method; }
    };
    using Handlers = std::vector<Handler>;

    // The method is stored without its class, so that all handlers have the same type and Remove can compare them.
    template<class Owner>
    static Handler MakeHandler(Owner* object, void (Owner::*method)(Arguments...))
    {
        const auto call = [](const Handler& handler, Arguments... arguments)
        {
            const auto ownMethod = reinterpret_cast<void (Owner::*)(Arguments...)>(handler.method);
            (static_cast<Owner*>(handler.object)->*ownMethod)(arguments...);
        };
        return {.object = object, .method = reinterpret_cast<void (Unknown::*)()>(method), .call = call};
    }

    std::shared_ptr<const Handlers> handlers;
};

}
