#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/RankedMode/RanksCatalog.h"
#include "Tovrask.Bravadon.Controllers/BattlePass/BattlePassRewardControllers.h"
#include "Tovrask.Bravadon.Controllers/BattlePass/BattlePassScreens.h"
#include "Tovrask.Bravadon.Controllers/Challenges/ChallengeScreens.h"
#include "Tovrask.Bravadon.Controllers/Connection/ConnectionScreens.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenu.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenuStateController.h"
#include "Tovrask.Bravadon.Controllers/Dungeons/DungeonScreens.h"
#include "Tovrask.Bravadon.Controllers/Events/EventsScreens.h"
#include "Tovrask.Bravadon.Controllers/Friends/FriendsScreens.h"
#include "Tovrask.Bravadon.Controllers/Maintenance/MaintenanceScreens.h"
#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxFactory.h"
#include "Tovrask.Bravadon.Controllers/News/NewsScreens.h"
#include "Tovrask.Bravadon.Controllers/Onboarding/OnboardingScreens.h"
#include "Tovrask.Bravadon.Controllers/PreRegistration/PreRegistrationStateController.h"
#include "Tovrask.Bravadon.Controllers/Profile/ProfileScreens.h"
#include "Tovrask.Bravadon.Controllers/Purchasing/PurchaseScreens.h"
#include "Tovrask.Bravadon.Controllers/RankedMode/RankedSeasonEndStateController.h"
#include "Tovrask.Bravadon.Controllers/RankedMode/RankedSeasonStartStateController.h"
#include "Tovrask.Bravadon.Controllers/RankedMode/RankedTutorialStateController.h"
#include "Tovrask.Bravadon.Controllers/Restore/RestoreScreens.h"
#include "Tovrask.Bravadon.Controllers/Settings/SettingsScreens.h"
#include "Tovrask.Bravadon.Controllers/Social/SocialScreens.h"
#include "Tovrask.Bravadon.Controllers/Toasts/PopupNotificationsController.h"
#include "Tovrask.Bravadon.Controllers/TokenShop/TokenPopupControllers.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/ForfeitController.h"
#include "Tovrask.Bravadon.Data/Dungeons/DungeonEventData.h"
#include "Tovrask.Bravadon.Data/Notices/NoticeData.h"
#include "Tovrask.Bravadon.Data/RankedMode/RankedModeData.h"
#include "Tovrask.Bravadon.Data/TokenShop/TokenShopData.h"
#include "Tovrask.Bravadon.Localization/TmpExtensions.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassRules.h"
#include "Tovrask.Bravadon.Logic/Challenges/SocialChallengeHandler.h"
#include "Tovrask.Bravadon.Logic/Chests/ChestOpener.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/DeveloperMenus/MenuContent.h"
#include "Tovrask.Bravadon.Logic/Friends/FriendsStateModels.h"
#include "Tovrask.Bravadon.Logic/Loaders/AsyncLoaders.h"
#include "Tovrask.Bravadon.Logic/News/NewsContentProvider.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankChanges.h"
#include "Tovrask.Bravadon.Logic/Restore/UserStateHandler.h"
#include "Tovrask.Bravadon.Logic/Social/Mocks/LocalMockApiHandler.h"
#include "Tovrask.Bravadon.Logic/Social/Mocks/LocalMockMessageHandler.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"

namespace Tovrask::Bravadon::Controllers
{

namespace MenuContent = Logic::MenuContent;

namespace
{

using Logic::BackendInitializationStatus;

Ref<Data::DungeonEventData> NewDungeon(int tokens = 0)
{
    const auto dungeon = New<Data::DungeonEventData>();
    dungeon->EventCreativeId = MenuContent::Dungeon;
    dungeon->AmountOfTokenReward = tokens;
    dungeon->Map = New<Data::DungeonMapData>();
    return dungeon;
}

}

// Opens the game's popups with sample data. Some of them change the player.
class PopupsMenu : public StateDeveloperMenu<DeveloperMenuStateController>
{
public:
    using StateDeveloperMenu::StateDeveloperMenu;

