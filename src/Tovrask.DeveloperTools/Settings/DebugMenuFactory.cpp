#include "Tovrask.DeveloperTools/Settings/DebugMenuFactory.h"

namespace Tovrask::DeveloperTools
{

using Button = DebugMenuStyle::Button;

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
    if (std::exchange(current, menu) != menu)
        menu->OnSubmenuOpen();
    for (size_t i = 0; i < tabs.size(); ++i)
        tabs[i]->SetLook(menus[i] == menu ? Button::Yellow : Button::Purple);
    ShowRows();
    menuStyle->SetPosition(0);
}

void DebugMenuFactory::Refresh()
{
    if (!current || !menuStyle)
        return;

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
    std::ranges::stable_partition(
        rows, [](const DebugRow& row) { return std::holds_alternative<DebugButtonRow>(row); });
    for (const DebugRow& row : rows)
        AddRow(row);
}

void DebugMenuFactory::AddRow(const DebugRow& row)
{
    // The action of a row may close this screen. Until the action returns, `factory` keeps this object alive.
    const auto press = [self = std::weak_ptr(std::static_pointer_cast<DebugMenuFactory>(shared_from_this())),
                           menu = current](DebugAction action)
    {
        if (const auto factory = self.lock())
            Spawn(factory->Press(menu, std::move(action)));
    };
    if (const auto* button = std::get_if<DebugButtonRow>(&row))
    {
        menuStyle->AddButton(Spacify(button->Name)).OnClicked.Add([=, act = button->Press] { press(act); });
    }
    else if (const auto* toggle = std::get_if<DebugToggleRow>(&row))
    {
        menuStyle->AddToggle(toggle->IsEntry ? toggle->Name : Spacify(toggle->Name), toggle->IsOn)
            .OnClicked.Add([=, set = toggle->Set, isOn = !toggle->IsOn] { press([set, isOn] { return set(isOn); }); });
    }
    else if (const auto* slider = std::get_if<DebugSliderRow>(&row))
    {
        AddSlider(*slider);
    }
    else if (const auto* text = std::get_if<DebugTextRow>(&row))
    {
        menuStyle->AddText(Spacify(text->Name) + ": " + text->Value);
    }
}

void DebugMenuFactory::AddSlider(const DebugSliderRow& slider)
{
    DebugSlider& added = menuStyle->AddSlider();
    const std::string caption = Spacify(slider.Name);
    if (slider.IsLogarithmic)
        added.SetLogarithmic(caption, slider.Value, slider.Minimum, slider.Maximum);
    else
        added.Set(caption, slider.Value, slider.Minimum, slider.Maximum, slider.HasWholeNumbers);
    added.OnValueChanged.Add(
        [menu = current, set = slider.Set](float value)
        {
            Spawn(RunDebugAction(menu,
                [set, value]() -> std::optional<Task<>>
                {
                    set(value);
                    return {};
                }));
        });
}

Task<> DebugMenuFactory::Press(std::shared_ptr<DebugMenu> menu, DebugAction action)
{
    co_await RunDebugAction(std::move(menu), std::move(action));
    Refresh();
}

}
