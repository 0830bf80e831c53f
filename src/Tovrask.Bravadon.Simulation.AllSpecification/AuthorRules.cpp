#include "Tovrask.Bravadon.Simulation.AllSpecification/AuthorRules.h"

#include "Base/Format.h"
#include "Base/RecordValues.h"
#include "Tovrask.Bravadon.Simulation.AllSpecification/AllSpecifications.h"
#include "Tovrask.Bravadon.Simulation/Data/Abilities/AbilitySpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/ArtifactSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/AttackSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/BattleParams.h"
#include "Tovrask.Bravadon.Simulation/Data/ChampionSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/Conditions/ConditionSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/DurationModifiers/DurationSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/GameModeSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/HeroSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/LogicalModifiers/LogicalModifierSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/ModifierTriggers/ModifierTriggerSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/AbilityAndEventModifiers.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/AfterDamageModifier.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/AttackModifiers.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/DamageAndHealingModifiers.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/HookModifier.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierValues.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/MovementModifiers.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/StackOnAttackModifier.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/StatModifiers.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/StatusEffectModifiers.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/SummoningModifiers.h"
#include "Tovrask.Bravadon.Simulation/Data/ProjectileSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/Receivers/ReceiverSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/SynergySpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/TileModifierReceivers/TileModifierReceiverSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/TileModifierUnitSpecification.h"

#include <set>

namespace Tovrask::Bravadon::Simulation
{

namespace
{

// Faster champions and projectiles could step over their target forever.
constexpr int32_t FastestSpeed = 12;

// The owner of a rule (a LogicalModifierSpecification). It is also the instigator of the rule's effects.
enum class Owner
{
    Champion,
    Hero,
    Artifact,
    Synergy,
    BattleModifier
};

// Artifacts are included, because they can attack and aim at a tile.
bool IsOnBoard(Owner owner) { return owner == Owner::Champion || owner == Owner::Hero || owner == Owner::Artifact; }

// Returns false if `asset` is null.
template<class T>
bool RefersTo(const IConfigurableAsset* asset)
{
    bool found = false;
    if (asset)
        ForEachAuthored(
            *asset, [&found](const Record& referred) { found |= dynamic_cast<const T*>(&referred) != nullptr; });
    return found;
}

template<class... Kinds>
bool IsOneOf(const IConfigurableAsset& asset)
{
    return (dynamic_cast<const Kinds*>(&asset) || ...);
}

bool IsBattleStart(const ModifierTriggerSpecification* trigger)
{
    return IsKind(trigger, ModifierTriggerKind::BattleStart) || IsKind(trigger, ModifierTriggerKind::PreBattleStart) ||
           IsKind(trigger, ModifierTriggerKind::Passive);
}

// Returns true if the trigger provides the champion that a TriggerSourceReceiver chooses.
bool ProvidesChampion(const ModifierTriggerSpecification* trigger)
{
    constexpr ModifierTriggerKind kinds[] = {ModifierTriggerKind::ChampionDied, ModifierTriggerKind::FirstAttack,
        ModifierTriggerKind::ChampionNAttacks, ModifierTriggerKind::ChampionEveryAttack,
        ModifierTriggerKind::Unsummoned, ModifierTriggerKind::ChampionSpawned};
    return trigger && std::ranges::find(kinds, trigger->Kind()) != std::end(kinds);
}

// Returns the kind of actor that receives an effect. In most cases, this is a champion.
Owner ReceiverOf(const ReceiverSpecification* receiver, Owner instigator)
{
    if (IsKind(receiver, ReceiverKind::Instigator))
        return instigator;
    return IsKind(receiver, ReceiverKind::Hero) ? Owner::Hero : Owner::Champion;
}

// Returns true if there are tiers and each one requires more than the previous one.
template<class Tier>
bool AreRising(const std::vector<const Tier*>& tiers, int32_t Tier::*requirement)
{
    return !tiers.empty() && std::ranges::adjacent_find(tiers, std::greater_equal(), requirement) == tiers.end();
}

// Returns true if the modifiers of `giver` only reach champions with an active ability.
bool RequiresActiveAbility(const IConfigurableAsset& giver)
{
    // The condition is either in the rule itself or in a receiver.
    using Condition = HasActiveAbilityConditionSpecification;
    if (RefersTo<Condition>(dynamic_cast<const LogicalModifierSpecification*>(&giver)))
        return true;

    bool isRequired = false;
    ForEachAuthored(giver,
        [&isRequired](const Record& part)
        {
            if (RefersTo<Condition>(dynamic_cast<const ReceiverSpecification*>(&part)))
                isRequired = true;
        });
    return isRequired;
}

class AuthorRules
{
public:
    explicit AuthorRules(const AllSpecifications& specifications) : specifications(specifications) {}

