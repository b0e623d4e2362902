// What the sprite looks like where no lamp shines.
uniform vec4 _Night = vec4(0.38, 0.34, 0.62, 1);

// Below this height it is always day.
uniform float _Floor = -10000;

uniform vec4 lightPlaces[16];
uniform vec4 lightColors[16];

vec4 paint()
{
    vec3 light = _Night.rgb;
    for (int i = 0; i < 16; i++)
    {
        float share = clamp(1 - distance(world, lightPlaces[i].xy) / max(lightPlaces[i].z, 0.0001), 0, 1);
        light += lightColors[i].rgb * share * share * (3 - 2 * share);
    }
    light = mix(vec3(1), light, smoothstep(_Floor - 0.8, _Floor, world.y));
    vec4 color = picture(place) * tint;
    return vec4(min(color.rgb * light, color.a), color.a);
}
