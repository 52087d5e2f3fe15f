#pragma once
#include "client/core/Request.h"

// The answers that fill one list: of several requests under way only the newest one's reply counts.
//     OV_Note::GetNotes({"updated_at", "desc", 0, 10, ""}, newest(this, &Box_Notes::callbackItems).awaited()).letGo();
class Newest {
public:
    template <class C, class F>
    Reply operator()(C* owner, F callback) {
        return [this, number = ++requests_, answer = answerTo(owner, callback).callback,
                owner = Ref<C>(owner)](auto& reply) {
            if (owner && number == requests_) answer(reply);
        };
    }

private:
    int requests_ = 0;
};
