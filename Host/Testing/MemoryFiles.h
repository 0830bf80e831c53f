#pragma once

#include "Host/Files.h"

#include <functional>
#include <map>

namespace Host::Testing
{

// Files that end with the test.
class MemoryFiles : public IFiles
{
public:
    std::map<std::string, std::string, std::less<>> files; // by path
    bool isFull = false;                                   // while set, every write fails
    std::function<void(std::string_view path)> onWritten;  // for tests that end the program right then

    std::string FullPath(std::string_view path) const override;
    bool Exists(std::string_view path) const override;
    std::optional<std::string> TryRead(std::string_view path) const override;
    void Write(std::string_view path, std::string_view content) override;
    void WriteInBackground(std::string_view path, std::string_view content) override;
    void AppendInBackground(std::string_view path, std::string_view content) override;
    std::vector<std::string> List(std::string_view folder) const override;
    void Rename(std::string_view from, std::string_view to) override;
    void Delete(std::string_view path) override;
};

}
