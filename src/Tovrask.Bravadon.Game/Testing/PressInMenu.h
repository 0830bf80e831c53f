#pragma once

#include "Tovrask.Bravadon.Views/DeveloperMenus/LazyAssetComponent.h"
#include "Tovrask.DeveloperTools/Settings/DebugMenus.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Game
{

// A game that starts after this object has the menus for developers, as with ./run --developer.
struct MenusForDevelopers
{
    MenusForDevelopers() { Views::LazyAssetComponent::Enabled = true; }
    ~MenusForDevelopers() { Views::LazyAssetComponent::Enabled = false; }
};

// Keeps the menu alive until its work is done, even if its screen has closed.
inline Task<> FinishWork(std::shared_ptr<DeveloperTools::DebugMenu>, Task<> work) { co_await std::move(work); }

// Performs the action of a row in a developer menu. Does not tap the row's button, because it may be outside the
// window. The developer screen must be open, or the screen that the menu belongs to.
inline void PressInMenu(const std::string& menuName, const std::string& name, float value = 1)
{
    using namespace DeveloperTools;

    for (const auto& menu : DebugMenus::Instance().GetAll())
    {
        const DebugMenu& found = *menu;
        if (NameOf(typeid(found)) != menuName)
            continue;
        for (const DebugRow& row : menu->Rows())
        {
            if (NameOfRow(row) != name)
                continue;

            std::optional<Task<>> task;
            if (const auto* button = std::get_if<DebugButtonRow>(&row))
                task = button->Press();
            else if (const auto* toggle = std::get_if<DebugToggleRow>(&row))
                task = toggle->Set(value != 0);
            else
                std::get<DebugSliderRow>(row).Set(value);
            if (task)
                Spawn(FinishWork(menu, std::move(*task)));
            return;
        }
    }
    FAIL() << menuName << " has no " << name;
}

}
