#pragma once
#include "client/catalogue/OV_ChatMessage.h"
#include "client/ui/ListAdapter.h"

// The lines of a chat. A row gets its message and the one before it, so that it can leave out a name said already.
class Adapter_OSAChat : public ListAdapter<OV_ChatMessage> {
public:
    Adapter_OSAChat() { takeRow(ViewHolder_ChatBase::parameters); }

protected:
    void UpdateViews(SceneObject& row, std::size_t index) override;
};

// An older list of chat lines, which shows none.
class SRIA_Chat : public ListAdapter<OV_ChatMessage> {
public:
    void SetItems(std::vector<OV_ChatMessage> records) { ResetItems(std::move(records)); }

protected:
    void UpdateViews(SceneObject&, std::size_t index) override {
        client().log("Creating viewholder for index : " + std::to_string(index));
    }
};
