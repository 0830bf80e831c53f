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
// The order of entities in a filter affects the result of a battle. An entity that starts to match joins at the end.
// When an entity leaves the filter, the last entity takes its place. While a loop runs over a filter, both changes wait
// until the outermost loop over that filter ends. The loop does not visit new entities, and it skips entities that have
// left.
namespace Tovrask::Bravadon::Simulation
{

class FilterRows;
class World;

// A handle to an entity. After the entity is destroyed, the handle is invalid, even if another entity takes its place.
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
    // Null if the entity has no such component or is gone.
    template<Component T>
    T* TryGetComponent() const
    {
        return static_cast<T*>(Find(ComponentType<T>));
    }
    // Throws if the entity has no such component.
    template<Component T>
    T& GetComponent() const
    {
        return static_cast<T&>(Get(ComponentType<T>, typeid(T)));
    }
    // Throws when the entity is gone.
    template<Component T>
    T& AddOrGetComponent() const;
    // If this was the last component, the entity is destroyed, too.
    template<Component T>
    void RemoveComponent() const
    {
        Remove(ComponentType<T>);
    }

    // Destroys the entity with all its components immediately. DestroyEntity in WorldQueries.h also destroys the
    // logical modifiers that the entity owned.
    void Destroy() const;

    std::string ToText() const; // "Entity-3:1": place and generation

    // Unique among all entities of a battle, as long as each place is used at most 65536 times.
    int32_t Id() const;

    friend bool operator==(const Entity&, const Entity&) = default;

private:
    friend World;
    friend DataComponent;

    DataComponent* Find(int type) const;
    DataComponent& Get(int type, const std::type_info& typeInfo) const;
    void Remove(int type) const;

    World* world = nullptr;
    uint32_t index = 0;
    uint32_t generation = 0;
};

// The base of every component. Components are pooled and reused. OnReset must clear everything that the next owner must
// not see. All other fields keep their old values until the next owner sets them.
struct DataComponent
{
    int32_t ComponentId = -1; // type number and place in the pool, so it is unique in the world; -1 if not in use
    int32_t EntityId = -1;
    Simulation::Entity Entity;

    DataComponent() = default;
    DataComponent(const DataComponent&) = delete;
    DataComponent& operator=(const DataComponent&) = delete;

    bool IsValid() const { return ComponentId != -1; }
    int Type() const { return place >> PlaceBits; }

    // Replaces all marks of the component. Each of the 32 bits is one mark. Filter::Marked selects components by their
    // marks. This works only for filters with a single type and no exclusions.
    void SetMarks(uint32_t newMarks);
    bool HasMark(uint32_t anyOf) const { return (marks & anyOf) != 0; }

    virtual void OnReset() {}
    virtual int32_t GetVerificationHash() const;

protected:
    ~DataComponent() = default; // Not virtual, because each pool deletes its components by their exact type.

private:
    friend World;
    friend FilterRows;

    static constexpr int PlaceBits = 20;

    int32_t place = -1; // ComponentId has this value while the component is in use.
    uint32_t marks = 0;
};

// Returns true if the component has exactly this type, and false for null.
template<Component T>
bool Is(const DataComponent* component)
{
    return component && component->Type() == ComponentType<T>;
}

// Returns the component as a T, or null if it has another type.
template<Component T, class From>
Base::Details::CopyConst<From, T>* TryAs(From* component)
{
    return Is<T>(component) ? static_cast<Base::Details::CopyConst<From, T>*>(component) : nullptr;
}

// Like Base::As, but fast enough for every tick. Throws if the component has another type. Null stays null.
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

// Refers to a component for longer than one tick. In the meantime, the component may go back to its pool and get
// another owner. Then TryGet returns null.
template<class T>
class ComponentHandle
{
public:
    ComponentHandle() = default;
    ComponentHandle(T* component) : component(component), entity(component ? component->Entity : Entity()) {}

    // Returns null if the entity no longer has the component.
    T* TryGet() const { return component && component->Entity == entity && !entity.IsNull() ? component : nullptr; }

    friend bool operator==(const ComponentHandle&, const ComponentHandle&) = default;

private:
    T* component = nullptr;
    Entity entity;
};

struct ComponentMask
{
    std::array<uint64_t, 2> words{};
    static_assert(ComponentTypes::Count <= 8 * sizeof(words),
        "Each type needs a bit. Add a word, also to HasAll, HasAny and IsEmpty.");

    constexpr void Add(int type) { words[type / 64] |= uint64_t{1} << type % 64; }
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
        for (int word = 0; word < std::ssize(words); ++word)
            for (uint64_t bits = words[word]; bits; bits &= bits - 1) // removes the lowest bit
                function(word * 64 + std::countr_zero(bits));
    }
};

// The data of a filter: a row of component pointers for each matching entity. Equal filters of a world share it.
class FilterRows
{
public:
    static constexpr size_t MostTypes = 4;

