#pragma once
#include "client/text/FontSelector.h"
#include "client/ui/ItemAnimator.h"
#include "client/ui/PoolObject.h"

// A notice of one line that goes by itself.
class txtMessageItem : public PoolObject {
public:
    void Started() override;
    void Initialise(const std::string& text);
    void Show();
    void Hide();

    Ref<FontSelector> txtMessage;

private:
    Refs<ItemAnimator> animators;
};
