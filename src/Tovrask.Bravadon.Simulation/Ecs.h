#pragma once

#include "Base/Errors.h"
#include "Tovrask.Bravadon.Simulation/Components/ComponentTypes.h"

#include <algorithm>
#include <array>
#include <bit>
#include <iterator>
#include <memory>
#include <span>
#include <string>
#include <tuple>
#include <utility>
#include <vector>

// The world of one battle: entities, their components, and filters over them.
//
//     const Entity entity = world.CreateEntity();
//     entity.AddOrGetComponent<MovementComponent>().Speed = 2;
//
//     const Filter fighters = world.GetFilter<TransformComponent, ChampionComponent>();
//     for (auto [transform, champion] : fighters)
//         ... // May create, change and destroy anything.
//     for (ModifierComponent& modifier : world.GetFilter<ModifierComponent>())
//         ...
//
// The order of a filter is part of every battle. Who starts to match comes to its end; when one leaves, the last one
// takes its place. During a walk joins and leaves wait until the outermost walk over that filter ends: who joined is
// not visited, who left is skipped.
namespace Tovrask::Bravadon::Simulation
{

class FilterRows;
class World;

// A handle: it knows when its entity is gone, even if another one has taken the place.
class Entity
{
public:
    Entity() = default;

    bool IsNull() const { return !world; }
    bool IsValidAndAlive() const;

    template<Component T>
    bool HasComponent() const
    {
        return Find(ComponentType<T>);
    }
    // Null when the entity has none or is gone.
    template<Component T>
    T* TryGetComponent() const
    {
        return static_cast<T*>(Find(ComponentType<T>));
    }
    // Throws when the entity has none.
    template<Component T>
    T& GetComponent() const
    {
        return static_cast<T&>(Get(ComponentType<T>, typeid(T)));
    }
    // Throws when the entity is gone.
    template<Component T>
    T& AddOrGetComponent() const;
    // An entity goes with its last component.
    template<Component T>
    void RemoveComponent() const
    {
        Remove(ComponentType<T>);
    }

    // At once and with all its components. DestroyEntity of WorldQueries.h also ends the rules that it owned.
    void Destroy() const;

    std::string ToText() const; // "Entity-3:1": place and generation

    // Differs between all entities of a battle, as long as each of its places is used at most 65536 times.
    int32_t Id() const;

    friend bool operator==(const Entity&, const Entity&) = default;

private:
    friend World;
    friend DataComponent;

    DataComponent* Find(int type) const;
    DataComponent& Get(int type, const std::type_info& name) const;
    void Remove(int type) const;

    World* world = nullptr;
    uint32_t index = 0;
    uint32_t generation = 0;
};

// The base of every component. Components lie in pools and are used again: OnReset clears what the next owner must not
// see, every field that it does not name keeps its value until the next owner sets it.
struct DataComponent
{
    int32_t ComponentId = -1; // Unique in the world: type number and place in the pool. -1 while it lies there.
    int32_t EntityId = -1;
    Simulation::Entity Entity;

    DataComponent() = default;
    DataComponent(const DataComponent&) = delete;
    DataComponent& operator=(const DataComponent&) = delete;

    bool IsValid() const { return ComponentId != -1; }
    int Type() const { return place >> PlaceBits; }

    // Up to 32 marks by which a filter over this type alone can be walked: Filter::Marked.
    void SetMarks(uint32_t newMarks);
    bool HasMark(uint32_t anyOf) const { return (marks & anyOf) != 0; }

    virtual void OnReset() {}
    virtual int32_t GetVerificationHash() const;

protected:
    ~DataComponent() = default; // Pools know what they hold.

private:
    friend World;
    friend FilterRows;

    static constexpr int PlaceBits = 20;

    int32_t place = -1; // What ComponentId is while the component is in use.
    uint32_t marks = 0;
};

// Whether a component is of this very type. Null is of none.
template<Component T>
bool Is(const DataComponent* component)
{
    return component && component->Type() == ComponentType<T>;
}

// The component as what it is, or null.
template<Component T, class From>
Base::Details::CopyConst<From, T>* TryAs(From* component)
{
    return Is<T>(component) ? static_cast<Base::Details::CopyConst<From, T>*>(component) : nullptr;
}

// As the one of Base, but quick enough for every tick: throws when the component is another one; null stays null.
template<class To, class From>
    requires Component<To> && std::derived_from<From, DataComponent>
Base::Details::CopyConst<From, To>* As(
    From* component, const std::source_location& place = std::source_location::current())
{
    if (component && !Is<To>(component))
        Base::Details::ThrowCast(typeid(*component), typeid(To), place);

    return static_cast<Base::Details::CopyConst<From, To>*>(component);
}
using Base::As;

// A component that is remembered for longer than a tick. When it went back to its pool, another owner may have it by
// now.
template<class T>
class ComponentHandle
{
public:
    ComponentHandle() = default;
    ComponentHandle(T* component) : component(component), entity(component ? component->Entity : Entity()) {}

