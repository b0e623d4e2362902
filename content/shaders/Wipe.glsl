uniform float _Cutoff = 0; // range

// Takes the sprite away like the hand of a clock, beginning at the top.
vec4 paint()
{
    vec2 way = own - 0.5;
    float turn = fract(atan(way.x, way.y) / 6.2831853);
    float soft = 0.16 * fwidth(own.x) / max(length(way), 0.05);
    float left = _Cutoff <= 0 ? 1 : smoothstep(_Cutoff - soft, _Cutoff + soft, turn) * step(_Cutoff, 0.9999);
    return picture(place) * tint * left;
}
