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

bool HubModel::DisplayUpgradableHeroGlow() const
{
    if (hideUpgradableShine || !ShowHeroLevel)
        return false;

    bool glows = DisplaySelectedUpgradableHeroParticles();
    // The loop does not stop at the first hero that glows, because it also sets missing dates.
    for (const Config::HeroCatalogEntry* hero : heroes.entries)
    {
        if (!IsHeroObtained(*currentPlayer, hero->id) || !heroUpgrader.HasEnoughDuplicatesToUpgrade(*hero))
            continue;

        Data::CharacterData& data = GetHeroData(*currentPlayer, hero->id);
        if (!data.BecameUpgradableOn)
            data.BecameUpgradableOn = DateTime::UtcNow(); // DisplayUpgradeGlow needs this date.
        glows |= DisplayUpgradeGlow(/*isUpgradable=*/true, data);
    }
    return glows;
}

}
