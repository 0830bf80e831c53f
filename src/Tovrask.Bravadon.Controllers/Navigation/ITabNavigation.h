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

// A screen that has a tab. It gets its family's bar, and leaves the safe area free down to 164 units, or to 232 if its
// tab lies below another one.
class ITabNavigation
{
public:
    virtual ~ITabNavigation() = default;

    virtual TabFamily GetNavigationType() const = 0;
    virtual bool ShouldShowTabsNavigationBar() const { return true; }
    virtual std::string CustomNavigationId() const { return {}; } // of its tab; empty: the id of the screen
};

}
