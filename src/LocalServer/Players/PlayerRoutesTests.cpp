#include "LocalServer/Players/PlayerRoutes.h"

#include "Base/Hash.h"
#include "Host/BuildSettings.h"
#include "LocalServer/Configuration/ConfigurationRoutes.h"
#include "LocalServer/Testing/LiveGameTest.h"
#include "LocalServer/Testing/ServerControls.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Quests/GameTasksCatalog.h"
#include "Tovrask.Bravadon.Config/States/StartupStateConfig.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/DailyDeals/DailyDealData.h"
#include "Tovrask.Bravadon.Data/News/NewsData.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/Quests/GameTaskData.h"
#include "Tovrask.Bravadon.Data/Quests/QuestData.h"
#include "Tovrask.Bravadon.Data/RewardTrack/RewardTrackData.h"
#include "Tovrask.Bravadon.Data/Statistics/StatisticsData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/BackendConfigurationsProvider.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/Validators/ConfigurationsWatcher.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassClaims.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassGenerator.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/PlayerRepository.h"
#include "Tovrask.Bravadon.Logic/Purchasing/InAppPurchaseHandlerFactory.h"
#include "Tovrask.Bravadon.Logic/Restore/UserStateHandler.h"
#include "Tovrask.Bravadon.Logic/Restore/UserStateLoader.h"
#include "Tovrask.Bravadon.Logic/Restore/UserStateSender.h"
#include "Tovrask.Bravadon.Logic/Settings/RedeemCodeStateModel.h"
#include "Tovrask.Bravadon.Logic/Startup/ManagerFactory.h"
#include "Tovrask.Bravadon.Logic/Startup/StartupLoading.h"
#include "Tovrask.Bravadon.Logic/Startup/StartupStateModel.h"
#include "Tovrask.Bravadon.Storage/DocumentFormats.h"
#include "Tovrask.Bravadon.Storage/PlayerUserDocument.h"
#include "Tovrask.Native.AndroidInterface/Testing/FakeActivity.h"
#include "Tovrask.Native/NativeFactory.h"
#include "Tovrask.Nimbrel/NimbrelContext.h"

namespace LocalServer
{

namespace
{

using namespace Base;
using namespace Tovrask;
using namespace Tovrask::Bravadon;
using namespace Tovrask::Bravadon::Logic;
using namespace LocalServer::Testing;

constexpr const char* Uid = "../7";

// Products of the store.
constexpr const char* GemPack = "gems.pack_001";
constexpr int GemsInPack = 40;
constexpr const char* LargeGemPack = "gems.pack_005";
constexpr int GemsInLargePack = 240;
constexpr const char* PremiumPass = "battle_pass.pass_005";

constexpr int GemsOfShinyCoupon = 40; // The code of this coupon is "SHINY".

// the id of something that an update has removed from the game
constexpr const char* Removed = "Gone";

std::string ToReceipt(std::string_view product, std::string_view transaction)
{
    return Format(R"({{"id": "com.fennickworks.glimmerfall.{0}", "transactionId": "{1}"}})", product, transaction);
}

struct Phone : Native::AndroidInterface::Testing::FakeActivity
{
    Phone()
    {
        answers["getStoreGroup"] = std::string("googleplay");
        answers["getAppVersion"] = std::string("2.0.0");
        answers["getUid"] = std::string(Uid);
        answers["getServerBaseUrl"] = std::string("http://127.0.0.1");
        answers["getCommonQueryParamsString"] = std::string("u=..%2F7");
    }
};

// In all these cases, the game gets no readable answer in time.
const std::pair<const char*, Trouble> BadConnections[] = {
    {"slow", {.delay = TimeSpan::FromSeconds(31)}},
    {"gone", {.isAbsent = true}},
    {"cut off", {.cutsOff = true}},
    {"garbled", {.damagesBody = true}},
    {"failing", {.status = 500}},
};

// Tests the game's own handler and managers with the real server.
class BackupTest : public LiveGameTest
{
protected:
    bool Send()
    {
        const bool wasAnswered = Get(handler->SendUserDataAsync());
        Advance(1); // Meanwhile, the game automatically confirms gifts that have arrived.
        return wasAnswered;
    }

    // If the game has not confirmed a gift after the first request, the gift arrives again with the second one.
    void SendTwice()
    {
        ASSERT_TRUE(Send());
        ASSERT_TRUE(Send());
    }

    // Simulates a restart of the game, which loads the saved data.
    void Restart()
    {
        handler.emplace(user, application, native, managers);
        player = LoadCurrentPlayer(application, managers, native);
        user.SetCurrentPlayer(player);
    }

    Ref<Bravadon::Storage::PlayerUserDocument> Backup()
    {
        return server->Feature<PlayerRoutes>().BackupOf(Uid)->State->PlayerUserDocument;
    }
    Ref<Bravadon::Storage::PlayerUserDocument> CopyGame() const
    {
        return Clone(ToUserState(*player, *application.Catalogs.CurrenciesCatalog)->PlayerUserDocument);
    }

    // Replaces the player's game, for example because the device has lost the newer game.
    void PlayCopyOf(const Ref<Bravadon::Storage::PlayerUserDocument>& game)
    {
        player = handler->GenerateRestoredPlayer(*Clone(game));
        user.SetCurrentPlayer(player);
    }

    // The server offers its copy of the game, and the player accepts.
    void OfferBackup() { handler->OfferRestoredPlayer(handler->GenerateRestoredPlayer(*Clone(Backup()))); }
    void AcceptOffer()
    {
        handler->AcceptRestoredUserData();
        player = user.CurrentPlayer();
    }

    // The server offers a copy of the current game, and the player accepts.
    void RestoreThisGame()
    {
        OfferRestore(*server, Uid, *player, /*isRemote=*/true);
        ASSERT_TRUE(Send());
        AcceptOffer();
    }

    // A prepared game in the server's format. It replaces the player's game when the tutorial is skipped.
    std::string WritePreparedGame() const
    {
        return WriteJson(
            ToUserState(*player, *application.Catalogs.CurrenciesCatalog), Bravadon::Storage::BackendDocuments);
    }

