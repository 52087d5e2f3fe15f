/*
 * Logs a name once per thread, known by its address, not its text.
 */
#include "engine/scene/not_built.h"

#include <set>

#include "engine/scene/client.h"

static thread_local std::set<const char*> named;

void notBuilt(const char* name) {
    if (named.insert(name).second) client().log(std::string("Not built yet: ") + name);
}
