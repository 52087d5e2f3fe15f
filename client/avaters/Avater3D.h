#pragma once
#include "client/ui/PoolObject.h"

class UI_Image;

// The separable parts of an avatar. Nothing fills it yet.
struct AvaterComponent {
    std::string texHead, texBody;
    Vec3 offsetHead, offsetNeck, offsetLowerPart;
    Ref<SceneObject> objHead, objNeck, objLowerPart;
};

// The base of what an avatar does in a room.
class AvaterBase : public Script {
public:
    virtual void Started() {}
    void started() override { Started(); }
};

// An avatar as a standing figure: a head and a body with pictures of their own.
class Avater3D : public PoolObject {
public:
    void Initialise(const AvaterComponent& component) { avaterComponent = component; }
    void Show(const std::string& contentURL);  // pops in; the address is not used
    virtual void Hide();
    void AvaterLoadedFromServer(const std::vector<std::string>& textures);  // their addresses, the head's first
    void PlayAvaterAnimation(const std::string&) {}

    Ref<UI_Image> objHead, objBody;
    Ref<SceneObject> parentHead, parentNeck, parentLowerPart;  // where something can be attached
    AvaterComponent avaterComponent;
};
