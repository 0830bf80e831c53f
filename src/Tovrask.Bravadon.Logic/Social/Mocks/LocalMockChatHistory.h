#pragma once

#include "Tovrask.Bravadon.Networking/Guilds/GuildSchema.h"
#include "Tovrask.Bravadon.Networking/Social/ChatSchema.h"

namespace Tovrask::Bravadon::Logic
{

// A line of this member's, without a time.
Ref<Networking::ChatMessage> ToChatMessage(
    const Networking::GuildMemberData& sender, Networking::ChatMessageType type, std::string data);

// Two hours of the mock backend's chat, with every kind of line. The more members there are, the longer it is.
List<Ref<Networking::ChatMessage>> GenerateChatHistoryMessages(const List<Ref<Networking::GuildMemberData>>& members);

}
