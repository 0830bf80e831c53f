#include "LocalServer/Players/PlayerRoutes.h"

#include "Base/Hash.h"
#include "Host/BuildSettings.h"
#include "LocalServer/Configuration/ConfigurationRoutes.h"
#include "LocalServer/Testing/LiveGameTest.h"
#include "LocalServer/Testing/ServerControls.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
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
    int Gems() const { return Balance("PremiumCurrency"); }

    Phone phone;
    Nimbrel::NimbrelContext plugins;
    Native::NativeFactory native{plugins.StorePlugin};
    ManagerFactory managers{events};
    std::optional<UserStateHandler> handler{std::in_place, user, application, native, managers};
};

TEST_F(BackupTest, ALostSaveIsOfferedAgainAfterARestartOfTheServer)
{
    const auto beginner =
        Clone(Logic::ToUserState(*player, *application.Catalogs.CurrenciesCatalog)->PlayerUserDocument);
    ReachPrestige(300);
    player->User->Name = "Veteran";
    ASSERT_TRUE(Send());
    EXPECT_TRUE(serverFiles.Exists("server/players/" + Sha1(Uid) + ".json"));
    RestartServer();

    user.SetCurrentPlayer(handler->GenerateRestoredPlayer(*beginner));
    ASSERT_TRUE(Send());
    ASSERT_TRUE(handler->IsRestoreAvailable());
    EXPECT_FALSE(handler->IsRestoreRemote());
    EXPECT_FALSE(Send()) << "nothing is sent until the player has decided";

    handler->AcceptRestoredUserData();
    Advance(1);
    EXPECT_NE(phone.TakeCalls().find("onUserStateRestore"), std::string::npos);
    Restart();
    EXPECT_EQ(player->User->Name, "Veteran");
    EXPECT_EQ(GetPrestigePoints(*player, application.Catalogs), 300);
}

TEST_F(BackupTest, AnOlderSaveDoesNotReplaceWhatItLacksWithoutAQuestion)
{
    const auto older = ToUserState(*player, *application.Catalogs.CurrenciesCatalog)->PlayerUserDocument;
    const std::pair<const char*, std::function<void()>> evenings[] = {
        {"gems were earned and spent",
            [this]
            {
                const auto* gems = application.Catalogs.CurrenciesCatalog->premiumCurrency;
                application.Banker.GiveCurrency({gems, 5});
                application.Banker.TryTakeCurrency({gems, 5});
            }},
        {"a pass was bought",
            [this]
            {
                const auto purchase = New<Data::IapStatisticData>();
                purchase->TransactionId = "t1";
                player->Statistics->IapStatistics->IapPurchases.Add(purchase);
            }},
    };
    for (const auto& [name, spend] : evenings)
    {
        player = handler->GenerateRestoredPlayer(*Clone(older));
        user.SetCurrentPlayer(player);
        handler->SendUserDataIgnoreUserRestore();
        Advance(1);
        spend();
        ASSERT_TRUE(Send()) << name;
        EXPECT_FALSE(handler->IsRestoreAvailable()) << name;

        user.SetCurrentPlayer(handler->GenerateRestoredPlayer(*Clone(older)));
        ASSERT_TRUE(Send()) << name;
        EXPECT_TRUE(handler->IsRestoreAvailable()) << name;
    }
}

TEST_F(BackupTest, WhatAnUpdateHasRetiredRaisesNoQuestion)
{
    ASSERT_TRUE(Send());
    const Ref<PlayerRoutes::State>& backup = server->Feature<PlayerRoutes>().BackupOf(Uid)->State;
    const Ref<Networking::CurrencyValueSchema> cards = backup->CurrencyValues["gone"] =
        New<Networking::CurrencyValueSchema>();
    cards->CumulativeCredit = 5;
    ASSERT_TRUE(Send());
    EXPECT_FALSE(handler->IsRestoreAvailable());
}

