#include "Host/SafeFile.h"

#include "Base/Hash.h"
#include "Host/Files.h"
#include "Host/Log.h"

namespace Host
{

namespace
{

// The checksum is the last member of the object, so that all versions of the game can read each other's files.
constexpr std::string_view Mark = "\"checksum\":\"";
constexpr std::string_view MarkEnd = "\"}";
constexpr size_t Digits = 8;
constexpr size_t SealSize = Mark.size() + Digits + MarkEnd.size();

constexpr const char* Ending = ".json";
constexpr const char* CopyEnding = ".copy.json";

bool CanBeReadToItsEnd(const IFiles& files, const std::filesystem::path& path)
{
    try
    {
        return files.TryRead(path.string()).has_value();
    }
    catch (const Base::IoException&)
    {
        return false;
    }
}

// Adds the checksum as the last member of the object: {"coins":5} becomes {"coins":5,"checksum":"1a2b3c4d"}.
std::string Seal(std::string_view json)
{
    std::string sealed(json.substr(0, json.rfind('}')));
    if (sealed != "{")
        sealed += ',';
    const std::string checksum = Base::Crc32(sealed);
    return sealed.append(Mark).append(checksum).append(MarkEnd);
}

// An older version treats the checksum as one more text, and writes its own texts after it. Removes such a checksum.
std::string WithoutOldChecksum(std::string json)
{
    const size_t start = json.find(Mark);
    if (start == std::string::npos)
        return json;

    constexpr std::string_view End = "\","; // The comma separates the checksum from the next text.
    const size_t end = start + Mark.size() + Digits;
    if (end < json.size() && json.compare(end, End.size(), End) == 0)
        json.erase(start, end + End.size() - start);
    return json;
}

struct Unsealed
{
    std::string json;
    bool isWhole = true; // false if the checksum is wrong
};

// Removes the checksum. A file without a checksum, for example from an old version, counts as whole.
Unsealed Unseal(std::string text)
{
    if (text.size() <= SealSize)
        return {.json = std::move(text)};

    const std::string seal = text.substr(text.size() - SealSize);
    std::string json = text.substr(0, text.size() - SealSize);
    const bool isChecksumRight = seal.substr(Mark.size(), Digits) == Base::Crc32(json);
    // If the checksum is right, a damaged mark before it does not matter.
    const bool hasSeal = seal.starts_with(Mark) || isChecksumRight;
    if (!hasSeal)
        return {.json = WithoutOldChecksum(std::move(text))};

    if (json.ends_with(','))
        json.pop_back(); // This comma separated the checksum from the other members.
    json += '}';         // The seal contained the last bracket of the object.
    return {.json = std::move(json), .isWhole = isChecksumRight};
}

}

SafeFile::SafeFile(IFiles& files, const std::string& path, bool hasChecksum)
    : files(files), path(path + Ending), copyPath(path + CopyEnding), hasChecksum(hasChecksum)
{
}

bool SafeFile::CanBeRead(const IFiles& files, const std::filesystem::path& file)
{
    const std::string name = file.filename();
    const bool isCopy = name.ends_with(CopyEnding); // A copy is only needed if its original cannot be read.
    const bool needsCheck = name.ends_with(Ending) && !isCopy;
    if (!needsCheck || CanBeReadToItsEnd(files, file))
        return true;

    // The game can also start with the copy.
    std::filesystem::path copy = file;
    copy.replace_extension();
    copy += CopyEnding;
    return CanBeReadToItsEnd(files, copy);
}

// First skips files with a wrong checksum. If that fails, tries both files again: a file with a wrong letter is better
// than none, and a failed read may succeed the second time.
bool SafeFile::TryRead(const Reader& read)
{
    return TryRead(path, /*mustBeWhole=*/true, read) || TryUseCopy(/*mustBeWhole=*/true, read) ||
           TryRead(path, /*mustBeWhole=*/false, read) || TryUseCopy(/*mustBeWhole=*/false, read);
}

bool SafeFile::TryUseCopy(const Reader& read) { return TryUseCopy(/*mustBeWhole=*/false, read); }

void SafeFile::Write(std::string_view json) const
{
    const std::string packed = Pack(json);
    files.Write(path, packed);
    files.WriteInBackground(copyPath, packed);
}

// If the power fails during the next write, some disks lose both the old and the new content. Then the copy is needed,
// so it must be secure, too.
void SafeFile::Secure() const
{
    files.Secure(path);
    Base::Guard([&] { files.Secure(copyPath); });
}

void SafeFile::WriteInBackground(std::string_view json) const
{
    const std::string packed = Pack(json);
    files.WriteInBackground(path, packed);
    files.WriteInBackground(copyPath, packed);
}

void SafeFile::SetBothAside()
{
    SetAside(path, "Its copy is damaged, too.");
    SetAside(copyPath, "Its original is damaged, too.");
}

// If `mustBeWhole` is true, a file with a wrong checksum is not read, because its copy may be better. If there is no
// better copy, a second attempt reads the file with `mustBeWhole` = false.
bool SafeFile::TryRead(const std::string& from, bool mustBeWhole, const Reader& read)
{
    try
    {
        const auto text = files.TryRead(from);
        if (!text)
            return false;
        if (text->find('{') == std::string::npos)
            throw Base::FormatException("It contains no JSON object.");

        const Unsealed content = Unseal(*text);
        if (!content.isWhole && mustBeWhole)
            return false;
        if (!content.isWhole)
            WriteLog(LogKind::Warning, "The file '" + from + "' is used, though its checksum is wrong.");
        return read(content.json);
    }
    catch (const Base::Exception& error)
    {
        // After the first attempt, the file keeps its name, because the second attempt may succeed.
        const bool isLastAttempt = !mustBeWhole;
        if (isLastAttempt)
            SetAside(from, error.Message());
        return false;
    }
}

bool SafeFile::TryUseCopy(bool mustBeWhole, const Reader& read)
{
    std::string content;
    const auto readAndKeepContent = [&](const std::string& json)
    {
        content = json;
        return read(json);
    };
    if (!TryRead(copyPath, mustBeWhole, readAndKeepContent))
        return false;

    SetAside(path, "Its copy is used instead.");
    files.WriteInBackground(path, Pack(content)); // so that there are two files again
    return true;
}

// Renames a damaged file, because the next write would replace it. Somebody may still repair it by hand. Files that
// were renamed earlier are kept, too.
void SafeFile::SetAside(const std::string& damaged, const std::string& reason)
{
    if (!files.Exists(damaged))
        return;

    std::string aside = damaged + ".damaged";
    for (int number = 2; files.Exists(aside); number++)
        aside = damaged + ".damaged" + std::to_string(number);
    hasSetAside = true;
    WriteLog(LogKind::Warning, "Renames the damaged file '" + damaged + "': " + reason);
    Base::Guard([&] { files.Rename(damaged, aside); });
}

std::string SafeFile::Pack(std::string_view json) const { return hasChecksum ? Seal(json) : std::string(json); }

}
