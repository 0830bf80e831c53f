#pragma once

#include <QtGui/QWindow>

#include <memory>
#include <string>

namespace Host
{

// Tells why the program cannot start, for whoever has started it without a terminal. It needs nothing of the game.
std::unique_ptr<QWindow> NewFailureWindow(const std::string& message, const std::string& button);

// Returns when the window is closed, or at once where nobody could see it.
void ShowFailureWindow(const std::string& message, const std::string& button);

}
