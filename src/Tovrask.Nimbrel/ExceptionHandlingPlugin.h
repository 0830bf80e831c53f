#pragma once

#include <string>
#include <string_view>
#include <vector>

// Sends errors to the device's crash reporter.
namespace Tovrask::Nimbrel::ExceptionHandlingPlugin
{

void DispatchException(const std::string& message, std::string_view stackTrace);
void DispatchFatalException(const std::string& message, std::string_view stackTrace); // The device ends the game.

// Returns the calls in a stack trace, without source files and lines. "Shop.Buy (int)" becomes "Shop.Buy ;(int)".
std::vector<std::string> GetMatchSeparateStacktrace(std::string_view stackTrace);

}
