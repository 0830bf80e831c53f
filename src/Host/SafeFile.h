#pragma once

#include <filesystem>
#include <functional>
#include <string>
#include <string_view>

namespace Host
{

class IFiles;

// A JSON object on the disk, with a second file as its copy. Usually, both files end with a checksum. So one wrong
// letter, one failed read or a killed program causes no loss. Older versions wrote no checksum. Their files are
// accepted as they are.
class SafeFile
{
public:
    // A Reader returns false if it does not accept the text. It throws if it cannot read the text.
    using Reader = std::function<bool(const std::string& json)>;

    // `path` is "Preferences/Device" for Device.json and Device.copy.json.
    SafeFile(IFiles& files, const std::string& path, bool hasChecksum = true);

    // Returns false if neither the file nor its copy can be read at the moment. Their content does not matter. Always
    // returns true for copies and for files that do not end with ".json".
    static bool CanBeRead(const IFiles& files, const std::filesystem::path& file);

    // Reads the file. If its copy is in a better state, reads the copy and renames the file. If neither can be read,
    // renames the damaged files and returns false.
    bool TryRead(const Reader& read);
    bool TryUseCopy(const Reader& read); // reads only the copy; if `read` accepts it, renames the file

    void Write(std::string_view json) const; // stored when this returns; if it throws, nothing has changed
    void Secure() const;                     // waits until a power cut cannot undo the last write
    void WriteInBackground(std::string_view json) const;

    void SetBothAside();
    bool HasSetAside() const { return hasSetAside; }

private:
    bool TryRead(const std::string& from, bool mustBeWhole, const Reader& read);
    bool TryUseCopy(bool mustBeWhole, const Reader& read);
    void SetAside(const std::string& damaged, const std::string& reason);

    std::string Pack(std::string_view json) const;

    IFiles& files;
    const std::string path;
    const std::string copyPath;
    const bool hasChecksum; // if false, no checksum is written; files are read with or without one
    bool hasSetAside = false;
};

}
