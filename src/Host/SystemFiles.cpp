#include "Host/SystemFiles.h"

#include <fcntl.h>
#include <unistd.h>

namespace Host
{

std::string ReadSystemFile(const std::string& path) { return OpenSystemFile(path.c_str()).Read(); }

OpenSystemFile::OpenSystemFile(const char* path) : file(open(path, O_RDONLY | O_CLOEXEC)) {}

OpenSystemFile::~OpenSystemFile()
{
    if (file >= 0)
        close(file);
}

std::string OpenSystemFile::Read() const
{
    std::string text;
    char piece[4096];
    while (true)
    {
        const ssize_t size = pread(file, piece, sizeof(piece), static_cast<off_t>(text.size()));
        if (size <= 0)
            return text; // the end, or an error, for example a missing file
        text.append(piece, static_cast<size_t>(size));
    }
}

}
