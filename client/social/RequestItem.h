#pragma once
#include <algorithm>

#include "client/core/Request.h"
#include "client/ui/UI_Button.h"
#include "client/ui/UI_Image.h"

// Somebody who asks for something, in a list: a request to be accepted or deleted.
class RequestItem : public Script {
public:
    void onAccept() { Respond(true).letGo(); }
    void onDelete() { Respond(false).letGo(); }

    std::string defaultSprite;
    Ref<UI_Image> imgIcon;
    Ref<FontSelector> txtName;
    Ref<UI_Button> btnAccept, btnDelete;

protected:
    void ShowRequest(const std::string& id, const std::string& name, const std::string& pictureURL);
    virtual Task<WebRequest> Answer(std::string id, bool accept) = 0;
    virtual void Answered(const std::string& id, bool accepted) = 0;  // it worked

    // The answered request leaves the list that this row stands in.
    template <class Adapter>
    void LeaveList(const std::string& my_id) {
        for (auto* place = object().parent(); place; place = place->parent()) {
            auto* list = place->get<Adapter>();
            if (!list) continue;
            const auto& all = list->Data();
            const auto found = std::find_if(all.begin(), all.end(), [&](auto& one) { return one.my_id == my_id; });
            if (found == all.end()) return;
            if (all.size() == 1) object().callUpwards("onAllAnswered", true);
            list->RemoveItem(static_cast<std::size_t>(found - all.begin()));
            return;
        }
    }

private:
    Task<> Respond(bool accept);
    std::string request_id;  // the row may show another one when the answer comes
};
