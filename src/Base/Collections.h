#pragma once

#include "Base/Errors.h"

#include <algorithm>
#include <atomic>
#include <bit>
#include <cstdint>
#include <functional>
#include <initializer_list>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace Base
{

// An object that exists as long as a handle refers to it. Handles may be copied in any thread.
class Shared
{
public:
    Shared() = default;
    Shared(const Shared&) noexcept {}
    Shared& operator=(const Shared&) noexcept { return *this; }
    virtual ~Shared() = default;

private:
    friend class SharedHandle;
    mutable std::atomic<int32_t> handles = 0;
};

class SharedHandle
{
public:
    SharedHandle() = default;
    SharedHandle(const SharedHandle& other) noexcept : SharedHandle(other.object) {}
    SharedHandle(SharedHandle&& other) noexcept : object(std::exchange(other.object, nullptr)) {}
    ~SharedHandle()
    {
        if (object)
            Release();
    }

    SharedHandle& operator=(SharedHandle other) noexcept
    {
        std::swap(object, other.object);
        return *this;
    }

    explicit operator bool() const { return object != nullptr; }

protected:
    explicit SharedHandle(Shared* object) noexcept : object(object)
    {
        if (object)
            object->handles.fetch_add(1, std::memory_order_relaxed);
    }

    Shared* object = nullptr;

private:
    void Release() noexcept;
};

namespace Details
{

// The type that a list stores for its elements. All Refs are stored as the same type, so that their lists are compiled
// only once.
template<class T>
struct StoredAs
{
    using Type = T;
    static T& Element(Type& stored) { return stored; }
};

// The elements of a vector of bool have no addresses, so lists of bool store objects of this class.
struct StoredBool
{
    StoredBool(bool value = false) : value(value) {}
    bool value;
};

template<>
struct StoredAs<bool>
{
    using Type = StoredBool;
    static bool& Element(Type& stored) { return stored.value; }
};

template<class T>
using Stored = typename StoredAs<T>::Type;

template<class T>
struct ListItems : Shared
{
    std::vector<T> items;
};

// Keys in the order in which they were added. If there are more than a few, a table of their positions speeds up Find.
template<class Key>
class KeyList
{
public:
    using View = std::conditional_t<std::is_same_v<Key, std::string>, std::string_view, Key>;
    static constexpr size_t None = SIZE_MAX;

    const std::vector<Key>& All() const { return keys; }

    size_t Find(View key) const
    {
        if (places.empty()) // A short list has no slots.
        {
            const auto found = std::find(keys.begin(), keys.end(), key);
            return found == keys.end() ? None : static_cast<size_t>(found - keys.begin());
        }
        const uint32_t place = places[SlotOf(key)]; // the key's position + 1, or 0 if the key is missing
        return place == 0 ? None : place - 1;
    }

    void Add(Key key)
    {
        keys.push_back(std::move(key));
        // At most half of the slots may be used. FillSlots makes more slots, except for a short list, which needs none.
        if (keys.size() * 2 > places.size())
            FillSlots();
        else
            places[SlotOf(keys.back())] = static_cast<uint32_t>(keys.size());
    }

    void RemoveAt(size_t position)
    {
        keys.erase(keys.begin() + static_cast<std::ptrdiff_t>(position));
        FillSlots();
    }

private:
    static constexpr size_t MostWithoutSlots = 16;

    // Returns the slot that holds the key's position + 1. If the key is missing, returns the empty slot where its
    // position belongs. At most half of the slots are used, so the loop always ends.
    size_t SlotOf(View key) const
    {
        constexpr uint64_t Spread = 0x9E3779B97F4A7C15u; // Multiplying by this spreads similar hashes over all slots.
        size_t slot = (std::hash<View>()(key) * Spread >> 32) & (places.size() - 1);
        while (places[slot] != 0 && keys[places[slot] - 1] != key)
            slot = (slot + 1) & (places.size() - 1);
        return slot;
    }

    void FillSlots()
    {
        places.clear();
        if (keys.size() <= MostWithoutSlots)
            return;

        // SlotOf needs a power of two. Add calls this function again when there are fewer than two slots for each key,
        // so three slots for each key leave room for more keys.
        places.resize(std::bit_ceil(keys.size() * 3));
        for (size_t i = 0; i < keys.size(); i++)
            places[SlotOf(keys[i])] = static_cast<uint32_t>(i + 1); // 0 means that a slot is empty.
    }

    std::vector<Key> keys;
    std::vector<uint32_t> places; // for each slot: the key's position + 1, or 0 if the slot is empty
};

template<class Key, class T>
struct MapItems : Shared
{
    KeyList<Key> keys;
    std::vector<T> values;
};

}

// A shared handle to a list, may be null. A null list reads as an empty one, and the first Add creates it.
template<class T>
class List : public SharedHandle
{
    using Items = Details::ListItems<Details::Stored<T>>;

public:
    using value_type = T;

    List() = default;
    List(std::nullptr_t) {}
    List(std::initializer_list<T> items) : List(items.begin(), items.end()) {}
    template<class Iterator>
    List(Iterator first, Iterator last) : List(New())
    {
        Content().items.assign(first, last);
    }

    static List New() { return List(new Items); } // Empty, but not null.

    size_t size() const { return object ? Content().items.size() : 0; }
    bool empty() const { return size() == 0; }
    T* begin() { return Data(); }
    T* end() { return Data() + size(); }
    const T* begin() const { return Data(); }
    const T* end() const { return Data() + size(); }

    T& operator[](size_t index) { return Data()[Checked(index)]; }
    const T& operator[](size_t index) const { return Data()[Checked(index)]; }
    T& front() { return (*this)[0]; }
    const T& front() const { return (*this)[0]; }
    T& back() { return (*this)[size() - 1]; }
    const T& back() const { return (*this)[size() - 1]; }

    void Add(T item) { Created().items.push_back(std::move(item)); }

    template<class Range>
    void AddRange(const Range& range)
    {
        const List copy(std::begin(range), std::end(range)); // The range may be this list.
        Created().items.insert(Created().items.end(), copy.begin(), copy.end());
    }

    void Insert(size_t index, T item)
    {
        if (index != size()) // An item may also be inserted at the end.
            Checked(index);  // throws if there is no such index
        Items& content = Created();
        content.items.insert(At(index), std::move(item));
    }

    void RemoveAt(size_t index) { Content().items.erase(At(Checked(index))); }

    bool Remove(const T& item)
    {
        const ptrdiff_t index = IndexOf(item);
        if (index >= 0)
            RemoveAt(static_cast<size_t>(index));
        return index >= 0;
    }

    template<class Condition>
    size_t RemoveIf(Condition condition)
    {
        if (!object)
            return 0;

        return std::erase_if(Content().items,
            [&](Details::Stored<T>& stored) { return condition(Details::StoredAs<T>::Element(stored)); });
    }

    void Clear()
    {
        if (object)
            Content().items.clear();
    }

    void Resize(size_t size) { Created().items.resize(size); }

    ptrdiff_t IndexOf(const T& item) const // -1 if the item is missing
    {
        const T* found = std::find(begin(), end(), item);
        return found == end() ? -1 : found - begin();
    }

    bool Contains(const T& item) const { return IndexOf(item) >= 0; }

private:
    explicit List(Items* items) : SharedHandle(items) {}

    Items& Content() const { return static_cast<Items&>(*object); }
    T* Data() const { return object ? reinterpret_cast<T*>(Content().items.data()) : nullptr; }
    auto At(size_t index) const { return Content().items.begin() + static_cast<ptrdiff_t>(index); }
    size_t Checked(size_t index) const
    {
        if (index >= size())
            Details::ThrowIndex(static_cast<int64_t>(index), size(), /*place=*/{});
        return index;
    }

    Items& Created()
    {
        if (!object)
            *this = New();
        return Content();
    }
};

// A shared handle to a map that keeps the order in which keys were added. Like a List, it may be null.
// `for (auto [id, level] : levels)` gives the values by reference.
template<class Key, class T>
class Map : public SharedHandle
{
    using Items = Details::MapItems<Key, Details::Stored<T>>;
    using View = typename Details::KeyList<Key>::View;

public:
    template<class Value>
    struct Entry
    {
        const Key& key;
        Value& value;
    };

    template<class Value>
    struct Iterator
    {
        using value_type = Entry<Value>;
        using difference_type = ptrdiff_t;

        const Key* key = nullptr;
        Value* value = nullptr;

        Entry<Value> operator*() const { return {*key, *value}; }
        Iterator& operator++()
        {
            ++key;
            ++value;
            return *this;
        }
        Iterator operator++(int) { return {key++, value++}; }
        bool operator==(const Iterator& other) const { return key == other.key; }
    };

    Map() = default;
    Map(std::nullptr_t) {}
    Map(std::initializer_list<std::pair<Key, T>> entries) : Map(New())
    {
        for (const auto& [key, value] : entries)
            (*this)[key] = value;
    }

    static Map New() { return Map(new Items); } // Empty, but not null.

    size_t size() const { return object ? Content().values.size() : 0; }
    bool empty() const { return size() == 0; }
    Iterator<T> begin() { return {Keys(), Values()}; }
    Iterator<T> end() { return {Keys() + size(), Values() + size()}; }
    Iterator<const T> begin() const { return {Keys(), Values()}; }
    Iterator<const T> end() const { return {Keys() + size(), Values() + size()}; }

    bool Contains(View key) const { return Find(key) != None; }
    T* TryGet(View key) { return Find(key) != None ? Values() + Find(key) : nullptr; }
    const T* TryGet(View key) const { return Find(key) != None ? Values() + Find(key) : nullptr; }
    T& At(View key) { return Values()[Existing(key)]; }
    const T& At(View key) const { return Values()[Existing(key)]; }

    // Adds an empty value if the key is missing.
    T& operator[](View key)
    {
        size_t position = Find(key);
        if (position == None)
        {
            position = size();
            Items& items = Created();
            items.values.emplace_back();
            items.keys.Add(Key(key));
        }
        return Values()[position];
    }

    void Add(View key, T value)
    {
        if (Contains(key))
            throw ArgumentException("The key is in the map already.", "key");
        (*this)[key] = std::move(value);
    }

    bool Remove(View key)
    {
        const size_t position = Find(key);
        if (position != None)
            RemoveAt(position);
        return position != None;
    }

    template<class Condition> // The condition gets each key and its value.
    void RemoveIf(Condition condition)
    {
        for (size_t i = 0; i < size();)
        {
            if (condition(Keys()[i], Values()[i]))
                RemoveAt(i);
            else
                ++i;
        }
    }

    void Clear()
    {
        if (!object)
            return;

        Content().keys = {};
        Content().values.clear();
    }

    void Reserve(size_t size) { Created().values.reserve(size); }

private:
    static constexpr size_t None = Details::KeyList<Key>::None;

    explicit Map(Items* items) : SharedHandle(items) {}

    Items& Content() const { return static_cast<Items&>(*object); }
    const Key* Keys() const { return object ? Content().keys.All().data() : nullptr; }
    T* Values() const { return object ? reinterpret_cast<T*>(Content().values.data()) : nullptr; }
    size_t Find(View key) const { return object ? Content().keys.Find(key) : None; }

    void RemoveAt(size_t position)
    {
        Content().keys.RemoveAt(position);
        Content().values.erase(Content().values.begin() + static_cast<ptrdiff_t>(position));
    }

    size_t Existing(View key) const
    {
        const size_t position = Find(key);
        if (position == None)
            throw KeyNotFoundException("The map has no such key.");
        return position;
    }

    Items& Created()
    {
        if (!object)
            *this = New();
        return Content();
    }
};

extern template class Details::KeyList<std::string>;
extern template class Details::KeyList<int32_t>;

}
