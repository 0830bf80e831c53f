#pragma once

#include "Tovrask.Bravadon.Simulation/Data/IConfigurableAsset.h"

namespace Tovrask::Bravadon::Simulation
{

struct LogicalModifierSpecification;
struct SynergyBase;

struct ArtifactTier : IConfigurableAsset
{
    int32_t CountRequirement = 0; // Copies of the artifact.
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

// Tells screens and rewards which champions or heroes an artifact concerns. Battles ask only for its kind.
struct ArtifactType : IConfigurableAsset
{
    RECORD_TYPE

    ArtifactKind Kind() const { return kind; }

    virtual bool IsAffected(const IConfigurableAsset* specification) const;
    // With these specifications on the board.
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
    std::vector<const ArtifactTier*> Tiers; // Ascending by requirement.
    std::vector<const LogicalModifierSpecification*> LogicalModifiers;

    RECORD_TYPE

    // Counted from 1; 0 is none.
    int32_t GetArtifactTier(int32_t artifactCount) const;
    const ArtifactTier* GetTierSpecification(int32_t artifactCount) const;
    bool IsAffected(const IConfigurableAsset* specification) const;
};

}
