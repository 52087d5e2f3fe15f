/*
 * Builds the object that outlives scene loads, unless one is there under either name. The new one
 * is named by hand so that the next search finds it.
 */
#include "client/core/OV_ResourcesManager.h"

SCRIPT(FrameCounter, Script)
SCRIPT(ManagedResources, Script)
SCRIPT(OV_ResourcesManager, Script, ManageResources)

void OV_ResourcesManager::created() {
    if (client().root.find("MyManagedResources(Clone)") || client().root.find("MyManagedResources")) return;
    client().log("Creating resource manager");
    build(object(), ManageResources).name = "MyManagedResources(Clone)";
}

void OV_ResourcesManager::paused(bool pauseStatus) {
    client().log(std::string("Paused : ") + (pauseStatus ? "True" : "False"));
}