    void ReportPayment(const char* product, const char* transaction)
    {
        phone.Tell("_OnBuyComplete", ToReceipt(product, transaction));
    }

    // Starts the battle pass of the current season, if the player has none.
    void StartBattlePass() { TryActivateNewBattlePass(*player, application, application.Banker); }

    int Gems() const { return Balance("PremiumCurrency"); }
    void SendGems(int amount) { SendGift(*server, Uid, {{"CURRENCY", "PremiumCurrency", amount}}); }

    // The device has downloaded the remote configuration. Without this configuration, the game redeems no coupons and
    // loads no tables.
    void ReceiveRemoteConfiguration(const std::string& json)
    {
        phone.Tell("_OnFreshGridDataDownload", json);
        Advance(1);
    }
    void ReceiveRemoteConfiguration()
    {
        ReceiveRemoteConfiguration(server->Feature<ConfigurationRoutes>().remoteConfiguration);
    }

    // Returns "gift", "error", or "nothing" if neither event was raised.
    std::string Redeem(const char* coupon)
    {
        RedeemCodeStateModel model(user, application, native.Application, managers.CouponManager);
        std::string result = "nothing";
        const Subscription gift = model.OnRedeemReward().Subscribe([&] { result = "gift"; });
        const Subscription refusal = model.OnRedeemError().Subscribe(
            [&](const std::string& textForPlayer)
            {
                EXPECT_NE(textForPlayer, "");
                result = "error";
            });
        model.PostRedeemCode(coupon);
        Advance(1);
        return result;
    }