TEST_F(BackupTest, NonsenseIsRefusedWithAReasonAndReplacesNoBackup)
{
    player->User->Name = "Veteran";
    ASSERT_TRUE(Send());
    const std::string signature = "u=..%2F7&t=1&s=" + Sha1(Uid + ("1" + Host::BuildSettings::Current().requestSalt));
    const std::string backup = GamePath + "v3/users?" + signature + "&fOM=";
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
        EXPECT_NE(answer.body, "") << name;
    }
    EXPECT_EQ(Backup()->User->Name, "Veteran");
}

TEST_F(BackupTest, ADeclinedOfferStaysDeclinedWhenTheRequestIsLost)
{
    OfferRestore(*server, Uid, *player, true);
    player->User->Name = "Mine";
    ASSERT_TRUE(Send());
    ASSERT_TRUE(handler->IsRestoreRemote());

    server->trouble.isAbsent = true;
    handler->SendUserDataIgnoreUserRestore();
    Advance(40);
    server->trouble = {};
    ASSERT_TRUE(Send());
    EXPECT_FALSE(handler->IsRestoreAvailable());
    EXPECT_EQ(Backup()->User->Name, "Mine");
    EXPECT_EQ(phone.TakeCalls().find("onUserStateRestore"), std::string::npos);
}

TEST_F(BackupTest, TheGameOfANewerVersionIsNeitherOfferedNorReplaced)
{
    OfferRestore(*server, Uid, *player, false);
    Backup()->LastAppVersion = "99.0.0";
    for (int attempt = 0; attempt < 3; ++attempt)
        ASSERT_TRUE(Send());
    EXPECT_FALSE(handler->IsRestoreAvailable());
    EXPECT_EQ(Backup()->LastAppVersion, "99.0.0");
    reports.clear();
}

TEST_F(BackupTest, WhatAnUpdateRemovedIsNeitherPlacedNorSoldNorGranted)
{
    namespace Stored = Bravadon::Storage;
    TryActivateNewBattlePass(*player, application, application.Banker);
    const Config::CurrencyCatalogEntry* gems = application.Catalogs.CurrenciesCatalog->GetEntry("PremiumCurrency");
    const auto deal = New<Data::CurrencyDailyDealData>();
    deal->Price = deal->Reward = New<Data::CurrencyData>(gems, 5);
    player->DailyDeals = {deal, deal, deal};
    player->BattlePass->PremiumRewards[0] = New<Data::ChestBattlePassRewardData>();
    player->RewardTrack->RewardTrackItems = {New<Data::RewardTrackChestItemData>()};
    player->Army->Champions[0]->Id = "Gone";
    const auto quest = New<Data::ReachNextRankGameTaskData>();
    quest->Id = application.Catalogs.GameTasksCatalog->GetEntryAt(0)->id;
    quest->RankToReach = "Gone";
    const size_t quests = player->Quests->DailyQuests.size();
    player->Quests->DailyQuests.Add(quest);
    OfferRestore(*server, Uid, *player, true);
    Backup()->DailyDeals[0]->Price->Id = "Gone";
    As<Stored::CurrencyDailyDealDocument>(Backup()->DailyDeals[1])->Reward->Id = "Gone";

    ASSERT_TRUE(Send());
    handler->AcceptRestoredUserData();
    const Data::PlayerUserData& restored = *user.CurrentPlayer();
    EXPECT_EQ(restored.Army->Champions.size(), player->Army->Champions.size() - 1);
    EXPECT_EQ(restored.DailyDeals.size(), 1u);
    EXPECT_TRUE(restored.RewardTrack->RewardTrackItems.empty());
    EXPECT_EQ(restored.Quests->DailyQuests.size(), quests);

    Restart();
    EXPECT_FALSE(player->BattlePass->PremiumRewards[0]);
    EXPECT_TRUE(player->BattlePass->PremiumRewards[1]) << "the other tiers keep their places";
}

