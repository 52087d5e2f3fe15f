#pragma once
#include <array>

#include "client/ui/SFXType.h"
#include "engine/engine.h"

// What is loaded by name when the scene starts. What is missing leaves its place empty and is logged.
class GameResources : public Script {
public:
    inline static thread_local std::array<std::string, static_cast<std::size_t>(SFXType::Max)> SFXs;  // by SFXType

    void LoadAudioClips();
    static bool CheckAudioClip(const std::string& clip, std::string_view name);  // logs one that there isn't

    void created() override { LoadAudioClips(); }
};