    std::vector<std::string> FindMistakes()
    {
        for (const auto [id, champion] : specifications.AllChampions)
            CheckChampion(*champion);
        for (const auto [id, hero] : specifications.AllHeroes)
            CheckHero(*hero);
        for (const auto [id, artifact] : specifications.AllArtifacts)
            CheckArtifact(*artifact);
        for (const auto [id, synergy] : specifications.AllSynergies)
            CheckSynergy(*synergy);
        for (const auto [id, battleModifier] : specifications.AllBattleModifiers)
            CheckRules(battleModifier->Modifiers, Owner::BattleModifier);
        for (const auto [id, gameMode] : specifications.GameModeSpecifications)
            CheckGameMode(*gameMode);
        return mistakes;
    }

private:
    void Expect(bool isRight, const IConfigurableAsset& asset, const std::string& rule)
    {
        if (isRight)
            return;

        // An asset is checked once for each kind of owner, but each mistake is reported only once.
        const std::string line = asset.Guid + ": " + rule;
        if (std::ranges::find(mistakes, line) == mistakes.end())
            mistakes.push_back(line);
    }

    // ---- Owners ----

    void CheckChampion(const ChampionSpecification& champion)
    {
        Expect(
            champion.Speed <= FastestSpeed, champion, Format("A champion's speed must be at most {0}.", FastestSpeed));
        Expect(champion.LevelMultipliers && champion.AttackSpecification && champion.ClassSpecification &&
                   champion.OriginSpecification,
            champion, "A champion needs levels, an attack, a class and an origin.");
        if (champion.AttackSpecification)
            CheckEffect(*champion.AttackSpecification, Owner::Champion);

        const AbilitySpecification* ability = champion.SpecialAbilitySpecification;
        Expect(!IsKind(ability, AbilityKind::Active) || champion.MaxMana > 0, champion,
            "An active ability needs a MaxMana above 0. Otherwise, it is used without a pause.");
        Expect(std::max({champion.HitChancePercentage, champion.CriticalHitChancePercentage,
                   champion.DodgeChancePercentage}) <= 100,
            champion, "A champion's chances must be at most 100 %.");
        if (ability)
            CheckAbility(*ability, Owner::Champion);
    }

    void CheckHero(const HeroSpecification& hero)
    {
        const AbilitySpecification* passive = hero.PassiveAbilitySpecification;
        const AbilitySpecification* triggered = hero.TriggeredAbilitySpecification;
        Expect(hero.LevelMultipliers && passive && triggered, hero,
            "A hero needs levels, a passive and a triggered ability.");
        if (passive)
            CheckAbility(*passive, Owner::Hero);
        if (triggered)
            CheckAbility(*triggered, Owner::Hero);
    }

    void CheckArtifact(const ArtifactSpecification& artifact)
    {
        const auto* group = dynamic_cast<const ClassOriginArtifactType*>(artifact.ArtifactType);
        Expect(artifact.ArtifactType && (!group || group->ClassOriginType), artifact,
            "An artifact needs a type. If it is for a group, it also needs a class or an origin.");
        Expect(AreRising(artifact.Tiers, &ArtifactTier::CountRequirement), artifact,
            "An artifact needs tiers, and each tier must require more copies than the tier before.");
        CheckRules(artifact.LogicalModifiers, Owner::Artifact);
        for (const ArtifactTier* tier : artifact.Tiers)
            CheckRules(tier->LogicalModifier, Owner::Artifact);
    }

    void CheckSynergy(const SynergySpecification& synergy)
    {
        Expect(synergy.Type, synergy, "A synergy needs its class or origin.");
        Expect(AreRising(synergy.Tiers, &SynergyTier::Requirement), synergy,
            "A synergy needs tiers, and each tier must require more champions than the tier before.");
        CheckRules(synergy.LogicalModifiers, Owner::Synergy);
        for (const SynergyTier* tier : synergy.Tiers)
            CheckRules(tier->SynergyModifiers, Owner::Synergy);
    }

