// The dark of a hall: its strength is its alpha.
uniform vec4 _Shade = vec4(0.196, 0.106, 0.255, 0.5);

vec4 paint()
{
    vec4 color = picture(place) * tint;
    return vec4(mix(color.rgb, _Shade.rgb * color.a, _Shade.a), color.a);
}
