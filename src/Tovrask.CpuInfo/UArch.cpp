#include "Tovrask.CpuInfo/UArch.h"

#include <span>
#include <utility>

namespace Tovrask::CpuInfo
{

namespace
{

constexpr std::string_view Unknown = "Unknown";

struct ArmDesign
{
    uint32_t maker;
    uint32_t part;
    std::string_view name;
};

constexpr ArmDesign armDesigns[] = {
    {0x41, 0xc05, "CortexA5"},
    {0x41, 0xc07, "CortexA7"},
    {0x41, 0xc08, "CortexA8"},
    {0x41, 0xc09, "CortexA9"},
    {0x41, 0xc0d, "CortexA12"},
    {0x41, 0xc0e, "CortexA17"},
    {0x41, 0xc0f, "CortexA15"},
    {0x41, 0xd01, "CortexA32"},
    {0x41, 0xd03, "CortexA53"},
    {0x41, 0xd04, "CortexA35"},
    {0x41, 0xd05, "CortexA55"},
    {0x41, 0xd06, "CortexA65"},
    {0x41, 0xd07, "CortexA57"},
    {0x41, 0xd08, "CortexA72"},
    {0x41, 0xd09, "CortexA73"},
    {0x41, 0xd0a, "CortexA75"},
    {0x41, 0xd0b, "CortexA76"},
    {0x41, 0xd0c, "NeoverseN1"},
    {0x41, 0xd0d, "CortexA77"},
    {0x41, 0xd0e, "CortexA76"},
    {0x41, 0xd40, "NeoverseV1"},
    {0x41, 0xd41, "CortexA78"},
    {0x41, 0xd44, "CortexX1"},
    {0x41, 0xd46, "CortexA510"},
    {0x41, 0xd47, "CortexA710"},
    {0x41, 0xd48, "CortexX2"},
    {0x41, 0xd49, "NeoverseN2"},
    {0x41, 0xd4a, "NeoverseE1"},
    {0x42, 0x00f, "BrahmaB15"},
    {0x42, 0x100, "BrahmaB53"},
    {0x43, 0x0a0, "Thunderx"},
    {0x43, 0x0a1, "Thunderx"},
    {0x43, 0x0a2, "Thunderx"},
    {0x43, 0x0af, "Thunderx2"},
    {0x48, 0xd01, "TaishanV110"},
    {0x48, 0xd40, "CortexA76"},
    {0x4e, 0x000, "Denver"},
    {0x4e, 0x003, "Denver2"},
    {0x4e, 0x004, "Carmel"},
    {0x50, 0x000, "Xgene"},
    {0x51, 0x00f, "Scorpion"},
    {0x51, 0x02d, "Scorpion"},
    {0x51, 0x04d, "Krait"},
    {0x51, 0x06f, "Krait"},
    {0x51, 0x201, "Kryo"},
    {0x51, 0x205, "Kryo"},
    {0x51, 0x211, "Kryo"},
    {0x51, 0x800, "CortexA73"},
    {0x51, 0x801, "CortexA53"},
    {0x51, 0x802, "CortexA75"},
    {0x51, 0x803, "CortexA55"},
    {0x51, 0x804, "CortexA76"},
    {0x51, 0x805, "CortexA55"},
    {0x51, 0xc00, "Falkor"},
    {0x51, 0xc01, "Saphira"},
    {0x53, 0x001, "ExynosM1"},
    {0x53, 0x002, "ExynosM3"},
    {0x53, 0x003, "ExynosM4"},
    {0x53, 0x004, "ExynosM5"},
    {0x56, 0x581, "Pj4"},
    {0x56, 0x584, "Pj4"},
    {0x61, 0x022, "Icestorm"},
    {0x61, 0x023, "Firestorm"},
    {0x61, 0x032, "Blizzard"},
    {0x61, 0x033, "Avalanche"},
};

struct X86Design
{
    uint32_t family;
    uint32_t firstModel;
    uint32_t lastModel;
    std::string_view name;
};

constexpr X86Design intelDesigns[] = {
    {5, 0x01, 0x08, "P5"},
    {5, 0x09, 0x09, "Quark"},
    {6, 0x01, 0x0c, "P6"},
    {6, 0x0d, 0x0d, "Dothan"},
    {6, 0x0e, 0x0e, "Yonah"},
    {6, 0x0f, 0x0f, "Conroe"},
    {6, 0x15, 0x15, "Dothan"},
    {6, 0x16, 0x16, "Conroe"},
    {6, 0x17, 0x17, "Penryn"},
    {6, 0x1a, 0x1a, "Nehalem"},
    {6, 0x1c, 0x1c, "Bonnell"},
    {6, 0x1d, 0x1d, "Penryn"},
    {6, 0x1e, 0x1f, "Nehalem"},
    {6, 0x25, 0x25, "Nehalem"},
    {6, 0x26, 0x26, "Bonnell"},
    {6, 0x27, 0x27, "Saltwell"},
    {6, 0x2a, 0x2a, "SandyBridge"},
    {6, 0x2c, 0x2c, "Nehalem"},
    {6, 0x2d, 0x2d, "SandyBridge"},
    {6, 0x2e, 0x2f, "Nehalem"},
    {6, 0x35, 0x36, "Saltwell"},
    {6, 0x37, 0x37, "Silvermont"},
    {6, 0x3a, 0x3a, "IvyBridge"},
    {6, 0x3c, 0x3c, "Haswell"},
    {6, 0x3d, 0x3d, "Broadwell"},
    {6, 0x3e, 0x3e, "IvyBridge"},
    {6, 0x3f, 0x3f, "Haswell"},
    {6, 0x45, 0x46, "Haswell"},
    {6, 0x47, 0x47, "Broadwell"},
    {6, 0x4a, 0x4a, "Silvermont"},
    {6, 0x4c, 0x4c, "Airmont"},
    {6, 0x4d, 0x4d, "Silvermont"},
    {6, 0x4e, 0x4e, "SkyLake"},
    {6, 0x4f, 0x4f, "Broadwell"},
    {6, 0x55, 0x55, "SkyLake"},
    {6, 0x56, 0x56, "Broadwell"},
    {6, 0x57, 0x57, "KnightsLanding"},
    {6, 0x5a, 0x5a, "Silvermont"},
    {6, 0x5c, 0x5c, "Goldmont"},
    {6, 0x5d, 0x5d, "Silvermont"},
    {6, 0x5e, 0x5e, "SkyLake"},
    {6, 0x5f, 0x5f, "Goldmont"},
    {6, 0x66, 0x66, "PalmCove"},
    {6, 0x6a, 0x6c, "SunnyCove"},
    {6, 0x75, 0x75, "Airmont"},
    {6, 0x7a, 0x7a, "GoldmontPlus"},
    {6, 0x7d, 0x7e, "SunnyCove"},
    {6, 0x85, 0x85, "KnightsMill"},
    {6, 0x8e, 0x8e, "SkyLake"},
    {6, 0x9e, 0x9e, "SkyLake"},
    {6, 0xa5, 0xa6, "SkyLake"},
    {15, 0x00, 0x02, "Willamette"},
    {15, 0x03, 0x06, "Prescott"},
};

constexpr X86Design amdDesigns[] = {
    {5, 0x00, 0x03, "K5"},
    {5, 0x05, 0x05, "Geode"},
    {5, 0x06, 0x0d, "K6"},
    {6, 0x00, 0xff, "K7"},
    {0x0f, 0x00, 0xff, "K8"},
    {0x10, 0x00, 0xff, "K10"},
    {0x11, 0x00, 0xff, "K8"},
    {0x12, 0x00, 0xff, "K10"},
    {0x14, 0x00, 0xff, "Bobcat"},
    {0x15, 0x00, 0x01, "Bulldozer"},
    {0x15, 0x02, 0x02, "Piledriver"},
    {0x15, 0x10, 0x1f, "Piledriver"},
    {0x15, 0x30, 0x3f, "Steamroller"},
    {0x15, 0x60, 0x7f, "Excavator"},
    {0x16, 0x00, 0x0f, "Jaguar"},
    {0x16, 0x30, 0x3f, "Puma"},
    {0x17, 0x00, 0x2f, "Zen"},
    {0x17, 0x30, 0xff, "Zen2"},
    {0x19, 0x00, 0x0f, "Zen3"},
    {0x19, 0x20, 0x5f, "Zen3"},
};

constexpr std::pair<uint32_t, std::string_view> armVendors[] = {
    {0x41, "Arm"},
    {0x42, "Broadcom"},
    {0x43, "Cavium"},
    {0x48, "Huawei"},
    {0x4e, "Nvidia"},
    {0x50, "Apm"},
    {0x51, "Qualcomm"},
    {0x53, "Samsung"},
    {0x56, "Marvell"},
    {0x61, "Apple"},
    {0x69, "Intel"},
    {0xc0, "Ampere"},
};

constexpr std::pair<std::string_view, std::string_view> x86Vendors[] = {
    {"GenuineIntel", "Intel"},
    {"AuthenticAMD", "Amd"},
    {"HygonGenuine", "Hygon"},
    {"CentaurHauls", "Via"},
};

template<class Key, size_t Count>
std::string_view FindVendor(const std::pair<Key, std::string_view> (&vendors)[Count], Key key)
{
    for (const auto& [known, name] : vendors)
    {
        if (known == key)
            return name;
    }
    return Unknown;
}

std::string_view FindDesign(std::span<const X86Design> designs, uint32_t family, uint32_t model)
{
    for (const X86Design& design : designs)
    {
        if (design.family == family && design.firstModel <= model && model <= design.lastModel)
            return design.name;
    }
    return Unknown;
}

}

std::string_view UArchOfArm(uint32_t maker, uint32_t part)
{
    for (const ArmDesign& design : armDesigns)
    {
        if (design.maker == maker && design.part == part)
            return design.name;
    }
    return Unknown;
}

std::string_view UArchOfX86(std::string_view vendor, uint32_t family, uint32_t model)
{
    if (vendor == "GenuineIntel")
        return FindDesign(intelDesigns, family, model);
    if (vendor == "AuthenticAMD")
        return FindDesign(amdDesigns, family, model);
    if (vendor == "HygonGenuine")
        return "Dhyana";
    return Unknown;
}

std::string_view VendorOfArm(uint32_t maker) { return FindVendor(armVendors, maker); }

std::string_view VendorOfX86(std::string_view vendor) { return FindVendor(x86Vendors, vendor); }

}
