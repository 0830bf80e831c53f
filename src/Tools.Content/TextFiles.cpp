#include "Tools.Content/TextFiles.h"

#include "Base/Errors.h"

#include <fstream>

namespace Content
{

void WriteIfChanged(const std::filesystem::path& path, const std::string& text)
{
    if (std::filesystem::exists(path) && ReadFile(path) == text)
        return;

    // A plain file name has no parent folder, but its absolute path has one.
    std::filesystem::create_directories(std::filesystem::absolute(path).parent_path());
    std::ofstream file(path, std::ios::binary);
    file << text;
    file.close();
    if (!file)
        throw Base::IoException("Cannot write " + path.string() + ". Is the disk full?");
}

}
