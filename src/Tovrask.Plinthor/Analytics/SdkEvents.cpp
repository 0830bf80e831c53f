#include "Tovrask.Plinthor/Analytics/SdkEvents.h"

#include "Tovrask.Plinthor/Analytics/BigQueryEventBuilder.h"

namespace Tovrask::Plinthor
{

namespace
{

constexpr bool IsForced = true;

void PostConfigurationError(const char* eventId, const std::string& type, const std::string& error)
{
    BigQueryEventBuilder::Create("backend-config", eventId, IsForced).SetP1(type).SetP2(error).SetImmediate(true).Add();
}

}

void SessionNewSessionFirstRun::Post() const
{
    BigQueryEventBuilder::Create("session", "new-session", IsForced).SetElapsedTime(Res).SetImmediate(true).Add();
}

void SessionNewSessionConsecutiveRun::Post() const
{
    BigQueryEventBuilder::Create("session", "new-session", IsForced)
        .SetElapsedTime(DeprecatedPreviousSessionDuration)
        .SetP3(P3) // days since the previous session
        .SetP4(GameplayTime)
        .SetImmediate(true)
        .Add();
}

void BackendConfigParseError::Post() const { PostConfigurationError("parse-error", Type, ErrorString); }

void BackendConfigApplyError::Post() const { PostConfigurationError("apply-error", Type, ErrorString); }

void GameFeaturesLogIn::Post() const
{
    BigQueryEventBuilder::Create("game-features", "log-in", IsForced).SetP1(GamingNetworkId).Add();
}

void GameFeaturesLogOut::Post() const
{
    BigQueryEventBuilder::Create("game-features", "log-out", IsForced).SetP1(GamingNetworkId).Add();
}

void AppFeaturesSupportClick::Post() const
{
    BigQueryEventBuilder::Create("app-features", "support-click").SetP2(CurrentScreenId).Add();
}

}
