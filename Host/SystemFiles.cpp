#include "Host/SystemFiles.h"

#include <fcntl.h>
#include <unistd.h>

namespace Host
{

// Without a stream: some of them are read at each change of the screen.
std::string ReadSystemFile(const std::string& path)
{
    std::string text;
    const int file = open(path.c_str(), O_RDONLY | O_CLOEXEC);
    if (file < 0)
        return text;

    char piece[4096];
    for (ssize_t size; (size = read(file, piece, sizeof(piece))) > 0;)
        text.append(piece, static_cast<size_t>(size));
    close(file);
    return text;
}

}
