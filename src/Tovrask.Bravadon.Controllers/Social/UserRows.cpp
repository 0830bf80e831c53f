#include "Tovrask.Bravadon.Controllers/Social/UserRows.h"

#include "Host/Text/ForeignText.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/Profile/PlayerFlags.h"
#include "Tovrask.Bravadon.Controllers/Profile/ProfileScreens.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/RankedMode/RankedModeData.h"
#include "Tovrask.Bravadon.Logic/Avatars/AvatarViewDataLoader.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"
#include "Tovrask.Bravadon.Logic/Social/SocialUserDataProvider.h"
#include "Tovrask.Bravadon.Networking/Social/SocialSchema.h"
#include "Tovrask.ScreenStack/IStateBase.h"

namespace Tovrask::Bravadon::Controllers
{

Data::SocialUserCellViewData UserRows::Describe(const Networking::SocialUserData& user) const
{
    const Networking::SocialUserProfileEntryData entry{
        .RankId = user.RankId(),
        .SocialId = user.SocialId,
        .UserName = user.Name(),
        .CountryCode = user.CountryCode(),
        .AvatarId = user.AvatarId(),
        .FrameId = user.FrameId(),
        .Trophies = user.Trophies(),
    };
    return Describe(entry, user.GuildName());
}

Data::SocialUserCellViewData UserRows::Describe(
    const Networking::SocialUserProfileEntryData& user, std::string_view guildName) const
{
    const auto& activity = user.SocialActivity ? user.SocialActivity->SocialActivityData : nullptr;
    return {
        .SocialId = user.SocialId,
        .GuildName = Host::ToShownName(guildName),
        .UserNameWithFlag = FlagsOf(context).TryGetNicknameWithFlag(user.UserName, user.CountryCode),
        .IsOnline = user.Online,
        .PlayerAvatarViewData =
            Logic::AvatarViewDataLoader(context.Application.Catalogs, assets)
                .CreateAvatarViewData(LoadRankedViews ? user.RankId : "", user.AvatarId, user.FrameId),
        .Trophies = user.Trophies,
        .IsUserBusy = activity && !activity->TournamentType.empty(),
    };
}

Data::SocialUserCellViewData UserRows::DescribeCurrentPlayer(std::string_view guildName) const
{
    const Data::PlayerUserData& player = *context.User.CurrentPlayer();
    return {
        .SocialId = context.Application.Social->SocialUser.GetUserSocialId(),
        .GuildName = Host::ToShownName(guildName),
        .UserNameWithFlag = GetPlayerNameWithFlag(context),
        .PlayerAvatarViewData = Logic::AvatarViewDataLoader(context.Application.Catalogs, assets)
                                    .GetCurrentPlayerViewData(player, /*hideRankedBadge=*/!LoadRankedViews),
        .Trophies = player.ClassicRank() ? player.ClassicRank()->Trophies : 0,
        .IsUserCurrentPlayer = true,
    };
}

Views::RowList::Row UserRows::MakeRow(
    const Views::RowTemplate& rowTemplate, Data::SocialUserCellViewData user, Connect connectButtons) const
{
    return Views::RowList::MakeRow<Views::SocialUserCellUiView>(rowTemplate,
        [rows = *this, user = std::move(user), connect = std::move(connectButtons)](auto& cell, auto& binding)
        {
            rows.Fill(cell, binding, user);
            if (connect)
                connect(cell, binding);
        });
}

void UserRows::Fill(
    Views::SocialUserCellUiView& cell, Views::RowBinding& binding, const Data::SocialUserCellViewData& user) const
{
    cell.Setup(user);
    if (user.SocialId.empty())
        return;

    binding.Listen(cell.OnViewUserButtonClicked(),
        [&context = context, &screen = screen, socialId = user.SocialId] {
            screen.PushState(NewPlayerProfileStatsState(context, {socialId, screen.Id()}));
        });
}

}
