#pragma once

#include "Tovrask.AutoOpenStates/IAutoOpenState.h"
#include "Tovrask.Bravadon.Controllers/Screens/State.h"
#include "Tovrask.Bravadon.Data/Navigation/NavigationData.h"

#include <string>
#include <vector>

namespace Tovrask::ScreenStack
{
class ScreenMachine;
}

namespace Tovrask::Bravadon::Controllers
{

struct GuildHubStateArgs
{
    std::string PreviousStateId;
};

struct GuildInfoStateArgs
{
    std::string GuildId;
    std::string PreviousStateId;
};

State NewGuildHubState(Context& context, GuildHubStateArgs args);
State NewNoGuildHubState(Context& context, GuildHubStateArgs args);
State NewLockedGuildState(Context& context, GuildHubStateArgs args);
State NewGuildUnlockPresentationState(Context& context);
State NewGuildInfoState(Context& context, GuildInfoStateArgs args); // for any guild
State NewGuildLobbyState(Context& context);                         // for the player's own guild
State NewGuildsChatState(Context& context, GuildHubStateArgs args);
State NewGuildsSearchState(Context& context);
State NewGuildsJoinInvitesState(Context& context);
State NewCreateEditGuildState(Context& context); // edits the player's guild, or founds one if there is none
State NewGuildJoinRequestsPopupState(Context& context);
State NewAddGuildMemberState(Context& context);

// Returns the flag with the name of its country, or with the text of `noFlagKey` if there is no country.
std::string GetGuildLocationText(const Context& context, const std::string& flag, const std::string& noFlagKey);

// Opens the guild tab.
struct GuildHubStateHandler
{
    using Schedule = std::vector<std::shared_ptr<AutoOpenStates::IAutoOpenState>>;

    // Opens the locked screen, the hub for players without a guild, or the guild's hub. If the guild's hub is already
    // open, this opens the chat.
    static void PresentGuildHubStateIfNotAlreadyIn(Context& context, ScreenStack::ScreenMachine& screenMachine);
    static void PresentGuildHub(Context& context, ScreenStack::ScreenMachine& screenMachine);

    static bool IsGuildLocked(const Context& context);
    static bool HasGuild(const Context& context);

    // Call these functions while the screen that needs the schedule is the current one.
    static Schedule GetAutoOpenStates(Context& context, ScreenStack::ScreenMachine& screenMachine);
    static Schedule GetAutoOpenStatesWithSeasonEndCheck(Context& context, ScreenStack::ScreenMachine& screenMachine);
};

// The currency bar of the screens in the guild's houses.
Data::CurrencyStatusSettings GetSettingsOfGuildHouse(std::function<void()> close);

using GuildAutoOpen = std::shared_ptr<AutoOpenStates::IAutoOpenState>;

// Returns a schedule entry that calls `show` if `isWanted` returns true. The entry also checks this when the player's
// guild changes while the screen is idle.
GuildAutoOpen NewMembershipAutoOpen(Context& context, ScreenStack::ScreenMachine& screenMachine, std::string stateId,
    std::function<bool()> isWanted, std::function<void()> show);
// Opens the guild's hub as soon as the player has a guild.
GuildAutoOpen NewGuildHubAutoOpen(Context& context, ScreenStack::ScreenMachine& screenMachine);
GuildAutoOpen NewPlayerHasBeenKickedFromGuildAutoOpen(Context& context, ScreenStack::ScreenMachine& screenMachine);
GuildAutoOpen NewGuildUnlockedAutoOpen(Context& context, ScreenStack::IStateBase& owner);

// Opens the guild from the profile of a member. If the profile was opened from the guild's page, this returns to that
// page.
void OpenGuildOfProfile(Context& context, ScreenStack::ScreenMachine& screenMachine, const std::string& guildId);

}
