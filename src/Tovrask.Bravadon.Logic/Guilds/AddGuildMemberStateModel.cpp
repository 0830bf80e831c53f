#include "Tovrask.Bravadon.Logic/Guilds/AddGuildMemberStateModel.h"

#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Social/SocialData.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Friends/SocialFriendsProvider.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"
#include "Tovrask.Bravadon.Logic/Social/SocialProfileProvider.h"

namespace Tovrask::Bravadon::Logic
{

Task<ApiCallResult<AddGuildMemberStateModel::Users>> AddGuildMemberStateModel::GetResults(const std::string& text)
{
    return social.Friends.SearchUsers(text);
}

Task<ApiCallResult<AddGuildMemberStateModel::Users>> AddGuildMemberStateModel::FetchPreviousOpponentProfiles()
{
    const List<std::string>& recent = user.CurrentPlayer()->Social->RecentOpponentsSocialIds;
    return social.Profile.GetMultipleSocialUserData({recent.begin(), recent.end()});
}

std::string AddGuildMemberStateModel::GetGuildName(const Networking::SocialUserData& found) const
{
    const Ref<Networking::GuildInfoFull> ownGuild = social.Guilds.GetGuild();
    const bool isPlayer = found.SocialId == social.Identity.SocialId();
    if (ownGuild && isPlayer)
        return ownGuild->BaseInfo->Name; // `found` may still contain the name of the player's former guild.

    return std::string(found.GuildName());
}

}
