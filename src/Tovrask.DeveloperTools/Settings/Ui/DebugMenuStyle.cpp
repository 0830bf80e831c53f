#include "Tovrask.DeveloperTools/Settings/Ui/DebugMenuStyle.h"

namespace Tovrask::DeveloperTools
{

namespace
{

void DestroyRows(QQuickItem& panel)
{
    for (QQuickItem* item : panel.childItems())
    {
        if (auto* const row = qobject_cast<Host::SceneObject*>(item))
            row->Destroy();
    }
}

}

DebugMenuStyle::Button& DebugMenuStyle::CreateButton(
    QQmlComponent& prefab, QQuickItem& parent, const std::string& caption)
{
    auto& created = Host::LoadView<Button>(prefab, parent);
    created.SetText(caption);
    return created;
}

DebugMenuStyle::Button& DebugMenuStyle::AddToggle(const std::string& caption, bool isOn)
{
    Button& added = CreateButton(*toggle, *grid, caption);
    added.SetLook(isOn ? Button::Green : Button::Grey);
    return added;
}

void DebugMenuStyle::AddText(const std::string& line)
{
    Host::LoadView<Host::TextComponent>(*textLine, *submenuPanel).SetText(line);
}

void DebugMenuStyle::Clear()
{
    DestroyRows(*grid);
    DestroyRows(*submenuPanel);
}

}
