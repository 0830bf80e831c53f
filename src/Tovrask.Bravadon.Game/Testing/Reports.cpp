#include "Tovrask.Bravadon.Game/Testing/Reports.h"

#include <gtest/gtest.h>

#include <regex>

namespace Tovrask::Bravadon::Game
{

// Some callers pass translated texts and names to the localizer, which is allowed. Only real keys have dots between
// their words.
std::optional<std::string> TryFindMissingText(const Host::LogMessage& message)
{
    static const std::regex warning(R"re(^No text has the key "(\w+(\.[\w-]+)+)")re");
    std::smatch match;
    return std::regex_search(message.text, match, warning) ? std::optional(match[1].str()) : std::nullopt;
}

// The errors are read from the log. The game replaces this reporter later, but the game's own reporter also writes to
// the log.
Reports::Reports()
    : reporterBefore(Base::SetReporter(Host::LogException)), listener(std::bind_front(&Reports::Hear, this))
{
}

Reports::~Reports()
{
    Base::SetReporter(std::move(reporterBefore));
    for (std::string text; !(text = Take()).empty();)
        ADD_FAILURE() << "An error was reported: " << text;
}

std::string Reports::Take()
{
    for (const std::string& part : allowed)
        Take(part);

    const std::lock_guard lock(mutex);
    if (texts.empty())
        return {};

    std::string oldest = std::move(texts.front());
    texts.pop_front();
    return oldest;
}

int Reports::Take(std::string_view part)
{
    const std::lock_guard lock(mutex);
    return static_cast<int>(
        std::erase_if(texts, [&](const std::string& text) { return text.find(part) != text.npos; }));
}

void Reports::Allow(std::string part) { allowed.push_back(std::move(part)); }

void Reports::Hear(const Host::LogMessage& message)
{
    if ((message.kind == Host::LogKind::Log || message.kind == Host::LogKind::Warning) && !TryFindMissingText(message))
        return;

    const std::lock_guard lock(mutex);
    texts.push_back(message.text);
}

}
