#pragma once

#include "Base/Errors.h"

#include <cstddef>
#include <cstring>
#include <functional>
#include <memory>
#include <type_traits>
#include <utility>
#include <vector>

namespace Base
{

namespace Details
{

// The object and the method of a handler. Event::Remove uses them to find the handler.
struct MethodKey
{
    const void* object = nullptr;
    std::byte method[2 * sizeof(void*)] = {};

    friend bool operator==(const MethodKey&, const MethodKey&) = default;
};

struct Handler
{
    virtual ~Handler() = default;

    MethodKey key;
    bool isRemoved = false;
};

// The handlers of one event. Raising the event keeps this list alive, so a handler may destroy the event.
class HandlerList
{
public:
    void Add(std::unique_ptr<Handler> handler);
    void Remove(const Handler* handler);
    const Handler* Find(const MethodKey& key) const; // the newest match, or null
    bool IsEmpty() const;
    void Clear();

    // Calls all current handlers, except those that are removed before their turn. If handlers throw, the others still
    // run. Then the first error is thrown.
    template<class Call>
    void CallAll(Call call, bool lastFirst)
    {
        FirstError errors;
        ++running;
        for (size_t i = 0, count = handlers.size(); i < count; ++i)
        {
            Handler& handler = *handlers[lastFirst ? count - 1 - i : i];
            if (!handler.isRemoved)
                errors.Try([&] { call(handler); });
        }
        if (--running == 0 && hasRemoved)
            DropRemoved();

        errors.Rethrow();
    }

private:
    void DropRemoved();

    std::vector<std::unique_ptr<Handler>> handlers;
    int running = 0;
    bool hasRemoved = false;
};

}

// The handler stays subscribed as long as this object exists.
class [[nodiscard]] Subscription
{
public:
    Subscription() = default;
    Subscription(std::weak_ptr<Details::HandlerList> list, const Details::Handler* handler);
    Subscription(Subscription&& other) noexcept;
    Subscription& operator=(Subscription&& other) noexcept;
    ~Subscription() { End(); }

    void End();

private:
    std::weak_ptr<Details::HandlerList> list;
    const Details::Handler* handler = nullptr;
};

using Subscriptions = std::vector<Subscription>;

// Calls its handlers in the order in which they were added. Handlers may end subscriptions, and may destroy their owner
// or the event itself. They take all arguments or none. Not thread-safe.
template<class... Arguments>
class Event
{
public:
    Event() = default;
    Event(Event&&) = default;
    Event& operator=(Event&&) = default;

    template<class Function>
    Subscription Subscribe(Function function)
    {
        return {List(), Insert(std::move(function), /*key=*/{})};
    }

    template<class Object, class Method>
    Subscription Subscribe(Object* object, Method method)
    {
        return Subscribe(Bind(object, method));
    }

    // Adds a handler that stays as long as the event.
    template<class Function>
    void Add(Function function)
    {
        Insert(std::move(function), /*key=*/{});
    }

    // Adds a handler that Remove can find by its object and method. It must be removed before the object is destroyed.
    template<class Object, class Method>
    void Add(Object* object, Method method)
    {
        Insert(Bind(object, method), Key(object, method));
    }

    template<class Object, class Method>
    void Remove(Object* object, Method method)
    {
        if (list)
            list->Remove(list->Find(Key(object, method)));
    }

    template<class Object, class Method>
    bool Contains(Object* object, Method method) const
    {
        return list && list->Find(Key(object, method));
    }

    bool IsEmpty() const { return !list || list->IsEmpty(); }

    // Ends all subscriptions.
    void Clear()
    {
        if (const auto handlers = list)
            handlers->Clear();
    }

    // Copies the arguments, except references, because a handler may destroy the objects from which the arguments came.
    void Raise(Arguments... arguments) const { CallAll(/*lastFirst=*/false, arguments...); }

    // Like Raise, but begins with the handler that was added last.
    void RaiseLastFirst(Arguments... arguments) const { CallAll(/*lastFirst=*/true, arguments...); }

private:
    struct TypedHandler : Details::Handler
    {
        virtual void Call(const Arguments&... arguments) = 0;
    };

    template<class Function>
    struct FunctionHandler final : TypedHandler
    {
        explicit FunctionHandler(Function function) : function(std::move(function)) {}

        void Call(const Arguments&... arguments) override
        {
            if constexpr (std::is_invocable_v<Function&, const Arguments&...>)
                function(arguments...);
            else
                function();
        }

        Function function;
    };

    void CallAll(bool lastFirst, const Arguments&... arguments) const
    {
        if (const auto handlers = list) // The copy keeps the handlers alive if one of them destroys the event.
            handlers->CallAll(
                [&](Details::Handler& handler) { static_cast<TypedHandler&>(handler).Call(arguments...); }, lastFirst);
    }

    template<class Object, class Method>
    static auto Bind(Object* object, Method method)
    {
        if constexpr (std::is_invocable_v<Method, Object*, const Arguments&...>)
            return [=](const Arguments&... arguments) { std::invoke(method, object, arguments...); };
        else
            return [=] { std::invoke(method, object); };
    }

    template<class Object, class Method>
    static Details::MethodKey Key(Object* object, Method method)
    {
        // The key contains the bytes of the method, because methods of different types cannot be compared directly.
        static_assert(
            std::is_member_function_pointer_v<Method> && sizeof(method) == sizeof(Details::MethodKey::method));
        Details::MethodKey key{object};
        std::memcpy(key.method, &method, sizeof(method));
        return key;
    }

    // Creates the list at the first call.
    const std::shared_ptr<Details::HandlerList>& List()
    {
        if (!list)
            list = std::make_shared<Details::HandlerList>();

        return list;
    }

    template<class Function>
    const Details::Handler* Insert(Function function, const Details::MethodKey& key)
    {
        auto handler = std::make_unique<FunctionHandler<Function>>(std::move(function));
        handler->key = key;
        const Details::Handler* const result = handler.get();
        List()->Add(std::move(handler));
        return result;
    }

    std::shared_ptr<Details::HandlerList> list; // null before the first handler
};

}
