#include "Tovrask.Bravadon.Simulation/Data/Receivers/ReceiverSpecification.h"

#include "Tovrask.Bravadon.Simulation/Data/ChampionSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/Conditions/ConditionSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/SynergyBase.h"
#include "Tovrask.Bravadon.Simulation/SimulationSystemData.h"
#include "Tovrask.Bravadon.Simulation/WorldQueries.h"
#include "Tovrask.FixedPoint/FixMath.h"

namespace Tovrask::Bravadon::Simulation
{

namespace
{

using Candidates = ReceiverSpecification::Candidates;

bool IsAlliedChampion(const ModifierActorDataComponent& instigator, const ModifierActorDataComponent* candidate)
{
    return Is<ChampionComponent>(candidate) && !instigator.AreEnemies(*candidate);
}

bool IsEnemyChampion(const ModifierActorDataComponent& instigator, const ModifierActorDataComponent* candidate)
{
    return Is<ChampionComponent>(candidate) && instigator.AreEnemies(*candidate);
}

const ChampionComponent& ToChampion(const ModifierActorDataComponent* candidate)
{
    return Base::Need(As<ChampionComponent>(candidate));
}

bool IsOfOneType(const ChampionComponent& champion, const std::vector<const SynergyBase*>& types)
{
    return std::ranges::any_of(types, [&](const SynergyBase* type) { return champion.IsOfType(*type); });
}

bool IsExcluded(const ChampionComponent& champion, const ReceiverSpecification& receiver)
{
    if (champion.Status.HasEffect(StatusEffects::Stasis))
        return true; // Receivers never include champions in stasis.

    return (receiver.ExcludeMinions && champion.IsMinion()) || IsOfOneType(champion, receiver.Exclude);
}

// Keeps only the best candidate. If several are equally good, the first of them is kept.
template<class IsBetter>
void KeepBest(Candidates& candidates, IsBetter isBetter)
{
    if (candidates.size() > 1)
        candidates = {*std::ranges::min_element(candidates, isBetter, ToChampion)};
}

// Keeps only the first candidate with the highest value. A value of -1 or less excludes a candidate, for example a
// champion without mana.
template<class ValueOf>
void KeepHighest(Candidates& candidates, ValueOf valueOf)
{
    std::erase_if(candidates,
        [&](const ModifierActorDataComponent* candidate) { return valueOf(ToChampion(candidate)) <= Fix(-1); });
    KeepBest(candidates, [&](const ChampionComponent& champion, const ChampionComponent& best)
        { return valueOf(champion) > valueOf(best); });
}

// Keeps the candidates whose tiles lie on the line along which the instigator looks. `size` is the last argument of
// `isReached`: the length of the line, or the size of a tile.
template<class IsReached, class Size>
void KeepReached(const ModifierActorDataComponent& instigator, Candidates& candidates, IsReached isReached, Size size)
{
    if (!instigator.IsAttackActor())
        throw Base::InvalidCastException(Base::NameOf(typeid(instigator)) + " has no position on the board.");
    if (!instigator.Tile) // A hero has no tile until an effect sets one.
    {
        candidates.clear();
        return;
    }

    const TransformComponent& ray = instigator.Entity.GetComponent<TransformComponent>();
    std::erase_if(candidates, [&](const ModifierActorDataComponent* candidate)
        { return !isReached(*ToChampion(candidate).Tile, *instigator.Tile, ray, size); });
}

bool IsOnLine(const BoardTile& tile, const BoardTile& origin, const TransformComponent& ray, int length)
{
    const FixVec2 step = FixMath::Rounded(ray.Forward);
    for (int i = 1; i <= length; ++i)
        if (tile.X == origin.X + i * step.X.AsInt() && tile.Y == origin.Y + i * step.Y.AsInt())
            return true;

    return false;
}

// The part of a line that lies within a tile. Start and End are multiples of the line's direction vector.
struct LineSection
{
    Fix Start = Fix::MinValue;
    Fix End = Fix::MaxValue;