    void CheckGameMode(const GameModeSpecification& gameMode)
    {
        const auto* horde = dynamic_cast<const ZombieHordeGameModeSpecification*>(&gameMode);
        if (!horde)
            return;
        Expect(horde->ZombieSpecification && horde->ZombieSpecification->IsMinion, gameMode,
            "The zombies must be minions.");
        Expect(horde->NumberOfZombiesToSpawn > 0, gameMode, "A wave needs at least one zombie.");
        for (const auto [id, board] : specifications.AllBoards)
            Expect(horde->MinimumZombiesAlive <= board->Width * board->Height / 2, gameMode,
                "The smallest horde must fit on half of every board.");
    }

    void CheckAbility(const AbilitySpecification& ability, Owner owner)
    {
        if (ability.Kind() != AbilityKind::Active)
            return CheckRules(ability.AbilityModifiers, owner);

        for (const LogicalModifierSpecification* rule : ability.AbilityModifiers)
        {
            Expect(!IsKind(rule->Receiver, ReceiverKind::TriggerSource), *rule,
                "An active ability has no trigger, so it cannot use a TriggerSourceReceiver.");
            CheckReceiverAndEffect(*rule, owner);
        }
    }

    void CheckRules(const std::vector<const LogicalModifierSpecification*>& rules, Owner owner)
    {
        for (const LogicalModifierSpecification* rule : rules)
        {
            CheckTrigger(*rule);
            CheckReceiverAndEffect(*rule, owner);
        }
    }

    // ---- Rules ----

    void CheckTrigger(const LogicalModifierSpecification& rule)
    {
        Expect(rule.StartTrigger != nullptr, rule,
            "This rule needs a trigger. Only the rules of active abilities have none.");
        Expect(!IsKind(rule.Receiver, ReceiverKind::TriggerSource) || ProvidesChampion(rule.StartTrigger), rule,
            "The trigger of this rule names no champion that a TriggerSourceReceiver could choose.");
        if (IsBattleStart(rule.StartTrigger))
            CheckRuleAtBattleStart(rule);
        else
            CheckTriggerValues(rule);
    }

    void CheckRuleAtBattleStart(const LogicalModifierSpecification& rule)
    {
        Expect(!IsKind(rule.Receiver, ReceiverKind::Enemy), rule,
            "When the battle starts, no champion has an enemy that could be the receiver.");
        for (const ModifierSpecificationBase* modifier : rule.Modifiers)
            Expect(!dynamic_cast<const ChargeModifierSpecification*>(modifier), rule,
                "When the battle starts, no champion has an enemy to charge at.");
    }

    void CheckTriggerValues(const LogicalModifierSpecification& rule)
    {
        if (const auto* died = dynamic_cast<const NChampionsDiedTriggerSpecification*>(rule.StartTrigger))
            Expect(died->NumberOfChampions > 0, rule, "The number of dead champions must be at least 1.");
        if (const auto* attacks = dynamic_cast<const ChampionNAttacksTriggerSpecification*>(rule.StartTrigger))
            Expect(attacks->NumberOfAttacks > 0, rule, "The number of attacks must be at least 1.");
        // Synergies can be counted only for a modifier, but a trigger fires before its modifiers exist.
        if (const auto* health = dynamic_cast<const ChampionHealthTriggerSpecification*>(rule.StartTrigger))
            Expect(health->HealthPercentage && !RefersTo<SynergyCountValueModifier>(health->HealthPercentage), rule,
                "A health trigger needs a percentage that does not depend on a number of synergies.");
    }

    void CheckReceiverAndEffect(const LogicalModifierSpecification& rule, Owner owner)
    {
        Expect(rule.Receiver && !IsKind(rule.Receiver, ReceiverKind::Self), rule,
            "A rule needs a receiver, but not a SelfReceiver, which works only inside a modifier.");
        CheckEffect(rule, owner);
    }

    // ---- Effects ----

