/*
 * Settles which object and which method a control calls, and reports a layout whose object has no
 * such method.
 */
#include "client/ui/findHandler.h"

#include <algorithm>

#include "engine/interface/layouts.h"

void findHandler(Component& owner, std::string_view field, Ref<SceneObject>& listener, std::string& message) {
    if (listener || field.starts_with("txt")) return;  // as its caption it is only read and written
    if (message.empty()) {
        // The name starts at the first capital: btnPlaceBet gives onPlaceBet, and a field without
        // a capital gives just "on".
        const auto word = std::find_if(field.begin(), field.end(), [](char c) { return c >= 'A' && c <= 'Z'; });
        message = "on" + std::string(word, field.end());
    }
    listener = &owner.object();
    const auto has = [&](auto& part) {
        bool named = false;
        part->type().method(message, {}, &named);
        return named;
    };
    auto& parts = listener->components();
    if (std::none_of(parts.begin(), parts.end(), has))
        layoutProblem(*listener, std::string(field) + " finds no method " + message);
}
