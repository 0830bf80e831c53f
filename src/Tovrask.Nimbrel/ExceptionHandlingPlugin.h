#pragma once

#include <string>
#include <string_view>
#include <vector>

// Hands errors over to the device's crash reporter.
namespace Tovrask::Nimbrel::ExceptionHandlingPlugin
{

void DispatchException(const std::string& message, std::string_view stackTrace);
void DispatchFatalException(const std::string& message, std::string_view stackTrace); // The device ends the game.

// "Shop.Buy (int)" becomes "Shop.Buy ;(int)". Source files and lines are left out.
std::vector<std::string> GetMatchSeparateStacktrace(std::string_view stackTrace);

}
