#pragma once
#include "client/avaters/Avater3D.h"
#include "client/platform/AssetBundleManager.h"

class FontSelector;
class OV_Avater;

// Where the avatar in use and its parts are held.
class MyAvaterManager : public Script {
public:
    static MyAvaterManager* instance() { return sceneSingleton<MyAvaterManager>(); }

    Ref<SceneObject> avater, customAvater, listener;
};

// The figure of an avatar of the shop: its look is downloaded.
class GenericAvater : public Avater3D {
public:
    using Avater3D::Show;
    void Show(const OV_Avater&);
    void Show(const std::string& contentURL, int version);
    void Hide() override;
    void ShowName(const std::string& name);
    void HideName();
    void BundleLoaded(AssetBundleManager::Bundle bundle) { ApplyBundle(bundle); }
    void ApplyBundle(const AssetBundleManager::Bundle& bundle);

    Ref<FontSelector> txtName;
    Ref<SceneObject> objName;  // the plate of the owner's name
    std::string ownerPlayerID;

private:
    void LoadAvaterFromServer(const OV_Avater&);
};
