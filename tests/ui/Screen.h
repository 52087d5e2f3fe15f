#pragma once
#include <gtest/gtest.h>

#include <sstream>

#include "client/core/GlobalVariables.h"
#include "client/ui/SoundManager.h"
#include "engine/engine.h"
#include "engine/interface/input.h"
#include "engine/interface/placement.h"
#include "engine/storage/settings.h"

// One client with an empty screen, whose clock the test moves in steps of a twentieth of a second.
class Screen : public ::testing::Test {
public:
    Screen() {
        phone.handSet = true;
        phone.settings = std::make_unique<Settings>("", false);
        layoutProblems().clear();
        GlobalVariables::canButtonClick = true;
        GlobalVariables::bShowingPopupBox = false;
        phone.root.add<SoundManager>();  // what is tapped is heard
    }
    ~Screen() override { EXPECT_EQ(layoutProblems(), std::vector<std::string>()); }

    template <class T = SceneObject>
    T& shows(const char* xml) {
        auto& made = buildText(phone.root, xml);
        if constexpr (std::is_same_v<T, SceneObject>)
            return made;
        else
            return *made.template get<T>();
    }

    void waits(double seconds) {
        for (int i = static_cast<int>(seconds * 20 + 0.5); i > 0; --i) phone.frame(0.05);
    }
    // For one frame; `part` is where in its rectangle.
    void taps(const SceneObject& o, Vec2 part = {0.5f, 0.5f}) {
        const auto place = placeOf(o);
        const Vec2 at = place.matrix.at({place.box.w * part.x, place.box.h * part.y});
        phone.input->touch(Touch::Began, at);
        phone.input->touch(Touch::Ended, at);
        waits(0.05);
    }
    SceneObject& find(const char* name) { return *phone.root.find(name); }

    Client phone;
};