    DebugRows Rows() override
    {
        using namespace MessageBoxFactory;
        return {
            Opens("AdjusterVisibility", CreateAdjusterVisibilityMessage),
            Toggle("AutoOpenAdjusterVisibility", Player().AppliedAdjustment,
                [this](bool isOn) { Player().AppliedAdjustment = isOn; }),
            Toggle("AutoOpenServerMaintenanceReward", Player().Maintenance->HasPendingReward,
                [this](bool isOn) { Player().Maintenance->HasPendingReward = isOn; }),
            Opens("TokenMeltdown",
                [this](auto& context) {
                    return std::make_shared<TokenMeltdownPopupStateController>(
                        context, NewMeltdown(/*tokens=*/100, /*coins=*/50));
                }),
            Opens("TokenOfTheWeek",
                [this](auto& context)
                {
                    RequireTokenCycle();
                    Player().TokenShopData->WasNewTokenPopupShown = true;
                    return std::make_shared<TokenOfTheWeekPopupStateController>(context);
                }),
            Opens("IapTokens",
                [this](auto& context)
                {
                    constexpr int Tokens = 80;
                    Application().Banker.GiveCurrency({Catalogs().CurrenciesCatalog->tokensEntry, Tokens});
                    return NewIapTokensReceivedPopupState(context, Tokens);
                }),
            Opens("SetPlayerName", NewSetPlayerNameState),
            Opens("QuitGame", CreateExitGameMessage),
            Opens("OpenPlayerIsBusyMessage",
                [](auto& context) { return CreatePlayerIsBusyMessage(context, "[USERNAME]"); }),
            Opens("ServerMaintenance", [](auto& context) { return NewServerMaintenanceState(context, {}); }),
            Opens("ServerMaintenanceReward",
                [](auto& context) { return NewServerMaintenanceState(context, {.ClaimReward = true}); }),
            Opens("ServerMaintenanceMessage", CreateServerMaintenanceMessage),
            Opens("RateThisApp", NewRateThisAppState),
            Opens("TokenExpired",
                [this](auto& context)
                {
                    RequireTokenCycle();
                    return std::make_shared<TokenExpiredPopupStateController>(
                        context, NewMeltdown(/*tokens=*/100, /*coins=*/100));
                }),
            Opens("TokenShopRefreshed",
                [this](auto& context)
                {
                    RequireTokenCycle();
                    return std::make_shared<TokenShopRefreshedPopupStateController>(context);
                }),
            NoInternet("ConnectionLost", BackendInitializationStatus::NoConnection),
            NoInternet("ConnectionError", BackendInitializationStatus::CriticalError),
            NoInternet("ConnectionTimeout", BackendInitializationStatus::Timeout),
            Opens("News", NewNewsState),
            Opens("StartupNews",
                [this](auto& context) {
                    return NewStartupNewsState(
                        context, {.ContentMetadata = RequireNews(News().GetAvailablePopupPromos())});
                }),
            Opens("ExpandedNews",
                [this](auto& context)
                {
                    const auto all = News().GetAllRegularNewsMetadata()->News;
                    return NewExpandedNewsState(
                        context, {.ContentMetadata = RequireNews(all.empty() ? nullptr : all.front())});
                }),
            Opens("GameUpdated", CreateUpdateAvailableMessage),
            Opens("Restore",
                [](auto& context)
                {
                    context.UserStateHandler.OfferRestoredPlayer(context.User.CurrentPlayer());
                    return NewRestoreState(context);
                }),
            Opens("PreRegistration",
                [](auto& context) { return std::make_shared<PreRegistrationStateController>(context); }),
            Opens("UnclaimedBattlePassRewards",
                [this](auto& context)
                {
                    BattlePassUnclaimedRewardsPopupStateArgs args;
                    if (!IsBattlePassActive())
                        args.ExpiredPresents.emplace();
                    return std::make_shared<BattlePassUnclaimedRewardsPopupStateController>(context, std::move(args));
                }),
            Opens("PurchaseBattlePass",
                [this](auto& context)
                {
                    Require(IsBattlePassActive(), "No battle pass is active.");
                    return NewBattlePassPurchasePopupState(context);
                }),
            Opens("UnlockNextTier",
                [this](auto& context)
                {
                    const BattlePassUnlockTierPopupStateArgs args{
                        .Price = {Catalogs().CurrenciesCatalog->premiumCurrency, 100}, .Tier = 10};
                    return std::make_shared<BattlePassUnlockTierPopupStateController>(context, args);
                }),
            Button("PresentIntroVideo", [this] { PresentState(NewIntroCinematicState(Context())); }),
            Opens("PushRankedSeasonStart",
                [this](auto& context)
                {
                    Require(!Player().ClassicRank()->RankId.empty(), "The player has no rank.");
                    return std::make_shared<RankedSeasonStartStateController>(context, SmallRankBadge());
                }),
            Opens("PushRankedSeasonEnd", [this](auto& context) { return NewRankedSeasonEnd(context); }),
            Opens("PushRankedLeaderboardTutorial", [](auto& context)
                { return std::make_shared<RankedTutorialStateController>(context, "RankedLeaderboardTutorialState"); }),
            Opens("SeasonEnded", CreateSeasonEndedMessage),
            Opens("PushLoadingState",
                [](auto& context) { return NewLoadingState(context, {.AsyncLoader = Logic::MockedAsyncLoader()}); }),
            Opens("PushEventTokenRewardState",
                [](auto& context) { return NewEventTokenRewardState(context, NewDungeon(/*tokens=*/999)); }),
            Opens("PushReviveState",
                [](auto& context) { return NewRevivePopupState(context, {.HealPercentage = 50, .Price = 100}); }),
            Opens("PushEventGameOverState", [](auto& context) { return NewEventGameOverState(context, NewDungeon()); }),
            Opens("PushEventEndedState",
                [](auto& context) { return NewEventEndedPopupState(context, MenuContent::Dungeon); }),
            Opens("PushRestoreEnergyState",
                [this](auto& context)
                {
                    const Ref<Data::DungeonEventData>& dungeon = Player().Events->DungeonEvent;
                    Require(dungeon && !dungeon->IsFullEnergy(),
                        "There is no dungeon with missing energy. The events menu can set the energy to zero.");
                    return NewRestoreEventEnergyPopupState(context, dungeon);
                }),
            Opens("PushSeasonRewardsState", [this](auto& context) { return NewSeasonRewards(context); }),
            Opens("PushPlayerProfileStateFriend",
                [this](auto& context)
                {
                    auto& mock = *Require(Need(Application().Social).LocalMockApi(),
                        "Only the mock of the social server can invent a friend.");
                    return NewPlayerProfileStatsState(
                        context, {.SocialId = mock.SocialMocker.GenerateMockUser("User123")->SocialId});
                }),
            Opens("FriendListFull", CreateFriendLimitReachedMessage),
            Opens("FriendReferralAccepted",
                [](auto& context) { return CreateFriendReferralSuccessfulMessage(context, "DBG NICKNAME"); }),
            OpensRemoveFriendPopup("RemoveFriend", Logic::RemoveFriendMode::Remove),
            OpensRemoveFriendPopup("DenyFriend", Logic::RemoveFriendMode::Deny),
            Opens("FriendlyChallengeRequest", [this](auto& context) { return NewChallenge(context); }),
            Button("TournamentForfeitPopup", [this] { PresentForfeit(); }),
            Opens("FriendlyChallengeDeclined", CreateFriendlyChallengeDeclinedMessage),
            Opens("FriendlyChallengeDisconnect", CreateFriendlyChallengeDisconnectMessage),
            Opens("FriendlyChallengeCriticalError",
                [](auto& context) { return CreateCriticalErrorMessage(context, nullptr); }),
            Opens("FriendMismatchVersion", CreateFriendMismatchVersionMessage),
            Opens("TournamentResumePopup", CreateResumeTournamentMessage),
            Opens("PlayerSocialDisconnectMessage",
                [](auto& context) { return CreatePlayerSocialTournamentDisconnectedMessage(context, nullptr); }),
            Opens("UserSocialDisconnectMessage", NewUserDisconnected),
            Opens("SocialDisconnectOverlay", NewSocialDisconnectState),
            Opens("UserSocialForfeitMessage", NewUserDisconnected),
            Opens("ShowCancelPendingRequestMessage",
                [](auto& context) { return CreateCancelPendingRequestMessage(context, nullptr); }),
            Opens("FriendlyChallengeSentPopup", [](auto& context) { return NewChallengeSent(context); }),
            Button("ShowGenericErrorMessage",
                [this] { Need(Context().PopupNotificationsController).EnqueueGenericErrorMessage(); }),
            Button("ShowGenericNetworkErrorMessage",
                [this] { Need(Context().PopupNotificationsController).EnqueueGenericNetworkErrorMessage(); }),
            Opens("NewRecruitMessage", [](auto& context) { return CreateNewRecruitMessage(context); }),
        };
    }

private:
    DebugRow Opens(std::string name, std::function<State(Controllers::Context&)> make)
    {
        return Button(std::move(name), [this, make] { PushState(make(Context())); });
    }

