#include "Tovrask.Bravadon.Config/Challenges/FriendlyChallengeCatalog.h"

#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"

namespace Tovrask::Bravadon::Config
{

RECORD(ArmyDraftConfig, Record,
    FIELD(rerollCost),
    FIELD(numberOfChampions),
    FIELD(numberOfHeroes),
    FIELD(heroesLevel),
    FIELD(championsLevel))

RECORD(FriendlyChallengeCatalogEntry, CatalogEntry,
    FIELD(analyticsId),
    FIELD(titleLocalizationKey),
    REQUIRED(armyDraftConfig),
    REQUIRED(tournamentCatalogEntry),
    FIELD(friendlyChallengeViewConfig),
    FIELD(friendlyChallengeViewPrefab))

RECORD(FriendlyChallengeCatalog, Record,
    FIELD(entries))

RECORD(FriendlyChallengeSelectionStateConfig, StateConfig,
    FIELD(infoTooltipReference),
    FIELD(battleWithUserLocalizationKey),
    FIELD(winRatioLocalizationKey))

RECORD(FriendlyChallengeSettingsStateConfig, StateConfig,
    FIELD(infoTooltipReference))

RECORD(FriendlyChallengeViewConfig, Record,
    FIELD(infoTooltipLocalizationText),
    FIELD(descriptionLocalizationText),
    FIELD(roundNumberLocalizationText),
    FIELD(championsNumberLocalizationText),
    FIELD(mainGameModeSprite),
    FIELD(mainGameModeSpriteMaterial),
    FIELD(vfxTransform),
    FIELD(challengeReceivedVfxTransform))

}
