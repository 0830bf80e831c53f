#pragma once

#include "Base/Errors.h"

#include <utility>
#include <vector>

namespace Tovrask::Bravadon::Simulation
{

template<class T>
class ListPool;

// A list of a pool, which gets it back at the end of the block.
template<class T>
class PooledList
{
public:
    PooledList(ListPool<T>& pool, std::vector<T> items) : pool(&pool), items(std::move(items)) {}
    PooledList(PooledList&& other) noexcept : pool(std::exchange(other.pool, nullptr)), items(std::move(other.items)) {}
    ~PooledList()
    {
        if (pool)
            pool->ReleaseList(std::move(items));
    }

    std::vector<T>& operator*() { return items; }
    std::vector<T>* operator->() { return &items; }
    auto begin() const { return items.begin(); }
    auto end() const { return items.end(); }

private:
    ListPool<T>* pool;
    std::vector<T> items;
};

// Lists that keep their memory between uses.
template<class T>
class ListPool
{
public:
    ListPool(int amountOfInstances, int collectionSize) : unusedInstances(amountOfInstances)
    {
        for (std::vector<T>& list : unusedInstances)
            list.reserve(collectionSize);
    }

    PooledList<T> GetList()
    {
        // So many open at once means that effects cause each other without end.
        if (unusedInstances.empty())
            throw Base::InvalidOperationException(
                "Couldn't get an instance from the list pool " + Base::NameOf(typeid(T)) + ". Increase the pool size.");

        std::vector<T> list = std::move(unusedInstances.back());
        unusedInstances.pop_back();
        return {*this, std::move(list)};
    }

private:
    friend PooledList<T>;

    void ReleaseList(std::vector<T>&& list)
    {
        list.clear();
        unusedInstances.push_back(std::move(list)); // Its place is still there.
    }

    std::vector<std::vector<T>> unusedInstances;
};

}
