#pragma once

#include <string>

namespace Host
{

// Reads a file in /proc or /sys, where Linux shows its state. Empty if there is no such file.
std::string ReadSystemFile(const std::string& path);

// A system file that is read again and again. It stays open, which saves some time.
class OpenSystemFile
{
public:
    explicit OpenSystemFile(const char* path);
    ~OpenSystemFile();
    OpenSystemFile(const OpenSystemFile&) = delete;
    OpenSystemFile& operator=(const OpenSystemFile&) = delete;

    std::string Read() const; // the current content

private:
    const int file;
};

}
