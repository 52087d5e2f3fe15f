#pragma once
#include "client/core/OV_Resource.h"
#include "client/ui/ListAdapter.h"

// The answer to a list request into its list, from the top, and what is shown when there is nothing. After a failure
// the old rows stay; then this is false.
template <class Record, class ViewHolder>
bool fillList(ListAdapter<Record, ViewHolder>& list, const WebRequest& request, SceneObject* empty = nullptr) {
    if (request.responseCode != 200) return false;
    const Json all = OV_Resource::LoadJArray(request.text);
    list.ResetItems(std::vector<Record>(all.begin(), all.end()));
    if (empty) empty->setActive(all.empty());
    return true;
}
