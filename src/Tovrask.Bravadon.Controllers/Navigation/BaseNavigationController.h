#pragma once

#include "Tovrask.Bravadon.Logic/Navigation/TabsNavigationModel.h"
#include "Tovrask.Bravadon.Views/Navigation/NavigationBarUiView.h"

namespace Tovrask::AssetBundles
{
class ViewTemplate;
}

namespace Tovrask::Bravadon::Controllers
{

// The tabs of one family of screens. When a screen of the family opens, the bar with the tabs moves to this screen. The
// bar is destroyed with the last screen that contains it.
class BaseNavigationController
{
public:
    explicit BaseNavigationController(const AssetBundles::ViewTemplate& barTemplate) : barTemplate(barTemplate) {}

    Logic::TabsNavigationModel Model;

    void CreateOrReparentNavigationBar(Host::ISceneObject& screen, const std::string& openedTabId);
    void SetVisibility(bool isVisible);
    void UpdateNotifications(); // also updates the locks of the tabs

private:
    using Tab = Data::NavigationData;

    void CreateNavigationBar(Host::ISceneObject& screen);
    void UpdateTabs(const std::string& openedTabId);
    void UpdateSubBars(const Data::TabsNavigationViewData& change);
    void CreateSubBar(const Tab& parent); // shows the parent's sub-tabs
    void MarkWithParents(const Tab* tab, bool isActive);
    void HandleOnTabClicked(const std::string& tabId);

    const AssetBundles::ViewTemplate& barTemplate;
    Host::ScenePointer<Views::NavigationBarUiView> bar;
    std::vector<Host::ScenePointer<>> navigationSubBars; // the bars below the top one, beginning with level 1
    std::map<const Tab*, Host::ScenePointer<Views::NavigationTabUiView>> navigationTabsMap;
    std::string currentlyActiveTabId;
    Subscription clicks;
};

}
