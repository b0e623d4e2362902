uniform vec4 _localRectangle = vec4(0, 0, 1, 1); // vector
uniform vec4 _Color = vec4(1);
uniform float _Angle = 0;
uniform float _Radian = 0;
uniform float _Cutoff = 1; // range

// Shows the sprite up to the fill line, which stays level while the glass is tilted. The surface is seen a little from above.
vec4 paint()
{
    // The sprite's own sides, as long as they are on the screen.
    vec2 size = 1 / max(vec2(length(vec2(dFdx(own.x), dFdy(own.x))), length(vec2(dFdx(own.y), dFdy(own.y)))), 0.0001);
    vec2 way = (own - 0.5) * size;
    vec2 tilt = vec2(sin(_Angle), cos(_Angle));
    float up = dot(way, tilt);
    float side = dot(way, vec2(tilt.y, -tilt.x));
    float high = 0.5 * dot(size, abs(tilt));
    float wide = 0.5 * dot(size, abs(tilt.yx));

    // Also that of a full glass shows.
    float reach = 0.012 * _Radian * wide;
    float bend = reach * sqrt(max(1 - side * side / (wide * wide), 0));
    float depth = mix(-high, high - 2 * reach, _Cutoff) - up;
    float inside = _Cutoff <= 0 ? 0 : clamp(depth + bend + 0.5, 0, 1);
    float surface = clamp(bend - depth + 0.5, 0, 1) * step(0.001, _Radian);

    vec4 color = picture(place) * withAlpha(_Color);
    color.rgb = mix(color.rgb, vec3(color.a), 0.35 * surface);
    return color * inside;
}
