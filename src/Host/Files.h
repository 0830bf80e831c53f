#pragma once

#include "Base/Errors.h"

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Host
{

struct FileNotFoundException : Base::IoException
{
    using IoException::IoException;
};

// What a file must not be lost in. A power cut costs the disk far more.
enum class Survives
{
    Kill,
    PowerCut,
};

// A folder, mostly the one where the game keeps the saved player and recordings.
// Paths are relative to it or lie in it: "Replay/last.json". One that leads out of it is refused.
class IFiles
{
public:
    virtual ~IFiles() = default;

    virtual std::string FullPath(std::string_view path) const = 0;

    virtual bool Exists(std::string_view path) const = 0;

    // Nothing when there is no such file. A file that exists but cannot be read throws.
    virtual std::optional<std::string> TryRead(std::string_view path) const = 0;

    // The file holds all of the content or, when this throws, still what it held before. Makes missing folders.
    virtual void Write(std::string_view path, std::string_view content) = 0;

    // A killed game leaves what was written. A power cut may still bring back what the file held before, until it is
    // secure, soon after. Whether all that Write left in the folder is:
    virtual bool IsSecure(std::string_view folder) const = 0;

    virtual void Secure(std::string_view path) = 0; // Waits for it, perhaps for some frames. Throws when it fails.

    // Returns at once and writes soon. What fails, as on a full disk, is logged and tried again until it succeeds or
    // the file is changed in another way.
    virtual void WriteInBackground(
        std::string_view path, std::string_view content, Survives danger = Survives::PowerCut) = 0;

    // The same at the end of the file, which is made if it is missing. It costs no more than what is added; a crash may
    // leave a part of it, and a power cut the file of before.
    virtual void AppendInBackground(std::string_view path, std::string_view content) = 0;

    // Names of the files directly in the folder, sorted; none when the folder is missing.
    virtual std::vector<std::string> List(std::string_view folder) const = 0;

    virtual void Rename(std::string_view from, std::string_view to) = 0; // Replaces a file of the new name.
    virtual void Delete(std::string_view path) = 0;                      // Fine when there is no such file.

    std::string Read(std::string_view path) const;

protected:
    // The path as seen from the folder, without "." and "..". Throws when it leads out of the folder.
    static std::string PathInside(std::string_view folder, std::string_view path);
};

}
