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

bool MemoryFiles::Exists(std::string_view path) const
{
    TryRefusedAgain();
    return files.contains(PathInside(Root, path));
}

std::optional<std::string> MemoryFiles::TryRead(std::string_view path) const
{
    TryRefusedAgain();
    const auto file = files.find(PathInside(Root, path));
    if (file == files.end())
        return std::nullopt;

    Use(FileUse::Read, path);
    return file->second;
}

void MemoryFiles::Write(std::string_view path, std::string_view content)
{
    if (isFull)
        throw Base::IoException("Cannot write '" + std::string(path) + "': No space left on device.");

    Use(FileUse::Write, path);
    Store(path, std::string(content));
}

void MemoryFiles::WriteInBackground(std::string_view path, std::string_view content)
{
    StoreInBackground(path, std::string(content));
}

void MemoryFiles::AppendInBackground(std::string_view path, std::string_view content)
{
    const std::string inside = PathInside(Root, path);
    const auto waiting = refused.find(inside);
    const std::string& before = waiting != refused.end() ? waiting->second : files[inside];
    StoreInBackground(path, before + std::string(content));
}

std::vector<std::string> MemoryFiles::List(std::string_view folder) const
{
    Use(FileUse::List, folder);
    TryRefusedAgain();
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
    Use(FileUse::Rename, from);
    TryRefusedAgain();
    const auto file = files.extract(PathInside(Root, from));
    if (file.empty())
        throw FileNotFoundException("There is no file '" + std::string(from) + "'.");

    files[PathInside(Root, to)] = std::move(file.mapped()); // A full disk has room for it.
}

void MemoryFiles::Delete(std::string_view path)
{
    if (Exists(path))
        Use(FileUse::Delete, path);
    refused.erase(PathInside(Root, path));
    files.erase(PathInside(Root, path));
}

void MemoryFiles::Use(FileUse use, std::string_view path) const
{
    if (onUse)
        onUse(use, path);
}

void MemoryFiles::StoreInBackground(std::string_view path, std::string content)
{
    if (CanWriteInBackground(path))
        Store(path, std::move(content));
    else
        refused[PathInside(Root, path)] = std::move(content);
}

bool MemoryFiles::CanWriteInBackground(std::string_view path) const
{
    try
    {
        Use(FileUse::Write, path);
        return !isFull;
    }
    catch (const Base::IoException&)
    {
        return false; // Nobody hears of it.
    }
}

void MemoryFiles::Store(std::string_view path, std::string content)
{
    refused.erase(PathInside(Root, path));
    files[PathInside(Root, path)] = std::move(content);
    if (onWritten)
        onWritten(*this, path);
}

void MemoryFiles::TryRefusedAgain() const
{
    if (isFull)
        return;

    for (const auto& [path, content] : refused)
        files[path] = content;
    refused.clear();
}

}
