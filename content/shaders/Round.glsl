// Cuts the picture to a circle.
vec4 paint()
{
    float way = 2 * length(own - 0.5);
    return picture(place) * tint * (1 - smoothstep(1 - 1.5 * fwidth(way), 1.0, way));
}
