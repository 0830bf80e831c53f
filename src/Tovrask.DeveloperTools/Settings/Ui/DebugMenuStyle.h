#pragma once

#include "Host.Qt/Bundles/LoadView.h"
#include "Host.Qt/Scrolling/ScrollArea.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.DeveloperTools/Settings/Ui/DebugSlider.h"

#include <QtQml/QQmlComponent>

namespace Tovrask::DeveloperTools
{

// Where the tabs and the rows of a menu stand, and what they look like.
class DebugMenuStyle : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using Button = Bravadon::Views::ButtonComponent;

    Button& AddTab(const std::string& caption) { return Add(*tabButton, *tabPanel, caption); }
    Button& AddButton(const std::string& caption) { return Add(*button, *grid, caption); }
    Button& AddToggle(const std::string& caption, bool isOn);
    DebugSlider& AddSlider() { return Host::LoadView<DebugSlider>(*slider, *submenuPanel); }
    void AddText(const std::string& line);

    void Clear(); // All but the tabs. A button may ask for it in its own press.

    double Position() const { return scroll->Position(); }
    void SetPosition(double position) { scroll->SetPosition(position); }

private:
    static Button& Add(QQmlComponent& prefab, QQuickItem& parent, const std::string& caption);

    PART(QQmlComponent, tabButton) // a ButtonComponent, as the next two
    PART(QQmlComponent, button)
    PART(QQmlComponent, toggle)
    PART(QQmlComponent, slider) // a DebugSlider
    PART(QQmlComponent, textLine)
    PART(QQuickItem, tabPanel)
    PART(QQuickItem, grid)         // of buttons and toggles
    PART(QQuickItem, submenuPanel) // of sliders and texts
    HOST_PART(ScrollArea, scroll)
};

}
