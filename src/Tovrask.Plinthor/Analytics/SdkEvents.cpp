#include "Tovrask.Plinthor/Analytics/SdkEvents.h"

#include "Tovrask.Plinthor/Analytics/BigQueryEventBuilder.h"

namespace Tovrask::Plinthor
{

namespace
{

constexpr bool IsForced = true;

}

void SessionNewSessionFirstRun::Post() const
{
    BigQueryEventBuilder::Create("session", "new-session", IsForced).SetElapsedTime(Res).SetImmediate(true).Add();
}

void SessionNewSessionConsecutiveRun::Post() const
{
    BigQueryEventBuilder::Create("session", "new-session", IsForced)
        .SetElapsedTime(DeprecatedPreviousSessionDuration)
        .SetP3(P3)
        .SetP4(GameplayTime)
        .SetImmediate(true)
        .Add();
}

void BackendConfigParseError::Post() const
{
    BigQueryEventBuilder::Create("backend-config", "parse-error", IsForced)
        .SetP1(Type)
        .SetP2(ErrorString)
        .SetImmediate(true)
        .Add();
}

void BackendConfigApplyError::Post() const
{
    BigQueryEventBuilder::Create("backend-config", "apply-error", IsForced)
        .SetP1(Type)
        .SetP2(ErrorString)
        .SetImmediate(true)
        .Add();
}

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
