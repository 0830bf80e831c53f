#include "Tovrask.Plinthor/PopUpLogic/PopUp.h"

#include "Host/BuildSettings.h"
#include "Tovrask.Plinthor/Preferences/Preferences.h"
#include "Tovrask.Plinthor/Timers/IAppSession.h"

#include <algorithm>

namespace Tovrask::Plinthor
{

namespace
{

constexpr std::string_view AnyScreen = "*";
constexpr TimeSpan NotClosedYet = TimeSpan::MaxValue();

std::string KeyOf(const PopUpBEConfig& config) { return "InternalPopUp." + config.Id; }

// Returns "1.4" for version "1.4.2".
std::string GetVersion()
{
    const std::string version = Host::BuildSettings::Current().version;
    const size_t firstPoint = version.find('.');
    if (firstPoint == version.npos)
        return version + ".0";

    const size_t secondPoint = version.find('.', firstPoint + 1);
    return version.substr(0, secondPoint);
}

bool IsReached(int32_t count, int32_t cap) { return cap >= 1 && count >= cap; }

}

PopUp::PopUp(const PopUpBEConfig& config, const IAppSession& session, Preferences& preferences)
    : defaultConfig(config),
      session(session),
      preferences(preferences),
      prefs(preferences.GetRecord<PopUpPrefs>(KeyOf(config)))
{
    // If the pop-up was open when the app ended, the stored time is still NotClosedYet, the latest possible time. In
    // this case, the pop-up counts as closed now.
    const TimeSpan now = session.CurrentSessionRunningDuration();
    prefs->LastClosedSessionTime = std::min(prefs->LastClosedSessionTime, now);
    ResetSessionParameters();
}

std::optional<std::string_view> PopUp::GetFailReason(std::string_view from, std::string_view to) const
{
    const PopUpBEConfig& config = Config();
    if (IsFirstStartSilence())
        return "first-start-silence";
    if (IsSessionSilence())
        return "session-silence";
    if (session.CurrentSessionRunningDuration() < TimeSpan::FromSeconds(config.ShowSessionSilenceDuration))
        return "session-time-silence";
    if (HasClosedWithin(config.ShowLastShowSilenceDuration))
        return "last-show-time";
    if (IsReached(prefs->TodayShowCount, config.DailyCap) && !IsNewDay())
        return "daily-cap";
    if (IsReached(prefs->TotalShowCount, config.FirstStartCap))
        return "first-start-cap";
    if (IsReached(prefs->SinceAppUpdateShowCount, config.AppUpdateCap) && prefs->LastShowAppVersion == GetVersion())
        return "app-update-cap";
    if (!config.Transitions.empty() && !HasTransition(from, to))
        return "transition-disabled";

    return std::nullopt;
}

bool PopUp::CanPrepare() const
{
    const TimeSpan silence = TimeSpan::FromSeconds(Config().PrepareSessionSilenceDuration);
    return !IsFirstStartSilence() && session.CurrentSessionRunningDuration() >= silence &&
           !HasClosedWithin(Config().PrepareLastShowSilenceDuration);
}

void PopUp::UpdateGrid(const List<Ref<PopUpBEConfig>>& configs)
{
    const auto found = std::ranges::find_if(
        configs, [this](const Ref<PopUpBEConfig>& config) { return config && config->Id == defaultConfig.Id; });
    backendConfig = found == configs.end() ? nullptr : *found; // Without a backendConfig, defaultConfig is used.
}

void PopUp::OnPopUpShow()
{
    if (IsNewDay())
    {
        prefs->LastShowDay = DateTime::Today();
        prefs->TodayShowCount = 0;
    }
    ++prefs->TodayShowCount;

    const std::string version = GetVersion();
    if (prefs->LastShowAppVersion != version)
    {
        prefs->LastShowAppVersion = version;
        prefs->SinceAppUpdateShowCount = 0;
    }
    ++prefs->SinceAppUpdateShowCount;

    ++prefs->TotalShowCount;
    prefs->LastShowSessionID = session.SessionId();
    prefs->LastClosedSessionTime = NotClosedYet;
    SavePrefs();
}

void PopUp::OnPopUpClose()
{
    prefs->LastClosedSessionTime = session.CurrentSessionRunningDuration();
    ResetSessionParameters(); // If a new session has begun while the pop-up was open, the time does not count.
    SavePrefs();
}

void PopUp::ResetSessionParameters()
{
    const bool wasShownInThisSession = prefs->LastShowSessionID == session.SessionId();
    const bool isAlreadyReset = prefs->LastClosedSessionTime <= TimeSpan::Zero();
    if (wasShownInThisSession || isAlreadyReset)
        return;

    prefs->LastClosedSessionTime = TimeSpan::Zero(); // The pop-up has not been closed in this session.
    SavePrefs();
}

// If the time zone has changed, the stored day does not begin at midnight. So only the dates are compared.
bool PopUp::IsNewDay() const { return prefs->LastShowDay.Date() != DateTime::Today(); }

bool PopUp::IsFirstStartSilence() const
{
    const int32_t seconds = Config().FirstStartSilenceDuration;
    const int32_t sessions = Config().FirstStartSilenceSessionCount;
    if (seconds < 0 && sessions < 0)
        return false; // Two negative values switch the silence off.

    // If only one value is negative, this value does not limit the silence.
    const bool isWithinDuration =
        seconds < 0 || session.CurrentSessionRunningDuration() <= TimeSpan::FromSeconds(seconds);
    const bool isWithinFirstSessions = sessions < 0 || session.SessionId() < sessions;
    return isWithinDuration && isWithinFirstSessions;
}

bool PopUp::IsSessionSilence() const
{
    if (prefs->LastShowSessionID == PopUpPrefs::NeverShown)
        return false;

    const int64_t sessionsSince = std::max<int64_t>(session.SessionId() - prefs->LastShowSessionID, 0);
    return sessionsSince < Config().LastShowSilenceSessionCount;
}

bool PopUp::HasClosedWithin(int32_t seconds) const
{
    const TimeSpan closed = prefs->LastClosedSessionTime;
    if (closed == NotClosedYet)
        return true; // While the pop-up is open, it counts as just closed.

    if (closed <= TimeSpan::Zero())
        return false; // The pop-up has not been closed in this session.

    return session.CurrentSessionRunningDuration() - closed < TimeSpan::FromSeconds(seconds);
}

bool PopUp::HasTransition(std::string_view from, std::string_view to) const
{
    const auto matches = [](std::string_view screen, std::string_view allowedScreen)
    {
        if (allowedScreen == AnyScreen)
            return true;
        return !screen.empty() && screen == allowedScreen; // An empty name means that there is no screen.
    };
    return std::ranges::any_of(Config().Transitions, [&](const PopUpTransition& transition)
        { return matches(from, transition.From) && matches(to, transition.To); });
}

void PopUp::SavePrefs() { preferences.Set(KeyOf(defaultConfig), *prefs); }

}