TEST_F(BackupTest, GiftsArriveOnceEachAndARefusedOneBlocksNoOther)
{
    TryActivateNewBattlePass(*player, application, application.Banker);
    const int before = Gems();
    SendGift(*server, Uid, {{"CURRENCY", "PremiumCurrency", 5}});
    SendGift(*server, Uid, {{"CURRENCY", "Moonstones", 1}});
    SendGift(*server, Uid, {{"CURRENCY", "PremiumCurrency", 70}, {"SPECIAL", "battle_pass_premium"}});
    for (int run = 0; run < 6; ++run)
    {
        ASSERT_TRUE(Send());
        ASSERT_TRUE(Send());
        Restart();
    }
    EXPECT_EQ(Gems(), before + 75);
    EXPECT_TRUE(player->BattlePass->HasPremium);
}

TEST_F(BackupTest, AGiftIsPaidOnceWhereverTheProcessEnds)
{
    ASSERT_TRUE(Send());
    for (int frames = 0; frames < 12; ++frames)
    {
        const int before = Gems();
        SendGift(*server, Uid, {{"CURRENCY", "PremiumCurrency", 5}});
        handler->SendUserData();
        Advance(frames / 60.0);
        Restart();
        for (int attempt = 0; attempt < 3; ++attempt)
            ASSERT_TRUE(Send());
        EXPECT_EQ(Gems(), before + 5) << "ended after " << frames << " frames";
    }
}

TEST_F(BackupTest, AFullDiskNeitherLosesNorDoublesAGift)
{
    ASSERT_TRUE(Send());
    for (const bool isSavedLater : {false, true})
    {
        const int before = Gems();
        SendGift(*server, Uid, {{"CURRENCY", "PremiumCurrency", 5}});
        files.isFull = true;
        ASSERT_TRUE(Send());
        ASSERT_TRUE(Send());
        files.isFull = false;
        if (isSavedLater)
            application.Players.SavePlayer(*player);

        Restart();
        ASSERT_TRUE(Send());
        ASSERT_TRUE(Send());
        EXPECT_EQ(Gems(), before + 5) << isSavedLater;
    }
    reports.clear();
}

TEST_F(BackupTest, EarlierPurchasesAndGiftsWaitForThePlayerWhoStays)
{
    application.UserStateHandler = &*handler;
    InAppPurchaseHandlerFactory purchases(application, user, plugins.StorePlugin);
    phone.Tell("_OnBuyComplete", R"({"id": "com.fennickworks.glimmerfall.gems.pack_005", "transactionId": "t1"})");
    phone.Tell("_OnBuyComplete", R"({"id": "com.fennickworks.glimmerfall.preregistration", "transactionId": "t2"})");
    purchases.ReadyToDeliverPurchases = true;
    const int before = Gems();

    player->Onboarding->CurrentPrologueStep = 0;
    SendGift(*server, Uid, {{"CURRENCY", "PremiumCurrency", 5}});
    ASSERT_TRUE(Send());
    EXPECT_EQ(Gems(), before) << "Gifts wait until the tutorial is over, because it may be skipped.";
    EXPECT_TRUE(player->HasPreRegistrationReward)
        << "The home screen shows this gift when it opens for the first time.";

    const auto otherGame = Clone(player);
    otherGame->Onboarding->MarkAllStepsAsDone();
    otherGame->HasPreRegistrationReward = false;
    handler->OfferRestoredPlayer(otherGame);
    player->Onboarding->MarkAllStepsAsDone();
    Advance(1);
    EXPECT_EQ(Gems(), before) << "Gifts wait while another saved game is offered.";

    handler->AcceptRestoredUserData();
    player = otherGame;
    Advance(1);
    ASSERT_TRUE(Send());
    EXPECT_EQ(Gems(), before + 240 + 5);
    EXPECT_TRUE(player->HasPreRegistrationReward);
}

