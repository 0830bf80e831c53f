#include "Host/Testing/MemoryFiles.h"

namespace Host::Testing
{

namespace
{

constexpr std::string_view Root = "/memory";

}

std::string MemoryFiles::FullPath(std::string_view path) const
{
    return std::string(Root) + "/" + PathInside(Root, path);
}

bool MemoryFiles::Exists(std::string_view path) const { return files.contains(PathInside(Root, path)); }

std::optional<std::string> MemoryFiles::TryRead(std::string_view path) const
{
    const auto file = files.find(PathInside(Root, path));
    return file == files.end() ? std::nullopt : std::optional(file->second);
}

void MemoryFiles::Write(std::string_view path, std::string_view content)
{
    if (isFull)
        throw Base::IoException("Cannot write '" + std::string(path) + "': No space left on device.");

    files[PathInside(Root, path)] = content;
    if (onWritten)
        onWritten(path);
}

void MemoryFiles::WriteInBackground(std::string_view path, std::string_view content)
{
    if (!isFull)
        Write(path, content);
}

void MemoryFiles::AppendInBackground(std::string_view path, std::string_view content)
{
    if (!isFull)
        files[PathInside(Root, path)] += content;
}

std::vector<std::string> MemoryFiles::List(std::string_view folder) const
{
    const std::string inside = PathInside(Root, folder);
    const std::string prefix = inside == "." ? "" : inside + "/";

    std::vector<std::string> names;
    for (const auto& [path, content] : files)
        if (path.starts_with(prefix) && path.find('/', prefix.size()) == std::string::npos)
            names.push_back(path.substr(prefix.size()));

    return names;
}

void MemoryFiles::Rename(std::string_view from, std::string_view to)
{
    files[PathInside(Root, to)] = Read(from); // A full disk has room for it.
    Delete(from);
}

void MemoryFiles::Delete(std::string_view path) { files.erase(PathInside(Root, path)); }

}
