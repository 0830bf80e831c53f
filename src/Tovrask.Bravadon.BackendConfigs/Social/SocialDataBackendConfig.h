#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{

enum class GuildMemberPermission
{
    EditGuild,
    EditJoinRequests,
    Kick,
    Invite,
};
ENUM_TYPE(GuildMemberPermission)

struct GuildsDataBackendConfig : Record
{
    Map<std::string, List<GuildMemberPermission>> PermissionsConfig; // By role.
    RECORD_TYPE
};

struct SocialDataBackendConfig : Record
{
    std::string SocialId;
    std::string ShareInviteUrl;
    int MaxFriendsSlots = 0;
    List<std::string> SocialWebSocketUrls; // The game uses only the first address.
    List<std::string> SocialRestUrls;
    Ref<GuildsDataBackendConfig> Guilds;
    RECORD_TYPE
};

}
