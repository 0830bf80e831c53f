#include "Tovrask.Bravadon.Controllers/Guilds/GuildScreens.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Leagues/UnlockablesCatalog.h"
#include "Tovrask.Bravadon.Controllers/Connection/ConnectionScreens.h"
#include "Tovrask.Bravadon.Controllers/GuildSeason/GuildSeasonScreens.h"
#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxFactory.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Controllers/Social/SocialScreens.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/GuildSeason/GuildsSeasonHandler.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildsHandler.h"
#include "Tovrask.Bravadon.Logic/Leagues/UnlockablesUnlockModel.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"

namespace Tovrask::Bravadon::Controllers
{

using ScreenStack::ScreenMachine;

namespace
{

Logic::SocialContext& SocialOf(const Context& context) { return Need(context.Application.Social); }

Logic::UnlockablesUnlockModel UnlocksOf(const Context& context)
{
    return {context.User, context.Application.Catalogs, context.Application.Configurations};
}

const std::string& GuildsId(const Context& context)
{
    return Need(context.Application.Catalogs.UnlockablesCatalog->guilds).id;
}

std::string CurrentId(const ScreenMachine& screenMachine) { return Need(screenMachine.CurrentState()).Id(); }

void PresentUnlessCurrent(ScreenMachine& screenMachine, State screen)
{
    if (screen->Id() != CurrentId(screenMachine))
        screenMachine.PresentState(std::move(screen));
}

// Called after the guild has removed the player.
void PresentKickedFromGuildMessage(Context& context, ScreenMachine& screenMachine)
{
    SocialOf(context).GuildsSeason.ResetGuildTournaments(); // Only members can continue these tournaments.
    const std::string currentId = CurrentId(screenMachine);
    // The message appears on NoGuildHubState. The schedule of this screen calls this function again.
    if (currentId != "NoGuildHubState")
        return screenMachine.PresentState(NewNoGuildHubState(context, {currentId}));

    SocialOf(context).Guilds.ResetHasUserBeenKicked();
    screenMachine.CurrentState()->PushState(MessageBoxFactory::CreateKickedFromGuildMessage(context));
}

}

GuildAutoOpen NewMembershipAutoOpen(Context& context, ScreenMachine& screenMachine, std::string stateId,
    std::function<bool()> isWanted, std::function<void()> show)
{
    return std::make_shared<EventBasedAutoOpen>(screenMachine, SocialOf(context).Guilds.OnGuildInfoChanged,
        std::move(stateId), isWanted,
        [isWanted, show = std::move(show)]
        {
            if (isWanted()) // An event opens the entry without checking its condition.
                show();
        });
}

void GuildHubStateHandler::PresentGuildHubStateIfNotAlreadyIn(Context& context, ScreenMachine& screenMachine)
{
    const std::string currentId = CurrentId(screenMachine);
    if (IsGuildLocked(context))
        PresentUnlessCurrent(screenMachine, NewLockedGuildState(context, {currentId}));
    else if (!HasGuild(context))
        PresentUnlessCurrent(screenMachine, NewNoGuildHubState(context, {currentId}));
    else if (currentId == "GuildHubState") // A second tap on the guild tab opens the chat.
        screenMachine.CurrentState()->PushState(NewGuildsChatState(context, {currentId}));
    else
        PresentGuildHub(context, screenMachine);
}

void GuildHubStateHandler::PresentGuildHub(Context& context, ScreenMachine& screenMachine)
{
    PresentUnlessCurrent(screenMachine, NewGuildHubState(context, {CurrentId(screenMachine)}));
}

bool GuildHubStateHandler::IsGuildLocked(const Context& context)
{
    const Logic::UnlockablesUnlockModel unlocks = UnlocksOf(context);
    const int points = Logic::GetPrestigePoints(*context.User.CurrentPlayer(), context.Application.Catalogs);
    const int requiredPoints = unlocks.GetPointRequirementByUnlockableId(GuildsId(context));
    // Guilds stay unlocked, even if the player loses prestige points later.
    const bool wasUnlocked = unlocks.IsUnlockableUnlockedThroughPersistence(GuildsId(context));
    return points < requiredPoints && !wasUnlocked;
}

bool GuildHubStateHandler::HasGuild(const Context& context) { return SocialOf(context).Guilds.GetGuild() != nullptr; }

GuildHubStateHandler::Schedule GuildHubStateHandler::GetAutoOpenStates(Context& context, ScreenMachine& screenMachine)
{
    return {
        NewPlayerHasBeenKickedFromGuildAutoOpen(context, screenMachine),
        NewShowGuildComplianceAutoOpen(context, screenMachine),
        NewSocialReconnectionAutoOpen(context, screenMachine),
    };
}

GuildHubStateHandler::Schedule GuildHubStateHandler::GetAutoOpenStatesWithSeasonEndCheck(
    Context& context, ScreenMachine& screenMachine)
{
    Schedule schedule = GetAutoOpenStates(context, screenMachine);
    schedule.push_back(NewBackendConfigLoaderAutoOpen(context, Need(screenMachine.CurrentState())));
    schedule.push_back(NewGuildRewardsAutoOpen(context, screenMachine));
    return schedule;
}

Data::CurrencyStatusSettings GetSettingsOfGuildHouse(std::function<void()> close)
{
    return {
        .AllowCurrencyRedirects = true,
        .StatusBackgroundImageVisible = true,
        .PrestigePointsVisible = true,
        .HideVaultIcon = true,
        .OnCloseButtonClicked = std::move(close),
    };
}

GuildAutoOpen NewGuildHubAutoOpen(Context& context, ScreenMachine& screenMachine)
{
    return NewMembershipAutoOpen(
        context, screenMachine, "GuildHubState", [&context] { return GuildHubStateHandler::HasGuild(context); },
        [&context, &screenMachine] { GuildHubStateHandler::PresentGuildHub(context, screenMachine); });
}

GuildAutoOpen NewPlayerHasBeenKickedFromGuildAutoOpen(Context& context, ScreenMachine& screenMachine)
{
    return NewMembershipAutoOpen(
        context, screenMachine, "PlayerHasBeenKickedFromGuildState",
        [&context] { return SocialOf(context).Guilds.HasUserBeenKicked(); },
        [&context, &screenMachine] { PresentKickedFromGuildMessage(context, screenMachine); });
}

GuildAutoOpen NewGuildUnlockedAutoOpen(Context& context, IStateBase& owner)
{
    const auto isWanted = [&context]
    {
        const Logic::UnlockablesUnlockModel unlocks = UnlocksOf(context);
        const std::string& id = GuildsId(context);
        const bool isReached = unlocks.IsUnlockableEnabled(id) && unlocks.IsUnlockableUnlockedByProgression(id);
        // The home screen or the guild tab saves that guilds are unlocked. Then the presentation is not shown again.
        const bool isSaved = unlocks.IsUnlockableUnlockedThroughPersistence(id);
        return isReached && !isSaved;
    };
    return std::make_shared<AutoOpen>("GuildUnlockPresentationState", isWanted,
        [&context, &owner] { owner.PushState(NewGuildUnlockPresentationState(context)); });
}

void OpenGuildOfProfile(Context& context, ScreenMachine& screenMachine, const std::string& guildId)
{
    Logic::GuildsHandler& guilds = SocialOf(context).Guilds;
    const bool isOwn = guilds.GetGuild() && guilds.GetGuild()->BaseInfo->GuildId == guildId;
    // The lobby needs the player's member data. If this data is missing, GetPlayerGuildMemberData requests the guild
    // again, and the guild tab opens instead of the lobby.
    if (isOwn && !guilds.GetPlayerGuildMemberData())
        return GuildHubStateHandler::PresentGuildHubStateIfNotAlreadyIn(context, screenMachine);

    IStateBase& profile = Need(screenMachine.CurrentState());
    const State guildPage = isOwn ? NewGuildLobbyState(context) : NewGuildInfoState(context, {guildId, profile.Id()});
    const auto& screens = screenMachine.Stack().States();
    const State screenBelow = screens.size() > 1 ? screens[screens.size() - 2] : nullptr;
    if (screenBelow && screenBelow->Id() == guildPage->Id())
        profile.PopState(); // The profile was opened from this guild's page.
    else
        profile.PushState(guildPage);
}

}
