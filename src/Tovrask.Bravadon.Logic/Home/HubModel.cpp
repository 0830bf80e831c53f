#include "Tovrask.Bravadon.Logic/Home/HubModel.h"

#include "Host/Text/RichText.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"

namespace Tovrask::Bravadon::Logic
{

HubModel::HubModel(ApplicationContext& application, Ref<Data::PlayerUserData> player, Ref<Data::ArmyData> army,
    HubModelParams parameters)
    : PlayerArmyData(std::move(army)),
      RewardAnimationModel(player, application.Catalogs),
      ShowHeroLevel(parameters.ShowHeroLevel),
      ShowPlayerHealth(parameters.ShowPlayerHealth),
      currentPlayer(std::move(player)),
      heroes(*application.Catalogs.HeroesCatalog),
      heroUpgrader(currentPlayer, application),
      hideUpgradableShine(parameters.HideUpgradableShine)
{
}

std::string HubModel::PlayerUserName() const { return Host::EscapeRichText(currentPlayer->User->Name); }

bool HubModel::IsInitialTutorialDone() const { return currentPlayer->Onboarding->IsInitialTutorialDone(); }

bool HubModel::DisplaySelectedUpgradableHeroParticles() const
{
    return heroUpgrader.HasEnoughDuplicatesToUpgrade(Need(heroes.GetEntry(Need(PlayerArmyData->Hero).Id)));
}

// Returns true if there are enough cards to upgrade the army's hero. Other heroes count, too, until the player has
// looked at them.
bool HubModel::DisplayUpgradableHeroGlow() const
{
    if (hideUpgradableShine || !ShowHeroLevel)
        return false;

    const bool isArmyHeroUpgradable = DisplaySelectedUpgradableHeroParticles();
    const std::vector<Data::CharacterData*> upgradableHeroes = GetUpgradableHeroes();
    for (Data::CharacterData* hero : upgradableHeroes)
    {
        if (!hero->BecameUpgradableOn)
            hero->BecameUpgradableOn = DateTime::UtcNow(); // DisplayUpgradeGlow needs this date.
    }
    const auto glows = [](const Data::CharacterData* hero) { return DisplayUpgradeGlow(/*isUpgradable=*/true, *hero); };
    return isArmyHeroUpgradable || std::ranges::any_of(upgradableHeroes, glows);
}

std::vector<Data::CharacterData*> HubModel::GetUpgradableHeroes() const
{
    std::vector<Data::CharacterData*> upgradable;
    for (const Config::HeroCatalogEntry* hero : heroes.entries)
    {
        if (IsHeroObtained(*currentPlayer, hero->id) && heroUpgrader.HasEnoughDuplicatesToUpgrade(*hero))
            upgradable.push_back(&GetHeroData(*currentPlayer, hero->id));
    }
    return upgradable;
}

}
