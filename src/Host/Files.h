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

// What a written file must survive. Writing takes the disk much longer if the file must survive a power cut.
enum class Survives
{
    Kill,
    PowerCut,
};

// A folder with files, for example the folder with all data of the player.
// Paths are relative to the folder, such as "Replay/last.json", or absolute paths inside it. A path that leads out of
// the folder throws.
class IFiles
{
public:
    virtual ~IFiles() = default;

    virtual std::string FullPath(std::string_view path) const = 0;

    virtual bool Exists(std::string_view path) const = 0;

    // Returns nothing if there is no such file. Throws if the file exists but cannot be read.
    virtual std::optional<std::string> TryRead(std::string_view path) const = 0;

    // Replaces the content of the file. If this throws, the file still has its old content. Creates missing folders.
    virtual void Write(std::string_view path, std::string_view content) = 0;

    // Returns true if all files that Write has written in the folder are secure. A file is secure when a power cut can
    // no longer bring back its old content. This happens soon after writing.
    virtual bool IsSecure(std::string_view folder) const = 0;

    // Waits until the file is secure, which may take some frames. Throws if that fails.
    virtual void Secure(std::string_view path) = 0;

    // Returns at once and writes soon. If writing fails, for example on a full disk, the failure is logged. The write
    // is then repeated until it succeeds or the file is changed in another way.
    virtual void WriteInBackground(
        std::string_view path, std::string_view content, Survives danger = Survives::PowerCut) = 0;

    // Like WriteInBackground, but appends to the file. Creates the file if it is missing. Only the new content is
    // written, not the whole file. After a crash or a power cut, the new content may be missing or incomplete.
    virtual void AppendInBackground(std::string_view path, std::string_view content) = 0;

    // Returns the sorted names of the files directly in the folder. Empty if the folder is missing.
    virtual std::vector<std::string> List(std::string_view folder) const = 0;

    virtual void Rename(std::string_view from, std::string_view to) = 0; // replaces a file that has the new name
    virtual void Delete(std::string_view path) = 0;                      // does nothing if there is no such file

    std::string Read(std::string_view path) const;

protected:
    // Returns the path relative to the folder, without "." and "..". Throws if it leads out of the folder.
    static std::string PathInside(std::string_view folder, std::string_view path);
};

}
