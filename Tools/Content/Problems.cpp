#include "Tools/Content/Problems.h"

#include <algorithm>

namespace Content
{

void Problems::Add(const std::string& file, int line, const std::string& text)
{
    const std::string place = line > 0 ? file + ":" + std::to_string(line) : file;
    const std::string problem = place + ": error: " + text;
    if (std::find(problems.begin(), problems.end(), problem) == problems.end())
        problems.push_back(problem); // Others that need the same file met it too.
}

void Problems::AddNear(
    const std::string& file, const std::string& content, const std::string& near, const std::string& text)
{
    const size_t found = near.empty() ? std::string::npos : content.find(near);
    Add(file, found == std::string::npos ? 0 : LineOf(content, found), text);
}

int LineOf(const std::string& content, size_t position)
{
    const auto end = content.begin() + static_cast<ptrdiff_t>(std::min(position, content.size()));
    return 1 + static_cast<int>(std::count(content.begin(), end, '\n'));
}

}
