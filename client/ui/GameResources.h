#pragma once
#include <array>
#include <string>
#include <string_view>

#include "client/ui/SFXType.h"
#include "engine/engine.h"

enum class ParticleType {
    Particle_Fire,
    Particle_SmokePuff,
    Particle_GemBlue,
    Particle_GemGreen,
    Particle_GemOrange,
    Particle_GemPurple,
    Particle_Hit,
    Particle_Stars,
    Particle_BridgeBroken,
    Max,
};
NAMES(ParticleType, Particle_Fire, Particle_SmokePuff, Particle_GemBlue, Particle_GemGreen, Particle_GemOrange,
      Particle_GemPurple, Particle_Hit, Particle_Stars, Particle_BridgeBroken, Max)

// What is loaded by name when the scene starts. What is missing leaves its place empty and is logged.
class GameResources : public Script {
public:
    inline static thread_local std::array<std::string, static_cast<std::size_t>(SFXType::Max)> SFXs;  // by SFXType
    inline static thread_local std::array<std::string, static_cast<std::size_t>(ParticleType::Max)> Particles;

    void LoadAudioClips();
    void LoadParticleEffects();  // nothing asks for them

    // Each logs what there isn't.
    static bool CheckAudioClip(const std::string& clip, std::string_view name);
    static bool CheckObject(const std::string& object, std::string_view name);  // a picture or a layout
    static constexpr auto CheckGUISkins = &CheckObject;

    void created() override { LoadAudioClips(); }
};
