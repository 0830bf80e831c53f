#pragma once

#include "Host/Scene/Geometry.h"
#include "Tovrask.Bravadon.Views/Characters/ChampionWorldViewBase.h"
#include "Tovrask.Bravadon.Views/Effects/FxData.h"
#include "Tovrask.FixedPoint/Fix.h"

namespace Tovrask::Audio
{
struct AudioEventData;
}

namespace Tovrask::Bravadon::Views
{

class ChampionBattleUiView;

// Events that happen to champions. The pointer to a champion is null if the champion has no view.

// Each event has one of these three base classes. The base class decides where the event's effect appears: on the
// champion itself, on the acting champion, or on the target.
struct ChampionBattleEventFxData : FxData
{
    ChampionWorldViewBase* Champion = nullptr;

    ICharacterWorldView* EffectReceiver() const override { return Champion; }
};

struct InstigatorFxData : FxData
{
    ChampionWorldViewBase* Instigator = nullptr;

    ICharacterWorldView* EffectReceiver() const override { return Instigator; }
};

struct TargetFxData : FxData
{
    ChampionWorldViewBase* Target = nullptr;

    ICharacterWorldView* EffectReceiver() const override { return Target; }
};

struct ChampionCheerFxData : ChampionBattleEventFxData
{
};
struct ChampionVictoryFxData : ChampionBattleEventFxData
{
};
struct ChampionJumpFxData : ChampionBattleEventFxData
{
};
struct ChampionResurrectFxData : ChampionBattleEventFxData
{
};
struct ChampionExplodedFxData : ChampionBattleEventFxData
{
};
struct ChampionSpawnFxData : ChampionBattleEventFxData
{
};
struct ChampionTeleportFxData : ChampionBattleEventFxData
{
};
struct KnockupStatusFxData : ChampionBattleEventFxData
{
};
struct UndyingStatusFxData : ChampionBattleEventFxData
{
};
struct KnockbackFxData : ChampionBattleEventFxData
{
};
struct ChampionGrowActivatedFxData : ChampionBattleEventFxData
{
};
struct ChampionGrowDeactivatedFxData : ChampionBattleEventFxData
{
};
struct ChargeEndFxData : ChampionBattleEventFxData
{
};
struct EnrageFxData : ChampionBattleEventFxData
{
};
struct ChampionBounceFxData : ChampionBattleEventFxData
{
    Host::Vector3 Direction;
};

struct ChampionAttackFxData : InstigatorFxData
{
};
struct ChampionInstantAttackFxData : InstigatorFxData
{
};
struct ChampionDeathFxData : InstigatorFxData
{
};
struct DemonSynergyFxData : InstigatorFxData
{
};
struct ChampionAbilityFxData : InstigatorFxData
{
    ChampionBattleUiView* InstigatorUiView = nullptr;
    ChampionWorldViewBase* InstigatorEnemy = nullptr; // null if the champion fights nobody
    bool IsAimedAtEnemy = false;                      // false if the ability does not target InstigatorEnemy
    bool TargetEnemyAtDiagonal = false;               // true if the enemy is in another column and another row
    int BoardWidth = 0;
    int BoardHeight = 0;
};
struct ChampionDeactivatedAbilityFxData : InstigatorFxData
{
    ChampionBattleUiView* InstigatorUiView = nullptr;
};
struct ChampionHookFxData : InstigatorFxData
{
    ChampionWorldViewBase* InstigatorEnemy = nullptr;
    float LaunchDuration = 0; // seconds
};
struct ChainAttackFxData : InstigatorFxData
{
    ChampionWorldViewBase* EnemyTarget = nullptr;
    ChampionWorldViewBase* ChainAttackReceiver = nullptr;
};
struct ChampionMindControlFxData : InstigatorFxData
{
    ChampionWorldViewBase* TargetEnemy = nullptr;
};
struct HealTargetTagFxData : InstigatorFxData
{
    ChampionWorldViewBase* Target = nullptr;
};

struct ChampionDamageFxData : TargetFxData
{
    FixedPoint::Fix Amount;
    const Audio::AudioEventData* DamageAudioData = nullptr; // the sound of the attacker's hits; null for no sound
};
struct ChampionHealedFxData : TargetFxData
{
    float Amount = 0;
};
struct ChampionTransfigureFxData : TargetFxData
{
};

}
