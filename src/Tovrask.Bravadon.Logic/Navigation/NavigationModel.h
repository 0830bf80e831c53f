#pragma once

#include <string>

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;
class DailyChestHelper;
class UserContext;

// What the buttons of the bottom bar call the player to, and where they lead.
class NavigationModel
{
public:
    NavigationModel(const UserContext& user, const ApplicationContext& application)
        : user(user), application(application)
    {
    }

    bool IsQuestNotificationActive() const;
    bool IsShopNotificationActive() const;
    bool IsGuildNotificationActive() const;
    bool IsLeagueNotificationActive() const;

    // Each bubble is shown once for what it tells of.
    bool ShouldShowQuestNotification() const;
    void SetQuestNotificationTooltipShown();
    bool ShouldShowShopNotificationTooltip() const;
    void SetShopNotificationTooltipShown();

    bool IsDailyChestClaimable() const;
    bool IsVaultEnabled() const;
    bool IsVaultOpen() const; // enabled and introduced
    bool IsTokenShopOpen() const;

    // The id of the screen that the button leads to from this one. Tap after tap goes round.
    std::string GetNextQuestScreen(std::string_view currentStateId) const;
    std::string TakeNextShopScreen(std::string_view currentStateId); // A full vault comes first, once.

private:
    Data::PlayerUserData& Player() const;
    DailyChestHelper DailyChest() const;
    bool ShowIncomingInvitationNotification() const;

    const UserContext& user;
    const ApplicationContext& application;
};

}
