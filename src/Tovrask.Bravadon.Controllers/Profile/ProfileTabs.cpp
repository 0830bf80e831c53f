#include "Tovrask.Bravadon.Controllers/Profile/ProfileTabs.h"

#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/GameModes/GameModesArray.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/Navigation/Destinations.h"
#include "Tovrask.Bravadon.Controllers/Profile/ProfileScreens.h"
#include "Tovrask.Bravadon.Controllers/RankedMode/RankedScreens.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Avatars/AvatarRules.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/GameModes/GameModeRules.h"
#include "Tovrask.Bravadon.Logic/Navigation/TabsNavigationModel.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"
#include "Tovrask.Bravadon.Logic/Social/SocialUserDataProvider.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRules.h"
#include "Tovrask.ScreenStack/IStateBase.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

State NewOwnStatsState(Context& context, std::string previousScreenId)
{
    return NewPlayerProfileStatsState(
        context, {Need(context.Application.Social).SocialUser.GetUserSocialId(), std::move(previousScreenId)});
}

}

void AddPlayerProfileTabs(Logic::TabsNavigationModel& tabs, Context& context, ScreenStack::ScreenMachine& machine)
{
    auto& stats = tabs.AddTab("PlayerProfileStatsState", "player_profile.profile_tab_title",
        [&context, &machine]
        {
            ScreenStack::IStateBase& current = Need(machine.CurrentState());
            current.ReplaceState(NewOwnStatsState(context, current.Id()));
        });
    stats.NotificationCondition = [&context] { return Logic::IsAnyAvatarOrFrameNew(*context.User.CurrentPlayer()); };
    // Without a ranked mode, the profile has only the other two tabs.
    stats.ShowCondition = [&application = context.Application]
    {
        const auto& modes = *application.Configurations.Get(&BackendConfigs::CdnItemConfigs::GameModesConfig);
        return Logic::FindMainRankedEntry(modes, *application.Catalogs.TournamentsCatalog) != nullptr;
    };
    tabs.AddTab("PlayerProfileRanksState", "player_profile.ranks_tab_title",
        [&context, &machine]
        { GoTo(context, machine, {.StateId = "PlayerProfileRanksState", .Way = Destination::Replace}); });
    tabs.AddTab("HallOfFameState", "hall_of_fame.title",
        [&context, &machine] { GoTo(context, machine, {.StateId = "HallOfFameState", .Way = Destination::Popup}); });
}

State NewOwnProfileState(Context& context, std::string previousScreenId)
{
    if (Logic::IsUserInRankedMode(*context.User.CurrentPlayer(), *context.Application.Catalogs.TournamentsCatalog))
        return NewPlayerProfileRanksState(context);
    return NewOwnStatsState(context, std::move(previousScreenId));
}

}
