#include "Tovrask.Nimbrel/NimbrelContext.h"

namespace Tovrask::Nimbrel
{

namespace
{

NimbrelContext* instance = nullptr;

}

NimbrelContext::NimbrelContext()
{
    if (instance)
        throw InvalidOperationException("There are plugins already.");

    instance = this;
}

NimbrelContext::~NimbrelContext() { instance = nullptr; }

NimbrelContext& NimbrelContext::Instance()
{
    if (!instance)
        throw InvalidOperationException("There are no plugins yet.");

    return *instance;
}

void NimbrelContext::StartSendingMessages()
{
    Native::AndroidInterface::AndroidPluginManager::Instance().ActivityCall("readyToReceiveMessages");
}

}
