// For lines and meshes: their picture is a property, which may repeat and move.
uniform vec4 _Color = vec4(1);
uniform sampler2DArray _Picture;
uniform vec4 _Picture_Part;
uniform float _Picture_Page;

vec4 paint()
{
    return PICTURE(_Picture, place) * tint * withAlpha(_Color);
}
