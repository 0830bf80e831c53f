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
State NewGuildInfoState(Context& context, GuildInfoStateArgs args); // of any guild
State NewGuildLobbyState(Context& context);                         // of the player's own
State NewGuildsChatState(Context& context, GuildHubStateArgs args);
State NewGuildsSearchState(Context& context);
State NewGuildsJoinInvitesState(Context& context);
State NewCreateEditGuildState(Context& context); // It edits the player's guild, if there is one.
State NewGuildJoinRequestsPopupState(Context& context);
State NewAddGuildMemberState(Context& context);

// A flag with the name of its country, or else with the text of `noFlagKey`.
std::string GetGuildLocationText(const Context& context, const std::string& flag, const std::string& noFlagKey);

// The door to the guild tab.
struct GuildHubStateHandler
{
    using Schedule = std::vector<std::shared_ptr<AutoOpenStates::IAutoOpenState>>;

    // The locked screen, the hub of those without a guild, or the guild's. From that one it leads to the chat.
    static void PresentGuildHubStateIfNotAlreadyIn(Context& context, ScreenStack::ScreenMachine& screenMachine);
    static void PresentGuildHub(Context& context, ScreenStack::ScreenMachine& screenMachine);

    static bool IsGuildLocked(const Context& context);
    static bool HasGuild(const Context& context);

    // Make these while their screen is the current one.
    static Schedule GetAutoOpenStates(Context& context, ScreenStack::ScreenMachine& screenMachine);
    static Schedule GetAutoOpenStatesWithSeasonEndCheck(Context& context, ScreenStack::ScreenMachine& screenMachine);
};

// The currency bar of the screens in the guild's houses.
Data::CurrencyStatusSettings GetSettingsOfGuildHouse(std::function<void()> close);

using GuildAutoOpen = std::shared_ptr<AutoOpenStates::IAutoOpenState>;

// It also opens when the membership changes, if it is wanted then.
GuildAutoOpen NewMembershipAutoOpen(Context& context, ScreenStack::ScreenMachine& screenMachine, std::string stateId,
    std::function<bool()> isWanted, std::function<void()> show);
GuildAutoOpen NewGuildHubAutoOpen(Context& context, ScreenStack::ScreenMachine& screenMachine); // once there is a guild
GuildAutoOpen NewPlayerHasBeenKickedFromGuildAutoOpen(Context& context, ScreenStack::ScreenMachine& screenMachine);
GuildAutoOpen NewGuildUnlockedAutoOpen(Context& context, ScreenStack::IStateBase& owner);

// From a member's profile to the guild, or back to it if the player has just come from there.
void OpenGuildOfProfile(Context& context, ScreenStack::ScreenMachine& screenMachine, const std::string& guildId);

}
