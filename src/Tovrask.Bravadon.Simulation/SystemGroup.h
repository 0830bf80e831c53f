#pragma once

#include "Base/Errors.h"

#include <memory>
#include <vector>

namespace Tovrask::Bravadon::Simulation
{

// The base of all systems. Each system overrides only the functions that it needs.
class System
{
public:
    virtual ~System() = default;
    virtual void PreInit() {}
    virtual void Init() {}
    virtual void Run() {}
    virtual void Destroy() {}
};

// Runs its systems in the order in which they were added.
class SystemGroup
{
public:
    template<class T, class... Arguments>
    T& Add(Arguments&&... arguments)
    {
        auto system = std::make_unique<T>(std::forward<Arguments>(arguments)...);
        T& added = *system;
        systems.push_back(std::move(system));
        return added;
    }

    // Calls PreInit of all systems, and then Init of all systems.
    void Init();
    void Run();
    // Calls Destroy of all systems, in reverse order. Each system must allow repeated calls.
    void Destroy();

    // For measurements. Called before each system of any group runs, and with null after the last one.
    static inline constinit thread_local void (*OnRun)(const System*) = nullptr;

    // Returns the first system of this type. Throws if there is none.
    template<class T>
    T& GetSystemByType() const
    {
        for (const std::unique_ptr<System>& system : systems)
            if (T* found = dynamic_cast<T*>(system.get()))
                return *found;

        throw Base::ArgumentException("Couldn't get system of type " + Base::NameOf(typeid(T)));
    }

private:
    std::vector<std::unique_ptr<System>> systems;
};

}
