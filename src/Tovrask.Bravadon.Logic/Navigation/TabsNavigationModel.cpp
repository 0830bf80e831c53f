#include "Tovrask.Bravadon.Logic/Navigation/TabsNavigationModel.h"

namespace Tovrask::Bravadon::Logic
{

using Tab = TabsNavigationModel::Tab;

namespace
{

const Tab* FindTab(const TabsNavigationModel::Tabs& tabs, std::string_view id)
{
    for (const auto& tab : tabs)
    {
        if (tab->TabNavigationStateId == id)
            return tab.get();
        if (const Tab* const found = FindTab(tab->SubMenuData, id))
            return found;
    }
    return nullptr;
}

std::vector<const Tab*> GetPath(const Tab* tab)
{
    std::vector<const Tab*> path;
    for (; tab; tab = tab->ParentData)
        path.insert(path.begin(), tab);
    return path;
}

}

Tab& TabsNavigationModel::AddTab(
    std::string id, std::string localizationKey, std::function<void()> onClick, Tab* parent)
{
    return *(parent ? parent->SubMenuData : tabData)
                .emplace_back(new Tab{
                    .ParentData = parent,
                    .OnClick = std::move(onClick),
                    .TabNavigationStateId = std::move(id),
                    .LocalizationKey = std::move(localizationKey),
                });
}

const Tab* TabsNavigationModel::GetNavigationDataById(std::string_view id) const { return FindTab(tabData, id); }

const Tab& TabsNavigationModel::GetRedirectedTab(const Tab& tab)
{
    return tab.SubMenuData.empty() ? tab : GetRedirectedTab(*tab.SubMenuData.front());
}

Data::TabsNavigationViewData TabsNavigationModel::GenerateTabsNavigationViewData(
    const Tab& currentTab, std::string_view previousTabId) const
{
    const Tab& newTab = GetRedirectedTab(currentTab);
    Data::TabsNavigationViewData change{GetPath(&newTab), &newTab, GetNavigationDataById(previousTabId)};
    const auto shared =
        std::ranges::mismatch(change.NewActivePath, GetPath(change.LastActiveTab)).in1 - change.NewActivePath.begin();
    change.HierarchyLevelToPreserve = std::max(0, static_cast<int>(shared) - 1);
    return change;
}

std::vector<bool> TabsNavigationModel::GetTabVisibility() const
{
    std::vector<bool> areShown;
    for (const auto& tab : tabData)
        areShown.push_back(IsShown(*tab));
    return areShown;
}

}
