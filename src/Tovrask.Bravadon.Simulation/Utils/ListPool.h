#pragma once

#include "Base/Errors.h"

#include <utility>
#include <vector>

namespace Tovrask::Bravadon::Simulation
{

template<class T>
class ListPool;

// A list from a pool. It goes back to the pool at the end of the block.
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

// A pool of lists that keep their memory between uses.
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
        // If all lists are in use at once, effects probably trigger each other endlessly.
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
        unusedInstances.push_back(std::move(list)); // needs no new memory, because GetList has left a free place
    }

    std::vector<std::vector<T>> unusedInstances;
};

}
