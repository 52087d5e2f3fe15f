#pragma once
// Objects from XML. An element names a class or a template; a template is an element with attributes and children
// given beforehand, and one named after a base class holds for all its subclasses. docs/layouts.md has the vocabulary.
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/object.h"

// Builds the layout, template or class of this name below a parent and wakes it.
SceneObject& build(SceneObject& parent, std::string_view name);
// The same from a layout's own text.
SceneObject& buildText(SceneObject& parent, const char* xml);
bool hasLayout(std::string_view name);

// Replaces the scene by the layouts that belong to the named one, some each frame.
struct SceneLoad {
    float progress = 0;
    bool done = false;
};
std::shared_ptr<const SceneLoad> loadScene(std::string name);

// What was wrong in the layouts that this client has built: attributes that nothing takes, fields without a child.
std::vector<std::string>& layoutProblems();
void layoutProblem(const SceneObject&, const std::string& what);
