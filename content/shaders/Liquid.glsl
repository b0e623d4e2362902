uniform vec4 _localRectangle = vec4(0, 0, 1, 1); // vector
uniform vec4 _Color = vec4(1);
uniform float _Angle = 0;
uniform float _Radian = 0;
uniform float _Cutoff = 1; // range

// Shows the sprite up to the fill line, which stays level while the glass is tilted and bends towards its sides.
vec4 paint()
{
    vec2 way = own - 0.5;
    float up = way.x * sin(_Angle) + way.y * cos(_Angle);
    float side = way.x * cos(_Angle) - way.y * sin(_Angle);
    float reach = 0.5 * (abs(sin(_Angle)) + abs(cos(_Angle)));
    float depth = mix(-reach, reach, _Cutoff) + _Radian * side * side - up;
    float soft = max(fwidth(up), 0.0001);
    float inside = _Cutoff <= 0 ? 0 : _Cutoff >= 1 ? 1 : clamp(depth / soft + 0.5, 0, 1);

    vec4 color = picture(place) * withAlpha(_Color);
    float surface = _Cutoff < 1 ? 1 - smoothstep(0.035 - soft, 0.035, depth) : 0;
    color.rgb = mix(color.rgb, vec3(color.a), 0.3 * surface);
    return color * inside;
}
