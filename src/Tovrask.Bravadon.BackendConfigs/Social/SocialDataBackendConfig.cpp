#include "Tovrask.Bravadon.BackendConfigs/Social/SocialDataBackendConfig.h"

namespace Tovrask::Bravadon::BackendConfigs
{

ENUM(GuildMemberPermission,
    VALUE(EditGuild, "edit-guild-info"),
    VALUE(EditJoinRequests, "manage-join-request"),
    VALUE(Kick, "kick-member"),
    VALUE(Invite, "invite-player"))

RECORD(GuildsDataBackendConfig, Record,
    FIELD(PermissionsConfig, "gRs"))

RECORD(SocialDataBackendConfig, Record,
    FIELD(SocialId, "sId"),
    FIELD(ShareInviteUrl, "sIU"),
    FIELD(MaxFriendsSlots, "mFSs"),
    FIELD(SocialWebSocketUrls, "gSWUs"),
    FIELD(SocialRestUrls, "gSRUs"),
    FIELD(Guilds, "gD"))

}
