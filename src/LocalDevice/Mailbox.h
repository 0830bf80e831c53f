#pragma once

#include <string>
#include <utility>
#include <vector>

namespace LocalDevice
{

// Messages to the game. They wait until the game is ready to receive them.
class Mailbox
{
public:
    void Send(std::string message, std::string text = {});
    void Open();

private:
    std::vector<std::pair<std::string, std::string>> waiting;
    bool isOpen = false;
};

}
