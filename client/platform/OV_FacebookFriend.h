#pragma once
#include "client/core/OV_Resource.h"
#include "client/ui/ListAdapter.h"

// A friend at the social network who plays too.
class OV_FacebookFriend : public OV_Resource {
public:
    OV_FacebookFriend() = default;
    explicit OV_FacebookFriend(const Json& data) { SetData(data); }
    void SetData(const Json& data) override;

    std::string id, name;
};

struct ViewHolder_FacebookFriendItem : ViewHolder_BaseItem<OV_FacebookFriend> {
    static constexpr BaseItemParams parameters{"FriendItem"};
};
class Adapter_FacebookFriendItems : public ListAdapter<OV_FacebookFriend, ViewHolder_FacebookFriendItem> {};

// The friends at the social network. Nothing opens it.
class Box_FacebookFriends : public Script {
public:
    static Box_FacebookFriends* instance() { return sceneSingleton<Box_FacebookFriends>(); }

    void onRefresh();
    void enabled() override { onRefresh(); }

    Ref<Adapter_FacebookFriendItems> adapterItems;
};
