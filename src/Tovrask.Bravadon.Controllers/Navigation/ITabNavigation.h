#pragma once

#include <string>

namespace Tovrask::Bravadon::Controllers
{

// Screens that share a bar of tabs.
enum class TabFamily
{
    Shop,
    Events,
    PlayerProfile,
    Quests,
    Social,
    GuildLeaderboard,
    Blacksmith,
    Fortress,
};

// A screen that has a tab. It gets the tab bar of its family. At the top of the safe area, the screen must leave 164
// units free for the bar, or 232 if its tab lies below another tab.
class ITabNavigation
{
public:
    virtual ~ITabNavigation() = default;

    virtual TabFamily GetNavigationType() const = 0;
    virtual bool ShouldShowTabsNavigationBar() const { return true; }
    virtual std::string CustomNavigationId() const { return {}; } // the tab's id; if empty, the screen's id is used
};

}
