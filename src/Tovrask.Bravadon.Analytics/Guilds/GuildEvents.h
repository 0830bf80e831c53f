#pragma once

#include "Tovrask.Bravadon.Analytics/Schema/SocialRecords.h"

namespace Tovrask::Bravadon::Controllers
{
struct Context;
}

namespace Tovrask::Bravadon::Networking
{
enum class GuildApplicationType;
struct GuildInfoBase;
struct GuildInfoFull;
struct SocialUserData;
}

// Analytics events for guild actions that are possible on several screens.
namespace Tovrask::Bravadon::Analytics
{

Ref<Networking::GuildInfoFull> GetPlayersGuild(const Controllers::Context& context); // null if the player has no guild

std::string GetGuildTypeText(Networking::GuildApplicationType type); // empty for a type from a newer version

// If the guild is null, the description is empty.
Ref<Schema::GuildInfoEventSchema> DescribeGuild(const Networking::GuildInfoBase* guild);
Ref<Schema::GuildInfoEventSchema> DescribeGuild(const Ref<Networking::GuildInfoFull>& guild);

// `eventId` is "join-request", "join-invite", "member-action" or "admin-action". `requestType` is the action, for
// example "request", "invite-decline" or "join". `player` is the player whom the event is about, and may be null.
void AddGuildRequestEvent(const Controllers::Context& context, const char* eventId, const char* requestType,
    const Ref<Schema::GuildInfoEventSchema>& guild, const Ref<Schema::PlayerInfoEventSchema>& player = nullptr);

// Reports an action of the guild's general, for example "kick". `player` is the player whom the action concerns. The
// actions of other members are not reported.
void AddGuildAdminActionEvent(
    const Controllers::Context& context, const char* requestType, const Ref<Schema::PlayerInfoEventSchema>& player);

Ref<Schema::PlayerInfoEventSchema> DescribeGuildPlayer(const Networking::SocialUserData& user);

void AddGuildsUnlockedEvent(const Controllers::Context& context);

}
