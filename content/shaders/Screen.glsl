// A film over a whole sprite or mesh. Where the sprite is clear, so is the film: a screen may have round corners.
uniform sampler2D _Picture;
uniform vec4 _Picture_Part;

vec4 paint()
{
    return PICTURE(_Picture, own) * picture(place).a * tint;
}
