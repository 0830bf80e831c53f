#pragma once

#include "Tovrask.Bravadon.Data/Navigation/NavigationData.h"

namespace Tovrask::Bravadon::Logic
{

// The tree of tabs that several screens share.
class TabsNavigationModel
{
public:
    using Tab = Data::NavigationData;
    using Tabs = std::vector<std::unique_ptr<Tab>>;

    // The caller sets the conditions of the returned tab.
    Tab& AddTab(std::string id, std::string localizationKey, std::function<void()> onClick, Tab* parent = nullptr);

    const Tabs& TabData() const { return tabData; }              // the top row
    const Tab* GetNavigationDataById(std::string_view id) const; // null for an unknown id
    static const Tab& GetRedirectedTab(const Tab& tab); // for a tab with sub-tabs, returns the first leaf below it
    static bool IsShown(const Tab& tab) { return !tab.ShowCondition || tab.ShowCondition(); }
    Data::TabsNavigationViewData GenerateTabsNavigationViewData(
        const Tab& currentTab, std::string_view previousTabId) const;

    // These functions detect whether the tabs that the top row shows have changed since the last CacheConditionsResult.
    void CacheConditionsResult() { cachedConditionsResult = GetTabVisibility(); }
    bool HasAnyConditionChanged() const { return cachedConditionsResult != GetTabVisibility(); }

private:
    std::vector<bool> GetTabVisibility() const; // returns for each tab of the top row whether it is shown

    Tabs tabData;
    std::vector<bool> cachedConditionsResult;
};

}
