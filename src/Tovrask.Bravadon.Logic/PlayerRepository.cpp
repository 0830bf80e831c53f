#include "Tovrask.Bravadon.Logic/PlayerRepository.h"

#include "Base/MendRecord.h"
#include "Host/Log.h"
#include "Host/Platform.h"
#include "Tovrask.ApplicationEvents/ApplicationEventsDispatcher.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyDecksData.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Dungeons/DungeonEventData.h"
#include "Tovrask.Bravadon.Data/Events/EventsData.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Logic/Mappers/DocumentMapper.h"
#include "Tovrask.Bravadon.Storage/PlayerUserDocument.h"
#include "Tovrask.Bravadon.Storage/Upgrade/PlayerStorageUpgrader.h"

namespace Tovrask::Bravadon::Logic
{

using Data::PlayerUserData;

namespace
{

// Old versions saved the player as plain text. Returns null if there is no such save.
Ref<Storage::PlayerUserDocument> TryGetPlainPlayer(const std::string& collectionName)
{
    const Storage::StorageCollection plain(collectionName, Tovrask::Storage::StorageType::PlayerPrefs);
    return plain.HasKey("player1") ? plain.Get<Storage::PlayerUserDocument>("player1") : nullptr;
}

// Returns true if the document cannot be converted to a `Converted`.
template<class Converted>
bool IsBroken(const Record* document, const Config::Catalogs& catalogs)
{
    try
    {
        ToData<Converted>(document, catalogs);
        return false;
    }
    catch (const Exception& error)
    {
        Host::WriteLog(Host::LogKind::Warning, "A stored tournament or event is broken and ends. " + Describe(error));
        return true;
    }
}

// Returns a finished tournament in place of a broken one. ResetTournaments then completes it like any other, which
// gives the player's own army back.
Ref<Storage::TournamentDocument> EndedTournament(
    const Storage::TournamentDocument& broken, const Storage::PlayerUserDocument& player)
{
    const auto ended = New<Storage::TournamentDocument>();
    ended->TournamentId = broken.TournamentId;
    ended->State = broken.State;
    ended->Step = Data::TournamentStep::Finish;
    ended->Parameters = New<Storage::TournamentParametersDocument>();
    if (player.ArmyDecksRepository)
        ended->Parameters->CustomArmyDeckId = player.ArmyDecksRepository->SelectedId;
    return ended;
}

void EndBrokenGames(Storage::PlayerUserDocument& document, const Config::Catalogs& catalogs)
{
    for (Ref<Storage::TournamentDocument>& tournament : document.Tournaments)
        if (IsBroken<Data::TournamentData>(tournament.Get(), catalogs))
            tournament = EndedTournament(*tournament, document);
    if (!document.Events)
        return;

    const auto isEventBroken = [&](const auto& event) { return IsBroken<Data::EventData>(event.Get(), catalogs); };
    document.Events->Events.RemoveIf(isEventBroken);
    document.Events->LimitedTimeModeEvents.RemoveIf(isEventBroken);
    if (IsBroken<Data::DungeonEventData>(document.Events->DungeonEvent.Get(), catalogs))
        document.Events->DungeonEvent = nullptr;
}

// The slots of a deck are found by their index. So a null is replaced and not removed.
void FillNullSlots(Data::ArmyDeckData& deck)
{
    for (Ref<Data::ArmyData>& army : deck.Decks)
        if (!army)
            army = New<Data::ArmyData>();
}

void RemoveNulls(PlayerUserData& player)
{
    for (const auto& [id, deck] : player.ArmyDecksRepository->ArmyDecks)
        if (deck)
            FillNullSlots(*deck);

    // The tiers of the battle pass are found by their index, so RemoveNullRecords must not change the battle pass.
    const Ref<Data::BattlePassData> battlePass = std::exchange(player.BattlePass, nullptr);
    RemoveNullRecords(player);
    player.BattlePass = battlePass;
}

// Without a hero, a player who has finished the prologue would have to play it again.
void ReplaceMissingHero(PlayerUserData& player)
{
    Ref<Data::HeroData>& hero = player.Army->Hero;
    if ((hero && hero->Level > 0) || !player.Onboarding->IsInitialTutorialDone() || player.UnlockedHeroLevels.empty())
        return;

    const auto [id, level] = *player.UnlockedHeroLevels.begin();
    hero = New<Data::HeroData>(id, std::max(level->Level, 1));
    hero->HealthRatio = 1;
}

// No battle can start if the selected deck is missing.
void ReplaceMissingDeck(PlayerUserData& player, const PlayerUserData& newPlayer)
{
    Data::ArmyDecksData& decks = *player.ArmyDecksRepository;
    if (!decks.ArmyDecks.Contains(decks.SelectedId))
        decks.SelectedId = newPlayer.ArmyDecksRepository->SelectedId;
    Data::ArmyDeckData& deck = GetOrCreate(decks.ArmyDecks[decks.SelectedId]);
    while (deck.Decks.size() < Data::ArmyDeckData::NumberOfSlots)
        deck.Decks.Add(New<Data::ArmyData>());
    if (static_cast<size_t>(deck.SelectedDeckIndex) >= deck.Decks.size()) // also true for a negative index
        deck.SelectedDeckIndex = 0;
}

}

// Players' save files contain this name, so it must not change.
PlayerRepository::PlayerRepository() : players("PlayerUserDocument", Tovrask::Storage::StorageType::EncodedPlayerPrefs)
{
    try
    {
        Storage::UpgradeToEncodedCollection(players);
    }
    catch (const Storage::StorageException&)
    {
        Report(std::current_exception()); // The old save in plain text is used until the disk has room.
    }
}

Ref<PlayerUserData> PlayerRepository::GetPlayer(const Ref<PlayerUserData>& newPlayer, const Config::Catalogs& catalogs,
    const Plinthor::Preferences& preferences) const
{
    Ref<Storage::PlayerUserDocument> document;
    if (players.HasKey(Player))
        document = players.Get<Storage::PlayerUserDocument>(Player);
    else // The player is new, or has an old save in plain text that the constructor could not encode.
        document = TryGetPlainPlayer(players.CollectionName);
    return document ? ToPlayer(*document, newPlayer, catalogs, preferences) : newPlayer;
}

Ref<PlayerUserData> PlayerRepository::ToPlayer(Storage::PlayerUserDocument& document,
    const Ref<PlayerUserData>& newPlayer, const Config::Catalogs& catalogs, const Plinthor::Preferences& preferences)
{
    Storage::PlayerStorageUpgrader(newPlayer->LastAppVersion, catalogs, preferences).Upgrade(document);
    Ref<PlayerUserData> player;
    try
    {
        player = ToPlayerUserData(&document, catalogs, newPlayer);
    }
    catch (const Exception&)
    {
        // A broken tournament or event must not make the whole saved game unreadable.
        EndBrokenGames(document, catalogs);
        player = ToPlayerUserData(&document, catalogs, newPlayer);
    }
    if (player == newPlayer)
        return player; // The document has no user, so there is nothing to repair.

    RemoveNulls(*player);
    ReplaceMissingHero(*player);
    ReplaceMissingDeck(*player, *newPlayer);
    return player;
}

// Reads the player from a recorded game.
Ref<PlayerUserData> PlayerRepository::ReadLiteral(std::string_view json, const Ref<PlayerUserData>& newPlayer,
    const Config::Catalogs& catalogs, const Plinthor::Preferences& preferences)
{
    Ref<Storage::PlayerUserDocument> document;
    try
    {
        document = ReadJson<Storage::PlayerUserDocument>(json, Storage::LocalDocuments);
    }
    catch (const FormatException& error)
    {
        throw FormatException("The recorded player is damaged. " + error.Message(), std::current_exception());
    }
    if (!document)
        throw FormatException("The recording contains no player.");

    return ToPlayer(*document, newPlayer, catalogs, preferences);
}

void PlayerRepository::SavePlayer(const PlayerUserData& player)
{
    if (player.IsTemporary)
        return;

    waitingPlayer = nullptr; // A save that SavePlayerSoon has planned is no longer needed.
    try
    {
        players.Set(Player, *ToPlayerUserDocument(player));
    }
    catch (...)
    {
        Guard([this] { OnSaveFailed.Raise(); }); // An error of a listener must not replace the error of the save.
        throw;
    }
    OnSaved.Raise();
}

bool PlayerRepository::TrySavePlayer(const PlayerUserData& player)
{
    try
    {
        SavePlayer(player);
        return true;
    }
    catch (...)
    {
        Report(std::current_exception());
        return false;
    }
}

void PlayerRepository::SecurePlayer() const { Host::Platform::Current().preferences.Open("PlayerPrefs").Secure(); }

void PlayerRepository::SavePlayerSoon(Ref<PlayerUserData> player)
{
    if (!player->IsTemporary && !std::exchange(waitingPlayer, std::move(player)))
        soon = MainLoop::After({}, [this] { SaveWaitingPlayer(); });
}

void PlayerRepository::SaveWaitingPlayer()
{
    if (const Ref<PlayerUserData> player = std::exchange(waitingPlayer, nullptr))
        TrySavePlayer(*player);
}

void PlayerRepository::SetLiteral(std::string_view json)
{
    waitingPlayer = nullptr;
    players.EditorSetLiteral(Player, json);
}

AutomaticPlayerSaver::AutomaticPlayerSaver(
    PlayerRepository& players, Ref<PlayerUserData> player, ApplicationEvents::ApplicationEventsDispatcher& dispatcher)
    : players(players), player(std::move(player)), dispatcher(dispatcher)
{
    dispatcher.AddListener(this);
}

AutomaticPlayerSaver::~AutomaticPlayerSaver() { dispatcher.RemoveListener(this); }

void AutomaticPlayerSaver::OnApplicationLoseFocus()
{
    if (player)
        players.SavePlayer(*player);
}

}
