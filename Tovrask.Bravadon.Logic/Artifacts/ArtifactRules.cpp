#include "Tovrask.Bravadon.Logic/Artifacts/ArtifactRules.h"

#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"

namespace Tovrask::Bravadon::Logic
{
using Data::ArtifactData;

namespace
{
ArtifactData* TryGet(const List<Ref<ArtifactData>>& artifacts, std::string_view artifactId)
{
    for (const Ref<ArtifactData>& artifact : artifacts)
        if (artifact->Id == artifactId)
            return artifact.Get();
    return nullptr;
}
}

int GetArtifactCount(const List<Ref<ArtifactData>>& artifacts, std::string_view artifactId)
{
    const ArtifactData* owned = TryGet(artifacts, artifactId);
    return owned ? owned->Count : 0;
}

void AddArtifact(List<Ref<ArtifactData>>& artifacts, const std::string& artifactId, int count)
{
    ArtifactData* owned = TryGet(artifacts, artifactId);
    if (!owned)
    {
        artifacts.Add(New<ArtifactData>());
        owned = artifacts.back().Get();
        owned->Id = artifactId;
    }
    owned->Count += count;
}
}
