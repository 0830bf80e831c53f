#include "Tovrask.Bravadon.Controllers/Guilds/AutoOpenHelper.h"

#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/Navigation/NavigationController.h"
#include "Tovrask.Bravadon.Controllers/Social/SocialScreens.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/GuildFortress/GuildsFortressHandler.h"
#include "Tovrask.Bravadon.Logic/GuildFortress/GuildsRaidsHandler.h"
#include "Tovrask.Bravadon.Logic/GuildSmithy/GuildsBlacksmithHandler.h"
#include "Tovrask.Bravadon.Logic/Loaders/ApiCallAsyncLoader.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"

namespace Tovrask::Bravadon::Controllers
{

using ScreenStack::ScreenMachine;

namespace
{

template<class T, class Fetch>
GuildAutoOpen Sync(
    Context& context, ScreenMachine& screenMachine, const Ref<T>& cached, Fetch fetch, Event<>* trigger = nullptr)
{
    const Logic::ApiCallAsyncLoader loader(std::move(fetch));
    const LoadingStateArgs loading{
        .AsyncLoader = loader.Load,
        .LoaderName = "GuildSynchronization",
        .Error = [loader] { return loader.Error(); },
        .OnAbortRetry = [&context] { Need(context.NavigationController).OpenHomeStateOrTournament(); },
    };
    const auto isMissing = [&context, &cached] { return !cached && GuildHubStateHandler::HasGuild(context); };
    return NewSynchronizationAutoOpen(
        context, screenMachine, {.ShouldShow = isMissing, .Loading = loading, .Trigger = trigger});
}

}

GuildAutoOpen AutoOpenHelper::SyncBlacksmithConfig(Context& context, ScreenMachine& screenMachine)
{
    auto& smithy = context.Application.Social->GuildsBlacksmith;
    return Sync(
        context, screenMachine, smithy.BlacksmithCachedConfig, [&smithy] { return smithy.GetBlacksmithConfig(); });
}

GuildAutoOpen AutoOpenHelper::SyncFortressConfig(Context& context, ScreenMachine& screenMachine)
{
    auto& fortress = context.Application.Social->GuildsFortress;
    return Sync(
        context, screenMachine, fortress.FortressCachedConfig, [&fortress] { return fortress.GetFortressConfig(); });
}

GuildAutoOpen AutoOpenHelper::SyncRaidsConfig(Context& context, ScreenMachine& screenMachine)
{
    auto& raids = context.Application.Social->GuildsRaids;
    return Sync(context, screenMachine, raids.RaidsCachedConfig, [&raids] { return raids.GetRaidsConfig(); });
}

GuildAutoOpen AutoOpenHelper::SyncFortressInfo(std::string guildId, Context& context, ScreenMachine& screenMachine)
{
    auto& fortress = context.Application.Social->GuildsFortress;
    return Sync(
        context, screenMachine, fortress.FortressCachedInfo,
        [&fortress, guildId] { return fortress.GetFortressInfo(guildId); }, &fortress.FortressInfoUpdated);
}

GuildAutoOpen AutoOpenHelper::SyncArmoryInfo(Context& context, ScreenMachine& screenMachine)
{
    auto& smithy = context.Application.Social->GuildsBlacksmith;
    return Sync(
        context, screenMachine, smithy.ArmoryCachedInfo, [&smithy] { return smithy.GetArmoryInfo(); },
        &smithy.ArmoryInfoUpdated);
}

}