    FilterRows(std::span<const int> types, const ComponentMask& excluded, size_t entityCapacity);

    int Count() const { return static_cast<int>(entityOfRow.size()); }
    int Changes() const { return changes; }
    // The first pointer of a row is null if its entity has left the filter during the current loop.
    DataComponent* const* Row(int row) const { return cells.data() + row * types.size(); }
    DataComponent* const* End() const { return &cells.back(); }
    // Returns one bit for each of 64 rows, starting at row 64 * word. The bit is set if the row has one of the marks.
    uint64_t MarkedRows(size_t word, uint32_t marks) const
    {
        if (word >= marked.size()) // `marked` grows only for rows with marks.
            return 0;

        uint64_t rows = 0;
        for (; marks; marks &= marks - 1) // removes the lowest mark
            rows |= marked[word][std::countr_zero(marks)];
        return rows;
    }

    bool HasMarked(uint32_t marks) const
    {
        for (size_t word = 0; word < marked.size(); ++word)
            if (MarkedRows(word, marks) != 0)
                return true;
        return false;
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
        std::array<DataComponent*, MostTypes> components{};
    };
    using MarkWord = std::array<uint64_t, 32>; // for each of 32 marks, one bit for each of 64 rows

    bool Matches(const ComponentMask& mask) const { return mask.HasAll(included) && !mask.HasAny(excluded); }
    void Join(uint32_t entity, DataComponent* const* components); // The index of each component is its type.
    void Leave(uint32_t entity);
    void Append(uint32_t entity, DataComponent* const* components); // in the order of `types`
    void RemoveRow(int row);
    void ApplyWaiting() noexcept;
    void SetMarks(int row, uint32_t marks);

    std::vector<int> types;
    ComponentMask included;
    ComponentMask excluded;
    std::vector<DataComponent*> cells; // all rows, and then one more pointer that is never null
    std::vector<uint32_t> entityOfRow;
    std::vector<int32_t> rowOfEntity; // -1 for an entity without a row
    std::vector<uint32_t> marksOfRow;
    std::vector<MarkWord> marked; // grows only for rows with marks
    std::vector<Change> waiting;
    int locks = 0;
    int changes = 0;
};

// As long as this object exists, all rows of a filter keep their places.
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

// Returns what a loop visits: the component itself, or a tuple of components if the filter has several types.
template<class T>
T& RowItem(DataComponent* const* row)
{
    return static_cast<T&>(**row);
}
template<class... Types>
    requires(sizeof...(Types) > 1)
std::tuple<Types&...> RowItem(DataComponent* const* row)
{
    return [&]<size_t... Index>(std::index_sequence<Index...>)
    { return std::tuple<Types&...>(static_cast<Types&>(*row[Index])...); }(std::index_sequence_for<Types...>());
}

// The end of a loop over a filter. This object holds the lock, so the iterator can be a plain pointer. This saves time
// in the innermost loops of a battle.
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
    explicit FilterWalk(const FilterRows& rows) : row(rows.Row(0)) { SkipRemoved(); }

    decltype(auto) operator*() const { return RowItem<Types...>(row); }
    FilterWalk& operator++()
    {
        row += sizeof...(Types);
        SkipRemoved();
        return *this;
    }
    bool operator==(const FilterEnd& end) const { return row == end.row; }

