#pragma once

#include "Tovrask.Bravadon.Simulation/Data/IConfigurableAsset.h"

namespace Tovrask::Bravadon::Simulation
{

struct LogicalModifierSpecification;
struct SynergyBase;

struct ArtifactTier : IConfigurableAsset
{
    int32_t CountRequirement = 0; // the required number of copies of the artifact
    std::vector<const LogicalModifierSpecification*> LogicalModifier;

    RECORD_TYPE
};

enum class ArtifactKind
{
    None,
    Champion,
    Universal,
    Hero,
    ClassOrigin,
    Curse
};

// Describes which champions or heroes an artifact affects, for screens and rewards. Battles only use its kind.
struct ArtifactType : IConfigurableAsset
{
    RECORD_TYPE

    ArtifactKind Kind() const { return kind; }

    virtual bool IsAffected(const IConfigurableAsset* specification) const;
    // Returns whether the artifact is active if these champions and heroes are on the board.
    virtual bool IsActive(const std::vector<const IConfigurableAsset*>& specifications) const;

protected:
    ArtifactKind kind{};
};

struct ChampionArtifactType : OfKind<ArtifactType, ArtifactKind::Champion>
{
    RECORD_TYPE
};

struct UniversalArtifactType : OfKind<ArtifactType, ArtifactKind::Universal>
{
    RECORD_TYPE

    bool IsAffected(const IConfigurableAsset* specification) const override;
};

struct HeroArtifactType : OfKind<ArtifactType, ArtifactKind::Hero>
{
    RECORD_TYPE

    bool IsAffected(const IConfigurableAsset* specification) const override;
};

struct ClassOriginArtifactType : OfKind<ArtifactType, ArtifactKind::ClassOrigin>
{
    const SynergyBase* ClassOriginType = nullptr;
    int32_t RequiredChampions = 0;
    int32_t RequiredOtherChampions = 0;
    bool OtherChampionsNeedToHaveDifferentClass = false;

    RECORD_TYPE

    bool IsAffected(const IConfigurableAsset* specification) const override;
    bool IsActive(const std::vector<const IConfigurableAsset*>& specifications) const override;
};

struct CurseArtifactType : OfKind<ArtifactType, ArtifactKind::Curse>
{
    int32_t RequiredChampions = 0;

    RECORD_TYPE

    bool IsActive(const std::vector<const IConfigurableAsset*>& specifications) const override;
};

struct ArtifactSpecification : IConfigurableAsset
{
    const Simulation::ArtifactType* ArtifactType = nullptr;
    std::vector<const ArtifactTier*> Tiers; // sorted by requirement in ascending order
    std::vector<const LogicalModifierSpecification*> LogicalModifiers;

    RECORD_TYPE

    // Returns the tier, counted from 1, or 0 without enough artifacts.
    int32_t GetArtifactTier(int32_t artifactCount) const;
    const ArtifactTier* GetTierSpecification(int32_t artifactCount) const;
    bool IsAffected(const IConfigurableAsset* specification) const;
};

}
