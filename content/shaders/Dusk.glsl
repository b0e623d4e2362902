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
    float brightest = max(light.r, max(light.g, light.b));
    float strength = min(brightest, 1);
    vec4 color = picture(place) * tint;
    // The light colours what it falls on. Added to that, it would burn pale walls and all that hangs there to white.
    vec3 shine = 0.12 * light / max(brightest, 1);
    return vec4(color.rgb * (1 - strength) + shine * color.a, color.a * (1 - 0.88 * strength));
}
