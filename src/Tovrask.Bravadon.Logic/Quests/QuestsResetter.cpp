#include "Tovrask.Bravadon.Logic/Quests/QuestsResetter.h"

#include "Tovrask.Bravadon.BackendConfigs/BattlePass/BattlePassCatchUpConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Quests/QuestsConfig.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Quests/GameTaskData.h"
#include "Tovrask.Bravadon.Data/Quests/QuestData.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassCatchUp.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/Quests/QuestRewards.h"
#include "Tovrask.Bravadon.Logic/Quests/QuestsGenerator.h"

namespace Tovrask::Bravadon::Logic
{

using namespace BackendConfigs;
using namespace Config;
using namespace Data;

void QuestsResetter::ResetDailyQuests()
{
    QuestData& quests = *user.CurrentPlayer()->Quests;
    if (!application.OnboardingContext.WasQuestsIntroduced())
    {
        quests.DailyQuests = QuestsGenerator::Quests::New();
        return;
    }

    // The new quests are created before anything changes. If this fails, the player keeps the old quests.
    const QuestsGenerator::Configs required = GetRequiredDailyQuests();
    // The required quests do not replace any of the usual quests.
    const int count = Table().NumberOfDailyQuests + static_cast<int>(required.size());
    const auto newQuests = generator.GenerateRequiredAndRandomQuests(Table().DailyQuestGroups, required, count);
    quests.UnclaimedDailyQuestRewards += GetUnclaimedPoints(quests.DailyQuests, Table().DailyQuestRewardAmount);
    quests.DailyQuests = newQuests;
    quests.DidEnterScreenAfterReset = false;
}

void QuestsResetter::ResetWeeklyQuests()
{
    QuestData& quests = *user.CurrentPlayer()->Quests;
    if (!application.OnboardingContext.WasQuestsIntroduced())
    {
        quests.WeeklyQuests = QuestsGenerator::Quests::New();
        return;
    }

    // The new quests are created before anything changes. If this fails, the player keeps the old quests.
    const auto newQuests = generator.GenerateRandomQuests(Table().WeeklyQuestsGroups, Table().NumberOfWeeklyQuests);
    quests.UnclaimedWeeklyQuestRewards += GetUnclaimedPoints(quests.WeeklyQuests, Table().WeeklyQuestRewardAmount);
    quests.WeeklyQuests = newQuests;
}

void QuestsResetter::ResetGuildQuests()
{
    const int count = AreGuildQuestsAvailable ? Table().NumberOfGuildQuests : 0;
    user.CurrentPlayer()->Quests->GuildQuests = generator.GenerateRandomQuests(Table().GuildQuestsGroups, count);
}

void QuestsResetter::TrySetupQuests()
{
    if (!application.OnboardingContext.WasQuestsIntroduced())
        return;

    SetupStartingDailyQuests();
    ResetWeeklyQuests();
}

void QuestsResetter::TrySetupGuildQuests()
{
    if (application.OnboardingContext.WasQuestsIntroduced() && !user.CurrentPlayer()->Quests->GuildQuests)
        ResetGuildQuests();
}

void QuestsResetter::SetupStartingDailyQuests()
{
    QuestData& quests = *user.CurrentPlayer()->Quests;
    quests.DailyQuests = generator.GenerateRequiredQuests(Table().StartingQuestList);
    quests.DidEnterScreenAfterReset = false;
}

QuestsGenerator::Configs QuestsResetter::GetRequiredDailyQuests() const
{
    const Ref<GameTaskConfig> catchUp =
        GetCatchUpQuest(application.Configurations.Get(&CdnItemConfigs::BattlePassCatchUpConfig).Get(),
            *user.CurrentPlayer(), Need(application.Catalogs.CurrenciesCatalog->battlePointsCurrency));
    return catchUp ? QuestsGenerator::Configs{catchUp} : QuestsGenerator::Configs();
}

int QuestsResetter::GetUnclaimedPoints(const QuestsGenerator::Quests& quests, int pointsPerQuest) const
{
    return static_cast<int>(std::ranges::count_if(quests, IsQuestClaimable)) *
           QuestRewardAmountProvider(*user.CurrentPlayer(), application).GetMultipliedBattlePassReward(pointsPerQuest);
}

const QuestsConfig& QuestsResetter::Table() const
{
    return *application.Configurations.Get(&CdnItemConfigs::QuestsConfig);
}

}
