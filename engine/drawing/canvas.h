#pragma once
#include <string>
#include <vector>

#include "engine/drawing/paint.h"
#include "engine/drawing/shelf.h"
#include "engine/interface/placement.h"

class Image;
class Label;
class Painting;
class Picture;

// Draws what a client shows. Each time the whole list of strokes is made anew and compared with the last one; only
// where they differ something is painted.
class Canvas {
public:
    explicit Canvas(int width, int height);

    // Returns the places that have changed.
    const std::vector<SDL_Rect>& draw(const SceneObject& root);
    void save(const std::string& pngFile) const;
    SDL_Surface* surface() const { return surface_.get(); }
    static float pixelsPerUnit();  // of this thread's newest one; 0 without any

private:
    struct Inherited {
        Matrix matrix;
        float alpha;
        SDL_Rect clip;
    };
    void add(const SceneObject&, const Box&, Inherited);
    void add(const Picture&, const Box&, const Inherited&);
    void add(Painting&, const Picture* skin, const Box&, const Inherited&);
    void add(const Label&, const Box&, const Inherited&);
    void addStretched(Surface, const Box& where, Colour, const Inherited&);
    Surface pictureFor(const Picture&, int width, int height);
    void findChanges();
    void join(SDL_Rect);

    Surface surface_;
    float scale_;  // pixels for one unit
    Shelf shelf_;
    std::vector<Stroke> strokes_, before_;
    std::vector<SDL_Rect> changes_;
};