    DebugRow NoInternet(std::string name, BackendInitializationStatus status)
    {
        return Opens(std::move(name),
            [status](auto& context) { return NewNoInternetConnectionState(context, {.Status = status}); });
    }

    DebugRow OpensRemoveFriendPopup(std::string name, Logic::RemoveFriendMode mode)
    {
        using namespace Localization;
        constexpr size_t NameLength = 15;

        // W is the widest letter. The name shows whether a wide name fits into the popup.
        const std::string widestName =
            TmpExtensions::GetTextWithStyle(TmpStyle::Sprite, MenuContent::Flag) + std::string(NameLength, 'W');
        const Logic::RemoveFriendData other{.Mode = mode, .User = {.SocialId = "123"}, .UserNameWithFlag = widestName};
        return Opens(std::move(name),
            [other](auto& context) { return NewRemoveFriendPopupState(context, other, /*onConfirmAction=*/nullptr); });
    }

    static Ref<Logic::NewsMetadata> RequireNews(const Ref<Logic::NewsMetadata>& news)
    {
        return Require(news, "The feed has no such news.");
    }

    void RequireTokenCycle() const
    {
        Require(Logic::GetTokenCycle(Application()), "The backend offers no token shop.");
    }

    const Logic::NewsContentProvider& News() const { return Application().NewsContentProvider; }
    bool IsBattlePassActive() const { return Logic::IsActive(Player().BattlePass.Get()); }