    // Null when its entity no longer has it.
    T* TryGet() const { return component && component->Entity == entity && !entity.IsNull() ? component : nullptr; }

    friend bool operator==(const ComponentHandle&, const ComponentHandle&) = default;

private:
    T* component = nullptr;
    Entity entity;
};

struct ComponentMask
{
    std::array<uint64_t, 2> words{};

    void Add(int type) { words[type / 64] |= uint64_t{1} << type % 64; }
    void Remove(int type) { words[type / 64] &= ~(uint64_t{1} << type % 64); }
    bool HasAll(const ComponentMask& other) const
    {
        return (words[0] & other.words[0]) == other.words[0] && (words[1] & other.words[1]) == other.words[1];
    }
    bool HasAny(const ComponentMask& other) const { return (words[0] & other.words[0]) || (words[1] & other.words[1]); }
    bool IsEmpty() const { return !words[0] && !words[1]; }

    friend bool operator==(const ComponentMask&, const ComponentMask&) = default;

    template<class Function>
    void ForEach(Function&& function) const
    {
        for (int word = 0; word < 2; ++word)
            for (uint64_t bits = words[word]; bits; bits &= bits - 1)
                function(word * 64 + std::countr_zero(bits));
    }
};

// What a filter holds: a row of component pointers for each matching entity. Equal filters of a world share it.
class FilterRows
{
public:
    FilterRows(std::span<const int> types, const ComponentMask& excluded, size_t entityCapacity);

    int Count() const { return static_cast<int>(entityOfRow.size()); }
    int Changes() const { return changes; }
    // Its first pointer is null when the entity has left during the current walk.
    DataComponent* const* Row(int row) const { return cells.data() + row * types.size(); }
    DataComponent* const* End() const { return &cells.back(); }
    // Bits of the rows with one of the marks.
    uint64_t MarkedRows(size_t word, uint32_t marks) const
    {
        uint64_t rows = 0;
        for (; marks && word < marked.size(); marks &= marks - 1)
            rows |= marked[word][std::countr_zero(marks)];
        return rows;
    }

    bool HasMarked(uint32_t marks) const
    {
        uint64_t rows = 0;
        for (size_t word = 0; word < marked.size(); ++word)
            rows |= MarkedRows(word, marks);
        return rows;
    }

    void Lock() { ++locks; }
    void Unlock() noexcept
    {
        if (--locks == 0 && !waiting.empty())
            ApplyWaiting();
    }

private:
    friend World;
    friend DataComponent;

    struct Change
    {
        uint32_t entity;
        bool isJoin;
        std::array<DataComponent*, 4> components;
    };
    using MarkWord = std::array<uint64_t, 32>; // For 64 rows: their bits for each mark.

    bool Matches(const ComponentMask& mask) const { return mask.HasAll(included) && !mask.HasAny(excluded); }
    void Join(uint32_t entity, DataComponent* const* components); // By type.
    void Leave(uint32_t entity);
    void Append(uint32_t entity, DataComponent* const* row);
    void RemoveRow(int row);
    void ApplyWaiting() noexcept;
    void SetMarks(int row, uint32_t marks);

    std::vector<int> types;
    ComponentMask included;
    ComponentMask excluded;
    std::vector<DataComponent*> cells; // Behind the last row stands one more that is not null.
    std::vector<uint32_t> entityOfRow;
    std::vector<int32_t> rowOfEntity; // -1 for none.
    std::vector<uint32_t> marksOfRow;
    std::vector<MarkWord> marked;
    std::vector<Change> waiting;
    int locks = 0;
    int changes = 0;
};

// Keeps a filter's rows in place while it lives.
class FilterLock
{
public:
    explicit FilterLock(FilterRows& rows) : rows(rows) { rows.Lock(); }
    ~FilterLock() { rows.Unlock(); }
    FilterLock(const FilterLock&) = delete;
    FilterLock& operator=(const FilterLock&) = delete;

private:
    FilterRows& rows;
};

// A walk's item: the component itself, or a tuple of them where the filter has several types.
template<class First, class... Rest>
decltype(auto) RowItem(DataComponent* const* row)
{
    if constexpr (sizeof...(Rest) == 0)
        return static_cast<First&>(**row);
    else
        return [&]<size_t... Index>(std::index_sequence<Index...>) {
            return std::tuple<First&, Rest&...>(static_cast<First&>(*row[0]), static_cast<Rest&>(*row[Index + 1])...);
        }(std::index_sequence_for<Rest...>());
}

// Where a walk ends. It holds the lock, and the walk itself is a mere pointer: these are the innermost loops of a
// battle.
class FilterEnd
{
public:
    explicit FilterEnd(FilterRows& rows) : row(rows.End()), lock(rows) {}

