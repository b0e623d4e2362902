// What is not there yet.
uniform float _Faint = 0.45; // range

vec4 paint()
{
    return picture(place) * tint * _Faint;
}
