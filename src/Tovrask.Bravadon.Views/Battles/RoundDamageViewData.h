#pragma once

#include "Host/Scene/Geometry.h"

#include <vector>

namespace Host
{
class Camera;
}

namespace Tovrask::Bravadon::Views
{

class BattleNumberUiView;
class ChampionWorldViewBase;
class HeroWorldView;

struct HeroRoundDamageViewData
{
    HeroWorldView* View = nullptr;
    int DamageAmount = 0;
    bool WasDefeated = false;
    bool Died = false; // The hero has no health left after this round.
    bool IsPlayer = false;
};

struct ChampionRoundDamageViewData
{
    ChampionWorldViewBase* View = nullptr;
    int DamageAmount = 0; // the damage that this survivor adds
};

struct RoundNumberDamageViewData
{
    Views::BattleNumberUiView* BattleNumberUiView = nullptr; // in the header
    int RoundNumber = 0;
};

// The damage that the loser's hero takes after a round, and who deals it. A draw has no such data.
struct RoundDamageViewData
{
    HeroRoundDamageViewData WinnerHero;
    HeroRoundDamageViewData DefeatedHero;
    std::vector<ChampionRoundDamageViewData> WinnerChampions;
    RoundNumberDamageViewData RoundNumberDamage;
    int BoostDamageAmount = 0;
    int BoostDefenseAmount = 0;
    Host::Camera* WorldCamera = nullptr;
    Host::Vector3 DamageOrbPosition; // where the damage gathers
    bool PlayAsTeamB = false;
    bool SkipHeroDamage = false;
};

}
