#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{
struct ArtifactData;
}

// Each artifact of an army stands in its list once, with the number of its copies.
namespace Tovrask::Bravadon::Logic
{
int GetArtifactCount(const List<Ref<Data::ArtifactData>>& artifacts, std::string_view artifactId);
void AddArtifact(List<Ref<Data::ArtifactData>>& artifacts, const std::string& artifactId, int count);
}
