#include "Host/SystemFiles.h"

#include <fstream>
#include <sstream>

namespace Host
{

std::string ReadSystemFile(const std::string& path)
{
    std::ostringstream text;
    text << std::ifstream(path).rdbuf();
    return text.str();
}

}
