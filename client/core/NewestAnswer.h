#pragma once
#include "client/core/Request.h"

// A callback for a list that is asked for again and again: only the answer to the newest request arrives. `requests`
// is a member of the component that counts them.
template <class C, class F>
RequestCallback newestAnswerTo(C* component, int& requests, F callback) {
    return answerTo(component, [component, &requests, number = ++requests, callback](const WebRequest& reply) {
        if (number == requests) (component->*callback)(reply);
    });
}
