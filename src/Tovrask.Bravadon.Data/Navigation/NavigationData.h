#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

namespace Tovrask::Bravadon::Data
{

// A tab, with the tabs below it.
struct NavigationData
{
    const NavigationData* ParentData = nullptr;
    std::function<void()> OnClick;
    std::function<bool()> NotificationCondition; // None shows no mark.
    std::function<bool()> ShowCondition;         // None always shows the tab.
    std::function<bool()> IsLocked = [] { return false; };
    std::string TabNavigationStateId;
    std::string LocalizationKey;
    std::vector<std::unique_ptr<NavigationData>> SubMenuData;
};

// What the tab bars are to change to.
struct TabsNavigationViewData
{
    std::vector<const NavigationData*> NewActivePath; // From the root.
    const NavigationData* NewActiveTab = nullptr;
    const NavigationData* LastActiveTab = nullptr;
    int HierarchyLevelToPreserve = 0; // Bars below it are built anew.
};

enum class NavigationButtonType
{
    Quest,
    Shop,
    Battle,
    Guild,
    Leagues,
};

// What a screen asks of the bottom navigation bar.
struct NavigationalSettings
{
    std::map<NavigationButtonType, std::function<void()>> CustomNavigationActions; // In place of the usual ones.
    NavigationButtonType SelectedNavigation = NavigationButtonType::Quest;
    bool HideNavigationBar = false;
    bool EnableBackButtonPress = false; // Also while the bar is hidden.
};

// No bar, but the back button still leads home where no other screen lies below.
inline NavigationalSettings OnlyBackButton() { return {.HideNavigationBar = true, .EnableBackButtonPress = true}; }

// What a screen asks of the currency bar.
struct CurrencyStatusSettings
{
    bool HideCurrencyStatusPanel = false;
    bool SettingsButtonVisible = false;
    bool AllowCurrencyRedirects = false;
    bool StatusBackgroundImageVisible = false;
    bool PrestigePointsVisible = false;
    bool TokensVisible = false;
    bool HideVaultIcon = false;
    bool OpenShopInPopupMode = false;
    bool SoftCurrencyVisible = true;
    bool PremiumCurrencyVisible = true;
    bool RuneCurrencyVisible = false;
    std::function<void()> OnCloseButtonClicked; // Its presence shows a close button.
};

inline CurrencyStatusSettings UsualCurrencyBar()
{
    return {
        .SettingsButtonVisible = true,
        .AllowCurrencyRedirects = true,
        .StatusBackgroundImageVisible = true,
        .PrestigePointsVisible = true,
    };
}

inline CurrencyStatusSettings NoCurrencyBar() { return {.HideCurrencyStatusPanel = true}; }

}
