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

// The player's hero beside the champions, on every screen that shows an army.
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
    bool DisplayUpgradableHeroGlow() const; // So has some hero, and the player has not looked. Remembers since when.

private:
    const Ref<Data::PlayerUserData> currentPlayer;
    const Config::HeroesCatalog& heroes;
    const HeroUpgrader heroUpgrader;
    const bool hideUpgradableShine;
};

}
