#include "Tovrask.Bravadon.Logic/Guilds/GuildPermissionsHandler.h"

#include "Base/Unicode.h"
#include "Tovrask.Bravadon.Networking/Guilds/GuildSchema.h"

namespace Tovrask::Bravadon::Logic
{

std::string RoleOf(const Networking::GuildMemberData& member) { return ToLowerCase(member.RoleId); }

bool GuildPermissionsHandler::HasPermission(const std::string& roleId, Permission permission) const
{
    const Ref<BackendConfigs::GuildsDataBackendConfig> guilds = identity.Config ? identity.Config->Guilds : nullptr;
    if (!guilds || !guilds->PermissionsConfig)
        throw ArgumentException(
            "Permissions backend config cannot be null when checking for permissions.", "permissionsConfig");

    const List<Permission>* permissions = guilds->PermissionsConfig.TryGet(roleId);
    if (!permissions)
        throw ArgumentException("Role id " + roleId + " is not supported in permissions config.");
    return permissions->Contains(permission);
}

}