TEST_F(BackupTest, PaidGoodsGoToTheGameThatThePlayerKeepsUnlessTheBackendHasThem)
{
    application.UserStateHandler = &*handler;
    InAppPurchaseHandlerFactory purchases(application, user, plugins.StorePlugin);
    purchases.ReadyToDeliverPurchases = true;
    const auto buy = [&](const char* product, const char* transaction)
    {
        phone.Tell("_OnBuyComplete",
            Format(R"({{"id": "com.fennickworks.glimmerfall.{0}", "transactionId": "{1}"}})", product, transaction));
        Advance(1);
    };
    const int before = Gems();
    const auto otherGame = [this] { return handler->GenerateRestoredPlayer(*Clone(Backup())); };
    ASSERT_TRUE(Send());
    buy("gems.pack_005", "t1");
    ASSERT_TRUE(Send());
    buy("gems.pack_001", "t2");
    buy("battle_pass.pass_005", "t3");
    EXPECT_EQ(Gems(), before + 240 + 40);

    handler->OfferRestoredPlayer(otherGame());
    Restart(); // The next run must still have the purchases.
    application.UserStateHandler = &*handler;
    handler->OfferRestoredPlayer(otherGame());
    handler->AcceptRestoredUserData();
    player = user.CurrentPlayer();
    EXPECT_EQ(Gems(), before + 240 + 40);
    EXPECT_TRUE(player->BattlePass->HasPremium);
    Advance(1);

    handler->OfferRestoredPlayer(otherGame());
    handler->AcceptRestoredUserData();
    player = user.CurrentPlayer();
    EXPECT_EQ(Gems(), before + 240 + 40) << "Each gift is given only once.";
}

TEST_F(BackupTest, ABadLineCostsOneRequestAndTheNextTryGoesOn)
{
    const std::pair<const char*, Trouble> cases[] = {
        {"slow", {.delay = TimeSpan::FromSeconds(31)}},
        {"gone", {.isAbsent = true}},
        {"cut off", {.cutsOff = true}},
        {"garbled", {.damagesBody = true}},
        {"failing", {.status = 500}},
    };
    for (const auto& [name, trouble] : cases)
    {
        StartupStateModel startup(user, managers);
        startup.InitializeBackendRequests(application, *handler);
        server->trouble = trouble;
        const Task<> first = startup.RunPendingBackendRequests();
        const Task<> impatient = startup.RunPendingBackendRequests();
        Advance(35);
        EXPECT_TRUE(first.IsComplete() && impatient.IsComplete()) << name;
        EXPECT_TRUE(player->ShouldShowNoInternetConnectionPopup) << name;
        EXPECT_FALSE(handler->TrySendUserData()) << name;

        server->trouble = {};
        Wait(startup.RunPendingBackendRequests());
        EXPECT_FALSE(player->ShouldShowNoInternetConnectionPopup) << name;
        EXPECT_EQ(startup.SendUserStateLoadMetrics.NumberOfLoadings, 2) << name;
        EXPECT_EQ(startup.RankLoadMetrics.NumberOfLoadings, 1) << name;
    }
    PassTime(UserStateHandler::UserRestoreCooldown);
    EXPECT_TRUE(handler->TrySendUserData());
}

TEST_F(BackupTest, APreparedGameBeginsWithAPassOfItsOwn)
{
    TryActivateNewBattlePass(*player, application, application.Banker);
    player->BattlePass->HasPremium = true;
    const std::string state =
        WriteJson(ToUserState(*player, *application.Catalogs.CurrenciesCatalog), Bravadon::Storage::BackendDocuments);

    LoadUserState(state, *handler, application, [](Data::PlayerUserData& loaded) { loaded.User->Name = "Skipper"; });
    Advance(1);
    EXPECT_NE(user.CurrentPlayer(), player);
    EXPECT_FALSE(user.CurrentPlayer()->BattlePass->HasPremium);
    EXPECT_EQ(Backup()->User->Name, "Skipper");
    EXPECT_THROW(LoadUserState("{", *handler, application), Exception);
}

