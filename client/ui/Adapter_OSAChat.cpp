#include "client/ui/Adapter_OSAChat.h"

SCRIPT(Adapter_OSAChat, ListView)

void Adapter_OSAChat::UpdateViews(SceneObject& row, std::size_t index) {
    const std::any messages[] = {data[index], index > 0 ? data[index - 1] : OV_ChatMessage()};
    if (!row.dispatch("PreInitialise", messages)) client().log(row.name + " has no method PreInitialise");
}
