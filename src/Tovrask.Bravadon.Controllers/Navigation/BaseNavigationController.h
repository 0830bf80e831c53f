#pragma once

#include "Tovrask.Bravadon.Logic/Navigation/TabsNavigationModel.h"
#include "Tovrask.Bravadon.Views/Navigation/NavigationBarUiView.h"

namespace Tovrask::AssetBundles
{
class ViewTemplate;
}

namespace Tovrask::Bravadon::Controllers
{

// The tabs of one family of screens. Their bar moves from screen to screen, and ends with the last one that has it.
class BaseNavigationController
{
public:
    explicit BaseNavigationController(const AssetBundles::ViewTemplate& barTemplate) : barTemplate(barTemplate) {}

    Logic::TabsNavigationModel Model;

    void CreateOrReparentNavigationBar(Host::ISceneObject& screen, const std::string& openedTabId);
    void SetVisibility(bool isVisible);
    void UpdateNotifications(); // and locks

private:
    using Tab = Data::NavigationData;

    void CreateNavigationBar(Host::ISceneObject& screen);
    void UpdateTabs(const std::string& openedTabId);
    void Mark(const Tab* tab, bool isActive); // with those above it
    void HandleOnTabClicked(const std::string& tabId);

    const AssetBundles::ViewTemplate& barTemplate;
    Host::ScenePointer<Views::NavigationBarUiView> bar;
    std::vector<Host::ScenePointer<>> navigationSubBars; // The first holds level 1.
    std::map<const Tab*, Host::ScenePointer<Views::NavigationTabUiView>> navigationTabsMap;
    std::string currentlyActiveTabId;
    Subscription clicks;
};

}
