#include "Tovrask.Bravadon.Config/States/StartupStateConfig.h"

#include "Tovrask.Bravadon.BackendConfigs/Battles/BattleRewardRow.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/TokenShop/TokenShopBackendConfig.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Battles/BattleConfigs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Leagues/UnlockablesCatalog.h"
#include "Tovrask.Bravadon.Config/Navigation/MessageBoxContentCatalog.h"
#include "Tovrask.Bravadon.Config/Onboarding/PrologueConfig.h"
#include "Tovrask.Bravadon.Config/Onboarding/TutorialConfig.h"
#include "Tovrask.Bravadon.Config/Settings/GameConfig.h"
#include "Tovrask.Bravadon.Config/Shop/IapsCatalog.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentBalancingConfiguration.h"
#include "Tovrask.Bravadon.Simulation/Data/BattleParams.h"
#include "Tovrask.Bravadon.Simulation/Data/HeroSpecification.h"
#include "Tovrask.Localization/TranslationsConfig.h"

namespace Tovrask::Bravadon::Config
{

RECORD(StartupStateConfig, Record,
    FIELD(basicTooltipPrefab),
    FIELD(navigationBarReference),
    FIELD(navigationCanvas),
    FIELD(currencyStatusCanvas),
    FIELD(translationsConfig),
    FIELD(defaultBattlePassIapEntry),
    FIELD(tutorialHand),
    FIELD(spotlight),
    FIELD(tutorialOverlay),
    FIELD(popupNotificationsOverlay),
    FIELD(shitListExplorer),
    FIELD(catalogIndex),
    FIELD(versions),
    FIELD(gameConfig),
    REQUIRED(battleSpecificationConfig),
    FIELD(navigationConfig),
    FIELD(tournamentBalancingConfig),
    FIELD(defaultConfigs),
    FIELD(incursionBattleRewardList),
    FIELD(tutorialChoiceOneConfig),
    FIELD(tutorialChoiceTwoConfig),
    FIELD(skipTutorialConfig),
    FIELD(specialArtifactsConfig),
    FIELD(heroLevelSpecification),
    FIELD(audioMixer),
    FIELD(battleConfig),
    FIELD(defaultPrologueConfig),
    FIELD(tokenShopJson),
    FIELD(rankedUnlockableEntry),
    FIELD(firstRotationalUnlockableEntry))

Ref<BackendConfigs::CdnItemConfigs> StartupStateConfig::GetDefaultConfigs() const
{
    Ref<BackendConfigs::CdnItemConfigs> all = New<BackendConfigs::CdnItemConfigs>();
    for (const BackendConfigs::CdnItemConfigs* part : defaultConfigs)
    {
        // Each part contains only some of the tables. The other tables are taken from the earlier parts.
        const Ref<BackendConfigs::CdnItemConfigs> merged = New<BackendConfigs::CdnItemConfigs>();
        CopyMembers(*part, *merged, all.Get());
        all = merged;
    }
    return all;
}

}
