#include "Tovrask.Bravadon.Simulation/Ecs.h"

#include <algorithm>

namespace Tovrask::Bravadon::Simulation
{

namespace
{

constexpr size_t InitialPlaces = 256;
constexpr uint32_t InitialGeneration = 1;
constexpr size_t InitialRowCapacity = 64;
constexpr size_t InitialWaitingCapacity = 16;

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
    const uint32_t a = ZigZag(x);
    const uint32_t b = ZigZag(y);
    const uint32_t pairNumber = a >= b ? a * a + a + b : b * b + a;
    // Half of the number fits into an int32_t. If two pairs have the same half, their results have different signs.
    const auto half = static_cast<int32_t>(pairNumber >> 1);
    return (x < 0) == (y < 0) ? half : ~half;
}

DataComponent& Entity::Get(int type, const std::type_info& typeInfo) const
{
    if (DataComponent* component = Find(type))
        return *component;

    throw Base::NullReferenceException("This entity doesn't have component of type " + Base::NameOf(typeInfo));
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
    if (!rows)
        return;

    // A component that was added during a loop gets its row and the marks of this row after the loop. Until then, the
    // entity has no row, or still the row of a removed component.
    const int row = rows->rowOfEntity[Entity.index];
    const bool hasOwnRow = row >= 0 && *rows->Row(row) == this;
    if (hasOwnRow)
        rows->SetMarks(row, marks);
}

FilterRows::FilterRows(std::span<const int> types, const ComponentMask& excluded, size_t entityCapacity)
    : types(types.begin(), types.end()), excluded(excluded), rowOfEntity(entityCapacity, -1)
{
    for (const int type : types)
        included.Add(type);
    cells.reserve(InitialRowCapacity * types.size() + 1);
    cells.push_back(BehindLastRow); // Loops stop at this pointer.
    entityOfRow.reserve(InitialRowCapacity);
    marksOfRow.reserve(InitialRowCapacity);
    waiting.reserve(InitialWaitingCapacity);
}

void FilterRows::Join(uint32_t entity, DataComponent* const* components)
{
    Change join{.entity = entity, .isJoin = true};
    for (size_t i = 0; i < types.size(); ++i)
        join.components[i] = components[types[i]];

    if (locks > 0)
        waiting.push_back(join); // A loop runs over the rows. The new row is added when the loop ends.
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
    // A loop runs over the rows. The row is removed when the loop ends. Until then, the row begins with null, so that
    // the loop skips it. An entity that joined during the loop has no row yet.
    if (row >= 0)
        cells[row * types.size()] = nullptr;
    waiting.push_back({.entity = entity, .isJoin = false});
}

void FilterRows::Append(uint32_t entity, DataComponent* const* components)
{
    ++changes;
    const int row = Count();
    rowOfEntity[entity] = row;
    entityOfRow.push_back(entity);
    marksOfRow.push_back(0);
    cells.back() = components[0]; // replaces BehindLastRow
    cells.insert(cells.end(), components + 1, components + types.size());
    cells.push_back(BehindLastRow);
    if (types.size() == 1 && components[0]->marks) // Filters with several types have no marks.
        SetMarks(row, components[0]->marks);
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

// Must not throw, because the destructor of FilterLock calls this function.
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
    const size_t word = row / 64; // Each word has one bit for each of 64 rows.
    const uint64_t rowBit = uint64_t{1} << row % 64;
    if (marks && word >= marked.size())
        marked.resize(word + 1);

    uint32_t differentMarks = marksOfRow[row] ^ marks;
    for (; differentMarks; differentMarks &= differentMarks - 1) // removes the lowest mark
        marked[word][std::countr_zero(differentMarks)] ^= rowBit;
    marksOfRow[row] = marks;
}

World::World() : places(InitialPlaces), generations(InitialPlaces, InitialGeneration)
{
    freePlaces.reserve(InitialPlaces);
    // EndFrame needs a filter for each type of one-frame components.
    for (int type = FirstOneFrameType; type < ComponentTypes::Count; ++type)
        FindOrCreateRows(std::array{type}, /*excluded=*/{});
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
    const ComponentMask types = std::exchange(usedOneFrameTypes, {});
    types.ForEach(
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
    const size_t oldSize = pool.components.size();
    const size_t newSize = std::max(2 * oldSize, Pool::FirstSize);
    pool.components.reserve(newSize);
    pool.blocks.push_back(pool.buildBlock(pool.components, newSize - oldSize));
    for (size_t place = oldSize; place < newSize; ++place)
        pool.components[place]->place = type << DataComponent::PlaceBits | static_cast<int>(place);

    // Hashes of battles contain the places of the used components, so these places must not depend on when the pool
    // grows. Components are taken from the end of `free`. So the new components go to the beginning, in reverse order,
    // as if they had been there from the start.
    pool.free.reserve(newSize);
    pool.free.insert(pool.free.begin(), pool.components.rbegin(), pool.components.rend() - oldSize);
}

void World::GrowPlaces()
{
    places.resize(places.size() * 2);
    generations.resize(places.size(), InitialGeneration);
    freePlaces.reserve(places.size());
    for (const std::unique_ptr<FilterRows>& rows : filters)
        rows->rowOfEntity.resize(places.size(), -1);
}

DataComponent& World::Add(const Entity& entity, int type)
{
    if (!entity.IsValidAndAlive())
        throw Base::InvalidOperationException("An entity that is gone cannot get a component.");

    DataComponent& component = TakeFromPool(entity, type);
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
        usedOneFrameTypes.Add(type);
    return component;
}

DataComponent& World::TakeFromPool(const Entity& owner, int type)
{
    Pool& pool = pools[type];
    if (pool.free.empty())
        GrowPool(type);
    DataComponent& component = *pool.free.back();
    pool.free.pop_back();
    component.ComponentId = component.place;
    component.EntityId = owner.Id();
    component.Entity = owner;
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

FilterRows& World::FindOrCreateRows(std::span<const int> types, const ComponentMask& excluded)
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
