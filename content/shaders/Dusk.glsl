// The dark that lies over a room. Around each lamp it is thin, and has the colour of the light.
uniform vec4 lightPlaces[16];
uniform vec4 lightColors[16];

vec4 paint()
{
    vec3 light = vec3(0);
    for (int i = 0; i < 16; i++)
    {
        float share = clamp(1 - distance(world, lightPlaces[i].xy) / max(lightPlaces[i].z, 0.0001), 0, 1);
        light += lightColors[i].rgb * share * share * (3 - 2 * share);
    }
    vec4 color = picture(place) * tint;
    float strength = min(max(light.r, max(light.g, light.b)), 1);
    return vec4(color.rgb * (1 - strength) + 0.12 * light * color.a, color.a * (1 - strength));
}
