#include "Tovrask.Bravadon.Logic/Diagnostics/LogsSender.h"

#include "Host/BuildSettings.h"
#include "Host/Files.h"
#include "Host/IDevice.h"
#include "Host/Platform.h"
#include "Host/Trace.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.Logic/Battles/ReplaySaver.h"
#include "Tovrask.Bravadon.Logic/Mappers/DocumentMapper.h"
#include "Tovrask.Bravadon.Storage/DocumentFormats.h"
#include "Tovrask.Bravadon.Storage/PlayerUserDocument.h"
#include "Tovrask.Native/NativeFactory.h"
#include "Tovrask.Nimbrel/EmailPlugin.h"

namespace Tovrask::Bravadon::Logic
{

RECORD(DeveloperSessionMetadata, Record, FIELD(User), FIELD(InitConfig))

namespace
{

constexpr const char* Subject = "Bravadon";
constexpr const char* InitFile = "Init.json";
constexpr const char* UserFile = "UserData.json";

Host::IFiles& Files() { return *Host::Platform::Current().files; }
const std::string& Recipient() { return Host::BuildSettings::Current().supportEmail; }

}

Ref<DeveloperSessionMetadata> DeveloperSessionMetadata::Of(
    const Data::PlayerUserData& player, Ref<BackendConfigs::BackendInitializationConfig> initConfig)
{
    auto session = New<DeveloperSessionMetadata>();
    session->User = ToPlayerUserDocument(player);
    session->InitConfig = std::move(initConfig);
    return session;
}

std::string DeveloperSessionMetadata::Serialize(const Record* record)
{
    return WriteJson(record, Storage::LocalDocuments);
}

LogsSender::LogsSender(Nimbrel::EmailPlugin& emailPlugin, const Native::NativeFactory& native)
    : emailPlugin(emailPlugin),
      native(native),
      crashMailWanted(emailPlugin.OnRequestToShowIosExceptionEmail.Subscribe([this] { SendCrashReport(); }))
{
    // The last run may have written these files for a mail. They contain everything about the player.
    for (const char* file : {InitFile, UserFile})
        Guard([file] { Files().Delete(file); });
}

void LogsSender::SendCrashReport() const
{
    if (emailPlugin.CanSendEmail())
        emailPlugin.SendEmailWithLatestException(
            Recipient(), Subject, Body() + "\nPlease describe what happened\n", GetAttachmentFilePaths());
}

void LogsSender::Send(const DeveloperSessionMetadata& session) const
{
    if (!emailPlugin.CanSendEmail())
        return;

    // GetAttachmentFilePaths adds these files to the mail.
    Files().Write(UserFile, DeveloperSessionMetadata::Serialize(session.User.Get()));
    Files().Write(InitFile, DeveloperSessionMetadata::Serialize(session.InitConfig.Get()));
    emailPlugin.StartSendingEmail(Recipient(), Subject, Body(), GetAttachmentFilePaths());
}

std::string LogsSender::Body() const
{
    const Host::Hardware hardware = Host::Platform::Current().device->GetHardware();
    return Format("Platform: {0}\nAppVersion: {1}\nDevice: {2}\nOS: {3}\nUid: {4}\n", native.DeviceInfo.Platform,
        native.BuildInfo.Version, hardware.model, hardware.operatingSystem, Native::DeviceInfo::Uid());
}

std::vector<std::string> LogsSender::GetAttachmentFilePaths()
{
    std::vector<std::string> paths = Host::Trace::GetLogFilePaths();
    for (const char* file : {InitFile, UserFile})
        if (Files().Exists(file))
            paths.push_back(Files().FullPath(file));
    std::ranges::move(ReplaySaver::GetAllReplayFilePaths(), std::back_inserter(paths));
    return paths;
}

}
