#include "Tovrask.Bravadon.Config/Onboarding/TutorialConfig.h"

#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"

namespace Tovrask::Bravadon::Config
{

RECORD(TutorialConfig, Record,
    FIELD(playerHero),
    FIELD(playerHeroChampions),
    FIELD(unlockChampions))

STRUCT(SkipTutorialPreset, FIELD(selectedHero), FIELD(userStateAfterInitialTutorial))

RECORD(SkipTutorialConfig, Record,
    FIELD(userStatePresetsBasedOnHeroSelection))

const AssetReference& SkipTutorialConfig::GetUserStateAssetReferenceBasedOnHeroSelection(
    std::string_view selectedHeroId) const
{
    for (const SkipTutorialPreset& preset : userStatePresetsBasedOnHeroSelection)
        if (Need(preset.selectedHero).id == selectedHeroId)
            return preset.userStateAfterInitialTutorial;
    throw ArgumentException(
        "Don't have skip tutorial preset for selected hero " + std::string(selectedHeroId), "selectedHeroId");
}

}
