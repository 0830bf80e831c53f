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
    StoreRefused();
    Finish(PathInside(Root, path));
    return files.contains(PathInside(Root, path));
}

std::optional<std::string> MemoryFiles::TryRead(std::string_view path) const
{
    StoreRefused();
    Finish(PathInside(Root, path));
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
    const std::string inside = PathInside(Root, path);
    if (secondsOfWrite > 0)
    {
        std::erase_if(unfinished.writes, [&](const auto& write) { return write.path == inside && write.content; });
        const auto old = files.find(inside);
        unfinished.before.try_emplace(inside, old == files.end() ? std::nullopt : std::optional(old->second));
        Begin({inside, {}});
    }
    Store(path, std::string(content));
}

bool MemoryFiles::IsSecure(std::string_view folder) const
{
    const std::string start = PathInside(Root, folder) + "/";
    return std::ranges::none_of(unfinished.before, [&](const auto& file) { return file.first.starts_with(start); });
}

void MemoryFiles::Secure(std::string_view path) { Finish(PathInside(Root, path)); }

void MemoryFiles::WriteInBackground(std::string_view path, std::string_view content, Survives /*danger*/)
{
    StoreInBackground(path, std::string(content));
}

void MemoryFiles::AppendInBackground(std::string_view path, std::string_view content)
{
    const std::string inside = PathInside(Root, path);
    Finish(inside);
    const auto waiting = refused.find(inside);
    const std::string& before = waiting != refused.end() ? waiting->second : files[inside];
    StoreInBackground(path, before + std::string(content));
}

std::vector<std::string> MemoryFiles::List(std::string_view folder) const
{
    Use(FileUse::List, folder);
    StoreRefused();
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
    StoreRefused();
    Finish(PathInside(Root, from));
    Finish(PathInside(Root, to));
    const auto file = files.extract(PathInside(Root, from));
    if (file.empty())
        throw FileNotFoundException("There is no file '" + std::string(from) + "'.");

    files[PathInside(Root, to)] = std::move(file.mapped()); // Renaming also works on a full disk.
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
    if (secondsOfWrite > 0)
        Begin({PathInside(Root, path), std::move(content)});
    else if (CanWriteInBackground(path))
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
        return false; // The caller of a background write gets no exception.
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
    StoreRefused();
    while (!unfinished.writes.empty())
        Finish(std::string(unfinished.writes.front().path));
}

void MemoryFiles::StoreRefused() const
{
    if (isFull)
        return;

    for (const auto& [path, content] : refused)
        files[path] = content;
    refused.clear();
}

MemoryFiles MemoryFiles::AfterPowerCut(std::string_view luckyPath) const
{
    MemoryFiles left = *this;
    for (const auto& [path, content] : unfinished.before)
    {
        if (path == luckyPath)
            continue;
        left.files.erase(path);
        if (content)
            left.files[path] = *content;
    }
    return left;
}

// A newer write takes the place of an older write to the same file.
void MemoryFiles::Begin(Unfinished::Write write)
{
    const auto older = std::ranges::find(unfinished.writes, write.path, &Unfinished::Write::path);
    if (older != unfinished.writes.end())
        *older = std::move(write);
    else
        unfinished.writes.push_back(std::move(write));
    if (unfinished.writes.size() == 1)
        unfinished.next = Base::MainLoop::After(Base::TimeSpan::FromSeconds(secondsOfWrite), [this] { FinishNext(); });
}

void MemoryFiles::FinishNext()
{
    if (unfinished.writes.empty())
        return;

    const std::string path = unfinished.writes.front().path;
    Finish(path);
    if (!unfinished.writes.empty())
        unfinished.next = Base::MainLoop::After(Base::TimeSpan::FromSeconds(secondsOfWrite), [this] { FinishNext(); });
    if (onWritten)
        onWritten(*this, path);
}

void MemoryFiles::Finish(std::string_view path) const
{
    const auto write = std::ranges::find(unfinished.writes, path, &Unfinished::Write::path);
    if (write == unfinished.writes.end())
        return;

    if (write->content)
        files[write->path] = std::move(*write->content);
    unfinished.before.erase(write->path);
    unfinished.writes.erase(write);
}

}
