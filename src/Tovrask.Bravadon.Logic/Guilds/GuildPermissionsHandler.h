#pragma once

#include "Tovrask.Bravadon.Logic/Social/SocialIdentity.h"

namespace Tovrask::Bravadon::Networking
{
struct GuildMemberData;
}

namespace Tovrask::Bravadon::Logic
{

std::string RoleOf(const Networking::GuildMemberData& member); // the role id in small letters, as in the permissions

// The permissions of each role, as the backend configures them. Role ids must be in small letters. The functions throw
// for unknown role ids.
class GuildPermissionsHandler
{
public:
    using Permission = BackendConfigs::GuildMemberPermission;

    explicit GuildPermissionsHandler(const SocialIdentity& identity) : identity(identity) {}

    bool HasEditGuildPermission(const std::string& roleId) const
    {
        return HasPermission(roleId, Permission::EditGuild);
    }
    bool HasKickPermission(const std::string& roleId) const { return HasPermission(roleId, Permission::Kick); }
    bool HasEditJoinRequestsPermission(const std::string& roleId) const
    {
        return HasPermission(roleId, Permission::EditJoinRequests);
    }
    bool HasInvitePermission(const std::string& roleId) const { return HasPermission(roleId, Permission::Invite); }

private:
    bool HasPermission(const std::string& roleId, Permission permission) const;

    const SocialIdentity& identity;
};

}
