#include "Host/SystemFiles.h"

#include <cstdio>

namespace Host
{

// Without streams: six files are read at each change of the screen.
std::string ReadSystemFile(const std::string& path)
{
    std::string text;
    std::FILE* const file = std::fopen(path.c_str(), "r");
    if (!file)
        return text;

    char part[4096];
    while (const size_t length = std::fread(part, 1, sizeof part, file))
        text.append(part, length);
    std::fclose(file);
    return text;
}

}
