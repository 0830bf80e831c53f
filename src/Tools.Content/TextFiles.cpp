#include "Tools.Content/TextFiles.h"

#include "Base/Errors.h"

#include <fstream>

namespace Content
{

void WriteIfChanged(const std::filesystem::path& path, const std::string& text)
{
    if (std::filesystem::exists(path) && ReadFile(path) == text)
        return;

    std::filesystem::create_directories(std::filesystem::absolute(path).parent_path()); // A mere name has no parent.
    std::ofstream file(path, std::ios::binary);
    file << text;
    file.close();
    if (!file)
        throw Base::IoException("Cannot write " + path.string() + ". Is the disk full?");
}

}
