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

// Always reads from the beginning, because the file stays open between two calls. Returns an empty text if the file is
// missing.
std::string OpenSystemFile::Read() const
{
    std::string text;
    char piece[4096];
    while (true)
    {
        const ssize_t size = pread(file, piece, sizeof(piece), static_cast<off_t>(text.size()));
        const bool isEndOrError = size <= 0;
        if (isEndOrError)
            return text;
        text.append(piece, static_cast<size_t>(size));
    }
}

}
