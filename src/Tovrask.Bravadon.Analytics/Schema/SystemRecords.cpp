/*
 * Pairs the members of the session, device, startup, news and referral records with their texts.
 * Each record here derives directly from Record, so an entry lists the complete set of members its
 * struct declares. The nested ones are described separately: CumulativeCountData refers to
 * ProfileData by "profile", and NewsScreenData uses NewsItemData for both of its lists.
 */
#include "Tovrask.Bravadon.Analytics/Schema/SystemRecords.h"

namespace Tovrask::Bravadon::Analytics::Schema
{

// Most texts repeat the member name with a small first letter, but DeviceInfo uses initials:
// SystemMemorySize becomes "sMS" and GraphicsMultiThreaded "gMT". Some differ in one letter only,
// such as "gDN", "gDV" and "gDT", so check a new member for a clash. A GraphicsDriverType, for
// instance, would also shorten to "gDT".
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

RECORD(DeviceInfo, Record,
    FIELD(DeviceModel, "dM"),
    FIELD(OperatingSystem, "oS"),
    FIELD(ProcessorType, "pT"),
    FIELD(ProcessorCount, "pC"),
    FIELD(ProcessorFrequency, "pF"),
    FIELD(SystemMemorySize, "sMS"),
    FIELD(GraphicsDeviceName, "gDN"),
    FIELD(GraphicsDeviceVersion, "gDV"),
    FIELD(GraphicsMemorySize, "gMS"),
    FIELD(GraphicsMultiThreaded, "gMT"),
    FIELD(GraphicsShaderLevel, "gSL"),
    FIELD(MaximumTextureSize, "mTS"),
    FIELD(SupportsInstancing, "sI"),
    FIELD(GraphicsDeviceType, "gDT"))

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
    FIELD(SocialId, "socialId"))

}
