#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{
struct ArmyData;
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{
struct HubModelParams
{
    bool ShowPlayerHealth = false;
    bool ShowHeroLevel = true;
    bool UnknownOpponentHeroLevel = false;
};

// The player's hero beside the champions, on every screen that shows an army.
class HubModel
{
public:
    HubModel(Ref<Data::PlayerUserData> currentPlayer, Ref<Data::ArmyData> army, HubModelParams parameters);

    const Ref<Data::ArmyData> PlayerArmyData;
    const bool ShowHeroLevel;
    bool ShowPlayerHealth;
    bool UnknownOpponentHeroLevel;

    const std::string& PlayerUserName() const;
    bool IsInitialTutorialDone() const;

private:
    const Ref<Data::PlayerUserData> currentPlayer;
};
}
