#pragma once

#include "Host.Qt/Bundles/LoadView.h"
#include "Host.Qt/Scrolling/ScrollArea.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.DeveloperTools/Settings/Ui/DebugSlider.h"

#include <QtQml/QQmlComponent>

namespace Tovrask::DeveloperTools
{

// The layout and the look of a menu's tabs and rows.
class DebugMenuStyle : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using Button = Bravadon::Views::ButtonComponent;

    Button& AddTab(const std::string& caption) { return CreateButton(*tabButton, *tabPanel, caption); }
    Button& AddButton(const std::string& caption) { return CreateButton(*button, *grid, caption); }
    Button& AddToggle(const std::string& caption, bool isOn);
    DebugSlider& AddSlider() { return Host::LoadView<DebugSlider>(*slider, *submenuPanel); }
    void AddText(const std::string& line);

    void Clear(); // Removes everything except the tabs. A button may call this in its own click handler.

    double Position() const { return scroll->Position(); }
    void SetPosition(double position) { scroll->SetPosition(position); }

private:
    static Button& CreateButton(QQmlComponent& prefab, QQuickItem& parent, const std::string& caption);

    PART(QQmlComponent, tabButton) // a ButtonComponent, like the next two parts
    PART(QQmlComponent, button)
    PART(QQmlComponent, toggle)
    PART(QQmlComponent, slider) // a DebugSlider
    PART(QQmlComponent, textLine)
    PART(QQuickItem, tabPanel)
    PART(QQuickItem, grid)         // contains buttons and toggles
    PART(QQuickItem, submenuPanel) // contains sliders and texts
    HOST_PART(ScrollArea, scroll)
};

}
