#pragma once

#include <string>

namespace Host
{

// What Linux tells in /proc and /sys. Empty when there is no such file.
std::string ReadSystemFile(const std::string& path);

// One that is read again and again. It stays open, which saves a part of the time.
class OpenSystemFile
{
public:
    explicit OpenSystemFile(const char* path);
    ~OpenSystemFile();
    OpenSystemFile(const OpenSystemFile&) = delete;
    OpenSystemFile& operator=(const OpenSystemFile&) = delete;

    std::string Read() const; // as it is now

private:
    const int file;
};

}
