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

// The hero of an army, for the home screen, for boards and for the dungeon's map.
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

    bool DisplaySelectedUpgradableHeroParticles() const; // true if there are enough cards for the hero's next level
    // Returns true if there are enough cards to upgrade the army's hero. Other heroes count, too, until the player has
    // looked at them. Always returns false if the parameters hide the shine or the hero's level. Also saves since when
    // each hero has had enough cards.
    bool DisplayUpgradableHeroGlow() const;

private:
    std::vector<Data::CharacterData*> GetUpgradableHeroes() const; // heroes with enough cards for their next level

    const Ref<Data::PlayerUserData> currentPlayer;
    const Config::HeroesCatalog& heroes;
    const HeroUpgrader heroUpgrader;
    const bool hideUpgradableShine;
};

}
