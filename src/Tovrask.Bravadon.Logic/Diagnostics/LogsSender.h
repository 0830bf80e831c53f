#pragma once

#include "Base/Event.h"
#include "Base/Record.h"

namespace Tovrask::Native
{
class NativeFactory;
}

namespace Tovrask::Nimbrel
{
class EmailPlugin;
}

namespace Tovrask::Bravadon::BackendConfigs
{
struct BackendInitializationConfig;
}

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Storage
{
struct PlayerUserDocument;
}

namespace Tovrask::Bravadon::Logic
{

// The data that developers need to see the game as the player saw it.
struct DeveloperSessionMetadata : Record
{
    Ref<Storage::PlayerUserDocument> User;
    Ref<BackendConfigs::BackendInitializationConfig> InitConfig;

    RECORD_TYPE

    static Ref<DeveloperSessionMetadata> Of(
        const Data::PlayerUserData& player, Ref<BackendConfigs::BackendInitializationConfig> initConfig);
    static std::string Serialize(const Record* record);
};

// Writes mails to the support, after a crash or when a developer asks for one.
class LogsSender
{
public:
    // Deletes the files that the last run wrote for a mail, because they contain everything about the player.
    LogsSender(Nimbrel::EmailPlugin& emailPlugin, const Native::NativeFactory& native);

    // Both functions do nothing on a device that cannot send mail.
    void SendCrashReport() const;
    void Send(const DeveloperSessionMetadata& session) const;

private:
    std::string Body() const;
    static std::vector<std::string> GetAttachmentFilePaths();

    Nimbrel::EmailPlugin& emailPlugin;
    const Native::NativeFactory& native;
    Subscription crashMailWanted;
};

}