    // Checks the asset and everything that it can cause in a battle.
    void CheckEffect(const IConfigurableAsset& asset, Owner owner)
    {
        // `path` contains the assets that have led to this asset.
        Expect(std::ranges::find(path, &asset) == path.end(), asset, "An effect must not create itself.");
        if (dynamic_cast<const ChampionSpecification*>(&asset))
            return; // Champions are checked on their own.

        const bool isNew = visited.insert({&asset, owner}).second;
        if (!isNew)
            return;

        if (const auto* modifier = dynamic_cast<const ModifierSpecificationBase*>(&asset))
            CheckModifier(*modifier, owner);
        else
            CheckPart(asset, owner);

        path.push_back(&asset);
        CheckReferredAssets(asset, owner);
        path.pop_back();
    }

    void CheckReferredAssets(const IConfigurableAsset& asset, Owner owner)
    {
        // If a modifier passes on its effects, they belong to its receiver, which is a champion.
        const auto* modifier = dynamic_cast<const ModifierSpecificationBase*>(&asset);
        const Owner ownerOfEffects = modifier && modifier->GetNeeds().PassesOn ? Owner::Champion : owner;
        ForEachAuthored(asset,
            [&](const Record& record)
            {
                const auto& referred = *As<IConfigurableAsset>(&record);
                if (const auto* given = dynamic_cast<const ModifierSpecificationBase*>(&referred))
                    CheckGivenModifier(*given, asset);
                // Conditions and durations are no effects. They always depend on the owner of the asset.
                const bool isEffect = !IsOneOf<ConditionSpecification, DurationSpecification>(referred);
                CheckEffect(referred, isEffect ? ownerOfEffects : owner);
            });
    }

    void CheckGivenModifier(const ModifierSpecificationBase& modifier, const IConfigurableAsset& giver)
    {
        // These three kinds of assets choose the receivers of their modifiers, and their own checks include these
        // receivers. For all other kinds, the receivers are assumed to be champions.
        const bool choosesReceivers =
            IsOneOf<LogicalModifierSpecification, ModifierDistributionSpecification, DistributeModifierSpecification>(
                giver);
        if (!choosesReceivers)
            CheckReceiver(modifier, Owner::Champion);
        Expect(!dynamic_cast<const ActivateAbilityModifierSpecification*>(&modifier) || RequiresActiveAbility(giver),
            modifier, "The receivers of this modifier need a HasActiveAbilityConditionSpecification.");
    }

    // Checks an asset that is not a ModifierSpecificationBase, such as an attack, a projectile or a value.
    void CheckPart(const IConfigurableAsset& asset, Owner owner)
    {
        if (const auto* rule = dynamic_cast<const LogicalModifierSpecification*>(&asset))
            CheckRuleEffects(*rule, ReceiverOf(rule->Receiver, owner));
        else if (const auto* receiver = dynamic_cast<const ReceiverSpecification*>(&asset))
            CheckReceiverChoice(*receiver, owner);
        else if (const auto* ability = dynamic_cast<const AbilitySpecification*>(&asset))
            CheckAbility(*ability, owner);
        else if (const auto* distribution = dynamic_cast<const ModifierDistributionSpecification*>(&asset))
            CheckDistribution(*distribution, owner);
        else if (const auto* attack = dynamic_cast<const AttackSpecification*>(&asset))
            CheckAttack(*attack, owner);
        else if (const auto* projectile = dynamic_cast<const ProjectileSpecification*>(&asset))
            CheckProjectile(*projectile, owner);
        else if (const auto* heal = dynamic_cast<const HealOnDamageModifierSpecification*>(&asset))
            CheckDamageValue(*heal, heal->PercentageGainValue);
        else if (const auto* steal = dynamic_cast<const StatusStealModifierSpecification*>(&asset))
            Expect(steal->Receiver && !steal->Receiver->RequiresTarget(), asset,
                "A StatusStealModifierSpecification needs a receiver other than SelfReceiver.");
        else if (const auto* line = dynamic_cast<const LineTileModifierReceiver*>(&asset))
            CheckLine(*line);
        else if (const auto* hazard = dynamic_cast<const TileModifierUnitSpecification*>(&asset))
            Expect(hazard->CollisionSpecification, asset, "A hazard needs its CollisionSpecification.");
        else if (const auto* collision = dynamic_cast<const CollisionSpecification*>(&asset))
            CheckCollision(*collision);
        CheckOwnerOf(asset, owner);
    }