TEST_F(BackupTest, WhoSkipsTheTutorialIsStillAskedAboutTheGameOfAnotherDevice)
{
    const std::string state =
        WriteJson(ToUserState(*player, *application.Catalogs.CurrenciesCatalog), Bravadon::Storage::BackendDocuments);
    player->User->Name = "Veteran";
    OfferRestore(*server, Uid, *player, true);
    ASSERT_TRUE(Send());

    LoadUserState(state, *handler, application);
    Advance(1);
    EXPECT_NE(user.CurrentPlayer(), player);
    EXPECT_TRUE(handler->IsRestoreAvailable());
    EXPECT_EQ(Backup()->User->Name, "Veteran");
}

TEST_F(BackupTest, ACouponsGoodsAreSavedEvenIfItsScreenHasClosed)
{
    phone.Tell("_OnFreshGridDataDownload", server->Feature<ConfigurationRoutes>().remoteConfiguration);
    Advance(1);
    const int before = Gems();
    RedeemCodeStateModel(user, application, native.Application, managers.CouponManager).PostRedeemCode("SHINY");
    Advance(1);
    Restart();
    EXPECT_EQ(Gems(), before + 40);
}

TEST_F(BackupTest, ACouponGivesItsGiftOnceAndOnlyWithinTheLimit)
{
    const auto redeem = [this](const char* code)
    {
        RedeemCodeStateModel model(user, application, native.Application, managers.CouponManager);
        std::string result = "nothing";
        const Subscription gift = model.OnRedeemReward().Subscribe([&] { result = "gift"; });
        const Subscription refusal = model.OnRedeemError().Subscribe([&] { result = "error"; });
        model.PostRedeemCode(code);
        Advance(1);
        return result;
    };
    EXPECT_EQ(redeem("WELCOME"), "nothing") << "The limit is not loaded yet.";
    phone.Tell("_OnFreshGridDataDownload", server->Feature<ConfigurationRoutes>().remoteConfiguration);
    Advance(1);

    for (const Trouble& trouble : {Trouble{.cutsOff = true}, Trouble{.changesBody = [](auto& body) { body.clear(); }}})
    {
        server->trouble = trouble;
        EXPECT_EQ(redeem("welcome"), "error") << "The answer is lost.";
    }
    server->trouble = {};
    RestartServer();
    EXPECT_EQ(redeem("Welcome"), "gift");
    EXPECT_EQ(redeem("WELCOME"), "error");
    Restart();
    EXPECT_EQ(redeem("WELCOME"), "error");
    EXPECT_EQ(redeem("\"nothing"), "error");
    EXPECT_EQ(managers.CouponManager.RedeemedCouponCount(), 1);

    OfferRestore(*server, Uid, *player, false);
    player->News->RedeemedCodes.Clear(); // as if the saved game was lost; the server's copy still has the used code
    ASSERT_TRUE(Send());
    handler->AcceptRestoredUserData();
    EXPECT_EQ(redeem("WELCOME"), "error");
    EXPECT_EQ(redeem("SHINY"), "gift");
    user.CurrentPlayer()->News->RedeemedCodes.Clear();
    EXPECT_EQ(redeem("WELCOME"), "error") << "The server also remembers the used codes.";

    phone.Tell("_OnFreshGridDataDownload", R"({"ext": {"cUL": 1}})");
    Advance(1);
    EXPECT_EQ(redeem("SHINY"), "nothing");
}

TEST_F(BackupTest, ACouponForSeveralChestsGivesThemAll)
{
    phone.Tell("_OnFreshGridDataDownload", server->Feature<ConfigurationRoutes>().remoteConfiguration);
    Advance(1);
    server->trouble.changesBody = [](std::string& body) { body.replace(body.find(R"("a":1)"), 5, R"("a":3)"); };
    RedeemCodeStateModel(user, application, native.Application, managers.CouponManager).PostRedeemCode("BRAVADON");
    Advance(1);
    EXPECT_EQ(player->NumberOfChestsOpened.At("GoldChest"), 3);
}

