#pragma once

#include "Base/Record.h"
#include "Host/Scene/Geometry.h"

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
}

namespace Tovrask::Bravadon::Data
{
struct ArtifactData;
struct PlayerUserData;
}

// In an army's list of artifacts, each artifact has one entry with the number of its copies.
namespace Tovrask::Bravadon::Logic
{

int GetArtifactCount(const List<Ref<Data::ArtifactData>>& artifacts, std::string_view artifactId);
void AddArtifact(List<Ref<Data::ArtifactData>>& artifacts, const std::string& artifactId, int count);
void RemoveArtifactCount(List<Ref<Data::ArtifactData>>& artifacts, std::string_view artifactId, int count);

// Adds one copy to the player's army. The next hub screen shows how the artifact flies in from `startPosition`, where
// it was chosen.
void AddAndShowArtifact(Data::PlayerUserData& player, const Config::Catalogs& catalogs, const std::string& artifactId,
    std::optional<Host::Vector2> startPosition);

}