    void CheckRuleEffects(const LogicalModifierSpecification& rule, Owner receiver)
    {
        CheckConditions(rule.Conditions, receiver);
        for (const ModifierSpecificationBase* modifier : rule.Modifiers)
            CheckReceiver(*modifier, receiver);
    }

    void CheckDistribution(const ModifierDistributionSpecification& distribution, Owner owner)
    {
        if (distribution.ModifierSpecification)
            CheckReceiver(*distribution.ModifierSpecification, ReceiverOf(distribution.ReceiverSpecification, owner));
    }

    void CheckLine(const LineTileModifierReceiver& line)
    {
        for (const auto [id, board] : specifications.AllBoards)
            Expect(line.NumberOfRows > 0 && line.NumberOfRows <= board->Height / 2, line,
                "A line needs at least one row, and must fit on half of every board.");
    }

    void CheckCollision(const CollisionSpecification& collision)
    {
        for (const ModifierSpecificationBase* stay : collision.OnCollisionStayModifiers)
            Expect(stay->Lifetime == ModifierLifetime::Endless && stay->Delay == 0, *stay,
                "A modifier in OnCollisionStayModifiers must be endless and have no delay.");
    }

    // Some assets work only in the effects of certain owners.
    void CheckOwnerOf(const IConfigurableAsset& asset, Owner owner)
    {
        if (dynamic_cast<const HealOnDamageModifierSpecification*>(&asset))
            Expect(owner == Owner::Champion, asset, "Only champions can heal themselves by doing damage.");
        if (dynamic_cast<const ReceiverDistanceDurationModifierSpecification*>(&asset))
            Expect(IsOnBoard(owner), asset,
                "Synergies and battle modifiers have no place from which a distance could be measured.");
        if (dynamic_cast<const TargetDistanceDurationModifierSpecification*>(&asset))
            Expect(owner == Owner::Champion, asset, "Only champions have a distance to their enemy.");
        if (IsOneOf<CanReachEnemyTargetCondition, NearInstigatorConditionSpecification>(asset))
            Expect(owner == Owner::Champion, asset, "This condition works only in effects of champions.");
        if (dynamic_cast<const TargetDistanceRangeRatioValueModifier*>(&asset))
            Expect(owner == Owner::Champion, asset, "Only champions have an attack range.");
        if (dynamic_cast<const BattleModifierAmountModifier*>(&asset))
            Expect(owner == Owner::BattleModifier, asset, "Only battle modifiers have an amount.");
    }

    void CheckReceiverChoice(const ReceiverSpecification& receiver, Owner owner)
    {
        Expect(!IsKind(&receiver, ReceiverKind::ChampionDistance) || owner == Owner::Champion, receiver,
            "Only champions can choose receivers by distance.");
        const bool needsDirection = IsKind(&receiver, ReceiverKind::Line) || IsKind(&receiver, ReceiverKind::Raycast);
        const bool hasDirection = owner == Owner::Champion || owner == Owner::Hero;
        Expect(!needsDirection || hasDirection, receiver,
            "Only champions and heroes can choose receivers in one direction.");
        // The last asset of the path refers to the receiver.
        const bool isInRule = dynamic_cast<const LogicalModifierSpecification*>(path.back()) != nullptr;
        Expect(!IsKind(&receiver, ReceiverKind::TriggerSource) || isInRule, receiver,
            "A TriggerSourceReceiver works only in a rule, because only rules have a trigger.");
        CheckConditions(receiver.Filters, ReceiverOf(&receiver, owner));
    }

    void CheckModifier(const ModifierSpecificationBase& modifier, Owner owner)
    {
        CheckLifetime(modifier);
        CheckActor(modifier.GetNeeds().Instigator, owner, modifier, /*action=*/"do this.");

        const std::vector<std::string> missing = FindMissingReferences(modifier);
        for (const std::string& name : missing)
            Expect(/*isRight=*/false, modifier, "The " + name + " is missing.");
        if (missing.empty())
            CheckByKind(modifier);

        if (const auto* distribute = dynamic_cast<const DistributeModifierSpecification*>(&modifier))
            for (const ModifierSpecificationBase* distributed : distribute->Modifiers)
                CheckReceiver(*distributed, ReceiverOf(distribute->Receiver, owner));
    }

