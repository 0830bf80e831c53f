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

// Between the player's records in the game and the documents that are stored. Members of equal names are copied; the
// source file names the exceptions. Neither side shares anything with the other.
namespace Tovrask::Bravadon::Logic
{

Ref<Storage::PlayerUserDocument> ToPlayerUserDocument(const Data::PlayerUserData& player);

// What the document lacks comes from `defaults`, a new player. A document without a user is none: then the new player
// itself comes back.
Ref<Data::PlayerUserData> ToPlayerUserData(const Storage::PlayerUserDocument* document,
    const Config::Catalogs& catalogs, const Ref<Data::PlayerUserData>& defaults);

const RecordMapper& GetDocumentMapper();
RecordMapper MakeDataMapper(const Config::Catalogs& catalogs); // The catalogs must outlive it.

// Single records: ToDocument<ArmyDocument>(&army). Null for null.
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
