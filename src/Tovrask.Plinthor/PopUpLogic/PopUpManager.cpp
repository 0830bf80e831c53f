/*
 * Decides whether a pop-up may open, first by limits that all configured pop-ups share and then by
 * the pop-up's own. Callers report each opening and closing, and these reports feed the shared
 * counters here as well as those of the pop-up. The shared counters are saved after each change,
 * so they outlast a restart, and a new session sets them back. The limits themselves are replaced
 * whenever the backend configuration changes.
 */
#include "Tovrask.Plinthor/PopUpLogic/PopUpManager.h"

#include "Tovrask.Plinthor/Backend/BackendConfigurationManager.h"
#include "Tovrask.Plinthor/Backend/Configuration/CommonBackendConfiguration.h"
#include "Tovrask.Plinthor/Preferences/Preferences.h"
#include "Tovrask.Plinthor/Timers/IAppSession.h"

#include <algorithm>

namespace Tovrask::Plinthor
{

namespace
{

constexpr std::string_view PrefsKey = "PopUpManager::PopUpPrefs";

}

PopUpManager::PopUpManager(BackendConfigurationManager& backendConfiguration, IAppSession& session,
    Preferences& preferences, const Configs& configs)
    : session(session),
      preferences(preferences),
      config(New<MasterPopUpBEConfig>()),
      prefs(preferences.GetRecord<MasterPopUpPrefs>(PrefsKey))
{
    // The pop-ups must exist before the two registrations below, because both callbacks loop over
    // them and may run while they are being registered.
    for (const auto& [stateId, popUp] : configs)
        popUps.try_emplace(stateId, *popUp, session, preferences);

    newSession = session.RegisterAndTriggerOnNewSessionEvent([this](int32_t) { OnNewSession(); });
    configurationChanged = backendConfiguration.RegisterAndTriggerConfigurationChanged<CommonBackendConfiguration>(
        [this](const CommonBackendConfiguration& configuration) { UpdateGridData(configuration); });
}

bool PopUpManager::CanShow(std::string_view stateId, std::string_view from, std::string_view to) const
{
    return !GetFailReason(stateId, from, to);
}

std::optional<std::string_view> PopUpManager::GetFailReason(
    std::string_view stateId, std::string_view from, std::string_view to) const
{
    const auto popUp = popUps.find(stateId);
    // This test comes before the common limits, so an unknown id may open even when the start
    // limit is reached.
    if (popUp == popUps.end())
        return std::nullopt;

    const auto reason = GetMasterFailReason();
    return reason ? reason : popUp->second.GetFailReason(from, to);
}

void PopUpManager::OnPopUpOpend(std::string_view stateId)
{
    const auto popUp = popUps.find(stateId);
    if (popUp == popUps.end())
        return;

    // The pointer stays valid because a std::map does not move its elements, and none are added
    // after the constructor.
    current = &popUp->second;
    ++prefs->OpenedPopUpCount;
    popUp->second.OnPopUpShow();
    Save();
}

void PopUpManager::OnPopUpClosed(std::string_view stateId)
{
    const auto popUp = popUps.find(stateId);
    if (popUp == popUps.end())
        return;

    current = nullptr;
    // The time must not be 0, because 0 means that no pop-up has closed in this session.
    constexpr TimeSpan shortestTime = TimeSpan::FromTicks(1);
    prefs->MidSessionTimeWindowStartTime = std::max(session.CurrentSessionRunningDuration(), shortestTime);
    popUp->second.OnPopUpClose();
    Save();
}

void PopUpManager::UpdateGridData(const CommonBackendConfiguration& configuration)
{
    // Parts that the backend leaves out fall back to new default records, not to the values
    // received before. Each pop-up is updated even if the list is empty, so that it can drop
    // limits that were withdrawn.
    const Ref<Ext> ext = configuration.Ext ? configuration.Ext : New<Ext>();
    config = ext->PopUpConfiguration ? ext->PopUpConfiguration : New<MasterPopUpBEConfig>();
    for (auto& [stateId, popUp] : popUps)
        popUp.UpdateGrid(ext->PopUps);
}

std::optional<std::string_view> PopUpManager::GetMasterFailReason() const
{
    const bool isSessionStart = IsStartSessionTimeWindow();
    // Exactly one of the two rules applies at a time. With the default values and three openings,
    // second 9.9 fails by the count, and from second 10 on only the cooldown matters.
    if (isSessionStart && prefs->OpenedPopUpCount >= config->StartSessionPopUpCountLimit)
        return "popup-start-limit-reached";
    if (!isSessionStart && IsMidSessionCooldownActive())
        return "popup-mid-time-window-active";
    return std::nullopt;
}

bool PopUpManager::IsStartSessionTimeWindow() const
{
    return session.CurrentSessionRunningDuration() <
           TimeSpan::FromSeconds(config->StartSessionTimeWindowDurationSeconds);
}

bool PopUpManager::IsMidSessionCooldownActive() const
{
    const TimeSpan cooldown = TimeSpan::FromSeconds(config->MidSessionCooldownDurationSeconds);
    if (current)
        return cooldown > TimeSpan::Zero(); // While a pop-up is open, it counts as just closed.

    const TimeSpan closed = prefs->MidSessionTimeWindowStartTime;
    if (closed <= TimeSpan::Zero())
        return false; // No pop-up has closed in this session.

    // The end of the cooldown is still blocked: after a closing at second 30 with a cooldown of
    // 15, second 45 fails and second 45.1 passes.
    return session.CurrentSessionRunningDuration() - closed <= cooldown;
}

void PopUpManager::OnNewSession()
{
    // Session time starts again, so an old closing time would lie in the future. Closed at 300 and
    // asked at 20, the difference of -280 would count as an active cooldown.
    prefs->MidSessionTimeWindowStartTime = TimeSpan::Zero();
    prefs->OpenedPopUpCount = 0;
    Save();
    for (auto& [stateId, popUp] : popUps)
        popUp.ResetSessionParameters();
}

void PopUpManager::Save() { preferences.Set(PrefsKey, *prefs); }

}
