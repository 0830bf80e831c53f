#include "Tovrask.Bravadon.Controllers/Battles/World/FxDataProviders.h"

#include "Base/Format.h"
#include "Tovrask.Audio/AudioEventData.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/CharacterViewConfigs.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/SceneConversion.h"
#include "Tovrask.Bravadon.Simulation/Data/Abilities/AbilitySpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/ArtifactSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/ChampionSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/LogicalModifiers/LogicalModifierSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/AttackModifiers.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/MindControlModifier.h"
#include "Tovrask.Bravadon.Simulation/Data/Receivers/ReceiverSpecification.h"
#include "Tovrask.Bravadon.Views/Battles/ChampionBattleUiView.h"
#include "Tovrask.Bravadon.Views/Boards/BoardWorldView.h"
#include "Tovrask.Bravadon.Views/Effects/ChampionFxData.h"
#include "Tovrask.Bravadon.Views/Effects/HeroFxData.h"

namespace Tovrask::Bravadon::Controllers
{

using namespace Simulation;
using namespace Views;

namespace
{

constexpr bool Mandatory = true;

// Returns true if the ability is aimed at an enemy. Checking whether the champion has an enemy is not enough, because
// it also has one while it heals, summons or shields itself.
bool IsAimedAtEnemy(const LogicalModifierSpecification* rule)
{
    const auto* around = dynamic_cast<const AroundReceiver*>(rule->Receiver);
    const auto goesForEnemy = [](const ModifierSpecificationBase* modifier)
    {
        return dynamic_cast<const InstantAttackModifierSpecification*>(modifier) ||
               dynamic_cast<const MindControlModifierSpecification*>(modifier);
    };
    return IsKind(rule->Receiver, ReceiverKind::Enemy) || (around && around->AroundTargetEnemy) ||
           std::ranges::any_of(rule->Modifiers, goesForEnemy);
}

// Creates the data of an effect on this champion.
template<class T>
std::shared_ptr<T> MakeFxData(ChampionWorldViewBase* champion, bool isMandatory = false)
{
    const auto data = std::make_shared<T>();
    data->IsMandatoryVfx = isMandatory;
    if constexpr (std::derived_from<T, InstigatorFxData>)
        data->Instigator = champion;
    else if constexpr (std::derived_from<T, TargetFxData>)
        data->Target = champion;
    else
        data->Champion = champion;
    return data;
}

bool IsDiagonal(const ChampionComponent& champion, const ChampionComponent* enemy)
{
    return enemy && enemy->Tile && champion.Tile && enemy->Tile->X != champion.Tile->X &&
           enemy->Tile->Y != champion.Tile->Y;
}

}

ChampionWorldViewBase* ChampionFxDataProvider::ViewOf(const DataComponent* champion) const
{
    return viewProvider.GetComponentView<ChampionWorldViewBase>(champion);
}

ChampionBattleUiView* ChampionFxDataProvider::UiViewOf(const DataComponent* champion) const
{
    return viewProvider.GetComponentView<ChampionBattleUiView>(champion);
}

FxDataPointer ChampionFxDataProvider::GetFxData(const ChampionDamageEventComponent& event) const
{
    const auto data = MakeFxData<ChampionDamageFxData>(ViewOf(event.Target), Mandatory);
    data->Amount = event.Amount;
    data->DamageAudioData = GetDamageAudioData(event);
    return data;
}

const Audio::AudioEventData* ChampionFxDataProvider::GetDamageAudioData(const ChampionDamageEventComponent& event) const
{
    const auto* attacker = Simulation::TryAs<ChampionComponent>(event.Instigator);
    const Config::ChampionCatalogEntry* entry =
        attacker ? viewSystemData.Catalogs.GetChampionOrMinionEntry(attacker->Id) : nullptr;
    if (!entry)
        return nullptr;

    auto& loader = viewSystemData.AssetLoaderFactory;
    const AssetReference& sound = loader.Load<Config::ChampionViewConfig>(entry->viewConfig).hitTargetSfx;
    return sound.RuntimeKeyIsValid() ? &loader.Load<Audio::AudioEventData>(sound) : nullptr;
}

FxDataPointer ChampionFxDataProvider::GetFxData(const HealthGainEventComponent& event) const
{
    const auto data = MakeFxData<ChampionHealedFxData>(ViewOf(event.Target), Mandatory);
    data->Amount = event.Gain().AsFloatUnsafe();
    return data;
}

FxDataPointer ChampionFxDataProvider::GetFxData(const ChampionAttackEventComponent& event) const
{
    return MakeFxData<ChampionAttackFxData>(ViewOf(event.Instigator), Mandatory);
}

FxDataPointer ChampionFxDataProvider::GetFxData(const InstantAttackEventComponent& event) const
{
    return MakeFxData<ChampionInstantAttackFxData>(ViewOf(event.Instigator));
}

FxDataPointer ChampionFxDataProvider::GetFxData(const AbilityActivatedEventComponent& event) const
{
    const ChampionComponent& instigator = Need(event.Instigator);
    const AbilitySpecification* ability = instigator.Specification->SpecialAbilitySpecification;
    const bool isMandatory = !IsKind(ability, AbilityKind::Passive); // Passive abilities may have no visible effect.
    const auto data = MakeFxData<ChampionAbilityFxData>(ViewOf(&instigator), isMandatory);
    data->IsAimedAtEnemy = ability && std::ranges::any_of(ability->AbilityModifiers, IsAimedAtEnemy);
    data->InstigatorUiView = UiViewOf(&instigator);
    data->InstigatorEnemy = ViewOf(event.TargetEnemy);
    data->TargetEnemyAtDiagonal = IsDiagonal(instigator, event.TargetEnemy);
    data->BoardWidth = Need(viewSystemData.BoardView).Width();
    data->BoardHeight = viewSystemData.BoardView->Height();
    return data;
}

FxDataPointer ChampionFxDataProvider::GetFxData(const AbilityDeactivatedEventComponent& event) const
{
    const auto data = MakeFxData<ChampionDeactivatedAbilityFxData>(ViewOf(event.Instigator));
    data->InstigatorUiView = UiViewOf(event.Instigator);
    return data;
}

FxDataPointer ChampionFxDataProvider::GetFxData(const ChampionJumpEventComponent& event) const
{
    return MakeFxData<ChampionJumpFxData>(ViewOf(event.Instigator), Mandatory);
}

FxDataPointer ChampionFxDataProvider::GetFxData(const ChampionResurrectEventComponent& event) const
{
    return MakeFxData<ChampionResurrectFxData>(ViewOf(event.Instigator), Mandatory);
}

FxDataPointer ChampionFxDataProvider::GetFxData(const ChampionDiedEventComponent& event) const
{
    return MakeFxData<ChampionDeathFxData>(ViewOf(event.Instigator), Mandatory);
}

FxDataPointer ChampionFxDataProvider::GetFxData(const ChampionExplodedEventComponent& event) const
{
    return MakeFxData<ChampionExplodedFxData>(ViewOf(event.Target), Mandatory);
}

FxDataPointer ChampionFxDataProvider::GetFxData(const ChampionKnockupEventComponent& event) const
{
    return MakeFxData<KnockupStatusFxData>(ViewOf(event.Target));
}

FxDataPointer ChampionFxDataProvider::GetFxData(const ChampionUndyingEventComponent& event) const
{
    return MakeFxData<UndyingStatusFxData>(ViewOf(event.Target));
}

FxDataPointer ChampionFxDataProvider::GetFxData(const ChampionKnockbackEventComponent& event) const
{
    return MakeFxData<KnockbackFxData>(ViewOf(event.Target));
}

FxDataPointer ChampionFxDataProvider::GetFxData(const ChampionTransfigureEventComponent& event) const
{
    return MakeFxData<ChampionTransfigureFxData>(ViewOf(event.Instigator));
}

FxDataPointer ChampionFxDataProvider::GetFxData(const ChampionSpawnEventComponent& event) const
{
    return MakeFxData<ChampionSpawnFxData>(ViewOf(event.Target));
}

FxDataPointer ChampionFxDataProvider::GetFxData(const ChampionBounceEventComponent& event) const
{
    const auto data = MakeFxData<ChampionBounceFxData>(ViewOf(event.Instigator), Mandatory);
    data->Direction = ToScene(event.Direction);
    return data;
}

FxDataPointer ChampionFxDataProvider::GetFxData(const ChampionGrowEventComponent& event) const
{
    if (event.Activated)
        return MakeFxData<ChampionGrowActivatedFxData>(ViewOf(event.Target));
    return MakeFxData<ChampionGrowDeactivatedFxData>(ViewOf(event.Target));
}

FxDataPointer ChampionFxDataProvider::GetFxData(const EventTagEventComponent& event) const
{
    switch (event.EventTag)
    {
    case EventTag::FriendlyHealTarget:
    {
        const auto data = MakeFxData<HealTargetTagFxData>(ViewOf(event.Instigator));
        data->Target = ViewOf(event.Receiver);
        return data;
    }
    case EventTag::DemonSynergy:
        return MakeFxData<DemonSynergyFxData>(ViewOf(event.Receiver));
    }
    throw NotImplementedException(
        Format("Fx Data for tag {0} is not implemented.", static_cast<int32_t>(event.EventTag)));
}

FxDataPointer ChampionFxDataProvider::GetFxData(const TeleportEventComponent& event) const
{
    return MakeFxData<ChampionTeleportFxData>(ViewOf(event.Instigator));
}

FxDataPointer ChampionFxDataProvider::GetFxData(const ChargeEndEventComponent& event) const
{
    return MakeFxData<ChargeEndFxData>(ViewOf(event.Instigator));
}

FxDataPointer ChampionFxDataProvider::GetFxData(const HookLaunchEventComponent& event) const
{
    const auto data = MakeFxData<ChampionHookFxData>(ViewOf(event.Instigator), Mandatory);
    data->InstigatorEnemy = ViewOf(event.TargetEnemy);
    data->LaunchDuration = event.LaunchDuration.AsFloatUnsafe();
    return data;
}

FxDataPointer ChampionFxDataProvider::GetFxData(const ChainAttackEventComponent& event) const
{
    const auto data = MakeFxData<ChainAttackFxData>(ViewOf(event.Instigator), Mandatory);
    data->EnemyTarget = ViewOf(event.EnemyTarget);
    data->ChainAttackReceiver = ViewOf(event.ChainAttackReceiver);
    return data;
}

FxDataPointer ChampionFxDataProvider::GetFxData(const ChampionMindControlEventComponent& event) const
{
    const auto data = MakeFxData<ChampionMindControlFxData>(ViewOf(event.Instigator));
    data->TargetEnemy = ViewOf(event.TargetEnemy);
    return data;
}

FxDataPointer ChampionFxDataProvider::GetFxData(const ChampionEnrageActivatedEventComponent& event) const
{
    return MakeFxData<EnrageFxData>(ViewOf(event.Target));
}

template<class T>
std::shared_ptr<T> HeroFxDataProvider::Make(const Hero& hero) const
{
    const auto data = std::make_shared<T>();
    data->Hero = viewProvider.GetComponentView<HeroWorldView>(&hero);
    return data;
}

FxDataPointer HeroFxDataProvider::GetFxData(const ChampionDamageEventComponent& event, const Hero& hero) const
{
    if (!event.Target || !event.Target->IsDead())
        return nullptr; // Heroes only react to damage that kills a champion.
    if (event.Target->Team == hero.Team)
        return Make<HeroTauntFxData>(hero); // The hero shakes its head.
    return Make<HeroCheerFxData>(hero);
}

// An artifact can also make the hero attack.
FxDataPointer HeroFxDataProvider::GetFxData(const TileAttackEventComponent& event, const Hero& hero) const
{
    const auto* artifact = TryAs<ArtifactComponent>(event.Instigator);
    const bool isForHero = artifact && artifact->Team == hero.Team &&
                           IsKind(artifact->ArtifactSpecification->ArtifactType, ArtifactKind::Hero);
    if (event.Instigator != &hero && !isForHero)
        return nullptr;

    const auto data = Make<HeroTileAttackFxData>(hero);
    data->Position = ToScene(Need(event.Position).WorldPosition);
    return data;
}

FxDataPointer HeroFxDataProvider::GetFxData(const HeroAbilityActivatedEventComponent& event, const Hero& hero) const
{
    if (event.Instigator != &hero)
        return nullptr;

    const BoardWorldView& board = Need(viewSystemData.BoardView);
    const auto data = Make<HeroAbilityFxData>(hero);
    data->IsPlayer = hero.Team == viewSystemData.PlayerTeam();
    data->BoardCenterPosition = board.CenterPosition();
    data->BoardAllyPosition = board.BottomCenterPosition();
    data->BoardEnemyPosition = board.UpperCenterPosition();
    if (hero.Team == viewSystemData.TeamB) // Team B is at the top of the board, even if it is the player's team.
        std::swap(data->BoardAllyPosition, data->BoardEnemyPosition);
    return data;
}

FxDataPointer HeroFxDataProvider::GetFxData(const HeroAbilityEndedEventComponent& event, const Hero& hero) const
{
    if (event.Instigator != &hero)
        return nullptr;

    const auto data = Make<HeroAbilityEndedFxData>(hero);
    data->IsPlayer = hero.Team == viewSystemData.PlayerTeam();
    return data;
}

FxDataPointer HeroFxDataProvider::GetFxData(const HeroLookAtEventComponent& event, const Hero& hero) const
{
    if (event.HeroInstigator != &hero)
        return nullptr;

    const auto data = Make<HeroLookAtFxData>(hero);
    data->Target = viewProvider.GetComponentView<ChampionWorldViewBase>(event.Target);
    return data;
}

}
