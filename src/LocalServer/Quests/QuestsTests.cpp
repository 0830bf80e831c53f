#include "LocalServer/Testing/LiveGameTest.h"
#include "Tovrask.Bravadon.BackendConfigs/BattlePass/BattlePassCatchUpConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Quests/QuestsConfig.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Quests/GameTasksCatalog.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Quests/GameTaskData.h"
#include "Tovrask.Bravadon.Data/Quests/QuestData.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassClaims.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassGenerator.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassRules.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Chests/ChestOpener.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Events/EventsUnlockModel.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/Quests/GameTaskCreator.h"
#include "Tovrask.Bravadon.Logic/Quests/GameTaskLocalizer.h"
#include "Tovrask.Bravadon.Logic/Quests/QuestRewards.h"
#include "Tovrask.Bravadon.Logic/Quests/QuestsGenerator.h"
#include "Tovrask.Bravadon.Logic/Quests/QuestsResetter.h"
#include "Tovrask.Bravadon.Logic/Rewards/RewardGridModel.h"
#include "Tovrask.Bravadon.Logic/TokenShop/TokenCycle.h"

namespace LocalServer
{

using namespace Base;
using namespace Tovrask::Bravadon;
using namespace Tovrask::Bravadon::BackendConfigs;
using namespace Tovrask::Bravadon::Config;
using namespace Tovrask::Bravadon::Data;
using namespace Tovrask::Bravadon::Logic;

namespace
{

struct QuestsTest : Testing::LiveGameTest
{
    QuestsTest()
    {
        application.OnboardingContext.UnlockQuestsEntryPoint();
        TryActivateNewBattlePass(*player, application, application.Banker);
        player->BattlePass->EndTime = DateTime::UtcNow().AddDays(20);
        resetter.TrySetupQuests();
    }

    QuestsResetter resetter{application, user};
    QuestData& quests = *player->Quests;
};

}

TEST_F(QuestsTest, TheDefaultPassRunsForTheMonthAndPaysItsFreeTierOnce)
{
    player->BattlePass->EndTime = DateTime::UtcNow().AddDays(-1);
    application.Configurations.CdnItemConfigs->BattlePassConfigs = nullptr;
    UpdateBattlePassStatus(*player, application, application.Banker);
    EXPECT_TRUE(HasExpired(player->BattlePass.Get())) << "The old pass stays until its free tier is claimed.";

    ClaimUnclaimedBattlePassRewards(*player, application);
    UpdateBattlePassStatus(*player, application, application.Banker);
    TryActivateNewBattlePass(*player, application, application.Banker);

    EXPECT_EQ(player->BattlePass->StartTime->ToText("dd HH:mm"), "01 09:00");
    EXPECT_EQ(player->BattlePass->EndTime, player->BattlePass->StartTime->AddMonths(1));
    EXPECT_EQ(Balance(application.Catalogs.CurrenciesCatalog->battlePointsCurrency->id), 100);
}

TEST_F(QuestsTest, UnclaimedPointsAreKeptOnceAndOnlyWithNewQuests)
{
    player->BattlePass->HasPremium = true;
    for (const auto& quest : quests.DailyQuests)
        quest->SetCount(quest->Amount);
    quests.DailyQuests[0]->WasCollected = true;

    SetTable(&CdnItemConfigs::QuestsConfig, R"({"NumberOfDailyQuests": 1})");
    EXPECT_THROW(resetter.ResetDailyQuests(), ArgumentOutOfRangeException);
    application.Configurations.CdnItemConfigs->QuestsConfig = nullptr;
    resetter.ResetDailyQuests();
    resetter.ResetDailyQuests();

    EXPECT_EQ(quests.UnclaimedDailyQuestRewards, 2 * 40);
    EXPECT_EQ(quests.DailyQuests.size(), 3u);
}

TEST_F(QuestsTest, ABeginnerGetsNoQuestOfALockedFeature)
{
    for (int week = 0; week < 30; week++)
    {
        resetter.ResetWeeklyQuests();
        ASSERT_EQ(quests.WeeklyQuests.size(), 3u);
        for (const auto& quest : quests.WeeklyQuests)
            EXPECT_FALSE(dynamic_cast<ReachNextRankGameTaskData*>(quest.Get()) ||
                         dynamic_cast<PlayEventGameTaskData*>(quest.Get()));
    }
}

TEST_F(QuestsTest, TokensAreAskedForOnlyWhileTheirShopIsOpen)
{
    EventsUnlockModel events(user, application.Catalogs, application.Configurations);
    events.SetEventUnlockAnimationAsSeen({events.GetEvents().front()}, *player);
    const auto config = ReadJson<GameTaskConfig>(R"({"Id": "gain_tokens", "Amount": 2})", {.memberNames = true});
    const Ref<GameTaskData> quest = CreateGameTask(*config, *player, application.Catalogs);
    const QuestsGenerator generator(application, user);
    EXPECT_TRUE(generator.AreRequirementsMet(*quest));

    GetTokenCycle(application)->EndDate = DateTime::UtcNow();
    EXPECT_FALSE(generator.AreRequirementsMet(*quest));
}

TEST_F(QuestsTest, TheEndOfAPassBringsOneMoreQuestAndMorePoints)
{
    player->BattlePass->EndTime = DateTime::UtcNow().AddDays(1);
    resetter.ResetDailyQuests();
    EXPECT_TRUE(quests.DailyQuests.front()->IsBattlePassTask);

    SetTable(&CdnItemConfigs::BattlePassCatchUpConfig,
        R"({"Duration": 48, "MultiplierConfigs": [{"MaxTier": 9, "Multiplier": 1.1}]})");
    player->BattlePass->PremiumQuestPointsMultiplier = 1.1f;
    const QuestRewardAmountProvider rewards(*player, application);
    EXPECT_EQ(rewards.GetMultipliedBattlePassReward(25), 25);
    player->BattlePass->HasPremium = true;
    for (const auto& [plain, multiplied] : {std::pair{25, 31}, {50, 61}, {100, 121}})
        EXPECT_EQ(rewards.GetMultipliedBattlePassReward(plain), multiplied);
    EXPECT_EQ(QuestRewardAmountProvider::GetPercentage(1.125f), 12);
}

TEST_F(QuestsTest, AConditionNamesTheFirstObtainedChampionOfTheLowestLevel)
{
    const auto& champions = application.Catalogs.ChampionsCatalog->entries;
    player->UnlockedChampionLevels = nullptr;
    for (const auto& [index, level] : {std::pair{0, 0}, {1, 3}, {2, 1}, {3, 1}})
        SetChampionLevel(*player, champions[index]->id, level);
    const auto config = ReadJson<GameTaskConfig>(R"({"Id": "deal_damage", "Amount": 2, "FormationConditionDefinition":
        {"ConditionType": "Champion", "ConditionSelectionType": "LowestLevel"}})",
        {.memberNames = true});

    const Ref<GameTaskData> quest = CreateGameTask(*config, *player, application.Catalogs);
    EXPECT_EQ(As<DealDamageGameTaskData>(quest.Get())->ChampionCondition, champions[2]->id);
}

