// A film over a whole sprite or mesh. Where the sprite is clear, so is the film: a screen may have round corners.
uniform vec4 _Color = vec4(1);
uniform sampler2DArray _Picture;
uniform vec4 _Picture_Part;
uniform float _Picture_Page;

vec4 paint()
{
    return PICTURE(_Picture, own) * picture(place).a * tint * withAlpha(_Color);
}
