#pragma once

#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenu.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Settings/SettingsData.h"

namespace Tovrask::Bravadon::Controllers
{

// Changes the player's own settings. No screen shows this menu by default. Add it to DebugMenus where it is needed.
class QualitySettingsMenu : public DeveloperMenu
{
public:
    using DeveloperMenu::DeveloperMenu;

    DebugRows Rows() override
    {
        using enum Data::QualitySettingsType;
        return {
            Toggle("LowQuality", Quality().QualitySettingsType == Low,
                [this](bool isOn) { Quality().QualitySettingsType = isOn ? Low : High; }),
            Toggle("HighQuality", Quality().QualitySettingsType == High,
                [this](bool isOn) { Quality().QualitySettingsType = isOn ? High : Low; }),
            Toggle("UiAntiAliasingEnabled", Quality().UiAntiAliasingEnabled,
                [this](bool isOn) { Quality().UiAntiAliasingEnabled = isOn; }),
            Toggle("WorldAntiAliasingEnabled", Quality().WorldAntiAliasingEnabled,
                [this](bool isOn) { Quality().WorldAntiAliasingEnabled = isOn; }),
        };
    }

private:
    Data::QualitySettingsData& Quality() const { return *Player().Settings->Quality; }
};

}
