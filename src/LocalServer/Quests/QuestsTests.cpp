#include "LocalServer/Testing/LiveGameTest.h"
#include "Tovrask.Bravadon.BackendConfigs/BattlePass/BattlePassCatchUpConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Quests/QuestsConfig.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Quests/GameTaskData.h"
#include "Tovrask.Bravadon.Data/Quests/QuestData.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassCatchUpModel.h"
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

    static void Fulfil(GameTaskData& quest) { quest.SetCount(quest.Amount); }

    Ref<GameTaskData> MakeChestQuest(int amount)
    {
        GameTaskConfig config;
        config.Id = "open_chests";
        config.Amount = amount;
        return CreateGameTask(config, *player, application.Catalogs);
    }

    QuestsResetter resetter{application, user};
    QuestData& quests = *player->Quests;
};

}

TEST_F(QuestsTest, AnEndedPassStaysUntilItsRewardsAreClaimed)
{
    player->BattlePass->EndTime = DateTime::UtcNow().AddDays(-1);
    UpdateBattlePassStatus(*player, application, application.Banker);
    EXPECT_TRUE(HasExpired(player->BattlePass.Get())) << "The free tier is not claimed yet.";

    ClaimUnclaimedBattlePassRewards(*player, application);
    UpdateBattlePassStatus(*player, application, application.Banker);
    EXPECT_FALSE(HasExpired(player->BattlePass.Get())) << "A new pass has started.";
}

TEST_F(QuestsTest, TheDefaultPassLastsOneMonth)
{
    application.Configurations.CdnItemConfigs->BattlePassConfigs = nullptr; // The backend has no pass.
    player->BattlePass = nullptr;
    TryActivateNewBattlePass(*player, application, application.Banker);
    EXPECT_EQ(player->BattlePass->StartTime->ToText("dd HH:mm"), "01 09:00")
        << "The pass starts at nine o'clock on the first day of the month.";
    EXPECT_EQ(player->BattlePass->EndTime, player->BattlePass->StartTime->AddMonths(1));
}

TEST_F(QuestsTest, ANewPassStartsWithThePointsOfItsFirstTier)
{
    player->BattlePass->EndTime = DateTime::UtcNow().AddDays(-1);
    ClaimUnclaimedBattlePassRewards(*player, application);
    UpdateBattlePassStatus(*player, application, application.Banker);
    // The home screen also calls this function. While the player has a pass, the function must not give points again.
    TryActivateNewBattlePass(*player, application, application.Banker);
    EXPECT_EQ(GetBattlePoints(*player, application), player->BattlePass->AmountPerRank)
        << "The points of the ended pass are gone, and the first tier is free.";
}

TEST_F(QuestsTest, NewDailyQuestsKeepTheUnclaimedPoints)
{
    ASSERT_EQ(quests.DailyQuests.size(), 3u);
    for (const auto& quest : quests.DailyQuests)
        Fulfil(*quest);
    quests.DailyQuests[0]->WasCollected = true;
    player->BattlePass->HasPremium = true;
    const int pointsOfQuest = 2 * 20; // The premium pass doubles the points.

    resetter.ResetDailyQuests();
    EXPECT_EQ(quests.UnclaimedDailyQuestRewards, 2 * pointsOfQuest) << "Two quests were fulfilled, but not claimed.";
    resetter.ResetDailyQuests();
    EXPECT_EQ(quests.UnclaimedDailyQuestRewards, 2 * pointsOfQuest) << "None of the new quests was fulfilled.";
    EXPECT_EQ(quests.DailyQuests.size(), 3u);
}

TEST_F(QuestsTest, AFailedResetKeepsTheOldQuests)
{
    Fulfil(*quests.DailyQuests[0]);
    // This table lacks the quests.
    SetTable(&CdnItemConfigs::QuestsConfig, R"({"NumberOfDailyQuests": 1, "DailyQuestRewardAmount": 20})");
    EXPECT_THROW(resetter.ResetDailyQuests(), ArgumentOutOfRangeException);
    EXPECT_TRUE(quests.DailyQuests[0]->IsDone());
    EXPECT_EQ(quests.UnclaimedDailyQuestRewards, 0) << "The player can still claim the quest.";
}

TEST_F(QuestsTest, ABeginnerGetsNoQuestsOfLockedFeatures)
{
    // The quests are drawn at random. Some of them are for ranked battles and events.
    for (int week = 0; week < 30; week++)
    {
        resetter.ResetWeeklyQuests();
        ASSERT_EQ(quests.WeeklyQuests.size(), 3u);
        for (const auto& quest : quests.WeeklyQuests)
        {
            EXPECT_FALSE(dynamic_cast<ReachNextRankGameTaskData*>(quest.Get())) << "Ranked battles are locked.";
            EXPECT_FALSE(dynamic_cast<PlayEventGameTaskData*>(quest.Get())) << "Events are locked.";
        }
    }
}

TEST_F(QuestsTest, TokenQuestsNeedAnOpenTokenShop)
{
    EventsUnlockModel events(user, application.Catalogs, application.Configurations);
    events.SetEventUnlockAnimationAsSeen({events.GetEvents().front()}, *player); // The first event opens the shop.
    const auto config = ReadJson<GameTaskConfig>(R"({"Id": "gain_tokens", "Amount": 2})", {.memberNames = true});
    const Ref<GameTaskData> quest = CreateGameTask(*config, *player, application.Catalogs);
    const QuestsGenerator generator(application, user);
    EXPECT_TRUE(generator.AreRequirementsMet(*quest));

    GetTokenCycle(application)->EndDate = DateTime::UtcNow(); // closes the shop
    EXPECT_FALSE(generator.AreRequirementsMet(*quest));
}

