#pragma once

#include "Base/RecordMapper.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Storage
{
struct PlayerUserDocument;
}

// Converts the player's records in the game to stored documents, and back. Members with the same name are copied. The
// exceptions are in the source file. The copies share no objects with the originals.
namespace Tovrask::Bravadon::Logic
{

Ref<Storage::PlayerUserDocument> ToPlayerUserDocument(const Data::PlayerUserData& player);

// Objects, lists and maps that the document lacks come from `defaults`, a new player. The only exception is Onboarding,
// which starts empty. If the document is null or has no user, returns `defaults` itself.
Ref<Data::PlayerUserData> ToPlayerUserData(const Storage::PlayerUserDocument* document,
    const Config::Catalogs& catalogs, const Ref<Data::PlayerUserData>& defaults);

const RecordMapper& GetDocumentMapper();
RecordMapper MakeDataMapper(const Config::Catalogs& catalogs); // The catalogs must outlive the mapper.

// Converts a single record, as in ToDocument<ArmyDocument>(&army). Null returns null.
template<class Document>
Ref<Document> ToDocument(const Record* data)
{
    return GetDocumentMapper().Map<Document>(data);
}

template<class Data>
Ref<Data> ToData(const Record* document, const Config::Catalogs& catalogs = {})
{
    return MakeDataMapper(catalogs).Map<Data>(document);
}

}