    // Shortens the section to the points between two borders. All numbers are coordinates on the same axis. A point of
    // the line is origin + multiple * direction.
    void CutAt(Fix lowBorder, Fix highBorder, Fix origin, Fix direction)
    {
        const Fix atLowBorder = (lowBorder - origin) / direction;
        const Fix atHighBorder = (highBorder - origin) / direction;
        Start = FixMath::Max(Start, FixMath::Min(atLowBorder, atHighBorder));
        End = FixMath::Min(End, FixMath::Max(atLowBorder, atHighBorder));
    }
};

// Returns true if the ray's line crosses the tile. A line along a column or row crosses only tiles of this column or
// row.
bool IsCrossed(const BoardTile& tile, const BoardTile& origin, const TransformComponent& ray, Fix tileSize)
{
    const Fix half = tileSize / 2;
    const FixVec2 low = tile.WorldPosition - half;
    const FixVec2 high = tile.WorldPosition + half;
    LineSection section;
    if (ray.Forward.X != Fix::Zero)
        section.CutAt(low.X, high.X, ray.Position.X, ray.Forward.X);
    else if (tile.X != origin.X)
        return false;

    if (ray.Forward.Y != Fix::Zero)
        section.CutAt(low.Y, high.Y, ray.Position.Y, ray.Forward.Y);
    else if (tile.Y != origin.Y)
        return false;

    return section.End >= section.Start; // If the line misses the tile, the section ends before its start.
}

}

ENUM(DistanceOrder, VALUE(Nearest), VALUE(Farthest))

ENUM(ChampionLevelReceiverOrder, VALUE(Lowest), VALUE(Highest))

using ReceiverSpecificationClasses = Classes<AllAlliesReceiver, AllEnemiesReceiver, AllSummonsReceiver, AroundReceiver,
    BattleModifierOriginTargetReceiver, ChampionDistanceReceiver, ChampionLevelReceiver, ClassReceiver, EnemyReceiver,
    HeroReceiver, HighestHealthReceiver, HighestManaReceiver, InstigatorReceiver, LineReceiver, LowestHealthReceiver,
    OriginReceiver, RandomReceiver, RaycastReceiver, SelfReceiver, TriggerSourceReceiver>;
RECORD_FAMILY(ReceiverSpecification, IConfigurableAsset, ReceiverSpecificationClasses, FIELD(IncludeDeadCandidates),
    FIELD(ExcludeMinions), FIELD(ExcludeSelf), FIELD(Exclude), FIELD(IncludeOnly), FIELD(Filters))

RECORD(AllAlliesReceiver, ReceiverSpecification)

RECORD(AllEnemiesReceiver, ReceiverSpecification)

RECORD(AllSummonsReceiver, ReceiverSpecification)

RECORD(SideReceiver, ReceiverSpecification, FIELD(ShouldBeEnemy))

RECORD(AroundReceiver, SideReceiver, FIELD(IncludeInstigator), FIELD(AroundTargetEnemy), FIELD(ExcludeTargetEnemy),
    FIELD(Distance))

RECORD(BattleModifierOriginTargetReceiver, ReceiverSpecification)

RECORD(ChampionDistanceReceiver, SideReceiver, FIELD(ExcludeTargetEnemy),
    FIELD(Amount), FIELD(Order))

RECORD(ChampionLevelReceiver, SideReceiver, FIELD(Order))

RECORD(ClassReceiver, SideReceiver, FIELD(ClassSpecification))

RECORD(EnemyReceiver, ReceiverSpecification)

RECORD(HeroReceiver, ReceiverSpecification)

RECORD(HighestHealthReceiver, SideReceiver)

RECORD(HighestManaReceiver, SideReceiver)

RECORD(InstigatorReceiver, ReceiverSpecification)

RECORD(LineReceiver, SideReceiver, FIELD(Length))

RECORD(LowestHealthReceiver, SideReceiver)

RECORD(OriginReceiver, SideReceiver, FIELD(OriginSpecification))

RECORD(RandomReceiver, SideReceiver, FIELD(Amount))

RECORD(RaycastReceiver, SideReceiver)

RECORD(SelfReceiver, ReceiverSpecification)

RECORD(TriggerSourceReceiver, ReceiverSpecification)

void ReceiverSpecification::GetReceivers(ModifierActorDataComponent* instigator, Candidates& candidates,
    ModifierActorDataComponent* target, SimulationSystemData& systemData) const
{
    // The loop runs from the last candidate to the first. Keep this order: filters may draw random numbers, so another
    // order could change the battle.
    const auto* artifact = TryAs<ArtifactComponent>(instigator);
    for (size_t i = candidates.size(); i-- > 0;)
        if (!IsValidReceiver(instigator, target, candidates[i], systemData) ||
            (artifact && !artifact->IsReceiverValid(candidates[i])))
            candidates[i] = nullptr;

    std::erase(candidates, nullptr);
    FilterCandidates(instigator, candidates, systemData);
}

bool ReceiverSpecification::IsValidReceiver(ModifierActorDataComponent* instigator, ModifierActorDataComponent* target,
    ModifierActorDataComponent* candidate, SimulationSystemData& systemData) const
{
    if (!IncludeDeadCandidates && candidate->IsDead())
        return false;
    if (!AreActorsValid(instigator, target, candidate) || (ExcludeSelf && candidate == instigator))
        return false;

    const auto* champion = TryAs<ChampionComponent>(candidate);
    if (champion && IsExcluded(*champion, *this))
        return false;

    const auto passes = [&](const ConditionSpecification* filter)
    { return filter->IsValid(instigator, candidate, systemData); };
    return ShouldBeIncluded(candidate) && std::ranges::all_of(Filters, passes);
}

bool ReceiverSpecification::ShouldBeIncluded(const ModifierActorDataComponent* candidate) const
{
    const auto* champion = TryAs<ChampionComponent>(candidate);
    return !champion || IncludeOnly.empty() || IsOfOneType(*champion, IncludeOnly);
}

bool AllAlliesReceiver::AreActorsValid(
    ModifierActorDataComponent* instigator, ModifierActorDataComponent*, ModifierActorDataComponent* candidate) const
{
    return IsAlliedChampion(*instigator, candidate);
}

bool AllAlliesReceiver::IsReceiver(
    const ModifierActorDataComponent& instigator, const ModifierActorDataComponent& candidate)
{
    return !instigator.AreEnemies(candidate);
}

bool AllEnemiesReceiver::AreActorsValid(
    ModifierActorDataComponent* instigator, ModifierActorDataComponent*, ModifierActorDataComponent* candidate) const
{
    return IsEnemyChampion(*instigator, candidate);
}

bool AllEnemiesReceiver::IsReceiver(
    const ModifierActorDataComponent& instigator, const ModifierActorDataComponent& candidate)
{
    return instigator.AreEnemies(candidate);
}

bool AllSummonsReceiver::AreActorsValid(
    ModifierActorDataComponent* instigator, ModifierActorDataComponent*, ModifierActorDataComponent* candidate) const
{
    return IsReceiver(*instigator, *candidate);
}

bool AllSummonsReceiver::IsReceiver(
    const ModifierActorDataComponent& instigator, const ModifierActorDataComponent& candidate)
{
    if (!IsAlliedChampion(instigator, &candidate))
        return false;

    const auto* minion = candidate.Entity.TryGetComponent<MinionComponent>();
    return minion && minion->IsSummon;
}

bool SideReceiver::AreActorsValid(
    ModifierActorDataComponent* instigator, ModifierActorDataComponent*, ModifierActorDataComponent* candidate) const
{
    return ShouldBeEnemy ? IsEnemyChampion(*instigator, candidate) : IsAlliedChampion(*instigator, candidate);
}

bool AroundReceiver::AreActorsValid(ModifierActorDataComponent* instigator, ModifierActorDataComponent* target,
    ModifierActorDataComponent* candidate) const
{
    if (!Is<ChampionComponent>(instigator) || !SideReceiver::AreActorsValid(instigator, target, candidate))
        return false;
    if ((!IncludeInstigator && candidate == instigator) || (ExcludeTargetEnemy && candidate == instigator->TargetEnemy))
        return false;

    const ModifierActorDataComponent* center = AroundTargetEnemy ? instigator->TargetEnemy : instigator;
    const BoardTile* tile = center ? center->Tile : nullptr; // Also null if the enemy's body has been removed.
    return tile && TileDistanceProvider::Chebyshev(*tile, *candidate->Tile) <= Distance;
}

bool BattleModifierOriginTargetReceiver::AreActorsValid(
    ModifierActorDataComponent* instigator, ModifierActorDataComponent*, ModifierActorDataComponent* candidate) const
{
    const auto* battleModifier = TryAs<BattleModifierComponent>(instigator);
    return battleModifier && IsAlliedChampion(*instigator, candidate) &&
           IsReceiver(*battleModifier, ToChampion(candidate));
}

bool BattleModifierOriginTargetReceiver::IsReceiver(
    const BattleModifierComponent& battleModifier, const ChampionComponent& champion)
{
    return battleModifier.TargetOrigin && champion.IsOfType(*battleModifier.TargetOrigin);
}

bool ChampionDistanceReceiver::AreActorsValid(ModifierActorDataComponent* instigator,
    ModifierActorDataComponent* target, ModifierActorDataComponent* candidate) const
{
    // The distance does not matter here. FilterCandidates chooses among all valid candidates by their distance.
    return !(ExcludeTargetEnemy && candidate == instigator->TargetEnemy) &&
           SideReceiver::AreActorsValid(instigator, target, candidate);
}

void ChampionDistanceReceiver::FilterCandidates(
    ModifierActorDataComponent* instigator, Candidates& candidates, SimulationSystemData&) const
{
    if (!Is<ChampionComponent>(instigator))
        throw Base::NotSupportedException("Instigator should be a ChampionComponent");

    const auto distanceTo = [&](const ModifierActorDataComponent* candidate)
    { return TileDistanceProvider::EuclideanSquared(*instigator->Tile, *candidate->Tile); };
    // Keep this sort algorithm, because it also decides between candidates at the same distance. Of several nearest
    // candidates, the last one is chosen. Of several farthest candidates, the first one is chosen.
    for (size_t i = 0; i < candidates.size(); ++i)
        for (size_t j = i + 1; j < candidates.size(); ++j)
        {
            const Fix first = distanceTo(candidates[i]);
            const Fix second = distanceTo(candidates[j]);
            if (Order == DistanceOrder::Farthest ? first < second : first >= second)
                std::swap(candidates[i], candidates[j]);
        }

    candidates.resize(std::clamp<ptrdiff_t>(Amount, 0, std::ssize(candidates)));
}

void ChampionLevelReceiver::FilterCandidates(
    ModifierActorDataComponent*, Candidates& candidates, SimulationSystemData& systemData) const
{
    Reshuffle(candidates, systemData.Random);
    KeepBest(candidates,
        [this](const ChampionComponent& champion, const ChampionComponent& best)
        {
            return Order == ChampionLevelReceiverOrder::Highest
                       ? champion.Level() > best.Level()
                       : champion.Level() < best.Level();
        });
}

bool ClassReceiver::AreActorsValid(ModifierActorDataComponent* instigator, ModifierActorDataComponent* target,
    ModifierActorDataComponent* candidate) const
{
    return SideReceiver::AreActorsValid(instigator, target, candidate) &&
           IsEqual(ToChampion(candidate).Specification->ClassSpecification, ClassSpecification);
}

bool EnemyReceiver::AreActorsValid(
    ModifierActorDataComponent* instigator, ModifierActorDataComponent*, ModifierActorDataComponent* candidate) const
{
    return IsReceiver(*instigator, *candidate);
}

bool EnemyReceiver::IsReceiver(
    const ModifierActorDataComponent& instigator, const ModifierActorDataComponent& candidate)
{
    return instigator.TargetEnemy == &candidate;
}

const EnemyReceiver& EnemyReceiver::Default()
{
    static const EnemyReceiver receiver;
    return receiver;
}

bool HeroReceiver::AreActorsValid(
    ModifierActorDataComponent* instigator, ModifierActorDataComponent*, ModifierActorDataComponent* candidate) const
{
    return Is<HeroComponent>(candidate) && !instigator->AreEnemies(*candidate);
}

void HighestHealthReceiver::FilterCandidates(
    ModifierActorDataComponent*, Candidates& candidates, SimulationSystemData&) const
{
    KeepHighest(candidates, [](const ChampionComponent& champion) { return champion.Health; });
}

void HighestManaReceiver::FilterCandidates(
    ModifierActorDataComponent*, Candidates& candidates, SimulationSystemData&) const
{
    KeepHighest(candidates, [](const ChampionComponent& champion)
        { return champion.HasManaAbility() ? champion.Mana / champion.Status.MaxMana : Fix(-1); });
}

bool InstigatorReceiver::AreActorsValid(
    ModifierActorDataComponent* instigator, ModifierActorDataComponent*, ModifierActorDataComponent* candidate) const
{
    return IsReceiver(*instigator, *candidate);
}

bool InstigatorReceiver::IsReceiver(
    const ModifierActorDataComponent& instigator, const ModifierActorDataComponent& candidate)
{
    return &instigator == &candidate;
}

void LineReceiver::FilterCandidates(
    ModifierActorDataComponent* instigator, Candidates& candidates, SimulationSystemData&) const
{
    KeepReached(*instigator, candidates, IsOnLine, Length);
}

void LowestHealthReceiver::FilterCandidates(
    ModifierActorDataComponent*, Candidates& candidates, SimulationSystemData&) const
{
    KeepBest(candidates,
        [](const ChampionComponent& champion, const ChampionComponent& best)
        {
            const bool isWounded = champion.Health != champion.Status.MaxHealth;
            const bool isBestWounded = best.Health != best.Status.MaxHealth;
            return isWounded == isBestWounded ? champion.Health < best.Health : isWounded;
        });
}

bool OriginReceiver::AreActorsValid(ModifierActorDataComponent* instigator, ModifierActorDataComponent* target,
    ModifierActorDataComponent* candidate) const
{
    return SideReceiver::AreActorsValid(instigator, target, candidate) &&
           IsEqual(ToChampion(candidate).Specification->OriginSpecification, OriginSpecification);
}

void RandomReceiver::FilterCandidates(
    ModifierActorDataComponent*, Candidates& candidates, SimulationSystemData& systemData) const
{
    Reshuffle(candidates, systemData.Random);
    const auto amount = std::clamp<ptrdiff_t>(Amount, 0, std::ssize(candidates));
    candidates.erase(candidates.begin(), candidates.end() - amount);
}

void RaycastReceiver::FilterCandidates(
    ModifierActorDataComponent* instigator, Candidates& candidates, SimulationSystemData& systemData) const
{
    KeepReached(*instigator, candidates, IsCrossed, systemData.Board->TileSize);
}

bool SelfReceiver::AreActorsValid(
    ModifierActorDataComponent*, ModifierActorDataComponent* target, ModifierActorDataComponent* candidate) const
{
    return candidate == target;
}

bool TriggerSourceReceiver::AreActorsValid(
    ModifierActorDataComponent*, ModifierActorDataComponent*, ModifierActorDataComponent*) const
{
    return true;
}

}
