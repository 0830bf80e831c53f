#pragma once

#include "Tovrask.AssetBundles/ViewTemplate.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/ChampionEventSystems.h"
#include "Tovrask.Bravadon.Simulation/Lull.h"
#include "Tovrask.Bravadon.Views/DeveloperMenus/SimulationDebugUiView.h"

#include <chrono>

namespace Tovrask::Bravadon::Controllers
{

// The debug texts about one character of a battle. The pages with logs and effects grow during the battle, and the
// other pages show the current state.
class SimulationDebugGui
{
public:
    static constexpr const char* SimulationDebugKey = "DEBUG_SIMULATION";

    static bool IsEnabled(); // The setting is saved on the device.
    static void SetEnabled(bool isEnabled);

    explicit SimulationDebugGui(const Simulation::ModifierActorDataComponent& actor) : actor(actor) {}
    virtual ~SimulationDebugGui() = default;

    virtual std::string GetSimpleStatus() const = 0;
    std::string GetPage(Views::SimulationDebugType page) const;
    bool HasLeft() const { return !handle.TryGet(); }

    void Log(float tick, const std::string& message) { AddLine(logs, tick, message); }
    void LogFx(float tick, const std::string& message) { AddLine(effects, tick, message); }

    const Simulation::ModifierActorDataComponent& actor;

protected:
    virtual std::string GetDetailedStatus() const = 0;
    virtual std::string GetPathfindingStatus() const { return {}; }
    virtual std::string GetModifiersLog() const { return {}; }

    std::string logs;

private:
    void AddLine(std::string& text, float tick, const std::string& message) const;

    const Simulation::ComponentHandle<const Simulation::ModifierActorDataComponent> handle = &actor;
    std::string effects;
    const std::chrono::steady_clock::time_point initialTime = std::chrono::steady_clock::now();
};

// The debug overlay of one battle. It only exists if the game was started for developers, and is only visible while it
// is switched on.
class SimulationDebugSystem : public ViewSystemBase
{
public:
    SimulationDebugSystem(ViewSystemData& viewSystemData, IViewProvider& viewProvider,
        ChampionEventPlayerSystem& playerSystem, Simulation::Lull& lull);
    ~SimulationDebugSystem() override;

protected:
    void OnRun() override;

private:
    void CreateView();
    void UpdateGuis();
    void UpdateEvents();
    void LogDamage(const Simulation::ChampionDamageEventComponent& damage);
    void LogHeal(const Simulation::HealthGainEventComponent& gain);
    void Log(const Simulation::ModifierActorDataComponent* actor, const std::string& message);
    void UpdateView();
    SimulationDebugGui* Find(const Simulation::ModifierActorDataComponent* actor) const; // null if there is none

    Simulation::Lull& lull;
    const Simulation::Filter<Simulation::ChampionComponent> champions =
        world.GetFilter<Simulation::ChampionComponent>();
    const Simulation::Filter<Simulation::HeroComponent> heroes = world.GetFilter<Simulation::HeroComponent>();
    const Simulation::Filter<Simulation::DamageBlockedEventComponent> blocks =
        world.GetFilter<Simulation::DamageBlockedEventComponent>();
    const Simulation::Filter<Simulation::ChampionDamageEventComponent> damages =
        world.GetFilter<Simulation::ChampionDamageEventComponent>();
    const Simulation::Filter<Simulation::ManaGainEventComponent> manaGains =
        world.GetFilter<Simulation::ManaGainEventComponent>();
    const Simulation::Filter<Simulation::HealthGainEventComponent> healthGains =
        world.GetFilter<Simulation::HealthGainEventComponent>();
    const Simulation::Filter<Simulation::ChampionCreatedEventComponent> created =
        world.GetFilter<Simulation::ChampionCreatedEventComponent>();

    std::vector<std::unique_ptr<SimulationDebugGui>> guis;
    std::shared_ptr<const AssetBundles::ViewTemplate> viewTemplate; // null until the overlay is first switched on
    Host::ScenePointer<Views::SimulationDebugUiView> view;
    float currentTick = 0;
    Subscription effects;
};

}
