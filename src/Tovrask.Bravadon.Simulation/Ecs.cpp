#include "Tovrask.Bravadon.Simulation/Ecs.h"

#include <algorithm>

namespace Tovrask::Bravadon::Simulation
{

namespace
{

constexpr size_t FirstPlaces = 256;
constexpr size_t FirstRows = 64;
constexpr size_t FirstWaitingChanges = 16;

char anything;
DataComponent* const BehindLastRow = reinterpret_cast<DataComponent*>(&anything); // Only the address is used.

// Maps 0, -1, 1, -2, 2 ... to 0, 1, 2, 3, 4 ...
uint32_t ZigZag(int16_t value) { return value >= 0 ? 2u * value : -2 * value - 1; }

}

std::string Entity::ToText() const
{
    return IsNull() ? "Entity-Null" : "Entity-" + std::to_string(index) + ":" + std::to_string(generation);
}

int32_t Entity::Id() const
{
    // A new entity may get the index of a destroyed one, so the generation counts, too. Szudzik's pairing function
    // gives different results for different pairs of signed 16-bit numbers.
    const auto x = static_cast<int16_t>(index);
    const auto y = static_cast<int16_t>(generation);
    const uint32_t first = ZigZag(x);
    const uint32_t second = ZigZag(y);
    const uint32_t pair = first >= second ? first * first + first + second : second * second + first;
    // Half of the number fits into an int32_t. The sign of the result replaces the lost bit.
    const auto half = static_cast<int32_t>(pair >> 1);
    return (x < 0) == (y < 0) ? half : ~half;
}

DataComponent& Entity::Get(int type, const std::type_info& name) const
{
    if (DataComponent* component = Find(type))
        return *component;

    throw Base::NullReferenceException("This entity doesn't have component of type " + Base::NameOf(name));
}

void Entity::Remove(int type) const
{
    if (Find(type))
        world->Remove(index, type);
}

void Entity::Destroy() const
{
    if (IsValidAndAlive())
        world->Destroy(index);
}

void DataComponent::SetMarks(uint32_t newMarks)
{
    marks = newMarks;
    if (!IsValid())
        return;

    FilterRows* rows = Entity.world->filterOfType[Type()];
    const int row = rows ? rows->rowOfEntity[Entity.index] : -1;
    // During a loop, a new component has no row yet, but an earlier component in the same place may still have one. The
    // new component's row gets its marks later, in FilterRows::Append.
    if (row >= 0 && *rows->Row(row) == this)
        rows->SetMarks(row, marks);
}

FilterRows::FilterRows(std::span<const int> types, const ComponentMask& excluded, size_t entityCapacity)
    : types(types.begin(), types.end()), excluded(excluded), rowOfEntity(entityCapacity, -1)
{
    for (const int type : types)
        included.Add(type);
    cells.reserve(FirstRows * types.size() + 1);
    cells.push_back(BehindLastRow); // Loops stop at this pointer.
    entityOfRow.reserve(FirstRows);
    marksOfRow.reserve(FirstRows);
    waiting.reserve(FirstWaitingChanges);
}

void FilterRows::Join(uint32_t entity, DataComponent* const* components)
{
    Change join{.entity = entity, .isJoin = true};
    for (size_t i = 0; i < types.size(); ++i)
        join.components[i] = components[types[i]];

    if (locks > 0)
        waiting.push_back(join);
    else
        Append(entity, join.components.data());
}

void FilterRows::Leave(uint32_t entity)
{
    ++changes;
    const int row = rowOfEntity[entity];
    if (locks == 0)
    {
        RemoveRow(row);
        return;
    }
    // The current loop skips a row that begins with null. An entity that joined during this loop has no row yet.
    if (row >= 0)
        cells[row * types.size()] = nullptr;
    waiting.push_back({.entity = entity, .isJoin = false});
}

void FilterRows::Append(uint32_t entity, DataComponent* const* row)
{
    ++changes;
    rowOfEntity[entity] = Count();
    entityOfRow.push_back(entity);
    cells.back() = *row; // replaces BehindLastRow
    cells.insert(cells.end(), row + 1, row + types.size());
    cells.push_back(BehindLastRow);
    marksOfRow.push_back(0);
    if (types.size() == 1 && (*row)->marks) // Filters with several types have no marks.
        SetMarks(Count() - 1, (*row)->marks);
}

void FilterRows::RemoveRow(int row)
{
    const int last = Count() - 1;
    const uint32_t lastMarks = marksOfRow[last];
    rowOfEntity[entityOfRow[row]] = -1;
    SetMarks(row, 0);
    if (row != last)
    {
        // The last row takes the place of the removed row.
        SetMarks(last, 0);
        SetMarks(row, lastMarks);
        entityOfRow[row] = entityOfRow[last];
        rowOfEntity[entityOfRow[row]] = row;
        std::copy_n(Row(last), types.size(), cells.begin() + row * types.size());
    }
    entityOfRow.pop_back();
    marksOfRow.pop_back();
    cells.resize(cells.size() - types.size());
    cells.back() = BehindLastRow;
}

void FilterRows::ApplyWaiting() noexcept
{
    for (const Change& change : waiting)
    {
        if (change.isJoin)
            Append(change.entity, change.components.data());
        else
            RemoveRow(rowOfEntity[change.entity]);
    }
    waiting.clear();
}

void FilterRows::SetMarks(int row, uint32_t marks)
{
    if (marks && row / 64u >= marked.size())
        marked.resize(row / 64 + 1);

    // The loop visits the bits that differ, and changes only these marks of the row.
    const uint64_t bit = uint64_t{1} << row % 64;
    for (uint32_t changed = marksOfRow[row] ^ marks; changed; changed &= changed - 1)
        marked[row / 64][std::countr_zero(changed)] ^= bit;
    marksOfRow[row] = marks;
}

World::World() : places(FirstPlaces), generations(FirstPlaces, 1)
{
    freePlaces.reserve(FirstPlaces);
    for (int type = FirstOneFrameType; type < ComponentTypes::Count; ++type)
        GetRows({&type, 1}, {}); // EndFrame needs a filter for each of these types.
}

Entity World::CreateEntity()
{
    Entity entity;
    entity.world = this;
    if (freePlaces.empty())
    {
        if (usedPlaces == places.size())
            GrowPlaces();
        entity.index = usedPlaces++;
    }
    else
    {
        entity.index = freePlaces.back();
        freePlaces.pop_back();
    }
    entity.generation = generations[entity.index];
    return entity;
}

void World::EndFrame()
{
    const ComponentMask ending = std::exchange(endingTypes, {});
    ending.ForEach(
        [this](int type)
        {
            FilterRows& rows = *filterOfType[type];
            const FilterLock lock(rows); // All rows keep their places during the loop.
            for (int row = 0; row < rows.Count(); ++row)
                if (*rows.Row(row)) // null if the component has already been removed
                    Remove(rows.entityOfRow[row], type);
        });
}

void World::GrowPool(int type)
{
    Pool& pool = pools[type];
    const size_t first = pool.components.size();
    const size_t size = std::max(first, Pool::FirstSize);
    pool.components.reserve(first + size);
    pool.blocks.push_back(pool.buildBlock(pool.components, size));
    // The last free component in the list is used first. New components are put at the beginning of the list, so they
    // are used after all older ones. So the order of use is the same, no matter when the pool grows. This matters,
    // because a component's place is part of its ComponentId, which the hashes of battles contain.
    std::vector<DataComponent*> free;
    free.reserve(pool.components.size());
    for (size_t place = pool.components.size(); place-- > first;)
    {
        pool.components[place]->place = type << DataComponent::PlaceBits | static_cast<int>(place);
        free.push_back(pool.components[place]);
    }
    free.insert(free.end(), pool.free.begin(), pool.free.end());
    pool.free.swap(free);
}

void World::GrowPlaces()
{
    places.resize(places.size() * 2);
    generations.resize(places.size(), 1);
    freePlaces.reserve(places.size());
    for (const std::unique_ptr<FilterRows>& rows : filters)
        rows->rowOfEntity.resize(places.size(), -1);
}

DataComponent& World::Add(const Entity& entity, int type)
{
    if (!entity.IsValidAndAlive())
        throw Base::InvalidOperationException("An entity that is gone cannot get a component.");

    Pool& pool = pools[type];
    if (pool.free.empty())
        GrowPool(type);
    DataComponent& component = *pool.free.back();
    pool.free.pop_back();
    component.ComponentId = component.place;
    component.EntityId = entity.Id();
    component.Entity = entity;

    Place& place = places[entity.index];
    for (FilterRows* rows : excluding[type])
        if (rows->Matches(place.mask))
            rows->Leave(entity.index);

    place.components[type] = &component;
    place.mask.Add(type);
    for (FilterRows* rows : including[type])
        if (rows->Matches(place.mask))
            rows->Join(entity.index, place.components.data());
    if (type >= FirstOneFrameType)
        endingTypes.Add(type);
    return component;
}

void World::Remove(uint32_t index, int type)
{
    Place& place = places[index];
    for (FilterRows* rows : including[type])
        if (rows->Matches(place.mask))
            rows->Leave(index);

    place.mask.Remove(type);
    Release(*std::exchange(place.components[type], nullptr));
    if (place.mask.IsEmpty()) // An entity without components is destroyed.
    {
        FreePlace(index);
        return;
    }
    for (FilterRows* rows : excluding[type])
        if (rows->Matches(place.mask))
            rows->Join(index, place.components.data());
}

void World::Destroy(uint32_t index)
{
    Place& place = places[index];
    const ComponentMask types = std::exchange(place.mask, {});
    types.ForEach(
        [&](int type)
        {
            // A filter is listed once for each of its types, but the entity must leave it only once.
            for (FilterRows* rows : including[type])
                if (rows->types.front() == type && rows->Matches(types))
                    rows->Leave(index);
        });
    types.ForEach([&](int type) { Release(*std::exchange(place.components[type], nullptr)); });
    FreePlace(index);
}

void World::Release(DataComponent& component)
{
    component.OnReset();
    component.ComponentId = -1;
    component.EntityId = -1;
    component.Entity = {};
    component.marks = 0;
    pools[component.Type()].free.push_back(&component);
}

void World::FreePlace(uint32_t index)
{
    ++generations[index];
    freePlaces.push_back(index);
}

FilterRows* World::FindRows(std::span<const int> types, const ComponentMask& excluded) const
{
    for (const std::unique_ptr<FilterRows>& rows : filters)
        if (std::ranges::equal(rows->types, types) && rows->excluded == excluded)
            return rows.get();
    return nullptr;
}

FilterRows& World::GetRows(std::span<const int> types, const ComponentMask& excluded)
{
    if (FilterRows* rows = FindRows(types, excluded))
        return *rows;

    FilterRows& rows = *filters.emplace_back(std::make_unique<FilterRows>(types, excluded, places.size()));
    for (const int type : types)
        including[type].push_back(&rows);
    excluded.ForEach([&](int type) { excluding[type].push_back(&rows); });
    if (types.size() == 1 && excluded.IsEmpty())
        filterOfType[types[0]] = &rows;

    for (uint32_t index = 0; index < usedPlaces; ++index)
        if (rows.Matches(places[index].mask))
            rows.Join(index, places[index].components.data());
    return rows;
}

}
