#include "Tovrask.DeveloperTools/Settings/Ui/DebugMenuStyle.h"

namespace Tovrask::DeveloperTools
{

DebugMenuStyle::Button& DebugMenuStyle::Add(QQmlComponent& prefab, QQuickItem& parent, const std::string& caption)
{
    auto& added = Host::LoadView<Button>(prefab, parent);
    added.SetText(caption);
    return added;
}

DebugMenuStyle::Button& DebugMenuStyle::AddToggle(const std::string& caption, bool isOn)
{
    Button& added = Add(*toggle, *grid, caption);
    added.SetLook(isOn ? Button::Green : Button::Grey);
    return added;
}

void DebugMenuStyle::AddText(const std::string& line)
{
    Host::LoadView<Host::TextComponent>(*textLine, *submenuPanel).SetText(line);
}

void DebugMenuStyle::Clear()
{
    for (QQuickItem* panel : {grid, submenuPanel})
    {
        for (QQuickItem* item : panel->childItems())
        {
            if (auto* const row = qobject_cast<Host::SceneObject*>(item))
                row->Destroy();
        }
    }
}

}
