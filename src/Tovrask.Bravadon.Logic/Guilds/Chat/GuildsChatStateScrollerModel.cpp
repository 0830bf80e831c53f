#include "Tovrask.Bravadon.Logic/Guilds/Chat/GuildsChatStateScrollerModel.h"

#include "Host/Text/ForeignText.h"
#include "Host/Text/RichText.h"
#include "Tovrask.Bravadon.Config/Guilds/GuildCatalogs.h"
#include "Tovrask.Bravadon.Config/Guilds/GuildScreenStateConfigs.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildsHandler.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Networking;

namespace
{

// An empty placeholder leaves an extra space. At the end of the text, this space stays, because it is invisible.
std::string RemoveExtraSpaces(std::string text)
{
    const auto areSpaces = [](char one, char next) { return one == ' ' && next == ' '; };
    text.erase(std::unique(text.begin(), text.end(), areSpaces), text.end());
    return text.erase(0, text.find_first_not_of(' '));
}

}

GuildsChatStateScrollerModel::GuildsChatStateScrollerModel(const Config::GuildsChatStateConfig& config,
    const Config::GuildRolesCatalog& roles, SocialContext& social, CountryFlagHelper flags,
    AvatarViewDataLoader avatars)
    : config(config),
      roles(roles),
      social(social),
      flags(std::move(flags)),
      avatars(avatars),
      lastSeenTimestamp(social.ChatDataProvider.GetLastSeenMessageTimestamp())
{
}

bool GuildsChatStateScrollerModel::IsValidChatData(const ChatData& message) const
{
    return message.ChatUserData && (message.Text || message.Status) &&
           !social.ChatDataProvider.IsWrittenByBlocked(message);
}

bool GuildsChatStateScrollerModel::IsMessageFromActivePlayer(const ChatData& message) const
{
    return message.ChatUserData->SocialId == social.Identity.SocialId();
}

Data::GuildChatMessageCellViewData GuildsChatStateScrollerModel::GetMessageViewData(const ChatData& message) const
{
    const ChatUserData& sender = *message.ChatUserData;
    return {
        .AvatarViewData = avatars.CreateAvatarViewData(/*rankId=*/"", sender.AvatarId, sender.FrameId),
        .UserName = GetNicknameWithFlag(sender),
        .GuildRole = GetLocalizedGuildRole(sender.RoleId),
        .Timestamp = GetProcessedMessageTimestamp(message.TimeStamp),
        .Message = Host::ToShownMessage(message.Text->Text),
        .IsOnline = GetOnlineStatus(sender.SocialId),
    };
}

Data::GuildChatStatusChangeCellViewData GuildsChatStateScrollerModel::GetStatusViewData(const ChatData& message) const
{
    const auto makeCell =
        [&](const std::string& key, Host::Color color, int gradientMapIndex) -> Data::GuildChatStatusChangeCellViewData
    {
        return {
            .StatusChangeMessage = Localizer::Instance().GetText(key, GetNicknameWithFlag(*message.ChatUserData)),
            .TextColor = color,
            .GradientMapIndex = gradientMapIndex,
        };
    };
    switch (message.Status->Type)
    {
    case StatusType::Joined:
        return makeCell(
            config.joinedGuildLocalizationKey, config.joinedGuildTextColor, config.joinedGuildGradientMapIndex);
    case StatusType::Left:
        return makeCell(config.leftGuildLocalizationKey, config.leftGuildTextColor, config.leftGuildGradientMapIndex);
    case StatusType::Banned:
        return makeCell(config.bannedLocalizationKey, config.bannedTextColor, config.bannedGradientMapIndex);
    case StatusType::Kicked:
        return makeCell(config.kickedLocalizationKey, config.bannedTextColor, config.bannedGradientMapIndex);
    case StatusType::TemporarilyBanned:
        return makeCell(config.temporarilyBannedLocalizationKey, config.bannedTextColor, config.bannedGradientMapIndex);
    case StatusType::Promoted:
        const auto* role =
            message.Status->Role == Role::Soldier ? roles.soldierCatalogEntry : roles.generalCatalogEntry;
        return makeCell(
            role->chatPromotedLocalizationKey, config.joinedGuildTextColor, config.promotedGradientMapIndex);
    }
    return {};
}

std::string GuildsChatStateScrollerModel::GetProcessedMessageTimestamp(int64_t timestamp) const
{
    const Localizer& localizer = Localizer::Instance();
    constexpr int64_t MillisecondsInMinute = 60'000;
    const int64_t now = DateTime::UtcNow().UnixMilliseconds();
    // If the server's clock is ahead of the device's clock, the message counts as new.
    const int64_t age = now - std::clamp<int64_t>(timestamp, 0, now);
    const int minutes = static_cast<int>(age / MillisecondsInMinute);
    if (minutes == 0)
        return localizer.GetText("common.just_now");

    const int hours = minutes / 60 % 24;
    const int days = minutes / 60 / 24;

    const std::string hoursText = hours > 0 ? localizer.GetText(config.hourLocalizationKey, hours) : "";
    if (days > 0)
    {
        const std::string daysText = localizer.GetText(config.dayLocalizationKey, days);
        return RemoveExtraSpaces(localizer.GetText(config.timestampLocalizationKey, daysText, hoursText));
    }
    const std::string minutesText = localizer.GetText(config.minuteLocalizationKey, minutes % 60);
    return RemoveExtraSpaces(localizer.GetText(config.timestampLocalizationKey, hoursText, minutesText));
}

std::string GuildsChatStateScrollerModel::GetLocalizedNewMessagesText() const
{
    const int count = social.ChatDataProvider.GetNewMessagesCount();
    return count > 0 ? Localizer::Instance().GetText(config.newMessagesCounterLocalizationKey, count) : "";
}

void GuildsChatStateScrollerModel::TryUpdateLastSeenMsgTimestamp(int64_t timestamp)
{
    if (timestamp > social.ChatDataProvider.GetLastSeenMessageTimestamp())
        social.ChatDataProvider.SetLastSeenMessageTimestamp(timestamp);
}

std::string GuildsChatStateScrollerModel::GetNicknameWithFlag(const ChatUserData& user) const
{
    const bool isDeleted = user.UserName.empty();
    return flags.TryGetNicknameWithFlag(
        isDeleted ? Localizer::Instance().GetText(config.deletedUserLocalizationKey) : user.UserName, user.CountryFlag);
}

std::string GuildsChatStateScrollerModel::GetLocalizedGuildRole(const std::string& roleId) const
{
    if (roleId.empty())
        return "";

    const Config::GuildRoleCatalogEntry* role = roles.GetEntry(roleId);
    return role ? Localizer::Instance().GetText(role->titleLocalizationKey)
                : "WRONG ROLE ID! " + Host::EscapeRichText(roleId);
}

bool GuildsChatStateScrollerModel::GetOnlineStatus(const std::string& socialId) const
{
    const Ref<GuildInfoFull> guild = social.Guilds.GetGuild();
    return guild && std::ranges::any_of(guild->Members,
                        [&](const auto& member) { return member->SocialId == socialId && member->Online(); });
}

}
