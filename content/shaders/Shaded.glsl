// The dark of a hall: its strength is its alpha.
uniform vec4 _Shade = vec4(0.45, 0.24, 0.34, 0.4);

vec4 paint()
{
    vec4 color = picture(place) * tint;
    return vec4(color.rgb * mix(vec3(1.0), _Shade.rgb, _Shade.a), color.a);
}
