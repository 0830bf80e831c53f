#include "Tovrask.Bravadon.Controllers/Battles/World/SimulationDebugGui.h"

#include "Host.Qt/World/WorldObject.h"
#include "Host/Platform.h"
#include "Tovrask.AssetBundles/BundleResources.h"
#include "Tovrask.Bravadon.Simulation/Components/Board.h"
#include "Tovrask.Bravadon.Simulation/Components/Events.h"
#include "Tovrask.Bravadon.Simulation/Components/Modifiers.h"
#include "Tovrask.Bravadon.Views/Effects/FxData.h"
#include "Tovrask.Bravadon.Views/Effects/IFxPlayer.h"
#include "Tovrask.Plinthor/Preferences/Preferences.h"

namespace Tovrask::Bravadon::Controllers
{

using namespace Simulation;

namespace
{

constexpr const char* Separator = "--------------------------------\n";

Plinthor::Preferences Stored()
{
    return Plinthor::Preferences(Host::Platform::Current().preferences.Open("PlayerPrefs"));
}

std::string WriteExactly(Fix value) { return Format("{0:F2}", value.AsDoubleUnsafe()); }

// The instigator is null only for a knockback that could not begin and ends at once.
std::string DescribeInstigator(const ModifierActorDataComponent* instigator)
{
    if (!instigator)
        return "none";
    if (!instigator->Team)
        return instigator->Id;
    return instigator->Id + (instigator->Team->TileSide == TileSide::Bottom ? " Bottom" : " Top");
}

class ChampionDebugGui : public SimulationDebugGui
{
public:
    ChampionDebugGui(const ChampionComponent& champion, const Filter<ModifierComponent>& modifiers)
        : SimulationDebugGui(champion), champion(champion), modifiers(modifiers)
    {
        logs = champion.Id + "\n";
        if (champion.SummonerChampion)
            logs += "Summoned by " + champion.SummonerChampion->Id + "\n";
    }

    void CountBlockedDamage(const DamageBlockedEventComponent& block)
    {
        // `attacker` is null if no champion caused the damage.
        const auto* const attacker = TryAs<ChampionComponent>(block.Instigator);
        const bool isFromAbility = attacker && attacker->HasActiveAbilityRunning();
        Fix& total = isFromAbility ? abilityDamageBlocked : damageBlocked;
        total += block.Amount;
    }

    std::string GetSimpleStatus() const override
    {
        const ChampionStatus& status = champion.Status;
        std::string text;
        const auto add = [&](const char* label, Fix value)
        { text += std::string(label) + ": " + WriteExactly(value) + ", "; };

        add("H", champion.Health);
        add("mH", status.MaxHealth);
        add("mM", status.MaxMana);
        add("M", champion.Mana);
        add("D", status.Defense);
        add("ATK", status.Attack);
        add("aR", status.AttackRatePerSecond);
        add("aC", champion.RemainingAttackCooldownInSeconds);
        add("ctH", status.HitChancePercentage);
        add("cTD", status.DodgeChancePercentage);
        return text + "Stn: " + (status.HasEffect(StatusEffects::Stun) ? "T" : "F");
    }

protected:
    std::string GetDetailedStatus() const override
    {
        const ChampionStatus& now = champion.Status;
        const ChampionStatus& base = champion.BaseStatus;
        std::string text;
        const auto add = [&](const char* name, const auto& value) { text += Format("{0}: {1}\n", name, value); };
        const auto addWithBase = [&](const char* name, Fix ChampionStatus::*value)
        { text += Format("{0}: {1}     B: {2}\n", name, now.*value, base.*value); };

        add("Health", champion.Health);
        addWithBase("Max Health", &ChampionStatus::MaxHealth);
        addWithBase("Max Mana", &ChampionStatus::MaxMana);
        add("Mana", champion.Mana);
        addWithBase("Defense", &ChampionStatus::Defense);
        addWithBase("Attack", &ChampionStatus::Attack);
        addWithBase("Attacks Per Second", &ChampionStatus::AttackRatePerSecond);
        add("Attack Cooldown", champion.RemainingAttackCooldownInSeconds);
        addWithBase("Critical Hit", &ChampionStatus::CriticalHitChancePercentage);
        addWithBase("Chance to Hit", &ChampionStatus::HitChancePercentage);
        addWithBase("Accuracy", &ChampionStatus::AccuracyChancePercentage);
        addWithBase("Chance to Dodge", &ChampionStatus::DodgeChancePercentage);
        addWithBase("Speed", &ChampionStatus::Speed);
        add("Is Stunned", now.HasEffect(StatusEffects::Stun));
        add("Can Move", champion.CanMove());
        add("Can Attack", champion.CanAttack());
        addWithBase("DropEnemyDefense", &ChampionStatus::DropEnemyDefensePercentage);
        addWithBase("Healing done %", &ChampionStatus::HealingDonePercentage);
        text += Format(
            "Healing received %: {0}     B: {1}\n", now.HealingReceivedPercentage(), base.HealingReceivedPercentage());
        text += Separator;
        const ChampionStatisticsComponent& totals = Need(champion.Statistics);
        add("Total Healing done", totals.HealingDone);
        add("Total Damage deal", totals.TotalDamageDealt);
        add("Total Damage received", totals.ReceivedDamage);
        add("Total Damage blocked", damageBlocked);
        add("Total Ability damage deal", totals.AbilityDamage);
        add("Total Ability damage received", totals.ReceivedAbilityDamage);
        add("Total Ability damage blocked", abilityDamageBlocked);
        return text;
    }