    DataComponent* const* const row;

private:
    FilterLock lock;
};

template<Component... Types>
class FilterWalk
{
public:
    explicit FilterWalk(const FilterRows& rows) : row(rows.Row(0)) { SkipLeft(); }

    decltype(auto) operator*() const { return RowItem<Types...>(row); }
    FilterWalk& operator++()
    {
        row += sizeof...(Types);
        SkipLeft();
        return *this;
    }
    bool operator==(const FilterEnd& end) const { return row == end.row; }

private:
    void SkipLeft()
    {
        while (!*row) // Never null behind the last row.
            row += sizeof...(Types);
    }

    DataComponent* const* row;
};

template<Component T>
class MarkedWalk
{
public:
    MarkedWalk(FilterRows& rows, uint32_t marks)
        : lock(rows), rows(rows), firstRow(rows.Row(0)), marks(marks), wordCount((rows.Count() + 63) / 64)
    {
        Advance();
    }

    T& operator*() const { return static_cast<T&>(*component); }
    MarkedWalk& operator++()
    {
        Advance();
        return *this;
    }
    bool operator==(std::default_sentinel_t) const { return !component; }

private:
    void Advance()
    {
        do
        {
            while (!bits)
            {
                if (++word >= wordCount)
                {
                    component = nullptr;
                    return;
                }
                bits = rows.MarkedRows(word, marks);
            }
            component = firstRow[word * 64 + std::countr_zero(bits)];
            bits &= bits - 1;
        } while (!component); // It left during the walk.
    }

    FilterLock lock;
    FilterRows& rows;
    DataComponent* const* firstRow;
    uint32_t marks;
    int wordCount;
    int word = -1;
    uint64_t bits = 0; // What is left of the current word.
    DataComponent* component = nullptr;
};

template<Component T>
class MarkedRange
{
public:
    MarkedRange(FilterRows& rows, uint32_t marks) : rows(rows), marks(marks) {}
    MarkedWalk<T> begin() const { return {rows, marks}; }
    std::default_sentinel_t end() const { return {}; }

private:
    FilterRows& rows;
    uint32_t marks;
};

// A handle to the world's rows for these types; copies see the same.
template<Component First, Component... Rest>
class Filter
{
public:
    explicit Filter(FilterRows& rows) : rows(&rows) {}

    FilterWalk<First, Rest...> begin() const { return FilterWalk<First, Rest...>(*rows); }
    FilterEnd end() const { return FilterEnd(*rows); }

    // Only those with one of these marks, in the same order.
    MarkedRange<First> Marked(uint32_t marks) const
        requires(sizeof...(Rest) == 0)
    {
        return {*rows, marks};
    }

    bool HasMarked(uint32_t marks) const
        requires(sizeof...(Rest) == 0)
    {
        return rows->HasMarked(marks);
    }

    // During a walk, those that left since it began are still counted.
    int Count() const { return rows->Count(); }
    // Grows whenever somebody joins or leaves.
    int Changes() const { return rows->Changes(); }
    // Null for one that left during the current walk.
    First* TryGet(int position) const { return static_cast<First*>(*rows->Row(position)); }

private:
    FilterRows* rows;
};

// Leaves out entities with one of these components: world.GetFilter<ProjectileComponent>(Without<DelayComponent>).
template<Component... Types>
inline constexpr ComponentMask Without = []
{
    ComponentMask mask;
    ((mask.words[ComponentType<Types> / 64] |= uint64_t{1} << ComponentType<Types> % 64), ...);
    return mask;
}();

class World
{
public:
    World();
    World(const World&) = delete;
    World& operator=(const World&) = delete;

    // Takes the place that was freed last. It may stay empty until it gets its first component.
    Entity CreateEntity();
    bool HasEntities() const { return usedPlaces > freePlaces.size(); }

    // Equal ones share their rows. A new one finds the entities that exist in the order of their places.
    template<Component... Types>
    Filter<Types...> GetFilter(const ComponentMask& without = {})
    {
        (PreparePool<Types>(), ...);
        static constexpr std::array<int, sizeof...(Types)> types{ComponentType<Types>...};
        FilterRows* rows = types.size() == 1 && without.IsEmpty() ? single[types[0]] : nullptr;
        return Filter<Types...>(rows ? *rows : GetRows(types, without));
    }

