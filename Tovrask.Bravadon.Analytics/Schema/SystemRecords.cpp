#include "Tovrask.Bravadon.Analytics/Schema/SystemRecords.h"

namespace Tovrask::Bravadon::Analytics::Schema
{

RECORD(CumulativeCountData, Record,
    FIELD(TotalSessionTime, "totalSessionTime"),
    FIELD(DaysSinceInstall, "daysSinceInstall"),
    FIELD(ActiveDaysSinceInstall, "activeDaysSinceInstall"),
    FIELD(ActiveDaysSinceRestore, "activeDaysSinceRestore"),
    FIELD(NChampion, "nChampion"),
    FIELD(BattlePassState, "battlePassState"),
    FIELD(Profile, "profile"))

RECORD(ProfileData, Record,
    FIELD(Name, "name"),
    FIELD(Flag, "flag"))

RECORD(StartupLoadTimes, Record,
    FIELD(ShadersWarmupTime, "shadersWarmupTime"),
    FIELD(ShaderVariantCount, "shaderVariantCount"),
    FIELD(NewsLoadingTime, "newsLoadingTime"),
    FIELD(SelectedLanguageLoadingTime, "selectedLanguageLoadingTime"),
    FIELD(FontAtlasGenerationTime, "fontAtlasGenerationTime"),
    FIELD(AppContextLoadingTime, "appContextLoadingTime"),
    FIELD(RankLoadingTotalTime, "rankLoadingTotalTime"),
    FIELD(UserStateSendingTotalTime, "userStateSendingTotalTime"),
    FIELD(GridLoadTime, "gridLoadTime"),
    FIELD(InitLoadTime, "initLoadTime"),
    FIELD(CdnLoadTime, "cdnLoadTime"))

RECORD(NewsMetadataMetricsData, Record,
    FIELD(SuccessfulFetch, "successfulFetch"),
    FIELD(Timeout, "timeout"),
    FIELD(NoInternet, "noInternet"))

RECORD(NewsScreenData, Record,
    FIELD(Promos, "promos"),
    FIELD(News, "news"))

RECORD(NewsItemData, Record,
    FIELD(Id, "id"),
    FIELD(Title, "title"),
    FIELD(Category, "category"),
    FIELD(UnlockLeague, "unlockLeague"),
    FIELD(PublishData, "publishData"),
    FIELD(Action, "action"),
    FIELD(Type, "type"),
    FIELD(Value, "value"),
    FIELD(New, "new"))

RECORD(ReferralEventData, Record,
    FIELD(Uid, "uid"),
    FIELD(SocialId, "socialId"))

}