    // Returns the names of the members that must not be null, but are null.
    static std::vector<std::string> FindMissingReferences(const ModifierSpecificationBase& modifier)
    {
        const auto& optional = modifier.GetNeeds().Optional;
        std::vector<std::string> missing;
        Details::ForEachMember(modifier.GetRecordTable(),
            [&](const RecordMember& member)
            {
                const bool isOptional = std::ranges::find(optional, member.name) != optional.end();
                if (member.type->kind != ValueKind::Authored || isOptional)
                    return;

                if (!member.type->pointer->get(Details::PlaceOf(member, &modifier)))
                    missing.emplace_back(member.name);
            });
        return missing;
    }

    void CheckLifetime(const ModifierSpecificationBase& modifier)
    {
        const bool isOverTime = modifier.Lifetime == ModifierLifetime::OverTime;
        Expect(isOverTime || (modifier.Duration == 0 && modifier.DurationModifiers.empty()), modifier,
            "Only a modifier with the lifetime OverTime can have a duration.");
        const std::optional<ModifierLifetime> needed = modifier.GetNeeds().Lifetime;
        Expect(!needed || modifier.Lifetime == needed, modifier,
            needed == ModifierLifetime::OneTime ? "This kind of modifier needs the lifetime OneTime."
                                                : "This kind of modifier needs the lifetime OverTime.");
    }

    // The modifier must not have missing references. Only its optional references may be null.
    void CheckByKind(const ModifierSpecificationBase& modifier)
    {
        if (const auto* poison = dynamic_cast<const PoisonModifierSpecification*>(&modifier))
            Expect(poison->InstantDamageModifier->Duration == poison->Duration &&
                       poison->HealStatusModifierSpecification->Duration == poison->Duration,
                modifier, "The modifiers inside a poison must last as long as the poison.");
        else if (const auto* enrage = dynamic_cast<const EnrageModifierSpecification*>(&modifier))
            Expect(!enrage->AttackSpeedModifierSpecification ||
                       enrage->AttackSpeedModifierSpecification->Duration == enrage->Duration,
                modifier, "The modifier inside a rage must last as long as the rage.");
        else if (const auto* hook = dynamic_cast<const HookModifierSpecification*>(&modifier))
            CheckHook(*hook);
        else if (const auto* volley = dynamic_cast<const ShootExplosiveProjectileModifierSpecification*>(&modifier))
            Expect(!volley->ProjectileSpawnTimes.empty() && volley->ProjectileSpecification->DestroyOnHit, modifier,
                "A volley needs spawn times and projectiles that are destroyed on hit.");
        else if (const auto* stack = dynamic_cast<const StackOnAttackModifierSpecification*>(&modifier))
            Expect(stack->ModifierToStack->Delay == 0, modifier, "The ModifierToStack must not have a delay.");
        else if (const auto* summon = dynamic_cast<const SummonUnitModifierSpecification*>(&modifier))
            Expect(summon->UnitToSpawn->IsSummon && (summon->ReplaceUnitModifier || !summon->ReplaceSummon), modifier,
                "The UnitToSpawn needs IsSummon. With ReplaceSummon, a ReplaceUnitModifier is also needed.");
        else if (const auto* dealt = dynamic_cast<const DamageDealtModifierSpecification*>(&modifier))
            CheckDamageValue(*dealt, dealt->DamageBoostPercentage);
        else if (const auto* counter = dynamic_cast<const AttackCounterModifierSpecification*>(&modifier))
            Expect(ReceiverOf(counter->Receiver, Owner::Champion) == Owner::Champion, modifier,
                "Only champions can receive the modifiers of an attack counter.");
        else if (const auto* distribute = dynamic_cast<const DistributeModifierSpecification*>(&modifier))
            Expect(!distribute->Receiver->RequiresTarget(), modifier,
                "A distribution needs a receiver other than SelfReceiver.");
    }

    void CheckHook(const HookModifierSpecification& hook)
    {
        Expect(hook.HookLaunchSpeed > 0 && hook.HookPullSpeed > 0, hook, "The speeds of a hook must be above 0.");
        for (const auto [id, board] : specifications.AllBoards)
        {
            const SingleFix farthest = std::max(board->Width, board->Height) - 1;
            Expect(hook.Duration > hook.LaunchDelay + farthest / hook.HookLaunchSpeed + farthest / hook.HookPullSpeed,
                hook,
                "The duration of a hook must be enough for its delay and for its way across every board and back.");
        }
    }

