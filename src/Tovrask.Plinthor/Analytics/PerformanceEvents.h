#pragma once

#include "Base/Record.h"

// Events about the game's performance on this device. They are only sent if the backend has activated the group
// "performance".
namespace Tovrask::Plinthor
{

// Statistics of one measured quantity. Times are in milliseconds.
struct PerformanceData : Record
{
    std::string BT = "Release"; // build type
    double A = 0;               // average
    int64_t SC = 0;             // number of samples
    double M = 0;               // median
    double HLc30 = 0;           // percentage of samples more than 30 % above the average
    double HLc70 = 0;           // percentage of samples more than 70 % above the average
    double SD = 0;              // standard deviation
    std::string QS;             // graphics quality
    std::string OV;             // operating system
    std::string BN;             // version of the app
    std::string DM;             // device model
    RECORD_TYPE
};

struct AppLoadingPerformanceData : PerformanceData
{
    bool IFl = false; // the very first run
    RECORD_TYPE
};

// Memory is in MiB. -1 means that a value was not measured.
struct StatePerformanceData : PerformanceData
{
    int64_t RSs = 0; // highest memory use of the process, including swapped memory
    int64_t VSs = 0; // highest virtual memory use of the process
    int64_t SFm = 0; // lowest free memory of the device
    int64_t SWi = 0; // memory that is swapped in, in KiB per second
    RECORD_TYPE
};

struct ProcessorInfoData : Record
{
    std::string PUa; // architecture
    int64_t PMi = 0; // main identification register
    int64_t PMf = 0; // clock frequency in hertz
    int64_t PCo = 0; // id of the core, -1 if unknown
    int64_t PCl = 0; // id of the cluster, -1 if unknown
    RECORD_TYPE
};

struct DeviceInfoData : Record
{
    std::string DM;   // device model
    int64_t SW = 0;   // screen width in pixels
    int64_t SH = 0;   // screen height in pixels
    double SDp = 0;   // dots per inch, 0 when unknown
    std::string PT;   // processor type
    int64_t PC = 0;   // number of processors
    int64_t PF = 0;   // highest frequency in MHz
    int64_t SMs = 0;  // system memory in MB
    std::string GDn;  // graphics device
    std::string GDv;  // version of the graphics interface
    std::string GDt;  // type of the graphics interface
    int64_t GMs = 0;  // graphics memory in MB
    bool GMt = false; // draws on several threads
    int64_t GSl = 0;  // shader level
    int64_t MTs = 0;  // largest texture in pixels
    bool SI = false;  // supports instancing
    int64_t WS = 0;   // 32 or 64 bits
    std::string SOc;  // name of the processor package
    List<Ref<ProcessorInfoData>> PA;
    std::string GLe; // extensions of the graphics interface
    RECORD_TYPE
};

struct PerformanceAppLoadingTime
{
    std::string StateId;
    Ref<AppLoadingPerformanceData> Data;

    void Post() const;
};

struct PerformanceDeviceInfo
{
    Ref<DeviceInfoData> Data;

    void Post() const;
};

// Sent once, when the game has loaded. Contains the device model and the graphics quality at that time.
struct PerformancePerformanceTest
{
    std::string DM;
    std::string QS;

    void Post() const;
};

struct PerformanceState
{
    std::string StateId;
    Ref<StatePerformanceData> Data;

    void Post() const;
};

struct PerformanceTransition
{
    std::string StateId;
    Ref<PerformanceData> Data;

    void Post() const;
};

}
