#pragma once

#include <string>
#include <vector>

// What a desktop offers in place of a phone's services.
namespace LocalDevice::Desktop
{

void ShowNotification(const std::string& text, bool playSound);

bool CanSendEmail();
void SendEmail(const std::string& recipient, const std::string& subject, const std::string& body,
    const std::vector<std::string>& attachments);

void OpenSettings();

}
