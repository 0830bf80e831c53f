#include "Tovrask.Bravadon.Analytics/AnalyticsTracker.h"
#include "Tovrask.Bravadon.Analytics/Schema/SystemRecords.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassRules.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Profile/PlayerRules.h"
#include "Tovrask.Bravadon.Logic/Startup/ManagerFactory.h"

namespace Tovrask::Bravadon::Analytics
{

namespace
{

// Reports the player's progress at the start of each session except the first one.
class CumulativeDataTracker : public AnalyticsTracker
{
public:
    explicit CumulativeDataTracker(AnalyticsContext& analytics) : AnalyticsTracker(analytics)
    {
        Plinthor::AppSession& session = Context().ManagerFactory.AppSession;
        Observe(session.OnNewSession, &CumulativeDataTracker::HandleNewSession);

        // The first session of this run began before this object could observe it.
        Logic::UpdateActiveDay(*Context().User.CurrentPlayer()->AppUsage);
        if (session.PreviousSessionDuration() != TimeSpan::Zero())
            AddCumulativeCountsDataEvent(session.PreviousSessionDuration());
    }

private:
    void HandleNewSession(TimeSpan previousSessionDuration)
    {
        Logic::UpdateActiveDay(*Context().User.CurrentPlayer()->AppUsage);
        AddCumulativeCountsDataEvent(previousSessionDuration);
    }

    void AddCumulativeCountsDataEvent(TimeSpan sessionLength) const
    {
        const Data::AppUsageData& usage = *Player().AppUsage;
        const Data::BattlePassData* const pass = Player().BattlePass.Get();
        Schema::CumulativeCountData data;
        data.TotalSessionTime = static_cast<int>(std::min<double>(sessionLength.TotalMilliseconds(), INT32_MAX));
        if (usage.AppInstallationDateTime)
        {
            data.DaysSinceInstall =
                static_cast<int>((DateTime::UtcNow().Date() - usage.AppInstallationDateTime->Date()).TotalDays());
        }
        data.ActiveDaysSinceInstall = usage.ActiveDaysSinceInstall;
        data.ActiveDaysSinceRestore = usage.ActiveDaysSinceRestore;
        data.NChampion = Logic::CountObtainedChampions(Player(), *Context().Application.Catalogs.ChampionsCatalog);
        data.BattlePassState = Logic::IsActive(pass) && pass->HasPremium ? "premium" : "free";
        data.Profile = New<Schema::ProfileData>();
        data.Profile->Name = Player().User->Name;
        data.Profile->Flag = Player().User->FlagShortCode;
        Post("user-info", "cumulative-counts", {.data = data});
    }
};

}

std::unique_ptr<AnalyticsTracker> NewCumulativeDataTracker(AnalyticsContext& analytics)
{
    return std::make_unique<CumulativeDataTracker>(analytics);
}

}
