/*
 * Keeps a vector of records and the rows of a ListView in step. Each edit changes the vector first
 * and then reports the same range through inserted, removed, changed or reset. The view asks for a
 * row's content through bind, which leads to UpdateViews and so to a Holder that is filled from
 * the record at that index. A new edit method has to keep that order, as binding reads the vector.
 */
#pragma once
#include "client/ui/ViewHolders.h"
#include "engine/engine.h"
#include "engine/interface/list.h"

// A list of back-end records. It keeps its own copies; the holder of a row hands it over.
template <class Record, class Holder = ViewHolder_BaseItem<Record>>
class ListAdapter : public ListView {
public:
    ListAdapter() {
        // A Holder that declares parameters supplies the row's layout here; for another Holder
        // this line compiles to nothing and row stays as it was.
        if constexpr (requires { Holder::parameters; }) takeRow(Holder::parameters);
        // The lambda holds this adapter's address, so the adapter must stay where it was built.
        bind = [this](SceneObject& row, std::size_t index) { UpdateViews(row, index); };
    }

    const std::vector<Record>& Data() const { return data; }
    void AddItem(Record record) { AddItemsAt(data.size(), {std::move(record)}); }
    void AddItemsAt(std::size_t index, const std::vector<Record>& records) {
        // An index past the end appends: with 3 records, index 9 becomes 3.
        index = std::min(index, data.size());
        // The records must not be a range of this same vector, which insert does not allow.
        data.insert(data.begin() + static_cast<std::ptrdiff_t>(index), records.begin(), records.end());
        inserted(index, records.size());
    }
    void CreateItems(const std::vector<Record>& records) { AddItemsAt(data.size(), records); }
    void ResetItems(std::vector<Record> records) {
        data = std::move(records);
        reset(data.size());
    }
    void UpdateItem(std::size_t index, Record record) {
        // Unlike the removals, which ignore an index past the end, at() throws here.
        data.at(index) = std::move(record);
        changed(index);
    }
    void RemoveItem(std::size_t index) { RemoveItemsFrom(index, 1); }
    void RemoveItemsFrom(std::size_t index, std::size_t count) {
        if (index >= data.size()) return;
        // Cuts the count to what is there: with 5 records, index 3 and count 10 remove 2.
        // Subtracting cannot wrap, because the line above has ruled out an index past the end.
        count = std::min(count, data.size() - index);
        const auto first = data.begin() + static_cast<std::ptrdiff_t>(index);
        data.erase(first, first + static_cast<std::ptrdiff_t>(count));
        removed(index, count);
    }
    void ScheduleViewsHolderForRebuild(std::size_t index) { changed(index); }  // bound and measured again
    void ScrollTo(std::size_t index) { scrollTo(index); }
    void ScrollToLast() { toEnd(); }

protected:
    template <class Parameters>
    void takeRow(const Parameters& parameters) {
        // The binding has one name, so parameters must consist of exactly one element.
        const auto& [item] = parameters;
        row = item;
    }
    // The Holder is a temporary made for each binding, so it cannot remember anything between two
    // calls. The index is not checked here.
    virtual void UpdateViews(SceneObject& row, std::size_t index) { Holder{row}.UpdateViews(data[index]); }

    std::vector<Record> data;
};
