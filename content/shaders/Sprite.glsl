vec4 paint()
{
    return picture(place) * tint;
}
