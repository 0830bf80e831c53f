#include "Tovrask.Bravadon.Config/Profile/ProfileStateConfigs.h"

#include "Base/Unicode.h"
#include "Tovrask.Bravadon.Config/Leagues/UnlockablesCatalog.h"

namespace Tovrask::Bravadon::Config
{

RECORD(AvatarSelectionViewData, StateConfig, FIELD(tooltipPrefabAssetReference))

RECORD(PlayerProfileRanksStateConfig, StateConfig,
    FIELD(rankedUnlockableCatalogEntry),
    FIELD(seasonRewardsTooltipAssetReference))

RECORD(PlayerProfileStatsStateConfig, StateConfig,
    FIELD(tooltipReference),
    FIELD(mythicLeaderboardPositionKey),
    FIELD(trophySpriteCode),
    FIELD(addFriendLocalizationKey),
    FIELD(removeFriendLocalizationKey),
    FIELD(cancelFriendRequestLocalizationKey),
    FIELD(acceptFriendRequestLocalizationKey),
    FIELD(denyFriendRequestLocalizationKey),
    FIELD(formationCounterLocalizationKey),
    FIELD(guildsIdLocalizationKey),
    FIELD(socialButtonDisableTime),
    FIELD(viewConfig))

RECORD(SetPlayerNameStateConfig, StateConfig,
    FIELD(shitListExplorer),
    FIELD(whitelistCharacters),
    FIELD(characterLimit))

std::u32string SetPlayerNameStateConfig::FontCharacters() const
{
    std::u32string characters;
    for (const char32_t character : CharactersOf(whitelistCharacters))
        if (characters.find(character) == std::u32string::npos)
            characters += character;
    return characters;
}

}
