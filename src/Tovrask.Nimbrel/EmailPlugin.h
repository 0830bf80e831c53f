#pragma once

#include "Tovrask.Nimbrel/Plugin.h"

namespace Tovrask::Nimbrel
{

// Opens the player's e-mail program with a prepared message.
class EmailPlugin : public Plugin
{
public:
    EmailPlugin() { OnMessage("_RequestToShowExceptionEmail", OnRequestToShowIosExceptionEmail); }

    Event<> OnRequestToShowIosExceptionEmail;

    bool CanSendEmail() const { return Call<bool>("canSendEmail"); }
    void StartSendingEmail(const std::string& recipientEmail, const std::string& subject, const std::string& body,
        const std::vector<std::string>& attachmentPaths)
    {
        Call("startSendingEmail", recipientEmail, subject, body, attachmentPaths);
    }
    // On other platforms, this function sends a crash report by e-mail. Here, the crash reporter already has the
    // report.
    void SendEmailWithLatestException(
        const std::string&, const std::string&, const std::string&, const std::vector<std::string>&)
    {
    }
    void StartSendingLogsViaEmail(const std::string& recipientEmail, const std::string& subject,
        const std::string& body, const std::vector<std::string>& attachmentPaths)
    {
        Call("startSendingLogsViaEmail", recipientEmail, subject, body, attachmentPaths);
    }
};

}
