#pragma once

#include <QtGui/QWindow>

#include <memory>
#include <string>

namespace Host
{

// Makes a window that says why the program cannot start, for people who started it without a terminal. It works without
// the rest of the game.
std::unique_ptr<QWindow> NewFailureWindow(const std::string& message, const std::string& button);

// Shows the window and returns when it is closed. Returns at once on an offscreen display, where nobody could see it.
void ShowFailureWindow(const std::string& message, const std::string& button);

}
