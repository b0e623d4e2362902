// Light on a wall or a floor. It has a colour, but it never darkens.
vec4 paint()
{
    vec4 color = picture(place) * tint;
    return vec4(color.rgb * color.a / max(max(color.r, color.g), max(color.b, 0.001)), color.a);
}
