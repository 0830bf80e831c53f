#include "Tovrask.Bravadon.Logic/Startup/SaveRecovery.h"

#include "Base/Unicode.h"
#include "Base/Version.h"
#include "Host/BuildSettings.h"
#include "Host/Log.h"
#include "Host/Platform.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Mappers/DocumentMapper.h"
#include "Tovrask.Bravadon.Logic/Startup/ManagerFactory.h"
#include "Tovrask.Bravadon.Storage/DocumentFormats.h"
#include "Tovrask.Bravadon.Storage/PlayerUserDocument.h"
#include "Tovrask.Bravadon.Storage/Upgrade/PlayerStorageUpgrader.h"
#include "Tovrask.Storage/StringEncoder.h"

namespace Tovrask::Bravadon::Logic
{

// The only data that can be read from the saved player of any version.
struct VersionDocument : Record
{
    std::string LastAppVersion;
    RECORD_TYPE
};
RECORD(VersionDocument, Record, FIELD(LastAppVersion, "lAppV"))

namespace
{

using Texts = Host::PreferenceStore::Texts;

std::optional<std::string> TryGetPlayerJson(const Texts& texts)
{
    const Host::BuildSettings& settings = Host::BuildSettings::Current();
    if (const std::string* encoded = texts.TryGet("PlayerUserDocument.Player1"))
        return Tovrask::Storage::StringEncoder(settings.storageKey, settings.storageVector).Decode(*encoded);
    if (const std::string* plain = texts.TryGet("PlayerUserDocument.player1")) // written by old versions
        return *plain;
    return std::nullopt;
}

bool IsComplete(Storage::PlayerUserDocument& document, const Storage::PlayerStorageUpgrader& upgrader,
    const Config::Catalogs& catalogs)
{
    try
    {
        upgrader.Upgrade(document); // Only a document of the current format can be converted.
        // The result is not needed. The conversion throws if a tournament or an event is incomplete.
        ToPlayerUserData(&document, catalogs, /*defaults=*/New<Data::PlayerUserData>());
        return true;
    }
    catch (const Exception& error)
    {
        Host::WriteLog(Host::LogKind::Warning, "A saved player is not complete. " + Describe(error));
        return false;
    }
}

SaveState GetSaveState(const Texts& texts, const Version& appVersion, const Storage::PlayerStorageUpgrader& upgrader,
    const Config::Catalogs& catalogs)
{
    try
    {
        const std::optional<std::string> json = TryGetPlayerJson(texts);
        if (!json)
            return SaveState::None;

        const std::string writtenBy = ReadJson<VersionDocument>(*json)->LastAppVersion;
        if (!writtenBy.empty() && appVersion < Version::FromText(writtenBy))
            return SaveState::OfNewerVersion;

        const auto document = ReadJson<Storage::PlayerUserDocument>(*json, Storage::LocalDocuments);
        return IsComplete(*document, upgrader, catalogs) ? SaveState::Sound : SaveState::Incomplete;
    }
    catch (const Exception& error)
    {
        Host::WriteLog(Host::LogKind::Warning, "A saved player cannot be read. " + Describe(error));
        return SaveState::Lost;
    }
}

bool HoldsPlayer(SaveState state) { return state != SaveState::None && state != SaveState::Lost; }

// Returns true if the save is damaged, although it is valid JSON. One wrong character in the encoded save makes sixteen
// bytes unreadable. If these bytes are inside a text, the JSON stays valid, but the text is hardly ever valid UTF-8.
bool HasDamagedText(const Texts& texts)
{
    return CharactersOf(*TryGetPlayerJson(texts)).find(U'\uFFFD') != std::u32string::npos;
}

// If the save holds a player, only a complete and undamaged copy replaces it.
bool ShouldUseCopy(SaveState save, SaveState copy, const Texts& copiedTexts)
{
    if (!HoldsPlayer(copy))
        return false;
    return !HoldsPlayer(save) || (copy != SaveState::Incomplete && !HasDamagedText(copiedTexts));
}

}

SaveState RecoverSavedPlayer(std::string_view appVersion, const Config::Catalogs& catalogs)
{
    const Plinthor::Preferences preferences = OpenPreferences();
    const Storage::PlayerStorageUpgrader upgrader(appVersion, catalogs, preferences);
    const Version version = Version::FromText(appVersion);
    Host::PreferenceStore& store = Host::Platform::Current().preferences.Open("PlayerPrefs");
    const SaveState save = GetSaveState(store.All(), version, upgrader, catalogs);
    if (save == SaveState::OfNewerVersion || (save == SaveState::Sound && !HasDamagedText(store.All())))
        return save;

    // TryUseCopy calls checkCopy with the texts of the copy. If checkCopy returns true, the copy replaces the save.
    SaveState copy = SaveState::None; // stays None if there is no readable copy
    const auto checkCopy = [&](const Texts& copiedTexts)
    {
        copy = GetSaveState(copiedTexts, version, upgrader, catalogs);
        return ShouldUseCopy(save, copy, copiedTexts);
    };
    if (store.TryUseCopy(checkCopy))
        return copy;
    if (HoldsPlayer(save))
        return save; // An incomplete or damaged player is better than none.

    // Neither file holds a player. Damaged files are renamed, because the files of a new player would replace them.
    if (save == SaveState::Lost || copy == SaveState::Lost)
        store.SetBothAside();
    // The store itself may also have renamed damaged files.
    return store.HasSetFilesAside() ? SaveState::Lost : SaveState::None;
}

}
