// What a mouse and a window manager tell a window.
#include <xcb/xcb.h>

#include <algorithm>
#include <cstdlib>
#include <memory>
#include <stdexcept>
#include <string_view>

#include "bench/program/Screen.h"

namespace {

// Takes over a reply that xcb has allocated with malloc, so that it is freed at the end of its
// use. A null reply, from an error or a lost connection, becomes an exception.
template <class T>
auto owned(T* reply) {
    if (!reply) throw std::runtime_error("The screen does not answer.");
    return std::unique_ptr<T, void (*)(void*)>(reply, std::free);
}

// The window that a screen shows.
class Shown {
public:
    // xcb_connect returns an object even when it fails, and that one too has to go to
    // xcb_disconnect; so line_ owns it before the check for an error.
    explicit Shown(const std::string& screen) : line_(xcb_connect(screen.c_str(), nullptr), xcb_disconnect) {
        auto* x = line_.get();
        if (xcb_connection_has_error(x)) throw std::runtime_error("The screen cannot be reached.");
        const auto root = xcb_setup_roots_iterator(xcb_get_setup(x)).data->root;
        const auto tree = owned(xcb_query_tree_reply(x, xcb_query_tree(x, root), nullptr));
        const auto *first = xcb_query_tree_children(tree.get()), *end = first + tree->children_len;
        // Windows that exist but are not mapped are passed over; the first viewable child of the
        // root is taken.
        const auto* found = std::find_if(first, end, [x](auto window) {
            return owned(xcb_get_window_attributes_reply(x, xcb_get_window_attributes(x, window), nullptr))
                       ->map_state == XCB_MAP_STATE_VIEWABLE;
        });
        if (found == end) throw std::runtime_error("The screen shows no window.");
        id = *found;
    }

    auto size() const { return owned(xcb_get_geometry_reply(line_.get(), xcb_get_geometry(line_.get(), id), nullptr)); }
    xcb_atom_t atom(std::string_view name) const {
        const auto asked = xcb_intern_atom(line_.get(), false, static_cast<std::uint16_t>(name.size()), name.data());
        return owned(xcb_intern_atom_reply(line_.get(), asked, nullptr))->atom;
    }
    template <class Event>
    void hears(const Event& event) const {
        // The X protocol sends events as exactly 32 bytes, and xcb copies that many from the
        // address it gets.
        static_assert(sizeof event == 32);
        // With an empty event mask the server hands the event to the client that created the
        // window, whatever that one has selected.
        const auto sent = xcb_send_event_checked(line_.get(), false, id, 0, reinterpret_cast<const char*>(&event));
        // Waits until the server has dealt with the event, so a window that no longer exists is
        // noticed here and not at some later call.
        if (auto* error = xcb_request_check(line_.get(), sent)) {
            std::free(error);
            throw std::runtime_error("The window has gone.");
        }
    }

    xcb_window_t id = 0;

private:
    std::unique_ptr<xcb_connection_t, void (*)(xcb_connection_t*)> line_;
};

}  // namespace

void Screen::click(float across, float down) const {
    const Shown window(name_);
    const auto size = window.size();
    // The pointer moves there before the button goes down and up. One struct serves for all three,
    // as these events have the same layout. With across = 0.25 and a width of 1280, event_x is
    // 320; across = 1 would give 1280, one past the last column.
    for (const std::uint8_t what : {XCB_MOTION_NOTIFY, XCB_BUTTON_PRESS, XCB_BUTTON_RELEASE})
        window.hears(xcb_button_press_event_t{.response_type = what,
                                              .detail = what != XCB_MOTION_NOTIFY,  // the first button
                                              .event = window.id,
                                              .event_x = static_cast<std::int16_t>(across * size->width),
                                              .event_y = static_cast<std::int16_t>(down * size->height),
                                              .same_screen = true});
}

// Sends the message by which a window manager asks a window to close. It is a request: when this
// returns, the server has passed it on, but the program may still be at work on it.
void Screen::closeWindow() const {
    const Shown window(name_);
    window.hears(xcb_client_message_event_t{.response_type = XCB_CLIENT_MESSAGE,
                                            .format = 32,
                                            .window = window.id,
                                            .type = window.atom("WM_PROTOCOLS"),
                                            .data = {.data32 = {window.atom("WM_DELETE_WINDOW")}}});
}
