#include "Tovrask.Bravadon.Config/Friends/FriendsStateConfigs.h"

#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"

namespace Tovrask::Bravadon::Config
{

RECORD(AddFriendStateConfig, StateConfig,
    FIELD(tooltipLocalizationKey),
    FIELD(previousOpponentLocalizationKey),
    FIELD(searchCharacterLimit),
    FIELD(infoTooltipUiView),
    FIELD(friendReferralRewardCurrencyCatalogEntry))

RECORD(FriendListStateConfig, StateConfig,
    FIELD(countdownLocalizationKey),
    FIELD(discordLinkUrlText))

}
