#pragma once

#include <string>
#include <vector>

namespace Content
{

// Collects the problems of the content, so that an author sees all of them at once.
class Problems
{
public:
    // Without a line, the problem concerns the whole file. Lines count from 1; 0 also means the whole file.
    void Add(const std::string& file, const std::string& text) { Add(file, 0, text); }
    void Add(const std::string& file, int line, const std::string& text);

    // Adds a problem at the first line that contains `near`. If `near` is empty or not found, the problem concerns the
    // whole file.
    void AddNear(const std::string& file, const std::string& content, const std::string& near, const std::string& text);

    // Adds a warning. The problem is acceptable during development, but not in a release. Warnings do not stop the
    // build.
    void Warn(const std::string& file, const std::string& content, const std::string& near, const std::string& text);

    // Turns the problem with this index and all later problems into warnings.
    void TurnIntoWarnings(size_t firstIndex);

    // The problems in the form that compilers use, so that editors can jump to the place:
    // "content/screens/HomeState.json:4: error: ..."
    std::vector<std::string> All() const { return ToLines(problems, "error"); }
    size_t Count() const { return problems.size(); }
    bool IsEmpty() const { return problems.empty(); }

    std::vector<std::string> Warnings() const { return ToLines(warnings, "warning"); }

private:
    struct Problem
    {
        std::string place; // the file, and the line if there is one: "content/screens/HomeState.json:4"
        std::string text;
        bool operator==(const Problem&) const = default;
    };

    static std::vector<std::string> ToLines(const std::vector<Problem>& problems, const std::string& severity);

    std::vector<Problem> problems;
    std::vector<Problem> warnings;
};

int LineOf(const std::string& content, size_t position);

}