TEST_F(BackupTest, ACouponWithoutAKnownGiftIsRefusedAloud)
{
    phone.Tell("_OnFreshGridDataDownload", server->Feature<ConfigurationRoutes>().remoteConfiguration);
    Advance(1);
    server->trouble.changesBody = [](std::string& body) { body.replace(body.find("PremiumCurrency"), 7, "Moonlit"); };
    RedeemCodeStateModel model(user, application, native.Application, managers.CouponManager);
    std::string told;
    const Subscription refusal = model.OnRedeemError().Subscribe([&](const std::string& text) { told = text; });
    model.PostRedeemCode("SHINY");
    Advance(1);
    EXPECT_NE(told, "");
    reports.clear();

    server->trouble = {};
    const int before = Gems();
    model.PostRedeemCode("SHINY");
    Advance(1);
    EXPECT_EQ(Gems(), before + 40) << "The code works after its author has corrected it.";
}

TEST_F(BackupTest, ATableForANewerVersionDoesNotFailTheLoad)
{
    ConfigurationRoutes& routes = server->Feature<ConfigurationRoutes>();
    routes.PublishItem("BRAVADON_PETS", "[]");
    BackendConfigurationsProvider provider(managers.BackendConfigurationManager, GetClientInfo());
    phone.Tell("_OnFreshGridDataDownload", R"({"pC": {"pPU": "file:///etc/passwd"}})");
    EXPECT_EQ(Get(provider.LoadBackendConfigsAsync()), BackendInitializationStatus::Initialized);
    EXPECT_FALSE(provider.PrivacyUrl().starts_with("file"));

    RequireUpdate(*server);
    EXPECT_EQ(Get(provider.LoadBackendConfigsAsync()), BackendInitializationStatus::RequiresVersionUpdate);
    EXPECT_TRUE(provider.UpdateUrl().starts_with("https://"));
}

TEST_F(BackupTest, DevelopersHearOfAFaultyTableAndPlayersGoOn)
{
    BackendConfigurationsProvider provider(managers.BackendConfigurationManager, GetClientInfo());
    const Subscriptions watching =
        WatchConfigurations(server->Authored<Config::StartupStateConfig>("startup"), provider, user);
    phone.Tell("_OnFreshGridDataDownload", "{}");
    Get(provider.LoadBackendConfigsAsync());
    EXPECT_EQ(player->DebugData.GetStoredConfigurationValidationFailMessage(), "");

    server->Feature<ConfigurationRoutes>().PublishItem("BRAVADON_LEAGUE_INTERMEDIATE_REWARDS", "[null]");
    EXPECT_EQ(Get(provider.LoadBackendConfigsAsync()), BackendInitializationStatus::Initialized);
    EXPECT_TRUE(player->DebugData.ShouldShowConfigurationValidationFailMessage());
    EXPECT_NO_THROW(application.Configurations.ApplyCdnItemConfigs(provider.CdnItemConfigs()));
}

TEST_F(BackupTest, ADamagedFileOfTheServerIsSetAside)
{
    serverFiles.Write("server/coupons.json", "{");
    RestartServer();
    EXPECT_EQ(serverFiles.Read("server/coupons.json.damaged"), "{");
}

TEST_F(BackupTest, TheSignInNeedsConsentAndIsAwaitedForFiveSeconds)
{
    phone.answers["isAvailable"] = true;
    const GameCenterAutomaticSignInHandler silent(managers.GameCenterManager);
    managers.GameCenterManager.ManualSignIn();
    EXPECT_FALSE(Get(silent.WaitForSignIn()));
    EXPECT_EQ(phone.TakeCalls().find("signIn("), std::string::npos);

    phone.answers["isCompliant"] = true;
    phone.Tell("_OnUserCompliancePreferencesCollected");
    const GameCenterAutomaticSignInHandler answered(managers.GameCenterManager);
    managers.GameCenterManager.ManualSignIn();
    EXPECT_NE(phone.TakeCalls().find("signIn("), std::string::npos);
    phone.Tell("_OnSignIn");
    EXPECT_TRUE(Get(answered.WaitForSignIn()));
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
        BeginAgain("account");
    }

    void BeginAgain(const std::string& account)
    {
        phone.answers["getRestoreId"] = account;
        payments.clear();
        phones.fill({.save = newGame});
        Start(0);
    }

    // Ends the game on the current phone and starts it on the phone with this number.
    void Take(size_t number)
    {
        phones[inHand] = {*application.Players.GetLiteral(), platform.preferences.Open("Deliveries").All()};
        Start(number);
    }

    void Buy(const std::string& product, bool isConfirmationLost = false)
    {
        payments.push_back(Format(
            R"({{"id": "com.fennickworks.glimmerfall.{0}", "transactionId": "t{1}"}})", product, ++numberOfPayments));
        TellOfPayments(isConfirmationLost);
    }

    // If the backend offers the game of the other phone, accepts or declines the offer. Returns false if there is no
    // offer.
    bool Choose(bool accepts)
    {
        Send();
        if (!handler->IsRestoreAvailable())
            return false;

        accepts ? handler->AcceptRestoredUserData() : handler->SendUserDataIgnoreUserRestore();
        player = user.CurrentPlayer();
        Advance(1);
        return true;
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

TEST_F(TwoPhonesTest, WhatWasBoughtOnEitherIsThereOnceWhicheverGameIsKept)
{
    const int before = Gems();
    for (int life = 0; life < 100 && !HasFailure(); ++life)
    {
        BeginAgain(Format("life {0}", life));
        std::string story;
        int paid = 0;
        bool hasPass = false;
        const auto choose = [&]
        {
            const bool accepts = Random::Range(0, 2) == 0;
            if (Choose(accepts))
                story += accepts ? "accepts, " : "declines, ";
        };
        for (int step = 0; step < 12; ++step)
        {
            const int chance = Random::Range(0, 100);
            if (chance < 30)
            {
                const bool isConfirmationLost = Random::Range(0, 4) == 0;
                story += isConfirmationLost ? "buys gems and loses the confirmation, " : "buys gems, ";
                Buy("gems.pack_001", isConfirmationLost);
                paid += 40;
            }
            else if (chance < 35 && !std::exchange(hasPass, true))
            {
                story += "buys the pass, ";
                Buy("battle_pass.pass_005");
            }
            else if (chance < 50)
            {
                story += "loses an answer, ";
                server->trouble = {.cutsOff = true};
                Send();
                server->trouble = {};
            }
            else if (chance < 75)
            {
                const size_t number = Random::Range(0, 2);
                story += Format("takes phone {0}, ", number);
                Take(number);
            }
            else
                choose();
        }
        for (const size_t number : {0, 1, 0})
        {
            story += Format("at last phone {0}, ", number);
            Take(number);
            choose();
        }
        EXPECT_EQ(Gems(), before + paid) << story;
        EXPECT_EQ(player->BattlePass && player->BattlePass->HasPremium, hasPass) << story;
    }
}

TEST_F(TwoPhonesTest, ThePassThatWasBoughtAlsoRunsInAGameOfLastMonth)
{
    // On the first morning of a month, the previous season has not ended yet.
    for (const TimeSpan sinceMonthBegan : {TimeSpan::FromHours(3), TimeSpan::FromDays(10)})
    {
        BeginAgain(Format("account {0}", sinceMonthBegan.TotalHours()));
        TryActivateNewBattlePass(*player, application, application.Banker);
        ASSERT_TRUE(Send());
        const DateTime now = DateTime::UtcNow();
        PassTime(DateTime(now.Year(), now.Month(), 1).AddMonths(1) + sinceMonthBegan - now);
        Take(1);
        Buy("battle_pass.pass_005");
        EXPECT_TRUE(Choose(true));
        PassTime(TimeSpan::FromDays(1));
        EXPECT_TRUE(GetRunningBattlePass(*player, application).HasPremium);
    }
}

TEST_F(TwoPhonesTest, APassCountsOnlyForItsOwnSeasonInTheOtherGame)
{
    Buy("battle_pass.pass_005");
    ASSERT_TRUE(Send());
    PassTime(TimeSpan::FromDays(90));
    Take(1);
    ASSERT_TRUE(Choose(false));
    TryActivateNewBattlePass(*player, application, application.Banker);
    EXPECT_FALSE(player->BattlePass->HasPremium);
}

// The games on both phones have reached the first tier of the same season. The pass was bought in only one of them, and
// the player keeps the other game.
TEST_F(TwoPhonesTest, APassStillPaysInTheKeptGameWhenItsSeasonHasEnded)
{
    for (const bool accepts : {false, true})
    {
        BeginAgain(accepts ? "accepts" : "declines");
        for (const size_t number : {0, 1})
        {
            if (number != 0)
                Take(number);
            TryActivateNewBattlePass(*player, application, application.Banker);
            ClaimUnclaimedBattlePassRewards(*player, application);
            if (accepts == (number == 1))
                Buy("battle_pass.pass_005");
            EXPECT_EQ(Send(), true);
        }
        PassTime(TimeSpan::FromDays(40));
        size_t presents = 0;
        const Subscription payment = application.Banker.OnPresentsGranted.Subscribe(
            [&](const auto& granted, const auto&) { presents += granted.size(); });
        ASSERT_TRUE(Choose(accepts));
        EXPECT_EQ(presents, 1u) << accepts;

        Take(1);
        EXPECT_FALSE(player->BattlePass->HasPremium) << "The next season has not been paid for.";
    }
}

TEST_F(TwoPhonesTest, APassIsForTheNextSeasonInAGameThatHasClosedItsOwn)
{
    TryActivateNewBattlePass(*player, application, application.Banker);
    Buy("battle_pass.pass_005");
    ASSERT_TRUE(Send());
    Take(1);
    TryActivateNewBattlePass(*player, application, application.Banker);
    for (const bool isPaid : {true, false})
    {
        PassTime(TimeSpan::FromDays(31));
        GetRunningBattlePass(*player, application);
        EXPECT_EQ(Choose(false), isPaid);
        EXPECT_EQ(player->BattlePass->HasPremium, isPaid);
    }
}

TEST_F(TwoPhonesTest, APassIsForTheNextSeasonInAGameThatHasMissedItsOwn)
{
    // In the second case, the device's date is wrong for a while.
    for (const auto& [untilBought, untilAsked] : {std::pair(31, 31), {90, -59}})
    {
        BeginAgain(Format("buys after {0} days", untilBought));
        Take(1);
        TryActivateNewBattlePass(*player, application, application.Banker);
        application.Players.SavePlayer(*player);
        PassTime(TimeSpan::FromDays(untilBought));
        Take(0);
        Buy("battle_pass.pass_005");
        ASSERT_TRUE(Send());
        PassTime(TimeSpan::FromDays(untilAsked));
        Take(1);
        ASSERT_TRUE(Choose(false));
        EXPECT_TRUE(player->BattlePass->HasPremium) << untilBought;
    }
}

// Earlier versions emptied the Goods of a purchase as soon as the backend had received them.
TEST_F(TwoPhonesTest, WhatWasBoughtBeforeTheUpdateComesAlongToo)
{
    const int before = Gems();
    Buy("gems.pack_001");
    Buy("special_offers.pack_001");
    Buy("battle_pass.pass_005");
    const int paid = Gems() - before;
    ASSERT_GE(paid, 40 + 80);
    for (const auto& purchase : player->Statistics->IapStatistics->IapPurchases)
        purchase->Goods = {};
    application.Players.SavePlayer(*player);
    Take(0);
    ASSERT_TRUE(Send());

    Take(1);
    ASSERT_TRUE(Choose(false));
    EXPECT_GE(Gems(), before + 40 + 80);
    EXPECT_TRUE(player->BattlePass->HasPremium);
    int listed = 0;
    for (const auto& purchase : player->Statistics->IapStatistics->IapPurchases)
        if (const int* gems = purchase->Goods.TryGet("PremiumCurrency"))
            listed += *gems;
    EXPECT_EQ(listed, Gems() - before) << "The purchases must list all gems that were bought, and no others.";
}

}

}
