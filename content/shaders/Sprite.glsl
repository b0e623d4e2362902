uniform vec4 _Color = vec4(1);

vec4 paint()
{
    return picture(place) * tint * withAlpha(_Color);
}
