#include "Tovrask.Bravadon.Analytics/Schema/ShopRecords.h"
#include "Tovrask.Bravadon.Analytics/Screens/ScreenTrackerTable.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Controllers/Quests/QuestStateController.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Quests/GameTaskData.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassClaims.h"

namespace Tovrask::Bravadon::Analytics
{

namespace
{

using QuestList = List<Ref<Data::GameTaskData>>;

int GetPointsPerRank(const Data::PlayerUserData& player) // 0 without a battle pass.
{
    return player.BattlePass ? player.BattlePass->AmountPerRank : 0;
}

const std::string& GetBattlePointsId(const Controllers::Context& context)
{
    return Need(context.Application.Catalogs.CurrenciesCatalog->battlePointsCurrency).backendId;
}

const char* GetListName(Logic::QuestsState list)
{
    switch (list)
    {
    case Logic::QuestsState::Daily:
        return "daily";
    case Logic::QuestsState::Weekly:
        return "weekly";
    case Logic::QuestsState::Guild:
        return "guild";
    }
    throw NotImplementedException("An unknown list of quests");
}

const char* GetQuestStatus(const Data::GameTaskData& quest)
{
    if (!quest.IsDone())
        return "in-progress";
    return quest.WasCollected ? "claimed" : "ready-to-claim";
}

class QuestsScreenTracker : public ScreenTracker<Controllers::QuestStateController>
{
    using ScreenTracker::ScreenTracker;

    void AfterCreated() override
    {
        Observe(StateController().Model.OnQuestRewardClaimed, &QuestsScreenTracker::AddQuestClaimedEvent);
        AddScreenEnterEvent();
    }

    Data::BattlePassProgressViewData GetProgress() const
    {
        return Logic::GetBattlePassProgress(Player(), Context().Application);
    }

    void AddScreenEnterEvent()
    {
        const Data::BattlePassProgressViewData progress = GetProgress();
        Schema::QuestsScreenEnterData data;
        data.Quests = List<Ref<Schema::QuestData>>::New();
        AddQuests(data.Quests, Player().Quests->DailyQuests, "daily");
        AddQuests(data.Quests, Player().Quests->WeeklyQuests, "weekly");
        AddQuests(data.Quests, Player().Quests->GuildQuests, "guild");
        data.BattlePassButton = progress.HasPremium ? "active" : "inactive";
        if (progress.HasRewardsToClaim)
            data.BattlePassButton += "-claim";
        data.MilestoneTotalPoints = GetPointsPerRank(Player());
        PostIfActive("screen-quests", "screen-enter",
            {.p2 = GetListName(StateController().QuestsStateToOpen),
                .p4 = progress.Points,
                .p5 = std::to_string(progress.Rank),
                .data = data});
    }

    static void AddQuests(List<Ref<Schema::QuestData>>& describedQuests, const QuestList& quests, const char* type)
    {
        for (const Ref<Data::GameTaskData>& quest : quests)
        {
            const auto data = New<Schema::QuestData>();
            data->Description = quest->AnalyticsDescription();
            data->Type = type;
            data->Progress = Format("[{0}/{1}]", quest->Count, quest->Amount);
            data->Status = GetQuestStatus(*quest);
            describedQuests.Add(data);
        }
    }

    void AddQuestClaimedEvent(const Ref<Data::GameTaskData>& quest, int amount)
    {
        const Data::BattlePassProgressViewData progress = GetProgress();
        Schema::QuestClaimData data;
        data.Quest = New<Schema::QuestData>();
        data.Quest->Description = quest->AnalyticsDescription();
        data.MilestoneTotalPoints = GetPointsPerRank(Player());
        // In p2, the backend expects the list with which the screen was opened, even if the quest is in another list.
        Post("gc", "quest-reward",
            {.p1 = GetBattlePointsId(Context()),
                .p2 = GetListName(StateController().QuestsStateToOpen),
                .p3 = amount,
                .p4 = progress.Points,
                .p5 = std::to_string(progress.Rank),
                .data = data});
    }
};

class QuestRewardsClaimScreenTracker : public ScreenTracker<Controllers::QuestRewardsClaimStateController>
{
    using ScreenTracker::ScreenTracker;

    void AfterCreated() override
    {
        Observe(StateController().Model.OnRewardsClaimed, &QuestRewardsClaimScreenTracker::AddRewardsClaimedEvent);
    }

    void AddRewardsClaimedEvent(int amount, bool hadWeeklyRewards)
    {
        const int points = Logic::GetBattlePoints(Player(), Context().Application);
        const int pointsPerRank = GetPointsPerRank(Player());
        Schema::QuestsResetData data;
        data.MilestoneTotalPoints = pointsPerRank;
        EventFields fields{
            .p1 = GetBattlePointsId(Context()),
            .p2 = hadWeeklyRewards ? "both" : "daily",
            .p3 = amount,
            .data = data,
        };
        if (pointsPerRank > 0) // 0 without a battle pass
        {
            fields.p4 = points % pointsPerRank;
            fields.p5 = std::to_string(points / pointsPerRank);
        }
        Post("gc", "quests-resets", fields);
    }
};

}

void AddQuestTrackers(ScreenTrackerTable& table)
{
    table.Add<QuestsScreenTracker>();
    table.Add<QuestRewardsClaimScreenTracker>();
}

}
