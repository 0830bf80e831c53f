#pragma once

#include "Base/Event.h"

#include <memory>

namespace Base
{

// Objects that are called through an interface. As with an Event, they may change the list while it calls them. They
// must remove themselves before they are destroyed.
template<class Interface>
class Listeners
{
public:
    void Add(Interface* listener)
    {
        auto entry = std::make_unique<Entry>();
        entry->key.object = listener; // Remove and Contains find the entry by its key.
        entry->listener = listener;
        list->Add(std::move(entry));
    }

    // Adds the listener until the returned Subscription ends. The Subscription may end after the list is destroyed.
    Subscription Subscribe(Interface* listener)
    {
        Add(listener);
        return {list, list->Find({listener})};
    }

    void Remove(Interface* listener) { list->Remove(list->Find({listener})); }
    bool Contains(Interface* listener) const { return list->Find({listener}); }
    bool IsEmpty() const { return list->IsEmpty(); }
    void Clear() { list->Clear(); }

    // Calls all listeners, even if one throws. The first error is thrown at the end.
    template<class Call>
    void CallAll(Call call, bool lastFirst = false) const
    {
        const auto entries = list; // A listener may destroy this object.
        entries->CallAll([&](Details::Handler& handler) { call(*static_cast<Entry&>(handler).listener); }, lastFirst);
    }

private:
    struct Entry final : Details::Handler
    {
        Interface* listener = nullptr;
    };

    std::shared_ptr<Details::HandlerList> list = std::make_shared<Details::HandlerList>();
};

}
