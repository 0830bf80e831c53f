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
        const auto set = [this](Data::QualitySettingsType type) { Quality().QualitySettingsType = type; };
        return {
            Toggle("LowQuality", Quality().QualitySettingsType == Low, [=](bool isOn) { set(isOn ? Low : High); }),
            Toggle("HighQuality", Quality().QualitySettingsType == High, [=](bool isOn) { set(isOn ? High : Low); }),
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
