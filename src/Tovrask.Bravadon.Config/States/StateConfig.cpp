#include "Tovrask.Bravadon.Config/States/StateConfig.h"

#include "Tovrask.Bravadon.Config/BattlePass/BattlePassStateConfigs.h"
#include "Tovrask.Bravadon.Config/Battles/BattleStateConfigs.h"
#include "Tovrask.Bravadon.Config/Challenges/FriendlyChallengeCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/CharacterStateConfigs.h"
#include "Tovrask.Bravadon.Config/Dungeons/DungeonStateConfigs.h"
#include "Tovrask.Bravadon.Config/Events/EventsStateConfigs.h"
#include "Tovrask.Bravadon.Config/Friends/FriendsStateConfigs.h"
#include "Tovrask.Bravadon.Config/Guilds/GuildScreenStateConfigs.h"
#include "Tovrask.Bravadon.Config/Guilds/GuildStateConfigs.h"
#include "Tovrask.Bravadon.Config/Home/HomeStateConfig.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesStateConfigs.h"
#include "Tovrask.Bravadon.Config/Navigation/MessageBoxContentCatalog.h"
#include "Tovrask.Bravadon.Config/News/NewsStateConfigs.h"
#include "Tovrask.Bravadon.Config/Onboarding/TutorialHeroSelectionStateConfig.h"
#include "Tovrask.Bravadon.Config/Profile/ProfileStateConfigs.h"
#include "Tovrask.Bravadon.Config/Quests/QuestStateConfig.h"
#include "Tovrask.Bravadon.Config/RewardTrack/RewardTrackStateConfig.h"
#include "Tovrask.Bravadon.Config/Settings/GameConfig.h"
#include "Tovrask.Bravadon.Config/Settings/SettingsStateConfig.h"
#include "Tovrask.Bravadon.Config/Shop/ShopOfferConfigs.h"
#include "Tovrask.Bravadon.Config/Shop/ShopPopupStateConfigs.h"
#include "Tovrask.Bravadon.Config/SpecialOffers/SpecialOfferStateConfigs.h"
#include "Tovrask.Bravadon.Config/Startup/StartupScreensStateConfigs.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentStateConfigs.h"
#include "Tovrask.Bravadon.Config/Vault/VaultStateConfigs.h"

namespace Tovrask::Bravadon::Config
{

using StateConfigs = Classes<AddFriendStateConfig, AddGuildMemberStateConfig, ArmoryStateConfig, ArmyDraftStateConfig,
    AvatarSelectionViewData, BattleOverStateConfig, BattlePassCatchUpBoosterPopupStateConfig,
    BattlePassCatchUpPopupStateConfig, BattlePassPurchasePopupStateConfig, BattlePassStateConfig,
    BattleRewardStateConfig, BattleStateConfig, CreateEditGuildStateConfig, DeveloperMenuStateConfig,
    DungeonBattlePopupStateConfig, DungeonStateConfig, EventsPopupStateConfig, EventsPopupViewConfig, EventsStateConfig,
    EventViewConfig, FlagSelectionStateConfig, FriendListStateConfig, FriendlyChallengeSelectionStateConfig,
    FriendlyChallengeSettingsStateConfig, GameGuideIntroStateConfig, GuildAdvancedSearchStateConfig,
    GuildArenaHubStateConfig, GuildArtifactGridStateConfig, GuildDefenseInspectStateConfig,
    GuildDefenseSetupStateConfig, GuildFortressStateConfig, GuildHubStateConfig, GuildInfoStateConfig,
    GuildLegalComplianceStateConfig, GuildLobbyStateConfig, GuildSeasonLeaderboardsStateConfig,
    GuildSeasonWeekStartStateConfig, GuildWeeklySplitStateConfig, GuildsChatStateConfig, GuildsSearchStateConfig,
    ChampionDetailsStateConfig, HeroDetailsRarityConfig, HeroDetailsStateConfig, HomeStateConfig,
    LeagueCollectionStateConfig, LeaguesMapStateConfig, LockedGuildStateConfig, MatchmakingStateConfig,
    NewCardPresentationStateConfig, NewsStateConfig, NoGuildHubStateConfig, OptionsMenuStateConfig,
    PlayerProfileRanksStateConfig, PlayerProfileStatsStateConfig, PreRegistrationStateConfig, QuestStateConfig,
    RestoreStateConfig, RewardTrackStateConfig, ServerMaintenanceStateConfig, SetPlayerNameStateConfig,
    SettingsStateConfig, ShopChestStateConfig, ShopCurrencyPopupStateConfig, ShopGoldGemStateConfig,
    ShopMysteryItemPopupStateConfig, ShopOfferStateConfig, ShopPacksStateConfig, SpecialOfferPopupStateConfig,
    TierStateConfig, TokenShopStateConfig, TournamentLeaderboardStateBaseConfig, TournamentLeaderboardStateConfig,
    TournamentRewardStateConfig, TournamentStateConfig, TutorialHeroSelectionStateConfig,
    VaultPremiumPurchaseStateConfig, VaultStandardPurchaseStateConfig, VaultStateConfig,
    ZombieApocalypseResultsStateConfig>;
RECORD_FAMILY(StateConfig, Record, StateConfigs)

}