    std::string GetPathfindingStatus() const override
    {
        const auto write = [](const char* name, const BoardTile* tile)
        { return tile ? Format("{0}: X: {1} Y: {2}\n", name, tile->X, tile->Y) : std::string(name) + ": none\n"; };

        std::string text = write("Current Position", champion.Tile) + Separator;
        if (const ChampionComponent* const enemy = champion.TargetEnemy)
        {
            text += "Current Enemy: " + enemy->Id + "\n" + write("Enemy Position", enemy->Tile);
            text += Format("Can Reach Enemy: {0}\n", champion.CanReachEnemy) + Separator;
        }
        if (const PathComponent* const path = champion.Pathfinding)
        {
            text += Format("Is path enabled: {0}\n", path->IsEnabled) + write("Path Target", path->TargetTile);
            text += Format("Reached Destination: {0}\n", path->HasReachedDestination);
            if (path->NextPathWaypoint)
                text += Format("Path Lenght: {0}\nPath Cost: {1}\nIs Partial Path: {2}\n",
                    path->NextPathWaypoint->PathLength, path->NextPathWaypoint->PathCost,
                    path->NextPathWaypoint->IsPartialPath);
            text += Separator;
        }
        return text;
    }

    std::string GetModifiersLog() const override
    {
        std::string text;
        for (const ModifierComponent& modifier : modifiers)
        {
            if (modifier.Receiver != &champion || !modifier.ModifierSpecification)
                continue;

            text += NameOf(typeid(*modifier.ModifierSpecification)) + "\n";
            text += "Instigator: " + DescribeInstigator(modifier.Instigator) + "\n";
            text += Format("Lifetime: {0}\n\n", modifier.RemainingLifetime);
        }
        return text;
    }

private:
    const ChampionComponent& champion;
    const Filter<ModifierComponent> modifiers;
    Fix abilityDamageBlocked;
    Fix damageBlocked;
};

class HeroDebugGui : public SimulationDebugGui
{
public:
    explicit HeroDebugGui(const HeroComponent& hero) : SimulationDebugGui(hero), hero(hero) {}

    std::string GetSimpleStatus() const override { return Write("bL: {0}, L: {1}, ATK: {2}, H: {3}, mH: {4}, "); }

protected:
    std::string GetDetailedStatus() const override
    {
        return Write("Base Level: {0}, \nBoosted Level: {1}, \nAttack: {2}, \nHealth: {3}, \nMax Health: {4}, \n");
    }

private:
    std::string Write(const char* pattern) const
    {
        return Format(pattern, hero.BaseStatus.Level, hero.Level(), hero.ModifiedStatus.Attack, hero.Health,
            hero.ModifiedStatus.MaxHealth);
    }