    Logic::TokenMeltdown NewMeltdown(int tokens, int coins) const
    {
        return {.CurrentTokens = tokens,
            .ConvertedCoins = coins,
            .TokenCreativeId = Player().TokenShopData->TokenCreativeId};
    }

    // Changes the player's ranks first, because the screen reads the ranks from the player's data. The screen
    // does not show the trophies.
    State NewRankedSeasonEnd(Controllers::Context& context) const
    {
        constexpr const char* SeasonId = "PreSeason";
        constexpr int FinalTrophies = 245;
        constexpr int InheritedTrophies = 25;

        const auto rank = [](const char* id, int trophies)
        {
            const auto data = New<Data::RankData>();
            data->RankId = id;
            data->Trophies = trophies;
            return data;
        };
        const auto change = New<Data::RankChangeData>();
        change->ChangeType = Data::RankChangeType::Inheritance;
        change->FromRank = rank(MenuContent::RankBefore, InheritedTrophies);
        change->ToRank = rank(MenuContent::RankAfter, InheritedTrophies);
        Data::RankedModeData& ranked = *Player().RankedMode;
        ranked.RankChangeQueue.Add(change);
        ranked.CurrentRankedSeasonId = SeasonId;
        Logic::SetClassicRank(Player(), *rank(MenuContent::RankBefore, FinalTrophies), Catalogs());
        return std::make_shared<RankedSeasonEndStateController>(context, SeasonId);
    }

