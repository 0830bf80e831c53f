#include "Tovrask.Bravadon.Simulation/SystemGroup.h"

namespace Tovrask::Bravadon::Simulation
{

void SystemGroup::Init()
{
    for (const std::unique_ptr<System>& system : systems)
        system->PreInit();
    for (const std::unique_ptr<System>& system : systems)
        system->Init();
}

void SystemGroup::Run()
{
    for (const std::unique_ptr<System>& system : systems)
    {
        if (OnRun)
            OnRun(system.get());
        system->Run();
    }
    if (OnRun)
        OnRun(nullptr); // ends the measurement of the last system
}

void SystemGroup::Destroy()
{
    for (auto system = systems.rbegin(); system != systems.rend(); ++system)
        (*system)->Destroy();
}

}
