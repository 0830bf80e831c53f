#pragma once

#include "Tovrask.Bravadon.Networking/Guilds/GuildSchema.h"
#include "Tovrask.Bravadon.Networking/Social/ChatSchema.h"

namespace Tovrask::Bravadon::Logic
{

// Returns a chat message from this member. Its time is not set.
Ref<Networking::ChatMessage> ToChatMessage(
    const Networking::GuildMemberData& sender, Networking::ChatMessageType type, std::string data);

// Returns two hours of the mock backend's chat: texts and status messages of every kind. A guild with more members gets
// more messages.
List<Ref<Networking::ChatMessage>> GenerateChatHistoryMessages(const List<Ref<Networking::GuildMemberData>>& members);

}