    State NewSeasonRewards(Controllers::Context& context) const
    {
        const Config::ChestCatalogEntry& chest = Need(Catalogs().ChestsCatalog->GetByBackendId(MenuContent::GoldChest));
        const Data::RankedLeaderboardRewardUnit twoChests{.RewardId = MenuContent::GoldChest, .Amount = 2};
        Logic::SeasonRewards rewards{.Chests = {twoChests, twoChests}, .OpenedChests = {}, .RewardPosition = 50};
        const Logic::ChestOpener opener(Player(), Application(), Application().Banker);
        for (const Data::RankedLeaderboardRewardUnit& unit : rewards.Chests)
        {
            for (int count = 0; count < unit.Amount; ++count)
            {
                const auto present = std::make_shared<Data::GridRewardChestPresent>();
                present->Chest = &chest;
                present->Rewards = opener.OpenChest(chest);
                rewards.OpenedChests.push_back(present);
            }
        }
        return std::make_shared<SeasonRewardsStateController>(
            context, Need(Catalogs().RanksCatalog->GetEntry(MenuContent::HighestRank)), std::move(rewards));
    }

    // The question appears above the developer's screen. If the player confirms it, the tournament is lost for good.
    void PresentForfeit()
    {
        Require(Player().IsInTournament(), "There is no tournament to leave.");
        forfeitController.emplace(Context());
        forfeitController->PresentForfeitState(ScreenMachine());
    }

    // Creates a real challenge first, because the screen closes if nobody waits for the answer.
    State NewChallenge(Controllers::Context& context) const
    {
        Logic::SocialContext& social = Need(Application().Social);
        Logic::LocalMockApiHandler* const mock = social.LocalMockApi();
        Require(mock && !mock->SocialMocker.MockFriends.empty(),
            "Only a friend from the mock of the social server can ask.");

        social.Challenges.EndPendingChallenge(); // The player can only have one challenge at a time.
        Networking::SocialChallengeData challenge;
        challenge.TournamentParams = Require(mock->GenerateMockChallenge(), "The backend offers no challenges.");
        challenge.InitiatorSocialId = mock->SocialMocker.MockFriends.front()->SocialId;
        challenge.OpponentSocialId = social.Identity.SocialId();
        social.LocalMockMessages()->FireOnReceivedChallengeRequest(challenge);
        const auto& pending = social.Challenges.GetPendingChallengeRequest();
        Require(pending, "The friends are still loading. Try again in a moment.");
        return NewFriendlyChallengeRequestState(context, pending);
    }

    static State NewUserDisconnected(Controllers::Context& context)
    {
        return MessageBoxFactory::CreateUserSocialTournamentDisconnectedMessage(context, "DefaultName", nullptr);
    }

    static State NewChallengeSent(Controllers::Context& context)
    {
        const auto user = New<Networking::SocialUserData>();
        user->ProfileData->AvatarId = MenuContent::Avatar;
        user->ProfileData->FrameId = MenuContent::AvatarFrame;
        user->ProfileData->UserName = "Default Player";
        user->ProfileData->CountryFlag = MenuContent::Flag;
        const auto challenge = New<Networking::SocialTournamentParams>();
        challenge->FriendlyChallengeId = MenuContent::FriendlyChallenge;
        challenge->NumberOfRounds = 5;
        challenge->NumberOfChampions = 10;
        FriendlyChallengeSentStateArgs args{
            .FriendSocialUserData = user,
            .TournamentParams = challenge,
            .DebugMode = true, // The challenge is not really sent.
        };
        return NewFriendlyChallengeSentState(context, std::move(args));
    }

    std::optional<ForfeitController> forfeitController; // must outlive the message box
};

DEVELOPER_MENU(PopupsMenu)

}
