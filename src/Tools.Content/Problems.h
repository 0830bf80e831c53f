#pragma once

#include <string>
#include <vector>

namespace Content
{

// What was found wrong with the content, so that an author sees all of it at once.
class Problems
{
public:
    // Lines count from 1; 0 is the whole file.
    void Add(const std::string& file, int line, const std::string& text);

    // The line is the first one that holds `near`; empty: the whole file.
    void AddNear(const std::string& file, const std::string& content, const std::string& near, const std::string& text);

    // What may be so while somebody works, but not in a release. Nothing else is held up by it.
    void Warn(const std::string& file, const std::string& content, const std::string& near, const std::string& text);

    // Makes warnings of all problems but the first `count`.
    void OnlyWarnAfter(size_t count);

    // "content/screens/HomeState.json:4: error: ...", as compilers write it: editors jump there.
    const std::vector<std::string>& All() const { return problems; }
    bool IsEmpty() const { return problems.empty(); }

    const std::vector<std::string>& Warnings() const { return warnings; }

private:
    std::vector<std::string> problems;
    std::vector<std::string> warnings;
};

int LineOf(const std::string& content, size_t position);

}
