#pragma once

#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"

namespace Tovrask::Bravadon::Views
{

// Shows the strength of an army and its chance to win.
class PowerLevelUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(double powerChange READ PowerChange WRITE SetPowerChange)

public:
    using SceneObject::SceneObject;

    Event<>& OnTooltipButtonClicked() { return tooltipButton->OnClicked; }

    void UpdateText(const std::string& powerLevel, const std::string& winProbability);
    void UpdateText(int powerLevel, float winProbability);
    void ShowPowerChange(int lastPowerLevel, int powerLevel); // counts up or down

private:
    double PowerChange() const { return powerChange; }
    void SetPowerChange(double progress);

    HOST_PART(TextComponent, powerLevelLabel)
    HOST_PART(TextComponent, winProbabilityLabel)
    HOST_PART(TextComponent, powerLevelDiffLabel)
    VIEW_PART(ButtonComponent, tooltipButton)
    HOST_PART(Director, powerChangeDirector) // moves powerChange from 0 to 1
    double powerChange = 1;
    int fromPowerLevel = 0;
    int toPowerLevel = 0;
};

}
