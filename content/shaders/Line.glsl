uniform vec4 _Color = vec4(1);
uniform sampler2DArray _Picture;
uniform vec4 _Picture_Part;
uniform float _Picture_Page;

// Across the line "own" runs from -1 to 1. Along it, it is 0 and grows to 1 over a round end.
vec4 paint()
{
    float fromMiddle = length(vec2(max(own.x, 0), own.y));
    float edge = clamp((1 - fromMiddle) / max(fwidth(own.y), 0.0001), 0, 1);
    return PICTURE(_Picture, place) * tint * withAlpha(_Color) * edge;
}
