/*
 * Fills a chat row through a view holder made for that one update.
 */
#include "client/ui/Adapter_OSAChat.h"

SCRIPT(Adapter_OSAChat, ListView)
SCRIPT(SRIA_Chat, ListView)

void Adapter_OSAChat::UpdateViews(SceneObject& row, std::size_t index) {
    // The first row gets an empty message as its predecessor, since index - 1 would wrap round at
    // 0.
    ViewHolder_ChatBase{row}.UpdateViews(data[index], index > 0 ? data[index - 1] : OV_ChatMessage());
}
