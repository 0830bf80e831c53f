#pragma once

#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Screens/ClosableStateUiView.h"

#include <QtQml/QQmlComponent>

namespace Tovrask::Bravadon::Views
{

enum class MenuStateUiViewMode
{
    Simple,   // a few quick actions
    Detailed, // all menus
};

// The developer's screen.
class DeveloperMenuStateUiView : public Tovrask::Bravadon::Views::ClosableStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& OnSendLogsButtonClicked() { return sendLogsButton->OnClicked; }
    Event<> OnUnlockDevModeClicked; // Raised at the fifth tap on unlockDevMode and at each later one.

    Host::SceneObject& ContentMenuTransform() const { return *contentMenu; }

    void SetMenuMode(MenuStateUiViewMode mode);
    void SetDeveloperButtonVisible(bool isVisible) { developerButton->SetActive(isVisible); }
    void AddDebugOption(const std::string& name, std::function<void()> onClick);

protected:
    void OnCreated() override;

private:
    HOST_PART(SceneObject, simpleMenu)
    HOST_PART(SceneObject, detailedMenu)
    HOST_PART(SceneObject, contentMenu)
    PART(QQuickItem, centerPanel)
    PART(QQmlComponent, quickActionPrefab) // a ButtonComponent
    VIEW_PART(ButtonComponent, developerButton)
    VIEW_PART(ButtonComponent, sendLogsButton)
    VIEW_PART(ButtonComponent, unlockDevMode)
    int devModeButtonCounter = 0;
};

}