TEST_F(QuestsTest, TheLastDaysOfAPassBringOneMoreQuest)
{
    resetter.ResetDailyQuests();
    EXPECT_EQ(quests.DailyQuests.size(), 3u);
    player->BattlePass->EndTime = DateTime::UtcNow().AddDays(1);
    resetter.ResetDailyQuests();
    EXPECT_EQ(quests.DailyQuests.size(), 3u + 1);
    EXPECT_TRUE(quests.DailyQuests.front()->IsBattlePassTask);
}

TEST_F(QuestsTest, TheBannerShowsABiggerBonusInTheLastDays)
{
    const BattlePassCatchUpModel banner(user, application);
    player->BattlePass->EndTime = DateTime::UtcNow().AddDays(10);
    EXPECT_EQ(banner.GetMultiplierPercentage(), 100) << "With the premium pass, quests give 100 % more points.";
    player->BattlePass->EndTime = DateTime::UtcNow().AddDays(1);
    EXPECT_EQ(banner.GetMultiplierPercentage(), 200) << "The last days give another 100 %.";
}

TEST_F(QuestsTest, APremiumPassGivesMorePointsInItsLastDays)
{
    player->BattlePass->EndTime = DateTime::UtcNow().AddDays(1);
    player->BattlePass->PremiumQuestPointsMultiplier = 1.1f;
    SetTable(&CdnItemConfigs::BattlePassCatchUpConfig,
        R"({"Duration": 48, "MultiplierConfigs": [{"MaxTier": 9, "Multiplier": 1.1}]})");
    const QuestRewardAmountProvider rewards(*player, application);
    EXPECT_EQ(rewards.GetMultipliedBattlePassReward(25), 25) << "The pass is not premium yet.";

    // The pass and its last days each give a bonus of 10 %. In single precision, the sum is a little more than 20 %,
    // and the points are rounded up. So the player gets one more point.
    player->BattlePass->HasPremium = true;
    EXPECT_EQ(rewards.GetMultipliedBattlePassReward(25), 30 + 1);
    EXPECT_EQ(rewards.GetMultipliedBattlePassReward(50), 60 + 1);
    EXPECT_EQ(rewards.GetMultipliedBattlePassReward(100), 120 + 1);
}

TEST(QuestRewards, BonusPercentagesAreRoundedToEven)
{
    EXPECT_EQ(QuestRewardAmountProvider::GetPercentage(/*multiplier=*/1.125f), 12) << "The exact value is 12.5 %.";
    EXPECT_EQ(QuestRewardAmountProvider::GetPercentage(/*multiplier=*/1.375f), 38) << "The exact value is 37.5 %.";
}

TEST_F(QuestsTest, AQuestNamesTheFirstChampionOfTheLowestLevel)
{
    const auto& champions = application.Catalogs.ChampionsCatalog->entries;
    player->UnlockedChampionLevels = nullptr;       // removes the champions that each player has
    SetChampionLevel(*player, champions[0]->id, 0); // The player does not have this champion.
    SetChampionLevel(*player, champions[1]->id, 3);
    SetChampionLevel(*player, champions[2]->id, 1);
    SetChampionLevel(*player, champions[3]->id, 1);
    const auto config = ReadJson<GameTaskConfig>(R"({"Id": "deal_damage", "Amount": 2, "FormationConditionDefinition":
        {"ConditionType": "Champion", "ConditionSelectionType": "LowestLevel"}})",
        {.memberNames = true});

    const Ref<GameTaskData> quest = CreateGameTask(*config, *player, application.Catalogs);
    EXPECT_EQ(As<DealDamageGameTaskData>(quest.Get())->ChampionCondition, champions[2]->id);
}

// The tabs are in this order: daily, weekly and guild quests.
TEST_F(QuestsTest, TheScreenOpensOnTheFirstTabWithAReward)
{
    resetter.AreGuildQuestsAvailable = true;
    resetter.ResetGuildQuests();
    Fulfil(*quests.GuildQuests[0]);
    EXPECT_EQ(GetOpeningQuestState(quests, /*areGuildQuestsAvailable=*/true), QuestsState::Guild);
    EXPECT_EQ(GetOpeningQuestState(quests, /*areGuildQuestsAvailable=*/false), QuestsState::Daily)
        << "No visible tab has a reward, so the screen opens on the first tab with an open quest.";

    Fulfil(*quests.WeeklyQuests[0]);
    EXPECT_EQ(GetOpeningQuestState(quests, /*areGuildQuestsAvailable=*/true), QuestsState::Weekly);
}

TEST_F(QuestsTest, AnOpenedChestCountsOnce)
{
    const Ref<GameTaskData> quest = MakeChestQuest(/*amount=*/2);
    quests.WeeklyQuests.Add(quest);
    const ChestCatalogEntry& chest = Need(application.Catalogs.ChestsCatalog->GetEntry("SilverChest"));
    const auto cards = ChestOpener(*player, application, application.Banker).OpenChest(chest);
    EXPECT_EQ(quest->Count, 1) << "The chest counts even if no screen has shown it.";

    ChestStateModel(user, application, chest, cards, RewardSource::BattlePass); // shows the chest
    EXPECT_EQ(quest->Count, 1);
}

// A text without a translation consists of its key and the number of chests.
TEST_F(QuestsTest, AQuestForOneChestHasASingularText)
{
    EXPECT_EQ(GetLocalizedText(*MakeChestQuest(/*amount=*/1), application.Catalogs), "task.open_chests.one (1)");
    EXPECT_EQ(GetLocalizedText(*MakeChestQuest(/*amount=*/2), application.Catalogs), "task.open_chests (2)");
}

}
