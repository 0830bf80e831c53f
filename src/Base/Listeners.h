#pragma once

#include "Base/Event.h"

#include <memory>

namespace Base
{

// Objects that hear of things through an interface. They may change the list while it is called, as with an Event, and
// remove themselves before they go.
template<class Interface>
class Listeners
{
public:
    void Add(Interface* listener)
    {
        auto entry = std::make_unique<Entry>();
        entry->key.object = listener;
        entry->listener = listener;
        list->Add(std::move(entry));
    }

    // For a listener that may go before the list or after it.
    Subscription Subscribe(Interface* listener)
    {
        Add(listener);
        return {list, list->Find({listener})};
    }

    void Remove(Interface* listener) { list->Remove(list->Find({listener})); }
    bool Contains(Interface* listener) const { return list->Find({listener}); }
    bool IsEmpty() const { return list->IsEmpty(); }
    void Clear() { list->Clear(); }

    // All run, even if one throws; then the first error is thrown.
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
