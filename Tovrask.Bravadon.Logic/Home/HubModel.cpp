#include "Tovrask.Bravadon.Logic/Home/HubModel.h"

#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/UserData.h"

namespace Tovrask::Bravadon::Logic
{
HubModel::HubModel(Ref<Data::PlayerUserData> currentPlayer, Ref<Data::ArmyData> army, HubModelParams parameters)
    : PlayerArmyData(std::move(army)),
      ShowHeroLevel(parameters.ShowHeroLevel),
      ShowPlayerHealth(parameters.ShowPlayerHealth),
      UnknownOpponentHeroLevel(parameters.UnknownOpponentHeroLevel),
      currentPlayer(std::move(currentPlayer))
{
}

const std::string& HubModel::PlayerUserName() const { return currentPlayer->User->Name; }

bool HubModel::IsInitialTutorialDone() const { return currentPlayer->Onboarding->IsInitialTutorialDone(); }
}
