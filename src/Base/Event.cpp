#include "Base/Event.h"

#include <algorithm>
#include <iterator>

namespace Base
{

namespace Details
{

void HandlerList::Add(std::unique_ptr<Handler> handler) { handlers.push_back(std::move(handler)); }

// Searches from the back: the newest handlers are usually removed first, and some events have hundreds of handlers.
void HandlerList::Remove(const Handler* handler)
{
    const auto place =
        std::find_if(handlers.rbegin(), handlers.rend(), [=](const auto& other) { return other.get() == handler; });
    if (place == handlers.rend())
        return;

    if (running > 0) // CallAll is using the list and will remove the handler at its end.
    {
        (*place)->isRemoved = true;
        hasRemoved = true;
        return;
    }
    // Destroying the handler may end further subscriptions, which changes the list again. So the handler is destroyed
    // after `erase`, when this function returns.
    const std::unique_ptr<Handler> removed = std::move(*place);
    const auto forwardPlace = std::next(place).base(); // the same element: `erase` accepts no reverse iterator
    handlers.erase(forwardPlace);
}

// Returns the newest handler with this key, or null.
const Handler* HandlerList::Find(const MethodKey& key) const
{
    const auto isWanted = [&](const auto& handler) { return !handler->isRemoved && handler->key == key; };
    const auto place = std::find_if(handlers.rbegin(), handlers.rend(), isWanted);
    return place == handlers.rend() ? nullptr : place->get();
}

bool HandlerList::IsEmpty() const
{
    return std::all_of(handlers.begin(), handlers.end(), [](const auto& handler) { return handler->isRemoved; });
}

void HandlerList::Clear()
{
    for (const auto& handler : handlers)
        handler->isRemoved = true;

    hasRemoved = true;
    if (running == 0) // Otherwise CallAll is using the list and will drop the handlers at its end.
        DropRemoved();
}

void HandlerList::DropRemoved()
{
    // Destroying a handler also destroys what it has captured, which may end further subscriptions. So the handlers are
    // first removed from the list, and destroyed when this function returns.
    std::vector<std::unique_ptr<Handler>> removed;
    const auto firstRemoved = std::stable_partition(
        handlers.begin(), handlers.end(), [](const auto& handler) { return !handler->isRemoved; });
    std::move(firstRemoved, handlers.end(), std::back_inserter(removed));
    handlers.erase(firstRemoved, handlers.end());
    hasRemoved = false;
}

}

Subscription::Subscription(std::weak_ptr<Details::HandlerList> list, const Details::Handler* handler)
    : list(std::move(list)), handler(handler)
{
}

Subscription::Subscription(Subscription&& other) noexcept
    : list(std::move(other.list)), handler(std::exchange(other.handler, nullptr))
{
}

Subscription& Subscription::operator=(Subscription&& other) noexcept
{
    const Subscription ended(std::move(*this)); // The old subscription ends when `ended` is destroyed.
    list = std::move(other.list);
    handler = std::exchange(other.handler, nullptr);
    return *this;
}

void Subscription::End()
{
    const auto handlers = std::exchange(list, {}).lock();
    if (handlers)
        handlers->Remove(std::exchange(handler, nullptr));
}

}
