#pragma once

#include <string>

namespace Host
{

struct Hardware
{
    std::string model;
    std::string operatingSystem;
    int screenWidth = 0; // pixels
    int screenHeight = 0;
    double screenDpi = 0; // 0: unknown
};

// The graphics chip and its driver. Values that the system does not report are empty.
struct Graphics
{
    std::string device;
    std::string type; // "OpenGL" or "OpenGL ES"
    std::string version;
    std::string extensions;
    int memoryMegabytes = 0;
    int shaderLevel = 0;    // version of the shading language: 460 is 4.60
    int largestTexture = 0; // pixels
    bool hasInstancing = false;
    bool isMultiThreaded = false;
};

}
