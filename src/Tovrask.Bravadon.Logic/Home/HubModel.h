#pragma once

#include "Tovrask.Bravadon.Logic/Characters/CharacterUpgrader.h"
#include "Tovrask.Bravadon.Logic/Rewards/HubRewardAnimationModel.h"

namespace Tovrask::Bravadon::Config
{
struct HeroesCatalog;
}

namespace Tovrask::Bravadon::Data
{
struct ArmyData;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;

struct HubModelParams
{
    bool ShowPlayerHealth = false;
    bool HideUpgradableShine = false;
    bool ShowHeroLevel = true;
};

// The hero of an army, as home, boards and the dungeon's map show it.
class HubModel
{
public:
    HubModel(ApplicationContext& application, Ref<Data::PlayerUserData> currentPlayer, Ref<Data::ArmyData> army,
        HubModelParams parameters);

    const Ref<Data::ArmyData> PlayerArmyData;
    const HubRewardAnimationModel RewardAnimationModel;
    const bool ShowHeroLevel;
    bool ShowPlayerHealth;

    std::string PlayerUserName() const;
    bool IsInitialTutorialDone() const;

    bool DisplaySelectedUpgradableHeroParticles() const; // The army's hero has the cards for its next level.
    bool DisplayUpgradableHeroGlow() const; // Or another has, and the player has not looked. Remembers since when.

private:
    const Ref<Data::PlayerUserData> currentPlayer;
    const Config::HeroesCatalog& heroes;
    const HeroUpgrader heroUpgrader;
    const bool hideUpgradableShine;
};

}
