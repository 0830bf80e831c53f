#include "Tovrask.DeveloperTools/Settings/DebugMenuFactory.h"

namespace Tovrask::DeveloperTools
{

using Button = DebugMenuStyle::Button;

namespace
{

DebugAction MakeSliderAction(std::function<void(float)> set, float value)
{
    return [set = std::move(set), value]() -> std::optional<Task<>>
    {
        set(value);
        return {}; // There is no task to wait for.
    };
}

}

DebugMenuFactory::DebugMenuFactory(DebugMenuStyle& menuStyle, DebugMenus::List newMenus)
    : menuStyle(&menuStyle), menus(std::move(newMenus))
{
    std::ranges::stable_sort(
        menus, {}, [](const auto& menu) { return std::pair(menu->Priority(), menu->TabButtonText()); });
}

void DebugMenuFactory::Create()
{
    for (const auto& menu : menus)
    {
        tabs.push_back(&menuStyle->AddTab(menu->TabButtonText()));
        tabs.back()->OnClicked.Add([this, menu] { OpenSubmenu(menu); });
    }
    menuStyle->AddTab("Close").OnClicked.Add([this] { OnCloseButtonClick.Raise(); });
    if (!menus.empty())
        OpenSubmenu(menus.front());
}

void DebugMenuFactory::OpenSubmenu(const std::shared_ptr<DebugMenu>& menu)
{
    // If the menu is already open, its rows are only created again.
    const bool isNewMenu = current != menu;
    current = menu;
    if (isNewMenu)
        menu->OnSubmenuOpen();
    for (size_t i = 0; i < tabs.size(); ++i)
        tabs[i]->SetLook(menus[i] == menu ? Button::Yellow : Button::Purple);
    ShowRows();
    menuStyle->SetPosition(0);
}

void DebugMenuFactory::Refresh()
{
    if (!current || !menuStyle)
        return; // No menu is open, or the screen was closed while an action was running.

    const double position = menuStyle->Position();
    ShowRows();
    menuStyle->SetPosition(position);
}

void DebugMenuFactory::ShowRows()
{
    menuStyle->Clear();
    DebugRows rows;
    try
    {
        rows = current->Rows();
    }
    catch (...)
    {
        return menuStyle->AddText(Describe(std::current_exception()));
    }
    // In the grid, all buttons come before the toggles.
    std::ranges::stable_partition(
        rows, [](const DebugRow& row) { return std::holds_alternative<DebugButtonRow>(row); });
    for (const DebugRow& row : rows)
        std::visit([this](const auto& kind) { AddRow(kind); }, row);
}

void DebugMenuFactory::AddRow(const DebugButtonRow& button)
{
    menuStyle->AddButton(Spacify(button.Name)).OnClicked.Add(MakePress(button.Press));
}

void DebugMenuFactory::AddRow(const DebugToggleRow& toggle)
{
    const std::string caption = toggle.IsEntry ? toggle.Name : Spacify(toggle.Name); // Ids are shown unchanged.
    const auto switchOver = [set = toggle.Set, newState = !toggle.IsOn] { return set(newState); };
    menuStyle->AddToggle(caption, toggle.IsOn).OnClicked.Add(MakePress(switchOver));
}

void DebugMenuFactory::AddRow(const DebugSliderRow& slider)
{
    DebugSlider& view = menuStyle->AddSlider();
    const std::string caption = Spacify(slider.Name);
    if (slider.IsLogarithmic)
        view.SetLogarithmic(caption, slider.Value, slider.Minimum, slider.Maximum);
    else
        view.Set(caption, slider.Value, slider.Minimum, slider.Maximum, slider.HasWholeNumbers);
    // A tap on a button creates all rows again. A moved slider keeps the rows, because otherwise the slider would
    // disappear under the finger.
    view.OnValueChanged.Add(
        [menu = current, set = slider.Set](float value) { Spawn(RunDebugAction(menu, MakeSliderAction(set, value))); });
}

void DebugMenuFactory::AddRow(const DebugTextRow& text) { menuStyle->AddText(Spacify(text.Name) + ": " + text.Value); }

// Returns the click handler of a button or toggle. The action may close this screen. Until the action returns,
// `factory` keeps this object alive.
std::function<void()> DebugMenuFactory::MakePress(DebugAction action)
{
    return [self = std::weak_ptr(std::static_pointer_cast<DebugMenuFactory>(shared_from_this())), menu = current,
               action = std::move(action)]
    {
        if (const auto factory = self.lock())
            Spawn(factory->Press(menu, action));
    };
}

Task<> DebugMenuFactory::Press(std::shared_ptr<DebugMenu> menu, DebugAction action)
{
    co_await RunDebugAction(std::move(menu), std::move(action));
    Refresh();
}

}