private:
    void SkipRemoved()
    {
        while (!*row) // The pointer after the last row is never null.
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
    // Moves to the next component with one of the marks. After the last one, `component` is null.
    void Advance()
    {
        component = nullptr;
        while (!component)
        {
            SkipWordsWithoutMarks();
            if (!bits)
                return;

            // Null if the component was removed during the loop.
            component = firstRow[word * 64 + std::countr_zero(bits)];
            bits &= bits - 1; // removes the lowest bit
        }
    }
    void SkipWordsWithoutMarks()
    {
        while (!bits && word + 1 < wordCount)
        {
            ++word;
            bits = rows.MarkedRows(word, marks);
        }
    }

    FilterLock lock;
    FilterRows& rows;
    DataComponent* const* firstRow;
    uint32_t marks;
    int wordCount;
    int word = -1;
    uint64_t bits = 0; // the bits of the current word that are still to visit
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

// A handle to the rows that the world keeps for these types. Copies share these rows.
template<Component First, Component... Rest>
class Filter
{
public:
    explicit Filter(FilterRows& rows) : rows(&rows) {}

    FilterWalk<First, Rest...> begin() const { return FilterWalk<First, Rest...>(*rows); }
    FilterEnd end() const { return FilterEnd(*rows); }

    // Visits only the components with at least one of these marks, in the filter's order.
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

    // During a loop, entities that have left the filter since the loop began are still counted.
    int Count() const { return rows->Count(); }
    // Increases whenever an entity joins or leaves the filter.
    int Changes() const { return rows->Changes(); }
    // Null if the entity at this position has left the filter during the current loop.
    First* TryGet(int position) const { return static_cast<First*>(*rows->Row(position)); }

private:
    FilterRows* rows;
};

// Leaves out entities with one of these components: world.GetFilter<ProjectileComponent>(Without<DelayComponent>).
template<Component... Types>
inline constexpr ComponentMask Without = []
{
    ComponentMask mask;
    (mask.Add(ComponentType<Types>), ...);
    return mask;
}();

class World
{
public:
    World();
    World(const World&) = delete;
    World& operator=(const World&) = delete;

    // Reuses the place that was freed last, if there is one. The new entity has no components yet.
    Entity CreateEntity();
    bool HasEntities() const { return usedPlaces > freePlaces.size(); }

    // Equal filters share their rows. A new filter lists the existing entities in the order of their places.
    template<Component... Types>
    Filter<Types...> GetFilter(const ComponentMask& without = {})
    {
        static_assert(sizeof...(Types) <= FilterRows::MostTypes, "To allow more types, increase MostTypes.");
        static constexpr std::array<int, sizeof...(Types)> types{ComponentType<Types>...};
        // Filters with a single type are often requested during a battle, so they are found without a search.
        FilterRows* rows = types.size() == 1 && without.IsEmpty() ? filterOfType[types[0]] : nullptr;
        return Filter<Types...>(rows ? *rows : FindOrCreateRows(types, without));
    }

    template<Component... Types>
    bool HasFilter() const
    {
        static constexpr std::array<int, sizeof...(Types)> types{ComponentType<Types>...};
        return types.size() == 1 ? filterOfType[types[0]] : FindRows(types, {});
    }

    // Reserves memory for the given number of components.
    template<Component T>
    void PreparePool(size_t size = Pool::FirstSize)
    {
        Pool& pool = pools[ComponentType<T>];
        if (pool.components.size() >= size)
            return;

        pool.buildBlock = &BuildBlock<T>; // GrowPool creates the components with this function.
        while (pool.components.size() < size)
            GrowPool(ComponentType<T>);
    }

    // Selects the free component that the next new T will use. `isUsable` must return true for components that have
    // never been used.
    template<Component T, class Predicate>
    void SelectNextComponent(Predicate isUsable)
    {
        Pool& pool = pools[ComponentType<T>];
        const auto findUsable = [&]
        {
            return std::find_if(pool.free.rbegin(), pool.free.rend(),
                [&](const DataComponent* free) { return isUsable(static_cast<const T&>(*free)); });
        };
        auto usable = findUsable();
        if (usable == pool.free.rend())
        {
            PreparePool<T>(pool.components.size() + 1); // adds new components
            usable = findUsable();
        }
        // New components are taken from the end of the list, so the usable component is moved there.
        std::rotate(pool.free.rbegin(), usable, usable + 1);
    }

    // Unlike a filter, this also checks components that were added during a loop.
    template<Component T, class Predicate>
    bool HasAny(Predicate predicate) const
    {
        return std::ranges::any_of(pools[ComponentType<T>].components, [&](const DataComponent* component)
            { return component->IsValid() && predicate(static_cast<const T&>(*component)); });
    }

    // Removes all one-frame components, type by type. Components of the same type are removed in the order of their
    // filter.
    void EndFrame();

    // Visits every component in use, ordered by type number and place in the pool.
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

    // Holds components in blocks, so that their addresses never change. Each new block doubles the pool.
    struct Pool
    {
        static constexpr size_t FirstSize = 16;

        std::shared_ptr<void> (*buildBlock)(std::vector<DataComponent*>& components, size_t size) = nullptr;
        std::vector<std::shared_ptr<void>> blocks;
        std::vector<DataComponent*> components; // by place in the pool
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
    DataComponent& TakeFromPool(const Entity& owner, int type);
    void Remove(uint32_t index, int type);
    void Destroy(uint32_t index);
    void Release(DataComponent& component);
    void FreePlace(uint32_t index);
    FilterRows* FindRows(std::span<const int> types, const ComponentMask& excluded) const;
    FilterRows& FindOrCreateRows(std::span<const int> types, const ComponentMask& excluded);

    std::vector<Place> places;
    // the generation of each place; it increases when the entity in this place is destroyed
    std::vector<uint32_t> generations;
    std::vector<uint32_t> freePlaces; // The last one is taken first.
    uint32_t usedPlaces = 0;
    std::array<Pool, ComponentTypes::Count> pools;
    std::vector<std::unique_ptr<FilterRows>> filters;
    std::array<std::vector<FilterRows*>, ComponentTypes::Count> including;
    std::array<std::vector<FilterRows*>, ComponentTypes::Count> excluding;
    std::array<FilterRows*, ComponentTypes::Count> filterOfType{}; // the filters with one type and no exclusions
    ComponentMask usedOneFrameTypes; // the types of the one-frame components that EndFrame must remove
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
