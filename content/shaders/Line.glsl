uniform sampler2D _Picture;
uniform vec4 _Picture_Part;

// "own" is the distance from the middle of the line and half its width, both in the world.
vec4 paint()
{
    float pixel = length(vec2(dFdx(own.x), dFdy(own.x)));
    float edge = clamp((own.y - abs(own.x)) / max(pixel, 0.00001), 0, 1);
    return PICTURE(_Picture, place) * tint * edge;
}
