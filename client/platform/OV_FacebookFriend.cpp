#include "client/platform/OV_FacebookFriend.h"

#include "client/core/Fields.h"
#include "client/ui/Notices.h"
#include "engine/device/device.h"

SCRIPT(Adapter_FacebookFriendItems, ListView)
SCRIPT(Box_FacebookFriends, Script, adapterItems, onRefresh)

void OV_FacebookFriend::SetData(const Json& data) { readFields(data, "id", id, "name", name); }

void Box_FacebookFriends::onRefresh() {
    Notices::Busy();
    client().device->social->query("/me/friends", [self = Ref<Box_FacebookFriends>(this)](auto& json, auto& error) {
        Notices::Free();
        if (!error.empty()) return client().log(error);
        if (!self) return;
        std::vector<OV_FacebookFriend> friends;
        for (auto& record : OV_Utility::ParseArray(OV_Resource::LoadJObject(json), "data"))
            friends.emplace_back(record);
        self->adapterItems->ResetItems(std::move(friends));
        self->adapterItems->ScrollTo(0);
    });
}
