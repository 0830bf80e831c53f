#include "Base/RepositoryFiles.h"

#include "Base/Errors.h"

#include <fstream>

namespace Base
{

std::filesystem::path FindInRepository(const std::filesystem::path& name)
{
    for (std::filesystem::path folder = std::filesystem::current_path();; folder = folder.parent_path())
    {
        if (std::filesystem::exists(folder / name))
            return folder / name;
        if (folder == folder.parent_path()) // the root of the file system
            throw IoException("Start this program in the folder of the project. " + name.string() + " was not found.");
    }
}

std::string ReadFile(const std::filesystem::path& path)
{
    std::ifstream file(path, std::ios::binary);
    if (!file)
        throw IoException("Cannot read " + path.string() + ".");
    return std::string(std::istreambuf_iterator<char>(file), {});
}

void WriteFile(const std::filesystem::path& path, std::string_view content)
{
    // A plain file name has no parent folder, but its absolute path has one.
    std::filesystem::create_directories(std::filesystem::absolute(path).parent_path());
    std::ofstream file(path, std::ios::binary);
    file << content;
    file.close(); // Some errors, such as a full disk, only occur when the last bytes are written.
    if (!file)
        throw IoException("Cannot write " + path.string() + ". Is the disk full?");
}

}
