#pragma once

#include "Host/Scene/Geometry.h"
#include "Tovrask.Bravadon.Views/Characters/HeroWorldView.h"
#include "Tovrask.Bravadon.Views/Effects/FxData.h"

namespace Tovrask::Bravadon::Views
{

class ChampionWorldViewBase;

// Actions of heroes, and their reactions to the battle.
struct HeroEventFxData : FxData
{
    HeroWorldView* Hero = nullptr;

    ICharacterWorldView* EffectReceiver() const override { return Hero; }
};

struct HeroAttackFxData : HeroEventFxData
{
};
struct HeroCheerFxData : HeroEventFxData
{
};
struct HeroTauntFxData : HeroEventFxData
{
};
struct HeroDeathFxData : HeroEventFxData
{
};
struct HeroTakenDamageFxData : HeroEventFxData
{
};
struct HeroVictoryFxData : HeroEventFxData
{
};
struct HeroTileAttackFxData : HeroEventFxData
{
    Host::Vector3 Position; // the position of the tile
};
struct HeroAbilityFxData : HeroEventFxData
{
    bool IsPlayer = false;
    Host::Vector3 BoardCenterPosition;
    Host::Vector3 BoardAllyPosition; // at the hero's own edge of the board
    Host::Vector3 BoardEnemyPosition;
};
struct HeroAbilityEndedFxData : HeroEventFxData
{
    bool IsPlayer = false;
};
struct HeroLookAtFxData : HeroEventFxData
{
    ChampionWorldViewBase* Target = nullptr;
};

}
