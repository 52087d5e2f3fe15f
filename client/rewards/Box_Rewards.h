#pragma once
#include "client/ui/BottomTabBox.h"
#include "engine/storage/json.h"

class RewardItem;
struct WebRequest;

// What the treasure chests may hold.
class Box_Rewards : public BottomTabBox {
public:
    static Box_Rewards* instance() { return sceneSingleton<Box_Rewards>(); }

    using BottomTabBox::Show;
    void Show() override;
    void onBack() override;
    void onToggleAll();
    virtual void callbackItems(const WebRequest& request);
    virtual void callbackMyItems(const WebRequest& request);
    void LoadFromCache(const Json& rewards);

    Ref<SceneObject> parentItems;
    Refs<RewardItem> itemsList;
    bool bMyRewards = false;  // the records are claims that hold their prize
};
