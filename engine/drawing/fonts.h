#pragma once
class Label;

// How high the text of a label is in a rectangle of this width, in units of the reference screen.
float textHeight(const Label&, float width);
