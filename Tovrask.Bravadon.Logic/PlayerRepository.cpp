#include "Tovrask.Bravadon.Logic/PlayerRepository.h"

#include "Tovrask.ApplicationEvents/ApplicationEventsDispatcher.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Mappers/DocumentMapper.h"
#include "Tovrask.Bravadon.Storage/PlayerUserDocument.h"
#include "Tovrask.Bravadon.Storage/Upgrade/PlayerStorageUpgrader.h"

namespace Tovrask::Bravadon::Logic
{
using Data::PlayerUserData;

// Players' files hold this name.
PlayerRepository::PlayerRepository() : players("PlayerUserDocument", Tovrask::Storage::StorageType::EncodedPlayerPrefs)
{
    Storage::UpgradeToEncodedCollection(players);
}

Ref<PlayerUserData> PlayerRepository::GetPlayer(const Ref<PlayerUserData>& newPlayer, const Config::Catalogs& catalogs,
    const Plinthor::Preferences& preferences) const
{
    if (IsNewPlayer())
        return newPlayer;

    const auto document = players.Get<Storage::PlayerUserDocument>(Player);
    Storage::PlayerStorageUpgrader(newPlayer->LastAppVersion, catalogs, preferences).Upgrade(*document);
    return ToPlayerUserData(document.Get(), catalogs, newPlayer);
}

void PlayerRepository::SavePlayer(const PlayerUserData& player)
{
    if (player.IsTemporary)
        return;

    try
    {
        players.Set(Player, *ToPlayerUserDocument(player));
    }
    catch (...)
    {
        Guard([this] { OnSaveFailed.Raise(); });
        throw;
    }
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
