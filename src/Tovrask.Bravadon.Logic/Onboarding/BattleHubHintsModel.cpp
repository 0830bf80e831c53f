#include "Tovrask.Bravadon.Logic/Onboarding/BattleHubHintsModel.h"

#include "Tovrask.Bravadon.Config/Battles/BattleConfigs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmySizeLimitModel.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Logic
{

BattleHubHintsModel::BattleHubHintsModel(Ref<Data::PlayerUserData> currentPlayer, const ApplicationContext& application,
    const Config::BattleHintsConfig& config, const IArmySizeLimitModel& armySizeLimit)
    : player(std::move(currentPlayer)),
      catalogs(application.Catalogs),
      config(config),
      armySizeLimit(armySizeLimit),
      championUpgrader(player, application),
      heroUpgrader(player, application)
{
}

// Returns nothing if there is no hint. A returned hint counts as shown.
std::optional<std::string> BattleHubHintsModel::GetHint()
{
    const char* const key = GetHintKey();
    if (!key)
        return {};

    ++player->BattleHubHintsShown;
    return Localizer::Instance().GetText(key);
}

void BattleHubHintsModel::DecreaseNumberOfHintsShown()
{
    player->BattleHubHintsShown = std::max(0, player->BattleHubHintsShown - 1);
}

const char* BattleHubHintsModel::GetHintKey() const
{
    // Hints end only above the limits. If maxHintsPerBattle is 2, the player sees 3 hints.
    if (!player->Onboarding->IsInitialTutorialDone() ||
        player->NumberOfTournamentsPlayed() > config.numberOfTournamentsShown ||
        player->BattleHubHintsShown > config.maxHintsPerBattle)
        return nullptr;

    if (std::cmp_less(player->Army->Champions.size(), armySizeLimit.GetArmySizeLimit()))
        return "hint.add_more_champions";
    if (CanUpgradeCurrentHero())
        return "hint.level_up_legend";

    return CanAnyChampionBeUpgraded() ? "hint.level_up_champions" : nullptr;
}

bool BattleHubHintsModel::CanUpgradeCurrentHero() const
{
    const auto* hero = player->Army->Hero ? catalogs.HeroesCatalog->GetEntry(player->Army->Hero->Id) : nullptr;
    return hero && heroUpgrader.CanUpgradeCharacter(*hero);
}

bool BattleHubHintsModel::CanAnyChampionBeUpgraded() const
{
    return std::ranges::any_of(player->Army->Champions,
        [this](const Ref<Data::PlacedChampionData>& placed)
        {
            const auto* champion = catalogs.ChampionsCatalog->GetEntry(placed->Id);
            return champion && championUpgrader.CanUpgradeCharacter(*champion);
        });
}

}
