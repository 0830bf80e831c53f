#include "Tovrask.CpuInfo/CpuInfo.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <thread>

namespace Tovrask::CpuInfo
{

struct CpuInfoTest : testing::Test
{
    const std::filesystem::path root =
        std::filesystem::temp_directory_path() /
        ("cpu-info-" + std::to_string(testing::UnitTest::GetInstance()->random_seed()) + std::to_string(getpid()));

    ~CpuInfoTest() override { std::filesystem::remove_all(root); }

    void Write(const std::string& path, const std::string& text)
    {
        std::filesystem::create_directories((root / path).parent_path());
        std::ofstream(root / path) << text;
    }

    void WriteCache(
        const std::string& path, const std::string& type, const std::string& size, const std::string& sharedBy)
    {
        const std::string folder = "sys/devices/system/cpu/" + path;
        Write(folder + "/type", type + "\n");
        Write(folder + "/size", size + "\n");
        Write(folder + "/shared_cpu_list", sharedBy + "\n");
    }
};

TEST_F(CpuInfoTest, ReadsTheProcessorsOfAPhone)
{
    Write("sys/devices/system/cpu/present", "0-3\n"); // four processors
    // Processors 1 and 3 are switched off, so the system does not describe them.
    Write("proc/cpuinfo",
        "processor\t: 0\nCPU implementer\t: 0x41\nCPU variant\t: 0x1\nCPU part\t: 0xd05\n"
        "CPU revision\t: 2\n\n"
        "processor\t: 2\nCPU implementer\t: 0x51\nCPU part\t: 0x804\n\n"
        "Hardware\t: Somebody's Chip 9\n");
    Write("sys/devices/system/cpu/cpu0/cpufreq/cpuinfo_max_freq", "1785600\n"); // kilohertz
    Write("sys/devices/system/cpu/cpu2/topology/core_id", "2\n");

    const CpuInfo info = ReadCpuInfo(root);
    EXPECT_EQ(info.PackageName, "Somebody's Chip 9");
    ASSERT_EQ(info.Processors.size(), 4);

    const Processor& first = info.Processors[0];
    EXPECT_EQ(first.UArch, "CortexA55") << "This is part 0xd05 of Arm.";
    EXPECT_EQ(first.Vendor, "Arm") << "This is implementer 0x41.";
    EXPECT_EQ(first.Midr, 0x411fd052) << "implementer 41, variant 1, always f, part d05, revision 2";
    EXPECT_EQ(first.Frequency, 1'785'600'000);
    EXPECT_EQ(first.CoreId, 0) << "Without a core_id file, the number is 0.";

    EXPECT_EQ(info.Processors[1].CoreId, -1) << "This processor is switched off.";
    EXPECT_EQ(info.Processors[2].UArch, "CortexA76") << "This is part 0x804 of implementer 0x51.";
    EXPECT_EQ(info.Processors[2].CoreId, 2);
}

TEST_F(CpuInfoTest, DifferentDesignsFormDifferentClusters)
{
    // Processor 1 is switched off, so it belongs to no cluster.
    Write("proc/cpuinfo", "processor : 0\nCPU implementer : 0x41\nCPU part : 0xd05\n\n"
                          "processor : 2\nCPU implementer : 0x51\nCPU part : 0x804\n");
    const CpuInfo info = ReadCpuInfo(root);
    EXPECT_EQ(info.Clusters, (std::vector<ProcessorGroup>{{0}, {2}}));
    EXPECT_EQ(info.Processors.at(0).ClusterId, 0);
    EXPECT_EQ(info.Processors.at(2).ClusterId, 1);
}

TEST_F(CpuInfoTest, NamesTheDesignOfDesktopProcessors)
{
    const std::tuple<const char*, const char*, const char*, const char*> cases[] = {
        // vendor, family, model, name of the design
        {"GenuineIntel", "6", "158", "SkyLake"},
        {"AuthenticAMD", "25", "33", "Zen3"},
        {"AuthenticAMD", "99", "1", "Unknown"},
    };
    for (const auto& [vendor, family, model, design] : cases)
    {
        Write("proc/cpuinfo", std::string("processor : 0\nvendor_id : ") + vendor + "\ncpu family : " + family +
                                  "\nmodel : " + model + "\n");
        EXPECT_EQ(ReadCpuInfo(root).Processors.at(0).UArch, design) << vendor;
    }
}

TEST_F(CpuInfoTest, ReadsNameAndFrequencyOfADesktopProcessor)
{
    Write("proc/cpuinfo", "processor : 0\nmodel : 158\nmodel name : Fast One\ncpu MHz : 2596.122\n");
    const CpuInfo info = ReadCpuInfo(root);
    EXPECT_EQ(info.PackageName, "Fast One");
    EXPECT_EQ(info.Processors.at(0).Frequency, 2'596'000'000) << "Only whole megahertz are read.";
}

TEST_F(CpuInfoTest, FindsTheProcessorsOfThisMachine)
{
    const CpuInfo info = ReadCpuInfo();
    EXPECT_FALSE(info.Processors.empty());
    EXPECT_GE(info.Processors.size(), std::thread::hardware_concurrency())
        << "This program may use only some of the processors.";
}

TEST_F(CpuInfoTest, SystemFilesMayBeMissing)
{
    const CpuInfo info = ReadCpuInfo("/folder/that/does/not/exist");
    EXPECT_TRUE(info.Processors.empty());
}

TEST_F(CpuInfoTest, TwoProcessorsMayShareACoreAndItsCaches)
{
    Write("proc/cpuinfo", "processor : 0\n\nprocessor : 1\n");
    for (const std::string processor : {"cpu0", "cpu1"})
    {
        Write("sys/devices/system/cpu/" + processor + "/topology/core_id", "0\n");
        WriteCache(processor + "/cache/index0", "Data", "32K", /*sharedBy=*/"0-1");
        WriteCache(processor + "/cache/index1", "Instruction", "32K", /*sharedBy=*/"0-1");
    }

    const CpuInfo info = ReadCpuInfo(root);
    EXPECT_EQ(info.Cores, (std::vector<ProcessorGroup>{{0, 1}}));
    EXPECT_EQ(info.UArchInfos.at(0).CoreCount, 1);

    ASSERT_EQ(info.Caches.size(), 2) << "Both processors list the same two caches.";
    EXPECT_FALSE(info.Caches[0].HoldsData) << "The instruction cache comes first.";
    EXPECT_EQ(info.Caches[1].Size, 32 * 1024);
    EXPECT_EQ(info.Caches[1].Processors, info.Cores[0]);
}

}
