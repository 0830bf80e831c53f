#include "Tovrask.Bravadon.Controllers/Navigation/BaseNavigationController.h"

#include "Tovrask.AssetBundles/ViewTemplate.h"
#include "Tovrask.Bravadon.Logic/GuardOnce.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Controllers
{

void BaseNavigationController::CreateOrReparentNavigationBar(Host::ISceneObject& screen, const std::string& openedTabId)
{
    if (!bar || Model.HasAnyConditionChanged())
        CreateNavigationBar(screen);
    else
        bar->SetParent(&screen, Host::Placement::KeepLocal);
    // An error here is only reported, because a screen can be used without its tab.
    Logic::GuardOnce([&] { UpdateTabs(openedTabId); });
    UpdateNotifications();
}

void BaseNavigationController::SetVisibility(bool isVisible)
{
    if (bar)
        bar->SetActive(isVisible);
}

void BaseNavigationController::UpdateNotifications()
{
    for (const auto& [tab, view] : navigationTabsMap)
    {
        if (!view)
            continue; // The bar with this tab was destroyed.

        view->SetLocked(tab->IsLocked());
        view->SetNotificationActive(tab->NotificationCondition && tab->NotificationCondition());
    }
}

void BaseNavigationController::CreateNavigationBar(Host::ISceneObject& screen)
{
    if (bar)
        bar->Destroy(); // This also sets the pointers in navigationTabsMap to null.
    currentlyActiveTabId.clear();
    navigationSubBars.clear();
    Model.CacheConditionsResult();

    bar = As<Views::NavigationBarUiView>(&barTemplate.Create(&screen));
    clicks = bar->OnTabButtonClicked.Subscribe(this, &BaseNavigationController::HandleOnTabClicked);
    for (const auto& tab : Model.TabData())
    {
        if (Model.IsShown(*tab))
            navigationTabsMap[tab.get()] = &bar->CreateTab(*tab, Localizer::Instance().GetText(tab->LocalizationKey));
    }
}

void BaseNavigationController::UpdateTabs(const std::string& openedTabId)
{
    const Tab* const opened = Model.GetNavigationDataById(openedTabId);
    if (!opened)
        throw ArgumentException(openedTabId + " is not on navigation tabs map!");

    const Data::TabsNavigationViewData change = Model.GenerateTabsNavigationViewData(*opened, currentlyActiveTabId);
    MarkWithParents(change.LastActiveTab, /*isActive=*/false);
    UpdateSubBars(change);
    MarkWithParents(change.NewActiveTab, /*isActive=*/true);
    currentlyActiveTabId = change.NewActiveTab->TabNavigationStateId;
}

// The top bar has level 0. Each further level shows the submenu of the opened tab above. Levels that also belong to the
// new tab are kept.
void BaseNavigationController::UpdateSubBars(const Data::TabsNavigationViewData& change)
{
    while (std::ssize(navigationSubBars) > change.HierarchyLevelToPreserve)
    {
        navigationSubBars.back()->Destroy();
        navigationSubBars.pop_back();
    }
    for (size_t level = navigationSubBars.size() + 1; level < change.NewActivePath.size(); ++level)
        CreateSubBar(*change.NewActivePath[level - 1]);
}

void BaseNavigationController::CreateSubBar(const Tab& parent)
{
    Host::SceneObject& subBar = bar->InstantiateNewSubBar();
    navigationSubBars.emplace_back(&subBar);
    for (const auto& tab : parent.SubMenuData)
        navigationTabsMap[tab.get()] =
            &bar->CreateSubTab(subBar, *tab, Localizer::Instance().GetText(tab->LocalizationKey));
}

// Skips tabs that the bar does not show. A tab may be gone while its screen is still open. For example, the token
// shop's tab disappears when the shop's cycle ends.
void BaseNavigationController::MarkWithParents(const Tab* tab, bool isActive)
{
    for (; tab; tab = tab->ParentData)
    {
        const auto shown = navigationTabsMap.find(tab);
        if (shown != navigationTabsMap.end() && shown->second)
            shown->second->SetChosen(isActive && !tab->IsLocked());
    }
}

void BaseNavigationController::HandleOnTabClicked(const std::string& tabId)
{
    const Tab& clicked = Need(Model.GetNavigationDataById(tabId));
    const Tab& leaf = Model.GetRedirectedTab(clicked);
    if (!clicked.IsLocked() && leaf.TabNavigationStateId != currentlyActiveTabId)
        leaf.OnClick();
}

}
