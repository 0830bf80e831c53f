#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

namespace Tovrask::Bravadon::Data
{

// A tab with its submenu.
struct NavigationData
{
    const NavigationData* ParentData = nullptr;
    std::function<void()> OnClick;
    std::function<bool()> NotificationCondition; // Without it, the tab never shows a notification.
    std::function<bool()> ShowCondition;         // Without it, the tab is always shown.
    std::function<bool()> IsLocked = [] { return false; };
    std::string TabNavigationStateId;
    std::string LocalizationKey;
    std::vector<std::unique_ptr<NavigationData>> SubMenuData;
};

// How the tab bars change when another tab becomes active.
struct TabsNavigationViewData
{
    std::vector<const NavigationData*> NewActivePath; // begins with the top-level tab
    const NavigationData* NewActiveTab = nullptr;
    const NavigationData* LastActiveTab = nullptr;
    int HierarchyLevelToPreserve = 0; // Bars below this level are created again.
};

enum class NavigationButtonType
{
    Quest,
    Shop,
    Battle,
    Guild,
    Leagues,
};

// How a screen sets up the bottom navigation bar.
struct NavigationalSettings
{
    std::map<NavigationButtonType, std::function<void()>> CustomNavigationActions; // replace the buttons' usual actions
    NavigationButtonType SelectedNavigation = NavigationButtonType::Quest;
    bool HideNavigationBar = false;
    bool EnableBackButtonPress = false; // On the lowest screen, the back button leads home even if the bar is hidden.
};

// Hides the bar. On the lowest screen, the back button still leads home.
inline NavigationalSettings OnlyBackButton() { return {.HideNavigationBar = true, .EnableBackButtonPress = true}; }

// How a screen sets up the currency bar.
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
    bool SellsCurrencies = false; // The screen sells gold and gems, so these have no plus sign in the bar.
    bool SoftCurrencyVisible = true;
    bool PremiumCurrencyVisible = true;
    bool RuneCurrencyVisible = false;
    std::function<void()> OnCloseButtonClicked; // If set, the bar shows a close button.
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
