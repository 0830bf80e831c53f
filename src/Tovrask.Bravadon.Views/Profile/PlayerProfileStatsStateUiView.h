#pragma once

#include "Tovrask.Bravadon.Views/Profile/PlayerProfileActionsUiView.h"
#include "Tovrask.Bravadon.Views/Profile/PlayerProfileHeaderUiView.h"
#include "Tovrask.Bravadon.Views/Profile/PlayerProfileRankedUiView.h"
#include "Tovrask.Bravadon.Views/Profile/PlayerProfileSections.h"
#include "Tovrask.Bravadon.Views/Screens/ClosableStateUiView.h"
#include "Tovrask.Bravadon.Views/Tooltips/TooltipSettings.h"

namespace Tovrask::Bravadon::Views
{

class PlayerProfileStatsStateUiView : public Tovrask::Bravadon::Views::ClosableStateUiView
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isPopupMode MEMBER isPopupMode NOTIFY isPopupModeChanged)

public:
    PlayerProfileHeaderUiView& Header() const { return *header; }
    PlayerProfileActionsUiView& Actions() const { return *actions; }
    PlayerProfileStatisticsModeUiView& Statistics() const { return *statistics; }
    PlayerProfileRankedUiView& Ranked() const { return *ranked; }
    PlayerProfileGameProgressUiView& GameProgress() const { return *gameProgress; }
    PlayerProfileFormationsUiView& Formations() const { return *formations; }

    void SetScreenForPopupMode(bool isStranger); // If true, a title replaces the tabs.
    void ShowContent();                          // Replaces the spinner.
    // The tooltip opens towards the middle of the screen.
    TooltipSettingsData TooltipSettingsFor(const QQuickItem& source) const;

Q_SIGNALS:
    void isPopupModeChanged();

private:
    HOST_PART(SceneObject, profileHolder)
    HOST_PART(SceneObject, spinnerIndicator)
    VIEW_PART(PlayerProfileHeaderUiView, header)
    VIEW_PART(PlayerProfileActionsUiView, actions)
    VIEW_PART(PlayerProfileStatisticsModeUiView, statistics)
    VIEW_PART(PlayerProfileRankedUiView, ranked)
    VIEW_PART(PlayerProfileGameProgressUiView, gameProgress)
    VIEW_PART(PlayerProfileFormationsUiView, formations)

    bool isPopupMode = false;
};

}
