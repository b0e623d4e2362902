// For lines and meshes: their picture is a property, which may repeat and move.
uniform sampler2D _Picture;
uniform vec4 _Picture_Part;

vec4 paint()
{
    return PICTURE(_Picture, place) * tint;
}