    Phone phone;
    Nimbrel::NimbrelContext plugins;
    Native::NativeFactory native{plugins.StorePlugin};
    ManagerFactory managers{events};
    std::optional<UserStateHandler> handler{std::in_place, user, application, native, managers};
};

TEST_F(BackupTest, ALostGameCanBeRestored)
{
    const auto newGame = CopyGame();
    ReachPrestige(300);
    player->User->Name = "Veteran";
    ASSERT_TRUE(Send());
    RestartServer();

    PlayCopyOf(newGame); // The player has lost the game and starts a new one.
    ASSERT_TRUE(Send());
    ASSERT_TRUE(handler->IsRestoreAvailable());
    EXPECT_FALSE(handler->IsRestoreRemote()) << "The offered game was played on this device.";
    EXPECT_FALSE(Send()) << "Nothing is sent until the player has decided.";

    handler->AcceptRestoredUserData();
    Advance(1);
    EXPECT_NE(phone.TakeCalls().find("onUserStateRestore"), std::string::npos) << "The device must be notified.";
    Restart();
    EXPECT_EQ(player->User->Name, "Veteran");
    EXPECT_EQ(GetPrestigePoints(*player, application.Catalogs), 300);
}

TEST_F(BackupTest, AnUnusualUidLeadsToNoOtherFolder)
{
    ASSERT_EQ(Uid, std::string("../7"));
    ASSERT_TRUE(Send());
    EXPECT_TRUE(serverFiles.Exists("server/players/" + Sha1("../7") + ".json"));
}

TEST_F(BackupTest, AnOlderGameDoesNotReplaceTheBackupUnasked)
{
    const auto older = CopyGame();
    const std::pair<const char*, std::function<void()>> cases[] = {
        {"gems were earned and spent",
            [this]
            {
                const auto* gems = application.Catalogs.CurrenciesCatalog->premiumCurrency;
                application.Banker.GiveCurrency({gems, 5});
                application.Banker.TryTakeCurrency({gems, 5});
            }},
        {"something was bought",
            [this]
            {
                const auto purchase = New<Data::IapStatisticData>();
                purchase->TransactionId = "t1";
                player->Statistics->IapStatistics->IapPurchases.Add(purchase);
            }},
    };
    for (const auto& [name, play] : cases)
    {
        SCOPED_TRACE(name);
        PlayCopyOf(older);
        handler->SendUserDataIgnoreUserRestore(); // replaces the backup of the last case
        Advance(1);

        // The player continues the game. The newer game replaces the backup.
        play();
        player->User->Name = "Veteran";
        ASSERT_TRUE(Send());
        EXPECT_FALSE(handler->IsRestoreAvailable());

        // The device loses this progress. The server keeps the newer game and offers it.
        PlayCopyOf(older);
        ASSERT_TRUE(Send());
        EXPECT_TRUE(handler->IsRestoreAvailable());
        EXPECT_EQ(Backup()->User->Name, "Veteran");
    }
}

TEST_F(BackupTest, ARemovedCurrencyCausesNoRestoreOffer)
{
    ASSERT_TRUE(Send());
    const Ref<PlayerRoutes::State>& backup = server->Feature<PlayerRoutes>().BackupOf(Uid)->State;
    const auto removedCurrency = New<Networking::CurrencyValueSchema>();
    removedCurrency->CumulativeCredit = 5; // The player has earned this amount in an earlier version.
    backup->CurrencyValues[Removed] = removedCurrency;
    ASSERT_TRUE(Send());
    EXPECT_FALSE(handler->IsRestoreAvailable());
}

TEST_F(BackupTest, InvalidRequestsAreRefusedAndChangeNothing)
{
    player->User->Name = "Veteran";
    ASSERT_TRUE(Send());
    const std::string signature = "u=..%2F7&t=1&s=" + Sha1(Uid + ("1" + Host::BuildSettings::Current().requestSalt));
    const std::string backup = GamePath + "v3/users?" + signature + "&fOM="; // the player's decision follows
    const std::tuple<const char*, std::string, std::string> cases[] = {
        {"no JSON", backup + "NEW", "<html>"},
        {"no player", backup + "NEW", "{}"},
        {"a player of the wrong kind", backup + "NEW", R"({"uS": 5})"},
        {"a packed body that is cut off", backup + "NEW", "\x1f\x8b\x08"},
        {"an unknown decision", backup + "MAYBE", R"({"uS": {}})"},
        {"a coupon that is a list", "/rest/coupons/v2/users/?" + signature, "[]"},
    };
    for (const auto& [name, url, body] : cases)
    {
        const Answer answer = server->routes.AnswerTo("POST", url, body);
        EXPECT_EQ(answer.status, 400) << name;
        EXPECT_NE(answer.body, "") << name << " must be refused with a reason.";
    }
    EXPECT_EQ(Backup()->User->Name, "Veteran");
}

TEST_F(BackupTest, ADeclinedGameIsNotOfferedAgain)
{
    OfferRestore(*server, Uid, *player, /*isRemote=*/true);
    player->User->Name = "Mine";
    ASSERT_TRUE(Send());
    ASSERT_TRUE(handler->IsRestoreRemote());

    // The player declines, but the server does not receive this decision.
    server->trouble.isAbsent = true;
    handler->SendUserDataIgnoreUserRestore();
    Advance(40); // longer than the timeout of this request
    server->trouble = {};

    ASSERT_TRUE(Send());
    EXPECT_FALSE(handler->IsRestoreAvailable());
    EXPECT_EQ(Backup()->User->Name, "Mine");
    EXPECT_EQ(phone.TakeCalls().find("onUserStateRestore"), std::string::npos) << "No game was restored.";
}

TEST_F(BackupTest, ABackupOfANewerVersionIsNeitherOfferedNorReplaced)
{
    OfferRestore(*server, Uid, *player, /*isRemote=*/false);
    Backup()->LastAppVersion = "99.0.0";
    for (int attempt = 0; attempt < 3; ++attempt) // The same error is reported only once.
        ASSERT_TRUE(Send());
    EXPECT_FALSE(handler->IsRestoreAvailable());
    EXPECT_EQ(Backup()->LastAppVersion, "99.0.0");
    EXPECT_NE(TakeReport().find("Downgrading"), std::string::npos) << "This version cannot load the backup.";
}

TEST_F(BackupTest, ARestoredArmyLosesRemovedChampions)
{
    const size_t champions = player->Army->Champions.size();
    player->Army->Champions[0]->Id = Removed;
    RestoreThisGame();
    EXPECT_EQ(player->Army->Champions.size(), champions - 1);
}

TEST_F(BackupTest, ARestoredGameLosesQuestsForRemovedRanks)
{
    const size_t otherQuests = player->Quests->DailyQuests.size();
    for (const char* rank : {"RankDiamond2", Removed})
    {
        const auto quest = New<Data::ReachNextRankGameTaskData>();
        quest->Id = application.Catalogs.GameTasksCatalog->GetEntryAt(0)->id;
        quest->RankToReach = rank;
        player->Quests->DailyQuests.Add(quest);
    }
    RestoreThisGame();
    ASSERT_EQ(player->Quests->DailyQuests.size(), otherQuests + 1);
    EXPECT_EQ(
        As<Data::ReachNextRankGameTaskData>(player->Quests->DailyQuests.back().Get())->RankToReach, "RankDiamond2");
}

TEST_F(BackupTest, ARestoredGameLosesDealsWithRemovedCurrencies)
{
    const auto deal = New<Data::CurrencyDailyDealData>();
    deal->Price = deal->Reward = New<Data::CurrencyData>(application.Catalogs.CurrenciesCatalog->premiumCurrency, 5);
    player->DailyDeals = {deal, deal, deal};
    OfferRestore(*server, Uid, *player, /*isRemote=*/true);
    Backup()->DailyDeals[0]->Price->Id = Removed;
    As<Bravadon::Storage::CurrencyDailyDealDocument>(Backup()->DailyDeals[1])->Reward->Id = Removed;
    ASSERT_TRUE(Send());
    AcceptOffer();
    EXPECT_EQ(player->DailyDeals.size(), 1u) << "Only one of the three deals is still possible.";
}

TEST_F(BackupTest, ARestoredGameLosesRewardsWithRemovedChests)
{
    StartBattlePass();
    const auto rewardWithoutChest = New<Data::ChestBattlePassRewardData>();
    player->BattlePass->PremiumRewards[0] = rewardWithoutChest;
    const auto itemWithChest = New<Data::RewardTrackChestItemData>();
    itemWithChest->CatalogEntry = application.Catalogs.ChestsCatalog->GetEntry("GoldChest");
    const auto itemWithoutChest = New<Data::RewardTrackChestItemData>();
    player->RewardTrack->RewardTrackItems = {itemWithoutChest, itemWithChest};
    RestoreThisGame();
    ASSERT_EQ(player->RewardTrack->RewardTrackItems.size(), 1u);
    EXPECT_EQ(player->RewardTrack->RewardTrackItems[0]->CatalogEntry, itemWithChest->CatalogEntry);

    Restart();
    EXPECT_FALSE(player->BattlePass->PremiumRewards[0]);
    EXPECT_TRUE(player->BattlePass->PremiumRewards[1]) << "The other tiers must keep their places.";
}

TEST_F(BackupTest, EachGiftArrivesOnceAfterAnUnknownGift)
{
    StartBattlePass();
    const int before = Gems();
    SendGems(5);
    SendGift(*server, Uid, {{"CURRENCY", "Moonstones", 1}}); // There is no such currency.
    SendGift(*server, Uid, {{"CURRENCY", "PremiumCurrency", 70}, {"SPECIAL", "battle_pass_premium"}});
    for (int run = 0; run < 6; ++run) // more runs than there are gifts
    {
        SendTwice();
        Restart();
    }
    EXPECT_EQ(Gems(), before + 5 + 70);
    EXPECT_TRUE(player->BattlePass->HasPremium);
}

TEST_F(BackupTest, KillingTheGameNeitherLosesNorDoublesAGift)
{
    ASSERT_TRUE(Send());
    for (int frames = 0; frames < 12; ++frames)
    {
        const int before = Gems();
        SendGems(5);
        handler->SendUserData();
        Advance(frames / 60.0); // Each time, the game is killed one frame later.
        Restart();
        for (int request = 0; request < 3; ++request) // enough requests to receive and confirm the gift
            ASSERT_TRUE(Send());
        EXPECT_EQ(Gems(), before + 5) << "killed after " << frames << " frames";
    }
}

TEST_F(BackupTest, AFullDiskNeitherLosesNorDoublesAGift)
{
    ASSERT_TRUE(Send());
    for (const bool isSavedLater : {false, true})
    {
        // The gift arrives while the game cannot be saved.
        const int before = Gems();
        SendGems(5);
        files.isFull = true;
        SendTwice();
        files.isFull = false;
        if (isSavedLater)
            application.Players.SavePlayer(*player);

        Restart();
        SendTwice();
        EXPECT_EQ(Gems(), before + 5) << (isSavedLater ? "saved later" : "never saved");
    }
    reports.clear(); // The game reports each save that fails.
}

TEST_F(BackupTest, GiftsAndPurchasesWaitUntilTheGameIsChosen)
{
    // The player has bought gems, and gets a gift for the registration before the game was published.
    application.UserStateHandler = &*handler;
    InAppPurchaseHandlerFactory purchases(application, user, plugins.StorePlugin);
    ReportPayment(LargeGemPack, "t1");
    ReportPayment("preregistration", "t2");
    purchases.ReadyToDeliverPurchases = true;
    const int before = Gems();

    // During the tutorial, gems have to wait, because another game may replace this one.
    player->Onboarding->CurrentPrologueStep = 0;
    SendGems(5);
    ASSERT_TRUE(Send());
    EXPECT_EQ(Gems(), before);
    EXPECT_TRUE(player->HasPreRegistrationReward)
        << "The home screen shows this gift when it opens for the first time.";

    // After the tutorial, gems still have to wait while another saved game is offered.
    const auto otherGame = Clone(player);
    otherGame->Onboarding->MarkAllStepsAsDone();
    otherGame->HasPreRegistrationReward = false;
    handler->OfferRestoredPlayer(otherGame);
    player->Onboarding->MarkAllStepsAsDone();
    Advance(1);
    EXPECT_EQ(Gems(), before);

    // The player chooses the other game, which gets everything.
    AcceptOffer();
    Advance(1);
    ASSERT_TRUE(Send());
    EXPECT_EQ(Gems(), before + GemsInLargePack + 5);
    EXPECT_TRUE(player->HasPreRegistrationReward);
}

TEST_F(BackupTest, ARestoredGameReceivesMissingPurchasesOnce)
{
    application.UserStateHandler = &*handler;
    InAppPurchaseHandlerFactory purchases(application, user, plugins.StorePlugin);
    purchases.ReadyToDeliverPurchases = true;
    const int before = Gems();
    const int paid = GemsInLargePack + GemsInPack;

    // The server's copy of the game contains only the first of three purchases.
    ReportPayment(LargeGemPack, "t1");
    Advance(1);
    ASSERT_TRUE(Send());
    ReportPayment(GemPack, "t2");
    ReportPayment(PremiumPass, "t3");
    Advance(1);
    EXPECT_EQ(Gems(), before + paid);

    // This copy is offered twice, because the player closes the game without a decision about the first offer.
    OfferBackup();
    Restart();
    OfferBackup();
    AcceptOffer();
    EXPECT_EQ(Gems(), before + paid);
    EXPECT_TRUE(player->BattlePass->HasPremium);
}

TEST_F(BackupTest, ASecondRestoreDeliversNoPurchaseAgain)
{
    application.UserStateHandler = &*handler;
    InAppPurchaseHandlerFactory purchases(application, user, plugins.StorePlugin);
    purchases.ReadyToDeliverPurchases = true;
    const int before = Gems();
    ReportPayment(LargeGemPack, "t1");
    Advance(1);
    ASSERT_TRUE(Send());
    ReportPayment(GemPack, "t2");
    ReportPayment(PremiumPass, "t3");
    Advance(1);
    for (const char* copy : {"the server's copy has the first purchase", "the server's copy has all purchases"})
    {
        OfferBackup();
        AcceptOffer();
        EXPECT_EQ(Gems(), before + GemsInLargePack + GemsInPack) << copy;
        Advance(1); // The server receives the restored game.
    }
}

TEST_F(BackupTest, StartupRepeatsOnlyTheFailedRequest)
{
    for (const auto& [name, trouble] : BadConnections)
    {
        SCOPED_TRACE(name);
        StartupStateModel startup(user, managers);
        startup.InitializeBackendRequests(application, *handler);
        server->trouble = trouble;
        const Task<> first = startup.RunPendingBackendRequests();
        const Task<> second = startup.RunPendingBackendRequests(); // waits for the first run
        Advance(35);
        EXPECT_TRUE(first.IsComplete() && second.IsComplete());
        EXPECT_TRUE(player->ShouldShowNoInternetConnectionPopup);

        server->trouble = {};
        Wait(startup.RunPendingBackendRequests());
        EXPECT_FALSE(player->ShouldShowNoInternetConnectionPopup);
        EXPECT_EQ(startup.SendUserStateLoadMetrics.NumberOfLoadings, 2);
        EXPECT_EQ(startup.RankLoadMetrics.NumberOfLoadings, 1) << "This player has no rank to load, so nothing fails.";
    }
}

TEST_F(BackupTest, AfterAFailureTheNextBackupWaitsHalfAnHour)
{
    for (const auto& [name, trouble] : BadConnections)
    {
        SCOPED_TRACE(name);
        server->trouble = trouble;
        EXPECT_FALSE(Send());
        server->trouble = {};
        PassTime(TimeSpan::FromMinutes(29));
        EXPECT_FALSE(handler->TrySendUserData());
        PassTime(TimeSpan::FromMinutes(1));
        EXPECT_TRUE(handler->TrySendUserData());
        Advance(1);
    }
}

TEST_F(BackupTest, AnImportantChangeIsSentOnceWithTheNextScreen)
{
    ASSERT_TRUE(Send());
    const int backups = http.CountRequests("v3/users");
    player->User->Name = "Ann";
    player->ScheduleSendingUserData();
    for (int screen = 0; screen < 3; ++screen)
    {
        handler->SendScheduledUserData(); // The game calls this function after each change of the screen.
        Advance(1);
    }
    EXPECT_EQ(http.CountRequests("v3/users"), backups + 1);
    EXPECT_EQ(Backup()->User->Name, "Ann");
}

TEST_F(BackupTest, SkippingTheTutorialReplacesGameAndBackup)
{
    StartBattlePass();
    player->BattlePass->HasPremium = true;
    const std::string preparedGame = WritePreparedGame();

    // The player skips the tutorial, and gets the prepared game with a new battle pass.
    LoadUserState(
        preparedGame, *handler, application, [](Data::PlayerUserData& loaded) { loaded.User->Name = "Skipper"; });
    Advance(1);
    EXPECT_NE(user.CurrentPlayer(), player);
    EXPECT_FALSE(user.CurrentPlayer()->BattlePass->HasPremium);
    EXPECT_EQ(Backup()->User->Name, "Skipper");
}

TEST_F(BackupTest, AnUnreadablePreparedGameReplacesNothing)
{
    EXPECT_THROW(LoadUserState("{", *handler, application), Exception);
    EXPECT_EQ(user.CurrentPlayer(), player);
}

TEST_F(BackupTest, SkippingTheTutorialKeepsTheRestoreOffer)
{
    const std::string preparedGame = WritePreparedGame();
    // The server has a saved game of another device. In this game, the player is called "Veteran".
    player->User->Name = "Veteran";
    OfferRestore(*server, Uid, *player, /*isRemote=*/true);
    ASSERT_TRUE(Send()); // The server's answer contains the offer.
    ASSERT_TRUE(handler->IsRestoreAvailable());

    LoadUserState(preparedGame, *handler, application); // The player skips the tutorial.
    Advance(1);
    EXPECT_NE(user.CurrentPlayer(), player);
    EXPECT_TRUE(handler->IsRestoreAvailable());
    EXPECT_EQ(Backup()->User->Name, "Veteran") << "The prepared game must not replace the saved game on the server.";
}

TEST_F(BackupTest, ACouponWorksEvenIfItsScreenCloses)
{
    ReceiveRemoteConfiguration();
    const int before = Gems();
    // The temporary model is deleted before the server answers.
    RedeemCodeStateModel(user, application, native.Application, managers.CouponManager).PostRedeemCode("SHINY");
    Advance(1);
    Restart();
    EXPECT_EQ(Gems(), before + GemsOfShinyCoupon);
}

TEST_F(BackupTest, TheNumberOfCouponsIsLimited)
{
    EXPECT_EQ(Redeem("WELCOME"), "nothing") << "The limit is not loaded yet.";
    ReceiveRemoteConfiguration(R"({"ext": {"cUL": 1}})"); // "cUL" is the limit.
    EXPECT_EQ(Redeem("WELCOME"), "gift");
    EXPECT_EQ(Redeem("SHINY"), "nothing");
}

TEST_F(BackupTest, OnlyKnownAndUnusedCouponsGiveGifts)
{
    ReceiveRemoteConfiguration();
    EXPECT_EQ(Redeem("\"nothing"), "error") << "There is no such coupon.";
    EXPECT_EQ(Redeem("WELCOME"), "gift");
    EXPECT_EQ(Redeem("WELCOME"), "error");
    Restart();
    EXPECT_EQ(Redeem("WELCOME"), "error");
    EXPECT_EQ(managers.CouponManager.RedeemedCouponCount(), 1);
}

TEST_F(BackupTest, ACouponStaysValidAfterALostAnswer)
{
    ReceiveRemoteConfiguration();
    server->trouble = {.cutsOff = true};
    EXPECT_EQ(Redeem("welcome"), "error") << "Only half of the answer arrives.";
    server->trouble = {.changesBody = [](std::string& body) { body.clear(); }};
    EXPECT_EQ(Redeem("welcome"), "error") << "The answer is empty.";

    server->trouble = {};
    RestartServer();
    EXPECT_EQ(Redeem("Welcome"), "gift") << "Small and capital letters make no difference.";
    EXPECT_EQ(Redeem("WELCOME"), "error");
    EXPECT_EQ(managers.CouponManager.RedeemedCouponCount(), 1);
}

TEST_F(BackupTest, AUsedCouponStaysUsedInARestoredGame)
{
    ReceiveRemoteConfiguration();
    EXPECT_EQ(Redeem("WELCOME"), "gift");
    OfferRestore(*server, Uid, *player, /*isRemote=*/false); // The server's copy of the game has the used code.
    player->News->RedeemedCodes.Clear();                     // as if the player had lost this game
    ASSERT_TRUE(Send());                                     // The server keeps its copy and offers it.
    AcceptOffer();
    EXPECT_TRUE(player->News->RedeemedCodes.Contains("WELCOME"));
    EXPECT_EQ(Redeem("WELCOME"), "error") << "The server accepts the last code again, so the game must refuse it.";
}

TEST_F(BackupTest, TheServerRemembersUsedCoupons)
{
    ReceiveRemoteConfiguration();
    EXPECT_EQ(Redeem("WELCOME"), "gift");
    EXPECT_EQ(Redeem("SHINY"), "gift");  // The last code may be sent again, because its answer may have been lost.
    player->News->RedeemedCodes.Clear(); // The game no longer has the used codes.
    EXPECT_EQ(Redeem("WELCOME"), "error");
}

TEST_F(BackupTest, ACouponForSeveralChestsGivesThemAll)
{
    ReceiveRemoteConfiguration();
    // The coupon contains one chest. The changed answer contains three.
    server->trouble.changesBody = [](std::string& body) { body.replace(body.find(R"("a":1)"), 5, R"("a":3)"); };
    EXPECT_EQ(Redeem("BRAVADON"), "gift");
    EXPECT_EQ(player->NumberOfChestsOpened.At("GoldChest"), 3);
}

TEST_F(BackupTest, ACouponWithAnUnknownGiftStaysValid)
{
    ReceiveRemoteConfiguration();
    // The answer contains "MoonlitCurrency", which does not exist, instead of "PremiumCurrency".
    server->trouble.changesBody = [](std::string& body) { body.replace(body.find("PremiumCurrency"), 7, "Moonlit"); };
    EXPECT_EQ(Redeem("SHINY"), "error");
    EXPECT_NE(TakeReport().find("MoonlitCurrency"), std::string::npos) << "The unknown gift must be reported.";

    server->trouble = {};
    const int before = Gems();
    EXPECT_EQ(Redeem("SHINY"), "gift");
    EXPECT_EQ(Gems(), before + GemsOfShinyCoupon) << "The code works after its author has corrected it.";
}

TEST_F(BackupTest, AnUnknownTableDoesNotPreventLoading)
{
    server->Feature<ConfigurationRoutes>().PublishItem("BRAVADON_PETS", "[]");
    BackendConfigurationsProvider provider(managers.BackendConfigurationManager, GetClientInfo());
    ReceiveRemoteConfiguration("{}");
    EXPECT_EQ(Get(provider.LoadBackendConfigsAsync()), BackendInitializationStatus::Initialized);
}

TEST_F(BackupTest, TheLinkToThePrivacyPolicyLeadsToTheWeb)
{
    BackendConfigurationsProvider provider(managers.BackendConfigurationManager, GetClientInfo());
    ReceiveRemoteConfiguration(R"({"pC": {"pPU": "https://privacy.example"}})"); // "pPU" is the link.
    EXPECT_EQ(Get(provider.LoadBackendConfigsAsync()), BackendInitializationStatus::Initialized);
    EXPECT_EQ(provider.PrivacyUrl(), "https://privacy.example");

    ReceiveRemoteConfiguration(R"({"pC": {"pPU": "file:///etc/passwd"}})");
    EXPECT_EQ(Get(provider.LoadBackendConfigsAsync()), BackendInitializationStatus::Initialized);
    EXPECT_EQ(provider.PrivacyUrl(), Host::BuildSettings::Current().privacyAddress) << "This is the usual web page.";
}

TEST_F(BackupTest, ARequiredUpdateHasALinkToTheWeb)
{
    BackendConfigurationsProvider provider(managers.BackendConfigurationManager, GetClientInfo());
    ReceiveRemoteConfiguration("{}");
    RequireUpdate(*server);
    EXPECT_EQ(Get(provider.LoadBackendConfigsAsync()), BackendInitializationStatus::RequiresVersionUpdate);
    EXPECT_TRUE(provider.UpdateUrl().starts_with("https://"));
}

TEST_F(BackupTest, AFaultyTableWarnsDevelopersButLoads)
{
    BackendConfigurationsProvider provider(managers.BackendConfigurationManager, GetClientInfo());
    const Subscriptions watching =
        WatchConfigurations(server->Authored<Config::StartupStateConfig>("startup"), provider, user);
    ReceiveRemoteConfiguration("{}");
    Get(provider.LoadBackendConfigsAsync());
    EXPECT_EQ(player->DebugData.GetStoredConfigurationValidationFailMessage(), "") << "All tables are still correct.";

    server->Feature<ConfigurationRoutes>().PublishItem("BRAVADON_LEAGUE_INTERMEDIATE_REWARDS", "[null]");
    EXPECT_EQ(Get(provider.LoadBackendConfigsAsync()), BackendInitializationStatus::Initialized);
    EXPECT_TRUE(player->DebugData.ShouldShowConfigurationValidationFailMessage());
    EXPECT_NO_THROW(application.Configurations.ApplyCdnItemConfigs(provider.CdnItemConfigs()));
}

TEST_F(ServerTest, ADamagedFileIsSetAside)
{
    serverFiles.Write("server/coupons.json", "{");
    RestartServer();
    EXPECT_EQ(serverFiles.Read("server/coupons.json.damaged"), "{");
}

// A phone with game services, where the player can have an account. These tests need no game.
class SignInTest : public ServerTest
{
protected:
    SignInTest() { phone.answers["isAvailable"] = true; }

    Phone phone;
    Nimbrel::NimbrelContext plugins;
    ApplicationEvents::ApplicationEventsDispatcher events{platform.events};
    ManagerFactory managers{events};
};

TEST_F(SignInTest, WithoutConsentThePlayerCannotSignIn)
{
    phone.answers["isCompliant"] = false;      // The player has not consented.
    managers.GameCenterManager.ManualSignIn(); // The player asks for the sign-in.
    Advance(5);
    EXPECT_EQ(phone.TakeCalls().find("signIn("), std::string::npos) << "The phone must not be asked, not even later.";
}

TEST_F(SignInTest, TheGameWaitsFiveSecondsForTheSignIn)
{
    const GameCenterAutomaticSignInHandler signIn(managers.GameCenterManager);
    const DateTime start = DateTime::UtcNow();
    EXPECT_FALSE(Get(signIn.WaitForSignIn())) << "The phone has not signed the player in.";
    EXPECT_NEAR((DateTime::UtcNow() - start).TotalSeconds(), 5, 0.1);
}

TEST_F(SignInTest, WithConsentThePlayerCanSignIn)
{
    phone.answers["isCompliant"] = true; // the player's consent
    phone.Tell("_OnUserCompliancePreferencesCollected");
    const GameCenterAutomaticSignInHandler signIn(managers.GameCenterManager);
    managers.GameCenterManager.ManualSignIn(); // The player asks for the sign-in.
    EXPECT_NE(phone.TakeCalls().find("signIn("), std::string::npos);
    phone.Tell("_OnSignIn"); // The phone has signed the player in.
    EXPECT_TRUE(Get(signIn.WaitForSignIn()));
    EXPECT_TRUE(managers.GameCenterManager.IsSignedIn());
}

// A player with two phones. Both phones belong to the same account at the backend and at the store. The store reports a
// payment to both phones until one of them has confirmed it.
class TwoPhonesTest : public BackupTest
{
protected:
    TwoPhonesTest()
    {
        application.Players.SavePlayer(*player);
        newGame = *application.Players.GetLiteral();
        StartNewGames("account");
    }

    // Both phones get a new game and belong to this account.
    void StartNewGames(const std::string& account)
    {
        phone.answers["getRestoreId"] = account;
        payments.clear();
        phones.fill({.save = newGame});
        Start(0);
    }

    // Ends the game on the current phone and starts it on the phone with this number.
    void SwitchToPhone(size_t number)
    {
        phones[inHand] = {*application.Players.GetLiteral(), platform.preferences.Open("Deliveries").All()};
        Start(number);
    }

    void Buy(const std::string& product, bool isConfirmationLost = false)
    {
        payments.push_back(ToReceipt(product, Format("t{0}", ++numberOfPayments)));
        TellOfPayments(isConfirmationLost);
    }

    // If the backend offers the game of the other phone, the player accepts it, or declines it and keeps the current
    // game. Both functions return false if there is no offer.
    bool TryAcceptOtherGame() { return TryAnswerOffer(/*accepts=*/true); }
    bool TryDeclineOtherGame() { return TryAnswerOffer(/*accepts=*/false); }
    bool TryAnswerOffer(bool accepts)
    {
        Send();
        if (!handler->IsRestoreAvailable())
            return false;

        accepts ? handler->AcceptRestoredUserData() : handler->SendUserDataIgnoreUserRestore();
        player = user.CurrentPlayer();
        Advance(1);
        return true;
    }

    void ReachFirstTierOfPass()
    {
        StartBattlePass();
        ClaimUnclaimedBattlePassRewards(*player, application);
    }

    int CountGemsInPurchases() const
    {
        int gems = 0;
        for (const auto& purchase : player->Statistics->IapStatistics->IapPurchases)
            if (const int* amount = purchase->Goods.TryGet("PremiumCurrency"))
                gems += *amount;
        return gems;
    }

    // What the player has done on both phones.
    struct Story
    {
        std::string text;
        int paidGems = 0;
        bool hasPass = false;
    };

    void AddRandomStep(Story& story)
    {
        const int chance = Random::Range(0, 100);
        if (chance < 30)
        {
            const bool isConfirmationLost = Random::Range(0, 4) == 0;
            story.text += isConfirmationLost ? "buys gems and loses the confirmation, " : "buys gems, ";
            Buy(GemPack, isConfirmationLost);
            story.paidGems += GemsInPack;
        }
        else if (chance < 35 && !story.hasPass)
        {
            story.text += "buys the pass, ";
            Buy(PremiumPass);
            story.hasPass = true;
        }
        else if (chance < 50)
        {
            story.text += "loses an answer, ";
            server->trouble = {.cutsOff = true};
            Send();
            server->trouble = {};
        }
        else if (chance < 75)
            TakePhone(Random::Range(0, 2), story);
        else
            AnswerAtRandom(story);
    }

    void TakePhone(size_t number, Story& story)
    {
        story.text += Format("takes phone {0}, ", number);
        SwitchToPhone(number);
    }

    // Accepts or declines at random if the backend offers the game of the other phone.
    void AnswerAtRandom(Story& story)
    {
        const bool accepts = Random::Range(0, 2) == 0;
        if (TryAnswerOffer(accepts))
            story.text += accepts ? "accepts, " : "declines, ";
    }

private:
    struct Contents
    {
        std::string save;
        Host::PreferenceStore::Texts deliveries = {};
    };

    void Start(size_t number)
    {
        inHand = number;
        phone.answers["getUid"] = Format("phone{0}", number);
        phone.answers["getCommonQueryParamsString"] = Format("u=phone{0}", number);
        application.Players.SetLiteral(phones[number].save);
        Host::PreferenceStore& deliveries = platform.preferences.Open("Deliveries");
        deliveries.Clear();
        for (const auto& [transaction, note] : phones[number].deliveries)
            deliveries.Set(transaction, note);

        purchases.reset();
        Restart();
        application.UserStateHandler = &*handler;
        purchases.emplace(application, user, plugins.StorePlugin);
        purchases->ReadyToDeliverPurchases = true;
        TellOfPayments();
    }

    void TellOfPayments(bool isConfirmationLost = false)
    {
        phone.TakeCalls();
        for (const std::string& payment : payments)
            phone.Tell("_OnBuyComplete", payment);
        Advance(0.2);
        if (!isConfirmationLost && phone.TakeCalls().find("confirmPurchaseProcessed") != std::string::npos)
            payments.clear();
    }

    std::string newGame;
    std::array<Contents, 2> phones;
    size_t inHand = 0;
    std::optional<InAppPurchaseHandlerFactory> purchases;
    std::vector<std::string> payments; // payments that no phone has confirmed
    int numberOfPayments = 0;
};

TEST_F(TwoPhonesTest, PurchasesCountOnceInTheKeptGame)
{
    const int before = Gems();
    for (int number = 0; number < 100 && !HasFailure(); ++number)
    {
        StartNewGames(Format("account {0}", number));
        Story story;
        for (int step = 0; step < 12; ++step)
            AddRandomStep(story);
        // At the end, the player answers all offers, so both phones have the same game.
        for (const size_t phoneNumber : {0, 1, 0})
        {
            TakePhone(phoneNumber, story);
            AnswerAtRandom(story);
        }
        EXPECT_EQ(Gems(), before + story.paidGems) << story.text;
        EXPECT_EQ(player->BattlePass && player->BattlePass->HasPremium, story.hasPass) << story.text;
    }
}

TEST_F(TwoPhonesTest, AGameWithoutAHeroDoesNotStopBackups)
{
    // On phone 0, the player has left a new game before the choice of a hero. This game has taken over a purchase of an
    // older game.
    const int before = Gems();
    Buy(GemPack);
    player->Onboarding = New<Data::OnboardingData>();
    player->Army->Hero = nullptr;
    ASSERT_TRUE(Send());

    SwitchToPhone(1);
    ASSERT_TRUE(Send());
    EXPECT_FALSE(handler->IsRestoreAvailable()) << "With the game of phone 0, the prologue would begin again.";
    ASSERT_TRUE(Send());
    EXPECT_EQ(server->Feature<PlayerRoutes>().BackupOf("phone1", "account")->Uid, "phone1");
    EXPECT_EQ(Gems(), before + GemsInPack) << "Purchases are kept.";
}

TEST_F(TwoPhonesTest, ANewPassCountsInAGameOfLastMonth)
{
    const std::pair<const char*, TimeSpan> cases[] = {
        {"on the first morning of a month, when the previous season has not ended yet", TimeSpan::FromHours(3)},
        {"later in the month", TimeSpan::FromDays(10)},
    };
    for (const auto& [name, sinceMonthBegan] : cases)
    {
        SCOPED_TRACE(name);
        StartNewGames(name);
        StartBattlePass();
        ASSERT_TRUE(Send());

        // In the next month, the player buys the pass on the other phone, and then continues the game of last month.
        const DateTime now = DateTime::UtcNow();
        PassTime(DateTime(now.Year(), now.Month(), 1).AddMonths(1) + sinceMonthBegan - now);
        SwitchToPhone(1);
        Buy(PremiumPass);
        EXPECT_TRUE(TryAcceptOtherGame());
        PassTime(TimeSpan::FromDays(1));
        EXPECT_TRUE(GetRunningBattlePass(*player, application).HasPremium);
    }
}

TEST_F(TwoPhonesTest, AnOldPassIsNotTakenOver)
{
    Buy(PremiumPass);
    ASSERT_TRUE(Send());
    PassTime(TimeSpan::FromDays(90)); // A season is a month.
    SwitchToPhone(1);
    ASSERT_TRUE(TryDeclineOtherGame());
    StartBattlePass();
    EXPECT_FALSE(player->BattlePass->HasPremium);
}

TEST_F(TwoPhonesTest, APassPaysItsRewardsAfterItsSeason)
{
    // The pass is always bought in the game that the player does not keep.
    const std::tuple<const char*, size_t, bool> cases[] = {
        {"The pass is bought on phone 0. The player keeps the game of phone 1.", 0, /*accepts=*/false},
        {"The pass is bought on phone 1. The player accepts the game of phone 0.", 1, /*accepts=*/true},
    };
    for (const auto& [name, phoneWithPass, accepts] : cases)
    {
        SCOPED_TRACE(name);
        StartNewGames(name);
        ReachFirstTierOfPass();
        if (phoneWithPass == 0)
            Buy(PremiumPass);
        EXPECT_TRUE(Send());

        SwitchToPhone(1);
        ReachFirstTierOfPass();
        if (phoneWithPass == 1)
            Buy(PremiumPass);
        EXPECT_TRUE(Send()); // The server now offers the game of phone 0.

        PassTime(TimeSpan::FromDays(40)); // A season is a month.
        size_t presents = 0;
        const Subscription payment = application.Banker.OnPresentsGranted.Subscribe(
            [&](const auto& granted, const auto&) { presents += granted.size(); });
        ASSERT_TRUE(TryAnswerOffer(accepts));
        EXPECT_EQ(presents, 1u) << "The first tier has one premium reward.";

        SwitchToPhone(1); // restarts the game
        EXPECT_FALSE(player->BattlePass->HasPremium) << "The next season has not been paid for.";
    }
}

TEST_F(TwoPhonesTest, APassForAClosedSeasonCountsForTheNext)
{
    StartBattlePass();
    Buy(PremiumPass);
    ASSERT_TRUE(Send());
    SwitchToPhone(1);
    StartBattlePass();

    PassTime(TimeSpan::FromDays(31));           // A season is a month.
    GetRunningBattlePass(*player, application); // closes the season in which the pass was bought
    EXPECT_TRUE(TryDeclineOtherGame());
    EXPECT_TRUE(player->BattlePass->HasPremium);

    PassTime(TimeSpan::FromDays(31));
    GetRunningBattlePass(*player, application);
    EXPECT_FALSE(TryDeclineOtherGame()) << "The other game must not be offered again.";
    EXPECT_FALSE(player->BattlePass->HasPremium) << "The pass is for one season only.";
}

TEST_F(TwoPhonesTest, APassForAMissedSeasonCountsForTheNext)
{
    const std::tuple<const char*, int, int> cases[] = {
        {"the kept game was not played in the season of the purchase", 31, 31},
        {"the date was wrong when the pass was bought", 90, 31 - 90},
    };
    for (const auto& [name, daysUntilPurchase, daysUntilChoice] : cases)
    {
        SCOPED_TRACE(name);
        StartNewGames(name);

        // The game on phone 1 has only the free pass of the first season.
        SwitchToPhone(1);
        StartBattlePass();
        application.Players.SavePlayer(*player);

        // Later, the player buys a pass on phone 0.
        PassTime(TimeSpan::FromDays(daysUntilPurchase));
        SwitchToPhone(0);
        Buy(PremiumPass);
        ASSERT_TRUE(Send());

        // Then the player returns to phone 1, and keeps the game there.
        PassTime(TimeSpan::FromDays(daysUntilChoice));
        SwitchToPhone(1);
        ASSERT_TRUE(TryDeclineOtherGame());
        EXPECT_TRUE(player->BattlePass->HasPremium);
    }
}

TEST_F(TwoPhonesTest, PurchasesOfEarlierVersionsAreTakenOver)
{
    constexpr const char* SpecialOffer = "special_offers.pack_001";
    constexpr int GemsInSpecialOffer = 80;
    const int before = Gems();
    const int paid = GemsInPack + GemsInSpecialOffer;
    Buy(GemPack);
    Buy(SpecialOffer);
    Buy(PremiumPass);
    ASSERT_EQ(Gems(), before + paid);

    // Earlier versions emptied the Goods of a purchase as soon as the backend had received them.
    for (const auto& purchase : player->Statistics->IapStatistics->IapPurchases)
        purchase->Goods = {};
    application.Players.SavePlayer(*player);
    SwitchToPhone(0); // restarts the game
    ASSERT_TRUE(Send());

    // On the other phone, the player keeps the new game. This game began with the same number of gems, and must get all
    // purchases.
    SwitchToPhone(1);
    ASSERT_TRUE(TryDeclineOtherGame());
    EXPECT_EQ(Gems(), before + paid);
    EXPECT_TRUE(player->BattlePass->HasPremium);
    EXPECT_EQ(CountGemsInPurchases(), paid) << "The purchases must list all gems that were bought, and no others.";
}

}

}
