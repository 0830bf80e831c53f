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
    if (!player.IsTemporary)
        players.Set(Player, *ToPlayerUserDocument(player));
}

AutomaticPlayerSaver::AutomaticPlayerSaver(
    Ref<PlayerUserData> player, ApplicationEvents::ApplicationEventsDispatcher& dispatcher)
    : player(std::move(player)), dispatcher(dispatcher)
{
    dispatcher.AddListener(this);
}

AutomaticPlayerSaver::~AutomaticPlayerSaver() { dispatcher.RemoveListener(this); }

void AutomaticPlayerSaver::OnApplicationLoseFocus()
{
    if (player)
        PlayerRepository().SavePlayer(*player);
}
}
