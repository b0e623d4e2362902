uniform float _Cutoff = 0.2;

vec4 paint()
{
    vec4 color = picture(place);
    if (color.a < _Cutoff) discard;
    return color;
}
