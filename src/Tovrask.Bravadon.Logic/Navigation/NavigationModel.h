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

// Decides which buttons of the bottom bar show a notification, and which screens they open.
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

    // Each tooltip appears only once for the same finished quest or daily chest.
    bool ShouldShowQuestNotification() const;
    void SetQuestNotificationTooltipShown();
    bool ShouldShowShopNotificationTooltip() const;
    void SetShopNotificationTooltipShown();

    bool IsDailyChestClaimable() const;
    bool IsVaultEnabled() const;
    bool IsVaultOpen() const; // enabled and introduced
    bool IsTokenShopOpen() const;

    // Returns the id of the screen that the quest button opens from the current screen. Repeated taps go through the
    // screens in turn.
    std::string GetNextQuestScreen(std::string_view currentStateId) const;
    // Returns the id of the screen that the shop button opens from the current screen. Repeated taps go through the
    // screens in turn. If the vault is full, the vault's screen comes first, but only once.
    std::string TakeNextShopScreen(std::string_view currentStateId);

private:
    Data::PlayerUserData& Player() const;
    DailyChestHelper DailyChest() const;
    bool ShowIncomingInvitationNotification() const;

    const UserContext& user;
    const ApplicationContext& application;
};

}
