// A round pipe: a gleam along its middle and shade at both sides, whichever way it runs.
// "own" is the distance from the middle of the line and half its width, both in the world.
vec4 paint()
{
    float pixel = max(length(vec2(dFdx(own.x), dFdy(own.x))), 0.00001);
    float half_width = max(own.y, 0.00001);
    float side = abs(own.x) / half_width;
    float soft = pixel / half_width;
    float shade = smoothstep(0.62 - soft, 0.62 + soft, side);
    float gleam = smoothstep(0.24 + soft, 0.24 - soft, side);
    vec3 color = mix(tint.rgb * (1 - 0.22 * shade), vec3(tint.a), 0.35 * gleam);
    return vec4(color, tint.a) * clamp((own.y - abs(own.x)) / pixel, 0, 1);
}