    template<Component... Types>
    bool HasFilter() const
    {
        static constexpr std::array<int, sizeof...(Types)> types{ComponentType<Types>...};
        return types.size() == 1 ? single[types[0]] : FindRows(types, {});
    }

    // Makes room for so many components before the first one is needed.
    template<Component T>
    void PreparePool(size_t size = Pool::FirstSize)
    {
        Pool& pool = pools[ComponentType<T>];
        if (pool.components.size() >= size)
            return;

        pool.buildBlock = &BuildBlock<T>;
        while (pool.components.size() < size)
            GrowPool(ComponentType<T>);
    }

    // Sees to it that the next T which an entity gets is none of those that must stay without an owner.
    template<Component T, class Predicate>
    void PassOver(Predicate mustStayFree)
    {
        Pool& pool = pools[ComponentType<T>];
        const auto isUsable = [&](const DataComponent* free) { return !mustStayFree(static_cast<const T&>(*free)); };
        if (std::none_of(pool.free.rbegin(), pool.free.rend(), isUsable))
            PreparePool<T>(pool.components.size() + 1);

        const auto usable = std::find_if(pool.free.rbegin(), pool.free.rend(), isUsable);
        std::rotate(pool.free.rbegin(), usable, usable + 1);
    }

    // Unlike a filter, this also finds those that came during a walk.
    template<Component T, class Predicate>
    bool HasAny(Predicate predicate) const
    {
        return std::ranges::any_of(pools[ComponentType<T>].components, [&](const DataComponent* component)
            { return component->IsValid() && predicate(static_cast<const T&>(*component)); });
    }

    // Takes the one-frame components away, type by type, each in the order of its filter.
    void EndFrame();

    // Every component in use, by type number and place in the pool.
    template<class Function>
    void ForEachComponent(Function&& function) const
    {
        for (const Pool& pool : pools)
            for (const DataComponent* component : pool.components)
                if (component->IsValid())
                    function(*component);
    }

private:
    friend Entity;
    friend DataComponent;

    // Blocks of components at fixed addresses, each built once. A new one doubles the pool.
    struct Pool
    {
        static constexpr size_t FirstSize = 16;

        std::shared_ptr<void> (*buildBlock)(std::vector<DataComponent*>& components, size_t size) = nullptr;
        std::vector<std::shared_ptr<void>> blocks;
        std::vector<DataComponent*> components; // By place.
        std::vector<DataComponent*> free;       // The last one is taken first.
    };

    struct Place
    {
        ComponentMask mask;
        std::array<DataComponent*, ComponentTypes::Count> components{};
    };

    template<Component T>
    static std::shared_ptr<void> BuildBlock(std::vector<DataComponent*>& components, size_t size)
    {
        const std::shared_ptr<T[]> block(new T[size]);
        for (size_t i = 0; i < size; ++i)
            components.push_back(&block[i]);
        return block;
    }
    void GrowPool(int type);
    void GrowPlaces();
    DataComponent& Add(const Entity& entity, int type);
    void Remove(uint32_t index, int type);
    void Destroy(uint32_t index);
    void Release(DataComponent& component);
    void Free(uint32_t index);
    FilterRows* FindRows(std::span<const int> types, const ComponentMask& excluded) const;
    FilterRows& GetRows(std::span<const int> types, const ComponentMask& excluded);

    std::vector<Place> places;
    std::vector<uint32_t> generations; // By place: changes when the entity goes.
    std::vector<uint32_t> freePlaces;  // The last one is taken first.
    uint32_t usedPlaces = 0;
    std::array<Pool, ComponentTypes::Count> pools;
    std::vector<std::unique_ptr<FilterRows>> filters;
    std::array<std::vector<FilterRows*>, ComponentTypes::Count> including;
    std::array<std::vector<FilterRows*>, ComponentTypes::Count> excluding;
    std::array<FilterRows*, ComponentTypes::Count> single{}; // The filter over this type alone.
    ComponentMask endingTypes;                               // One-frame types in use.
};

inline bool Entity::IsValidAndAlive() const { return world && world->generations[index] == generation; }

inline DataComponent* Entity::Find(int type) const
{
    return IsValidAndAlive() ? world->places[index].components[type] : nullptr;
}

template<Component T>
T& Entity::AddOrGetComponent() const
{
    if (DataComponent* component = Find(ComponentType<T>))
        return static_cast<T&>(*component);

    Base::Need(world).template PreparePool<T>();
    return static_cast<T&>(world->Add(*this, ComponentType<T>));
}

}