    const HeroComponent& hero;
};

std::string DescribeHealth(const ChampionComponent& champion)
{
    return Format("{0}/{1}", champion.Health.AsInt(), champion.Status.MaxHealth.AsInt());
}

}

bool SimulationDebugGui::IsEnabled() { return Stored().GetInt(SimulationDebugKey, 0) == 1; }

void SimulationDebugGui::SetEnabled(bool isEnabled) { Stored().Set(SimulationDebugKey, isEnabled ? 1 : 0); }

std::string SimulationDebugGui::GetPage(Views::SimulationDebugType page) const
{
    switch (page)
    {
    case Views::SimulationDebugType::Log:
        return logs;
    case Views::SimulationDebugType::Fx:
        return effects;
    case Views::SimulationDebugType::Path:
        return GetPathfindingStatus();
    case Views::SimulationDebugType::Modifiers:
        return GetModifiersLog();
    default:
        return GetDetailedStatus();
    }
}

void SimulationDebugGui::AddLine(std::string& text, float tick, const std::string& message) const
{
    const std::chrono::duration<float> seconds = std::chrono::steady_clock::now() - initialTime;
    text += Format("<color=green>{0} - {1:F2}</color> ", tick, seconds.count()) + message + "\n";
}

SimulationDebugSystem::SimulationDebugSystem(Controllers::ViewSystemData& viewSystemData, IViewProvider& viewProvider,
    ChampionEventPlayerSystem& playerSystem, Lull& lull)
    : ViewSystemBase(viewSystemData, viewProvider),
      lull(lull),
      effects(playerSystem.FxPlayer.OnFxPlayed.Subscribe(
          [this](const Views::FxData& effect)
          {
              for (const auto& gui : guis)
              {
                  auto* const seen = this->viewProvider.GetComponentView<Views::ICharacterWorldView>(&gui->actor);
                  if (seen && seen == effect.EffectReceiver())
                      gui->LogFx(currentTick, NameOf(typeid(effect)));
              }
          }))
{
}

SimulationDebugSystem::~SimulationDebugSystem()
{
    if (view)
        view->Destroy();
}

void SimulationDebugSystem::OnRun()
{
    ++currentTick;
    if (!SimulationDebugGui::IsEnabled())
    {
        if (view)
            view->SetActive(false);
        return;
    }

    if (!viewTemplate)
        CreateView();
    if (!view)
        return; // An earlier run could not create the view.

    view->SetActive(true);
    UpdateGuis();
    UpdateEvents();
    if (viewSystemData.IsLastTickOfFrame())
        UpdateView();
}

void SimulationDebugSystem::CreateView()
{
    viewTemplate = AssetBundles::BundleResources::Current().LoadAsset<AssetBundles::ViewTemplate>(
        AssetReference("views/DeveloperMenus/SimulationDebug"));
    view = As<Views::SimulationDebugUiView>(&viewTemplate->Create(/*parent=*/nullptr));
}

SimulationDebugGui* SimulationDebugSystem::Find(const ModifierActorDataComponent* actor) const
{
    const auto found = std::ranges::find_if(guis, [&](const auto& gui) { return &gui->actor == actor; });
    return actor && found != guis.end() ? found->get() : nullptr;
}

void SimulationDebugSystem::UpdateGuis()
{
    std::erase_if(guis, std::mem_fn(&SimulationDebugGui::HasLeft));
    for (const ChampionComponent& champion : champions)
        if (!Find(&champion))
            guis.push_back(std::make_unique<ChampionDebugGui>(champion, world.GetFilter<ModifierComponent>()));
    for (const HeroComponent& hero : heroes)
        if (!Find(&hero))
            guis.push_back(std::make_unique<HeroDebugGui>(hero));
}

void SimulationDebugSystem::UpdateEvents()
{
    for (const auto& block : blocks)
    {
        if (auto* const gui = dynamic_cast<ChampionDebugGui*>(Find(block.Champion)))
            gui->CountBlockedDamage(block);
    }
    for (const auto& damage : damages)
        LogDamage(damage);
    for (const auto& gain : manaGains)
        Log(gain.Target, Format("Champion gained <color=cyan>{0}</color> mana. {1}/{2}", gain.Gain(), gain.Target->Mana,
                             gain.Target->Status.MaxMana));
    for (const auto& gain : healthGains)
        LogHeal(gain);
    for (const auto& birth : created)
        Log(birth.Created->SummonerChampion, "Summoned " + birth.Created->Id);
}

// Damage always has a target, but not always an instigator.
void SimulationDebugSystem::LogDamage(const ChampionDamageEventComponent& damage)
{
    const char* const critical = damage.IsCritical ? "<b>CRITICAL</b>" : "";
    Log(damage.Instigator,
        Format("Deal {0} <color=red>{1}</color> damage to {2}", critical, damage.Amount, damage.Target->Id));
    Log(damage.Target, Format("Received {0} <color=orange>{1}</color> damage from {2} ", critical, damage.Amount,
                           damage.Instigator ? damage.Instigator->Id : std::string()) +
                           DescribeHealth(*damage.Target));
}

void SimulationDebugSystem::LogHeal(const HealthGainEventComponent& gain)
{
    Log(gain.Target,
        Format("Champion gained <color=green>{0}</color> health. ", gain.Gain()) + DescribeHealth(*gain.Target));
    Log(gain.Instigator,
        Format("Healed {0} with <color=green>{1}</color> health. ", gain.Target->Id, WriteExactly(gain.Gain())));
}

void SimulationDebugSystem::Log(const ModifierActorDataComponent* actor, const std::string& message)
{
    if (SimulationDebugGui* const gui = Find(actor))
        gui->Log(currentTick, message);
}

void SimulationDebugSystem::UpdateView()
{
    std::vector<Views::SimulationDebugUiView::Character> characters;
    for (const auto& gui : guis)
    {
        const Entity& entity = gui->actor.Entity;
        if (const Host::WorldObject* const entityView = viewProvider.GetEntityView(entity))
            characters.push_back({&gui->actor, entityView->Position(), gui->GetSimpleStatus()});
    }
    view->ShowCharacters(characters, viewSystemData.WorldCamera());
    lull.UpdateLifetimes(); // needed for the page that shows the lifetimes of modifiers
    const auto* const selected = static_cast<const ModifierActorDataComponent*>(view->Selected());
    if (const SimulationDebugGui* const gui = Find(selected))
        view->ShowPage(gui->GetPage(view->Page()));
    else
        view->Close();
}

}
