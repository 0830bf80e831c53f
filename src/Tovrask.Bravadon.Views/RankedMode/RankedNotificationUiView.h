#pragma once

#include "Host.Qt/Text/TextComponent.h"
#include "Host.Qt/Timelines/Director.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Countdowns/CountdownTimerUiView.h"

namespace Tovrask::Bravadon::Views
{

// Shows for a moment why ranked mode is not available, or when the season ends. A tap closes the notification.
class RankedNotificationUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    CountdownTimerUiView& SeasonTimeCountdown() const { return *seasonTimeCountdown; }

    void SetNotEnoughProgressionForRankedConfiguration(const std::string& text);
    void SetRankedInPreseasonConfiguration() { ShowOnly(*noSeasonActiveElements); }
    void SetRankedActiveSeasonConfiguration(const std::string& localizedSeasonText);

protected:
    void OnCreated() override;

private:
    void ShowOnly(const SceneObject& elements);

    HOST_PART(SceneObject, noSeasonActiveElements)
    HOST_PART(SceneObject, currentSeasonActiveElements)
    HOST_PART(TextComponent, rankedLockedInfoText)
    HOST_PART(TextComponent, seasonText)
    VIEW_PART(CountdownTimerUiView, seasonTimeCountdown)
    VIEW_PART(ButtonComponent, button)
    HOST_PART(Director, showNotificationTimeline)
};

}
