#include "Tools.Content/Problems.h"

#include <algorithm>

namespace Content
{

namespace
{

std::string PlaceOf(const std::string& file, int line) { return line > 0 ? file + ":" + std::to_string(line) : file; }

int LineNear(const std::string& content, const std::string& near)
{
    const size_t found = near.empty() ? std::string::npos : content.find(near);
    return found == std::string::npos ? 0 : LineOf(content, found);
}

}

void Problems::Add(const std::string& file, int line, const std::string& text)
{
    const Problem problem{.place = PlaceOf(file, line), .text = text};
    // Each problem is added only once, although all files that need a damaged file report it.
    if (std::find(problems.begin(), problems.end(), problem) == problems.end())
        problems.push_back(problem);
}

void Problems::AddNear(
    const std::string& file, const std::string& content, const std::string& near, const std::string& text)
{
    Add(file, LineNear(content, near), text);
}

void Problems::Warn(
    const std::string& file, const std::string& content, const std::string& near, const std::string& text)
{
    warnings.push_back({.place = PlaceOf(file, LineNear(content, near)), .text = text});
}

void Problems::TurnIntoWarnings(size_t firstIndex)
{
    const auto first = problems.begin() + static_cast<ptrdiff_t>(firstIndex);
    warnings.insert(warnings.end(), first, problems.end());
    problems.erase(first, problems.end());
}

std::vector<std::string> Problems::ToLines(const std::vector<Problem>& problems, const std::string& severity)
{
    std::vector<std::string> lines;
    for (const Problem& problem : problems)
        lines.push_back(problem.place + ": " + severity + ": " + problem.text);
    return lines;
}

int LineOf(const std::string& content, size_t position)
{
    const auto end = content.begin() + static_cast<ptrdiff_t>(std::min(position, content.size()));
    return 1 + static_cast<int>(std::count(content.begin(), end, '\n'));
}

}
