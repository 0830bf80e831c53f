#pragma once

#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"

namespace Tovrask::Bravadon::Views
{

// How strong an army is, and its chance to win.
class PowerLevelUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Host::TextComponent* powerLevelLabel MEMBER powerLevelLabel REQUIRED)
    Q_PROPERTY(Host::TextComponent* winProbabilityLabel MEMBER winProbabilityLabel REQUIRED)
    Q_PROPERTY(Host::TextComponent* powerLevelDiffLabel MEMBER powerLevelDiffLabel REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::ButtonComponent* tooltipButton MEMBER tooltipButton REQUIRED)
    Q_PROPERTY(Host::Director* powerChangeDirector MEMBER powerChangeDirector REQUIRED) // moves powerChange from 0 to 1
    Q_PROPERTY(double powerChange READ PowerChange WRITE SetPowerChange)

public:
    using SceneObject::SceneObject;

    ButtonComponent& TooltipButton() const { return *tooltipButton; }

    void UpdateText(const std::string& powerLevel, const std::string& winProbability);
    void UpdateText(int powerLevel, float winProbability);
    void ShowPowerChange(int lastPowerLevel, int powerLevel); // counts up or down

private:
    double PowerChange() const { return powerChange; }
    void SetPowerChange(double progress);

    Host::TextComponent* powerLevelLabel = nullptr;
    Host::TextComponent* winProbabilityLabel = nullptr;
    Host::TextComponent* powerLevelDiffLabel = nullptr;
    ButtonComponent* tooltipButton = nullptr;
    Host::Director* powerChangeDirector = nullptr;
    double powerChange = 1;
    int fromPowerLevel = 0;
    int toPowerLevel = 0;
};

}
