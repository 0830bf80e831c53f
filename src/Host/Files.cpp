#include "Host/Files.h"

#include <filesystem>

namespace Host
{

std::string IFiles::Read(std::string_view path) const
{
    auto content = TryRead(path);
    if (!content)
        throw FileNotFoundException("There is no file '" + std::string(path) + "'.");

    return *std::move(content);
}

std::string IFiles::PathInside(std::string_view folder, std::string_view path)
{
    // If `path` is absolute, `/` drops the folder.
    const auto full = std::filesystem::path(folder) / path;
    const std::string inside = full.lexically_normal().lexically_relative(folder).generic_string();
    if (inside.empty() || inside == ".." || inside.starts_with("../"))
        throw Base::ArgumentException("'" + std::string(path) + "' leads out of the game's folder.", "path");

    return inside;
}

}