    // A percentage of damage is calculated without a modifier, so it cannot use a modifier's data.
    void CheckDamageValue(const IConfigurableAsset& asset, const PercentageModifierValue* value)
    {
        Expect(value && !RefersTo<BattleModifierAmountModifier>(value) && !RefersTo<SynergyCountValueModifier>(value),
            asset, "A percentage of damage cannot depend on a number of synergies or battle modifiers.");
    }

    void CheckReceiver(const ModifierSpecificationBase& modifier, Owner receiver)
    {
        CheckActor(modifier.GetNeeds().Receiver, receiver, modifier, /*action=*/"receive this.");
        CheckConditions(modifier.Conditions, receiver);
    }

    // Most conditions throw if the receiver is not a champion.
    void CheckConditions(const std::vector<const ConditionSpecification*>& conditions, Owner receiver)
    {
        for (const ConditionSpecification* condition : conditions)
        {
            const bool worksForAll =
                IsOneOf<AngleOfAttackSpecification, CanReachEnemyTargetCondition, ChanceChampionConditionSpecification,
                    HasActiveAbilityConditionSpecification, InstigatorAngleConditionSpecification>(*condition);
            Expect(receiver == Owner::Champion || worksForAll, *condition, "Only champions can meet this condition.");
        }
    }

    // `action` ends the sentence that describes the mistake, for example "receive this."
    void CheckActor(Actors allowed, Owner actor, const ModifierSpecificationBase& modifier, const std::string& action)
    {
        switch (allowed)
        {
        case Actors::All:
            return;
        case Actors::OnBoard:
            return Expect(IsOnBoard(actor), modifier, "Synergies and battle modifiers cannot " + action);
        case Actors::Champions:
            return Expect(actor == Owner::Champion, modifier, "Only champions can " + action);
        case Actors::Heroes:
            return Expect(actor == Owner::Hero, modifier, "Only heroes can " + action);
        }
    }

    void CheckAttack(const AttackSpecification& attack, Owner owner)
    {
        Expect(IsOnBoard(owner), attack, "Synergies and battle modifiers cannot attack.");
        Expect(attack.Kind() != AttackKind::Area || owner == Owner::Champion, attack,
            "Only champions can attack an area.");
        Expect(attack.Receiver && !attack.Receiver->RequiresTarget(), attack,
            "An attack needs a receiver, but not a SelfReceiver, which works only inside a modifier.");
        Expect(ReceiverOf(attack.Receiver, owner) == Owner::Champion, attack, "Only champions can be attacked.");

        if (const auto* range = dynamic_cast<const RangeAttackSpecification*>(&attack))
            CheckProjectileOf(attack, range->ProjectileSpecification);
        else if (const auto* cone = dynamic_cast<const ConicRangeAttackSpecification*>(&attack))
            CheckProjectileOf(attack, cone->ProjectileSpecification);
    }

    void CheckProjectileOf(const AttackSpecification& attack, const ProjectileSpecification* projectile)
    {
        Expect(projectile && !dynamic_cast<const BuffProjectileSpecification*>(projectile), attack,
            "A ranged attack needs a projectile that does damage.");
    }

    void CheckProjectile(const ProjectileSpecification& projectile, Owner owner)
    {
        Expect(projectile.Speed > 0 && projectile.Speed <= FastestSpeed, projectile,
            Format("A projectile's speed must be above 0 and at most {0}.", FastestSpeed));
        Expect(projectile.RicochetAmount == 0 || !projectile.RicochetToNearest || owner == Owner::Champion, projectile,
            "RicochetToNearest works only for projectiles of champions.");
        if (dynamic_cast<const BuffProjectileSpecification*>(&projectile))
            Expect(projectile.FollowTarget && owner == Owner::Champion, projectile,
                "A BuffProjectileSpecification must come from a champion and follow its target.");
    }

    const AllSpecifications& specifications;
    std::vector<std::string> mistakes;
    std::set<std::pair<const IConfigurableAsset*, Owner>> visited; // effects that are already checked
    std::vector<const IConfigurableAsset*> path;                   // the assets that lead to the current effect
};

}

std::vector<std::string> FindAuthorMistakes(const AllSpecifications& specifications)
{
    return AuthorRules(specifications).FindMistakes();
}

}