TEST_F(QuestsTest, OpensOnTheFirstTabWithSomethingToClaim)
{
    resetter.AreGuildQuestsAvailable = true;
    resetter.ResetGuildQuests();
    quests.GuildQuests[0]->SetCount(INT32_MAX);
    EXPECT_EQ(GetOpeningQuestState(quests, true), QuestsState::Guild);
    EXPECT_EQ(GetOpeningQuestState(quests, false), QuestsState::Daily);
    quests.WeeklyQuests[0]->SetCount(INT32_MAX);
    EXPECT_EQ(GetOpeningQuestState(quests, true), QuestsState::Weekly);
}

TEST_F(QuestsTest, AChestQuestCountsChestsAndNamesOneInTheSingular)
{
    GameTaskConfig config;
    config.Id = "open_chests";
    config.Amount = 1;
    const Ref<GameTaskData> quest = CreateGameTask(config, *player, application.Catalogs);
    quests.WeeklyQuests.Add(quest);
    config.Amount = 2;
    const Ref<GameTaskData> another = CreateGameTask(config, *player, application.Catalogs);
    quests.WeeklyQuests.Add(another);

    const ChestCatalogEntry& chest = Need(application.Catalogs.ChestsCatalog->GetEntry("SilverChest"));
    const auto cards = ChestOpener(*player, application, application.Banker).OpenChest(chest);
    EXPECT_TRUE(quest->IsDone()) << "The chest counts even if no screen has shown it.";
    ChestStateModel(user, application, chest, cards, RewardSource::BattlePass);
    EXPECT_EQ(another->Count, 1) << "The chest counts only once, also if a screen shows it later.";
    EXPECT_EQ(GetLocalizedText(*quest, application.Catalogs),
        application.Catalogs.GameTasksCatalog->GetByBackendId(config.Id).singularLocalizationKey + " (1)");
}

}
