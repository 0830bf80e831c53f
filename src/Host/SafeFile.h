#pragma once

#include <filesystem>
#include <functional>
#include <string>
#include <string_view>

namespace Host
{

class IFiles;

// A JSON object on the disk that one wrong letter, one failed read or a killed program does not cost: a second file
// holds the same, and both end with a checksum. Older versions wrote none; such a file counts as it is.
class SafeFile
{
public:
    // False: this is not what is sought. Throws when it cannot read the text.
    using Reader = std::function<bool(const std::string& json)>;

    // "Preferences/Device" for Device.json and Device.copy.json.
    SafeFile(IFiles& files, const std::string& path, bool hasChecksum = true);

    // False for a file of this kind that cannot be read just now, and whose copy cannot either. What they hold does not
    // matter. Other files, and the copies, are none of its business.
    static bool CanBeRead(const IFiles& files, const std::filesystem::path& file);

    // From the copy, when that is the better one. False when nothing can be read. Files it gives up are set aside.
    bool TryRead(const Reader& read);
    bool TryUseCopy(const Reader& read); // In any case. The other file is set aside then.

    void Write(std::string_view json) const; // Stored when it returns; when it throws, nothing has changed.
    void Secure() const;                     // Returns when a power cut cannot take back what was written.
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
    const bool hasChecksum; // Else it is written without, and read either way.
    bool hasSetAside = false;
};

}
