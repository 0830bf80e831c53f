#include "Tovrask.Bravadon.Logic/Navigation/NavigationModel.h"

#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Vault/VaultConfig.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/Guilds/GuildsData.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Quests/GameTaskData.h"
#include "Tovrask.Bravadon.Data/Quests/QuestData.h"
#include "Tovrask.Bravadon.Data/Social/SocialData.h"
#include "Tovrask.Bravadon.Data/SpecialOffers/SpecialOffersStateData.h"
#include "Tovrask.Bravadon.Data/Vault/VaultData.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/InitializationConfigRules.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassRules.h"
#include "Tovrask.Bravadon.Logic/Chests/DailyChestHelper.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildHubModels.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildsHandler.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeagueIntermediateMilestonesList.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/Quests/QuestRules.h"
#include "Tovrask.Bravadon.Logic/Rewards/BackendRewardProvider.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"
#include "Tovrask.Bravadon.Logic/TokenShop/TokenCycle.h"
#include "Tovrask.Bravadon.Logic/Vault/VaultRules.h"

namespace Tovrask::Bravadon::Logic
{

using BackendConfigs::CdnItemConfigs;

bool NavigationModel::IsQuestNotificationActive() const
{
    if (!application.OnboardingContext.WasQuestsIntroduced())
        return false;

    const Data::PlayerUserData& player = Player();
    const int battlePoints =
        GetCurrencyBalance(player, application.Catalogs.CurrenciesCatalog->battlePointsCurrency->id);
    const auto isClaimable = [](const auto& quest) { return quest->IsDone() && !quest->WasCollected; };
    const bool areQuestsNew = !player.Quests || !player.Quests->DidEnterScreenAfterReset;
    return HasUnclaimedRewards(player.BattlePass.Get(), battlePoints) ||
           std::ranges::any_of(GetAllActiveQuests(player), isClaimable) || areQuestsNew;
}

bool NavigationModel::IsShopNotificationActive() const
{
    const Data::SpecialOffersStateData& offers = *Player().SpecialOffers;
    return (offers.ShowNewShopOfferNotification && application.OnboardingContext.WasLeagueOffersIntroduced()) ||
           offers.ShowStarterPackOfferNotification || IsDailyChestClaimable();
}

bool NavigationModel::IsGuildNotificationActive() const
{
    if (Player().Social->Guilds->ShowGuildLegalCompliance)
        return true;
    if (!application.Social)
        return false;

    const GuildHubStateModel hub(user, application, *application.Social);
    return hub.GuildLeaderHasPendingInvites() || ShowIncomingInvitationNotification() || hub.HasNewGuildChatMessages();
}

// A card unlock causes no notification, because the player need not claim it.
bool NavigationModel::IsLeagueNotificationActive() const
{
    const Data::PlayerUserData& player = Player();
    const int prestige = GetPrestigePoints(player, application.Catalogs);
    const LeagueIntermediateMilestonesList milestones(application.Configurations);
    return std::ranges::any_of(
        milestones.GetAllIntermediateRewards(BackendRewardProvider(player, application.Catalogs)),
        [&](const Data::LeagueIntermediateRewardData& reward)
        {
            return reward.ProgressionAmount <= prestige &&
                   reward.RewardType != Data::LeaguesMapMilestoneType::CardUnlock &&
                   !player.League->ObtainedHashRewards.Contains(reward.ComputedHash);
        });
}

// Returns true if a tooltip must report a finished quest. The mark on the button depends on IsQuestNotificationActive.
bool NavigationModel::ShouldShowQuestNotification() const
{
    return Player().Onboarding->IsInitialTutorialDone() && application.OnboardingContext.WasQuestsIntroduced() &&
           std::ranges::any_of(
               GetAllActiveQuests(Player()), [](const auto& quest) { return quest->NotificationPending; });
}

void NavigationModel::SetQuestNotificationTooltipShown()
{
    for (const auto& quest : GetAllActiveQuests(Player()))
        quest->NotificationPending = false;
}

bool NavigationModel::ShouldShowShopNotificationTooltip() const
{
    return IsDailyChestClaimable() && !DailyChest().WasDailyChestNotificationShown() &&
           application.OnboardingContext.WasShopIntroduced();
}

void NavigationModel::SetShopNotificationTooltipShown() { DailyChest().SetNotificationShown(); }

bool NavigationModel::IsDailyChestClaimable() const { return DailyChest().IsDailyChestClaimable(); }

bool NavigationModel::IsVaultEnabled() const
{
    return Logic::IsVaultEnabled(*application.Configurations.Get(&CdnItemConfigs::VaultConfig), application.StoreInfo,
        *application.Catalogs.IapsCatalog);
}

bool NavigationModel::IsVaultOpen() const
{
    return application.OnboardingContext.WasVaultIntroduced() && IsVaultEnabled();
}

bool NavigationModel::IsTokenShopOpen() const { return IsValid(GetTokenCycle(application).Get()); }

std::string NavigationModel::GetNextQuestScreen(std::string_view currentStateId) const
{
    return currentStateId == "QuestState" || !application.OnboardingContext.WasQuestsIntroduced()
               ? "RewardTrackState"
               : "QuestState";
}

std::string NavigationModel::TakeNextShopScreen(std::string_view currentStateId)
{
    Data::VaultData& vault = *Player().Vault;
    const bool isVaultFull = IsVaultOpen() && GetVaultProgress(*vault.StoredVaultInterest, Player(), application) >= 1;
    if (isVaultFull && !vault.HasRedirectedUserToVault)
    {
        // A full vault comes first, but only once. Otherwise, the button could not open the other screens.
        vault.HasRedirectedUserToVault = true;
        return "VaultState";
    }

    // Repeated taps go through the screens in turn.
    if (currentStateId == "ShopOffersState")
        return "ShopChestState";
    if (currentStateId == "ShopChestState" && application.OnboardingContext.WasRotationalOffersIntroduced())
        return "ShopPacksState";
    if (currentStateId == "ShopPacksState" && IsVaultOpen())
        return "VaultState";
    return "ShopOffersState";
}

Data::PlayerUserData& NavigationModel::Player() const { return *user.CurrentPlayer(); }

DailyChestHelper NavigationModel::DailyChest() const
{
    return {Need(application.Catalogs.CurrenciesCatalog->dailyChestCurrency), Player(), application.Banker};
}

// Returns true if a guild has invited the player, and the player has not seen the invitation yet.
bool NavigationModel::ShowIncomingInvitationNotification() const
{
    const GuildsHandler::Membership& membership = application.Social->Guilds.GetCachedMembershipInfo();
    const List<std::string>& seen = Player().Social->Guilds->SeenIncomingInvites;
    return membership && std::ranges::any_of(membership->IncomingGuildInvites,
                             [&](const auto& invite) { return !seen.Contains(invite->Guild->GuildId); });
}

}
